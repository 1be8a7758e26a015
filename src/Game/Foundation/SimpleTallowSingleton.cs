namespace Brisvale.Game;

/// <summary>A behaviour that is made when it is first asked for, and again once it is gone. No scene or template holds one.</summary>
public abstract class SimpleTallowSingleton<T> : Behaviour where T : SimpleTallowSingleton<T>
{
    static T? _instance;

    public static T Instance
    {
        get
        {
            if (_instance == null) _instance = new SceneObject(typeof(T).Name).Add<T>();
            return _instance;
        }
    }
}
