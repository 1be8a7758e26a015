/*
 * Keeps one snapshot, shows its name on the button and, when used, closes the popup above it
 * before the snapshot replaces the player's record.
 */
using System.IO;

namespace Brisvale.Game;

/// <summary>Replaces the save by one snapshot.</summary>
public sealed class TestLoadSaveButton : Behaviour
{
    // Set by the template.
    public Label text;

    TextAsset? save;

    public void SetSave(TextAsset asset)
    {
        save = asset;
        text.Text = Path.GetFileNameWithoutExtension(asset.Name);
    }

    public void OnUse()
    {
        // Without a snapshot the button does nothing.
        if (save == null) return;
        Host.FindUp<TestPopup>()?.Close();
        SaveSnapshots.Use(save);
    }

    public void onLoadGArden() => SceneLoader.Instance?.LoadGarden();
}
