using System.Linq;

namespace Brisvale.Game;

/// <summary>Finds components by what they can do, if wanted only among those of one class.</summary>
public static class InterfaceExtensions
{
    /// <summary>The first one; none when the object has none.</summary>
    public static T? GetInterface<T>(this SceneObject x, Type? componentType = null) where T : class =>
        x.GetInterfaces<T>(componentType) is [var first, ..] ? first : null;

    public static T[] GetInterfaces<T>(this SceneObject x, Type? componentType = null) where T : class
    {
        var found = new List<Component>();
        x.GetAll(found);
        return Pick<T>(found, componentType);
    }

    /// <summary>On the object and on all that is active below it.</summary>
    public static T[] GetInterfacesInChildren<T>(this SceneObject x, Type? componentType = null) where T : class
    {
        var found = new List<Component>();
        x.FindAll(found);
        return Pick<T>(found, componentType);
    }

    static T[] Pick<T>(List<Component> components, Type? componentType) where T : class => typeof(T).IsInterface
        ? [.. components.Where((componentType ?? typeof(Behaviour)).IsInstanceOfType).OfType<T>()]
        : throw new ArgumentException($"{typeof(T).FullName} is not an interface");
}
