namespace Brisvale.Engine;

/// <summary>Of its toggles one is on, and only another one switches that off.</summary>
public sealed class ToggleSet : Behaviour
{
    readonly List<Toggle> toggles = [];
    Toggle? choosing;

    internal void Join(Toggle toggle)
    {
        if (!toggles.Contains(toggle)) toggles.Add(toggle);
        if (toggle.Value) Choose(toggle);
    }

    internal void Leave(Toggle toggle) => toggles.Remove(toggle);

    /// <summary>Whether this one has to stay on.</summary>
    internal bool Holds(Toggle toggle) => enabledNow && choosing == null && toggles.Contains(toggle);

    internal void Choose(Toggle chosen)
    {
        choosing = chosen;
        for (var i = toggles.Count - 1; i >= 0; i--)
            if (toggles[i] != chosen)
                toggles[i].Value = false;
        choosing = null;
    }
}
