using System.Linq;
using Brisvale.Game;
using Match3Engine;

namespace Brisvale.Builder;

/// <summary>
/// A chapter costs the stars that the levels of its area pay. With more, the story would stand still for ever at its end; with
/// fewer, it would run ahead into areas that are closed.
/// </summary>
sealed class ChapterStarsRule : StoryRule
{
    protected override void CheckStory()
    {
        var interval = ResourceManager.GetGeneralSettings().AreaIntervalLevel;
        var levels = LevelLoadController.CurrLevelBalanceGroup?.levels ?? [];
        foreach (var chapter in Story.Chapters.Values)
        {
            var quests = chapter.Days.Values.SelectMany(day => day.Quests.Values).ToList();
            var cost = quests.Sum(quest => quest.PriceCurrency.GetValueOrDefault((int)SoftCurrencyType.Stars));
            var paid = levels.Skip((chapter.LocationIndex - 1) * interval).Take(interval).Count(LevelFilesRule.PaysStar);
            if (quests is [.., var last] && cost != paid)
                Fault(last, $"its chapter \"{chapter.Id}\" costs {cost} stars, and the levels of its area pay {paid}");
        }
    }
}
