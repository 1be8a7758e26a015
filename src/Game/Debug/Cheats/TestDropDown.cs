namespace Brisvale.Game;

/// <summary>A list to choose from; it closes with the choice.</summary>
public sealed class TestDropDown : Behaviour
{
    // Set by the template.
    public SceneObject list;
    public Transform root;
    public TestElement template;

    public void Open() => list.SetActive(true);

    public void Close() => list.SetActive(false);

    /// <summary>Adds a row for each option; one that is named twice counts once.</summary>
    /// <param name="options">In the order of the rows.</param>
    /// <param name="caption">Takes the text of the row that is chosen.</param>
    /// <param name="optionClickCallback">Called after that.</param>
    public void SetOptions(IEnumerable<string> options, Label caption, Action? optionClickCallback = null)
    {
        HashSet<string> listed = [];
        foreach (var option in options)
        {
            if (!listed.Add(option)) continue;
            var row = Clone(template, root);
            row.Name = row.key.Text = option;
            row.button.onClick.Add(() =>
            {
                caption.Text = option;
                optionClickCallback?.Invoke();
                Close();
            });
        }
    }
}
