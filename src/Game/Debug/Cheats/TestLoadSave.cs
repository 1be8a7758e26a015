namespace Brisvale.Game;

/// <summary>A row with a button for each snapshot.</summary>
public sealed class TestLoadSave : Behaviour
{
    // Set by the template.
    public TestLoadSaveButton templateButton;

    protected override void OnFirstFrame()
    {
        foreach (var name in SaveSnapshots.Names)
        {
            var button = InstantiateExtension.InstantiateClone(templateButton);
            button.Name = name;
            button.SetSave(SaveSnapshots.Find(name)!);
        }
    }
}
