using Brisvale.Game;

namespace Match3Engine;

/// <summary>Someone who reacts to certain goals.</summary>
public sealed class SpecialEmotionController : Behaviour
{
    // Set by the template.
    public RandomHolon defaultEmotion;
    public List<SpecialEmotion> specialEmotions = [];

    public sealed class SpecialEmotion
    {
        /// <summary>Goals that bring it.</summary>
        public List<int> conditionChipIDs = [];

        public RandomHolon emotionController;
    }

    public bool CanDoEmotion(int id) => specialEmotions.Exists(x => x.conditionChipIDs.Contains(id));

    public void DoDefaultEmotion()
    {
        foreach (var emotion in specialEmotions) emotion.emotionController.HideAll();
        defaultEmotion.SetRandom();
    }

    /// <summary>The first reaction to that goal takes the place of the others; without one, nothing changes but theirs.</summary>
    public void DoEmotion(int id)
    {
        foreach (var emotion in specialEmotions)
        {
            if (!emotion.conditionChipIDs.Contains(id))
            {
                emotion.emotionController.HideAll();
                continue;
            }

            defaultEmotion.HideAll();
            emotion.emotionController.SetRandom();
            return;
        }
    }
}
