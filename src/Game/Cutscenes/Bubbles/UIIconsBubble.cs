namespace Brisvale.Game;

/// <summary>A few pictures over a character.</summary>
public sealed class UIIconsBubble : UIBubble
{
    const string Folder = "meta/bubbles/";

    static readonly char[] Separators = [',', '.', '!', '?', ';', ':', ' '];

    // Set by the template.
    public Picture[] icons = [];

    protected override bool MayBePushed => false;

    /// <param name="text">Names of pictures; a slot whose name has none stays away.</param>
    public override void SetData(string text)
    {
        var names = text.Split(Separators, StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < icons.Length; i++)
        {
            icons[i].Sprite = i < names.Length ? Icon(names[i]) : null;
            icons[i].Host.SetActive(icons[i].Sprite != null);
        }
    }

    static Sprite? Icon(string name) =>
        AssetBundlesLoader.FindCommonResource<Sprite>($"{Constants.PATH_TO_BUBBLE_ICONS}/{name}") ?? Assets.Load<Sprite>(Folder + name);
}
