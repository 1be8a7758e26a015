namespace Brisvale.Game;

/// <summary>Moves things aside once the player has come far enough for friends.</summary>
public sealed class OffsetTools : Behaviour
{
    const float Room = 103;

    // Set by the template.
    public List<SceneObject> listItems = [];

    protected override void OnCreate()
    {
        if (StorageController.Instance is not { isReady: true } storage) return;
        if (storage.Progress.MaxMatch3Level < ResourceManager.GetGeneralSettings().facebookOpenLevel) return;
        foreach (var item in listItems) item.Transform.LocalPosition += new Vector3(Room, 0, 0);
    }
}
