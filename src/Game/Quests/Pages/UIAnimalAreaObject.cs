/*
 * Shows one animal area as a row and passes a press on to its list. When the row gets its area,
 * the quests are counted first and drawn after, because the checkmark depends on the counts.
 */
namespace Brisvale.Game;

/// <summary>The row of an animal area.</summary>
public sealed class UIAnimalAreaObject : UIObject<JournalAnimalArea>
{
    // Set by the template.
    public Picture panelImage;
    public Picture photo;
    public Label textElement;
    public Label description;
    public SceneObject lockImage;
    public SceneObject checkmark;

    /// <summary>
    /// The list sets it right after showing the row; OnChoise needs it.
    /// </summary>
    internal UIAnimalAreaContainer parentContainer { get; set; } = null!;

    /// <summary>Rows take turns in their background.</summary>
    public bool odd { get; set; }

    public void OnChoise() => parentContainer.OnChoiseArea(Origin.Id, this);

    public void UpdateObject()
    {
        var unlocked = Origin.Unlocked;
        textElement.Text = Origin.LocalizedName;
        description.Text = unlocked ? Origin.LocalizedDescription : Origin.UnavailableName;
        photo.Show(unlocked ? StoryPictures.AreaPhoto(Origin.Id) : null);
        lockImage.SetActive(!unlocked);
        checkmark.SetActive(unlocked && Origin.CurrentLevel == Origin.MaxLevels);
    }

    protected override void OnOriginSet()
    {
        if (QuestSystem.Instance?.GetAnimalAreaPack(Origin.Id) is { } pack)
        {
            Origin.MaxLevels = pack.GetTotalQuestsCount();
            // The level is the number of quests no longer available: 8 in total with 3 available
            // gives 5, and the checkmark comes at 8.
            Origin.CurrentLevel = Origin.MaxLevels - pack.GetAvailableQuestsCount();
        }

        UpdateObject();
    }
}
