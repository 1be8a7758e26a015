namespace Brisvale.Game;

/// <summary>The town's share of the reset.</summary>
public sealed partial class GameController
{
    /// <summary>Made anew by every reset.</summary>
    public LocationController Locations
    {
        get => field ??= new LocationController();
        private set;
    }

    /// <summary>Made anew by every reset.</summary>
    public AnimalAreaController AnimalAreaController { get; private set; } = new();

    /// <summary>Made anew by every reset.</summary>
    public Business.BuildManager BuildManager { get; private set; } = new();

    /// <summary>Pays with the stars that were won in that animal area.</summary>
    public bool TrySubstractStarsFromArea(int stars, string key) => AnimalAreaController.TryGetData(key, out var data) && data.TrySubstractCoins(stars);

    /// <summary>Once the quest file is read, and before the record is applied.</summary>
    void MakeTown()
    {
        Locations = new LocationController();
        BuildManager = new Business.BuildManager();
        AnimalAreaController = new AnimalAreaController();
        if (QuestSystem.Instance is { } quests) AnimalAreaController.LoadFromQuestSystem(quests);
    }

    /// <summary>Once the quests have their saved states.</summary>
    void RestoreTown()
    {
        Locations.KeepIn(Storage.data.buildingData);
        Storage.data.areaData.Apply();
    }

    static void SwitchTownCamera(bool on)
    {
        if (on) CameraController.Instance?.Enable();
        else CameraController.Instance?.Disable();
    }

    void LookAtMainCharacter()
    {
        if (MainCharacter is { } keeper && CameraController.Instance is { } view) view.LookAtWalker(keeper.GetPosition());
    }

    void OpenReachedAreas()
    {
        if (AreaController.Instance is { } areas) areas.ResetArea();
        // The record's view may be over clouds.
        if (CameraController.Instance is { IsOverOpenGround: false }) LookAtMainCharacter();
    }
}
