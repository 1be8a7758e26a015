namespace Brisvale.Engine;

/// <summary>Copies trees of objects, living ones and templates.</summary>
static class Cloning
{
    public static T Clone<T>(T source, Transform? parent, Vector3? at) where T : EngineObject => throw new NotImplementedException();
}
