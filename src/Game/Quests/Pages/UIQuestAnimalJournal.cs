using Match3Engine;

namespace Brisvale.Game;

/// <summary>The page with the quests of the chosen animal area, its own stars and the way into its levels.</summary>
public sealed class UIQuestAnimalJournal : UIQuestJournal
{
    // Set by the template.
    public UICurrencyItem areaStars;

    /// <summary>Hidden while no area is chosen.</summary>
    public SceneObject areaPart;

    /// <summary>Says so in the place of the button to the next level.</summary>
    public SceneObject allWon;

    public AnimalAreaData? AnimalArea { get; set; }

    bool HasLevel => AnimalArea is { } area && GameController.Instance!.HasLevelIn(Match3Type.Area, area.key);

    public override BaseQuestPack? GetCurrentPack() => AnimalArea?.questPack;

    public override void SetActive(bool active)
    {
        playButtonPart.SetActive(false);
        if (GameController.Instance?.Journal.UnlockAnyAnimalArea() != true) return;
        base.SetActive(active);
        playButtonPart.SetActive(active && HasLevel);
        if (active && AnimalArea is { } area) UINotificationController.Current?.RemoveNotifier(UINotificationNames.Names.AreasNode, area.key);
    }

    public override void UpdateQuests()
    {
        base.UpdateQuests();
        areaPart.SetActive(AnimalArea != null);
        areaStars.SetText((AnimalArea?.currentCoins ?? 0).ToString());
        playButtonPart.SetActive(HasLevel);
        allWon.SetActive(!HasLevel);
    }

    public override Picture? GetCurrencyIcon(SoftCurrencyType type) => type == SoftCurrencyType.Stars ? areaStars.GetIcon() : base.GetCurrencyIcon(type);

    public override void OnPlayButtonClick()
    {
        if (!parentWindow.IsWindowVisible() || AnimalArea is not { } area) return;
        UIGameWindow.Current?.OnStartMatch3ButtonClick(Match3Type.Area, area.key);
    }
}
