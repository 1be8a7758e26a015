using System.IO;

namespace Brisvale.Game;

/// <summary>A place in the town for one thing that comes in a bundle.</summary>
public abstract class BaseLocationAsset : Behaviour
{
    public enum LoadAssetType
    {
        Holon = 0,
        Sprite = 1,
    }

    public string bundleName = "";

    public abstract bool NeedLoad();

    public abstract void PutObject(EngineObject obj);

    public abstract void ClearObject();

    public abstract string GetFullPath();

    public abstract LoadAssetType GetLoadAssetType();

    public virtual string GetAssetName() => Path.GetFileNameWithoutExtension(GetFullPath());
}
