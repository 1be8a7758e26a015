/*
 * Turns elements into a tree of sleeping objects in two passes. Build makes an object, from its
 * base where it names one, then Change applies its attributes and walks its child elements, coming
 * back to Build for new objects. Components are only created there and noted with their element
 * and scope; Finish, called after the last Build, fills their fields and only then takes out what
 * was struck. Problems are reported and building goes on, so that one bad element doesn't cost the
 * rest.
 */
using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>
/// Builds sleeping objects from their elements. First come all objects and components, then their fields, so that a
/// reference can lead anywhere.
/// </summary>
sealed class TemplateBuilder(ContentLibrary library, List<ContentError> errors)
{
    // Far above what the game has. A download whose templates hold each other could go on for ever.
    const int Deepest = 200;
    /// <summary>
    /// Depth alone is no bound: where each template holds two of the next, 17 levels already make
    /// 131,071 objects.
    /// </summary>
    const int MostObjects = 100_000;

    readonly ContentReader reader = new(library, errors);
    /// <summary>
    /// A base's components come before those of the element that builds on it. An inherited
    /// component that is written again stands here twice, so its own text is read after the base's.
    /// </summary>
    readonly List<(Component Component, XElement Xml, Scope Scope)> toFill = [];
    readonly List<EngineObject> toRemove = [];
    /// <summary>
    /// The elements whose Build is still running. Bases are among them as well as parents, so the
    /// count measures both kinds of nesting.
    /// </summary>
    readonly Stack<XElement> open = new();
    int count;

    /// <summary>The components and where they are written.</summary>
    public IReadOnlyList<(Component Component, XElement Xml, Scope Scope)> Written => toFill;

    /// <summary>An object with all below it; its fields wait for <see cref="Finish"/>.</summary>
    public SceneObject Build(XElement xml, string file, Transform? parent = null, Scope? outer = null)
    {
        // A refused object is still made, empty and below its parent, so callers needn't deal with
        // null; its children aren't read, which ends the recursion. A base counts too: an object
        // with one base adds 2.
        if (open.Count >= Deepest || ++count > MostObjects)
        {
            reader.Report(outer ?? new Scope(file), xml, "the template holds too many others, the rest is left out");
            return SceneObject.Asleep("", NewTransform(xml), parent);
        }

        // Before Start, so that a template which names itself is found there.
        open.Push(xml);
        var x = Start(xml, file, parent, outer);
        if ((string?)xml.Attribute("name") is { } name) x.Name = name;
        // Nested objects keep the root of the outer scope; without one, the object is its own
        // root.
        Change(x, xml, new Scope(file, x, outer?.Root ?? x, outer?.Others));
        open.Pop();
        return x;
    }

    /// <summary>
    /// To be called once: neither list is emptied, so a second call would fill and remove again.
    /// </summary>
    public void Finish()
    {
        foreach (var (component, xml, scope) in toFill)
            if (!component.gone)
                reader.Fill(component, xml, scope, "remove");
        foreach (var x in toRemove) Remove(x);
    }

    /// <summary>A copy of the template that it is based on, or an empty object.</summary>
    SceneObject Start(XElement xml, string file, Transform? parent, Scope? outer)
    {
        if ((xml.Attribute("base") ?? xml.Attribute("template")) is { } basis)
        {
            var scope = outer ?? new Scope(file);
            // This compares the element itself, not its name: where A is based on B and B on A,
            // the second A is caught. After either error an empty object takes the base's place.
            if (library.Source(basis.Value) is not { } source) reader.Report(scope, basis, $"unknown template \"{basis.Value}\"");
            else if (open.Contains(source.Xml)) reader.Report(scope, basis, $"\"{basis.Value}\" is based on itself");
            else
            {
                if (library.IsShared(basis.Value)) reader.Report(scope, basis, $"several templates are called \"{basis.Value}\": write the path");
                // No outer scope is passed: the base is its own root, and its errors name its own
                // file.
                return Build(source.Xml, source.File, parent);
            }
        }

        return SceneObject.Asleep("", NewTransform(xml), parent);
    }

    /// <summary>Sets what the element says; what stood there before it and isn't named stays.</summary>
    void Change(SceneObject x, XElement xml, Scope scope)
    {
        foreach (var attribute in xml.Attributes()) SetOnObject(x, attribute, scope);

        // Taken before anything is added, so that only what the base brought can be changed or
        // removed. Two new children with the same name thus become two objects.
        var children = x.Transform.children.ToArray();
        var components = x.components.ToArray();
        foreach (var child in xml.Elements())
        {
            if (child.Name.LocalName is "Object" or "Ui" or "Use") ChangeChild(x, children, child, scope);
            else ChangeComponent(x, components, child, scope);
        }
    }

    void ChangeChild(SceneObject x, Transform[] inherited, XElement xml, Scope scope)
    {
        var name = (string?)xml.Attribute("name");
        var known = name == null ? null : Array.Find(inherited, t => t.host.Name == name);
        if ((string?)xml.Attribute("remove") == "true")
        {
            if (known != null) Strike(known.host);
            else reader.Report(scope, xml, $"there is no \"{name}\" to remove");
        }
        else if (known != null)
        {
            // Changed in place, so it keeps its components and children. File and root stay those
            // of the element that changes it.
            Change(known.host, xml, scope with { Self = known.host });
        }
        else
        {
            Build(xml, scope.File, x.Transform, scope);
        }
    }

    void ChangeComponent(SceneObject x, Component[] inherited, XElement xml, Scope scope)
    {
        if (ContentTypes.Find(xml.Name.LocalName, typeof(Component), out var error) is not { } type)
        {
            reader.Report(scope, xml, error);
            return;
        }

        // Only the very same type matches; a derived one is added beside it.
        var component = Array.Find(inherited, c => c.GetType() == type);
        if ((string?)xml.Attribute("remove") == "true")
        {
            if (component != null) Strike(component);
            else reader.Report(scope, xml, $"there is no {type.Name} to remove");
            return;
        }

        toFill.Add((component ?? x.AddAsleep(type), xml, scope));
    }

    /// <summary>It stays in its place until the fields are read: those that refer to it stay empty, without an error.</summary>
    void Strike(EngineObject x)
    {
        x.gone = true;
        toRemove.Add(x);
    }

    void SetOnObject(SceneObject x, XAttribute attribute, Scope scope)
    {
        try
        {
            switch (attribute.Name.LocalName)
            {
                case "name" or "base" or "template" or "remove":
                    break;
                case "active":
                    x.activeSelf = Values.Read<bool>(attribute.Value);
                    break;
                case "layer":
                    x.Layer = attribute.Value;
                    break;
                // The guard does the work: SetAuthored sets the value, and only its refusal leads
                // in here.
                case var name when !x.Transform.SetAuthored(name, attribute.Value):
                    reader.Report(scope, attribute, $"an object has no \"{name}\"");
                    break;
            }
        }
        catch (FormatException e)
        {
            reader.Report(scope, attribute, e.Message);
        }
    }

    /// <summary>
    /// Not asked where a base was built: an Object based on a Ui keeps the transform made for the
    /// Ui.
    /// </summary>
    static Transform NewTransform(XElement xml) =>
        xml.Name.LocalName == "Ui" && ContentTypes.Find("UiRect", typeof(Transform), out _) is { } type
            ? (Transform)Activator.CreateInstance(type)!
            : new Transform();

    static void Remove(EngineObject x)
    {
        if (x is SceneObject o)
        {
            o.Transform.Attach(null);
            Life.EndAsleep(o);
        }
        else if (x is Component component)
        {
            component.host.components.Remove(component);
        }
    }
}
