namespace Brisvale.Game;

/// <summary>Asks for art that is only named: what templates refer to, and what lists know.</summary>
public sealed class NamedArt : Behaviour
{
    // Set by the scene.
    public HolonDataBase templates;
    public SpriteDataBase pictures;
    public SpriteAssetDataBase sets;

    /// <summary>Holds the copy of the template.</summary>
    public Transform place;

    public Picture fromList;
    public Picture fromSets;

    SceneObject? copy;

    /// <summary>As it happens to an offer or a season's window that has just been made.</summary>
    public void LoadAssets() => AssetReferenceUtils.LoadAssets(Host);

    public void Show(string name)
    {
        if (copy != null) Destroy(copy);
        copy = templates.GetAsset(name) is { } template ? Clone(template, place) : null;
        fromList.Sprite = pictures.GetAsset(name);
        fromSets.Sprite = sets.FindSprite(fromList.Sprite!.Name);
    }
}
