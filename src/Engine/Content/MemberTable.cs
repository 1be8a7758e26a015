using System.Reflection;
using System.Runtime.CompilerServices;

namespace Brisvale.Engine;

/// <summary>What templates can set in a class: public fields, automatic properties, and what is marked as authored.</summary>
sealed class MemberTable
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<Type, MemberTable> Known = [];

    readonly List<Member> all = [];
    readonly Dictionary<string, Member> byName = [];
    readonly Type type;

    MemberTable(Type type)
    {
        this.type = type;
        var chain = new Stack<Type>();
        for (var t = type; t != null && t != typeof(object) && t != typeof(EngineObject) && t != typeof(ValueType); t = t.BaseType) chain.Push(t);
        foreach (var t in chain)
        {
            foreach (var field in t.GetFields(Own)) Add(t, field);
            foreach (var property in t.GetProperties(Own))
                if (IsAuthored(property) && t.GetField(BackingName(property), Own) == null)
                    Add(new Member(property));
        }
    }

    /// <summary>Base classes first, then in the order of the code.</summary>
    public IReadOnlyList<Member> All => all;

    /// <summary>Those whose numbers have bounds, or are names.</summary>
    public List<Member> Numbers { get; } = [];

    /// <summary>Those whose lists need a number of entries.</summary>
    public List<Member> Lists { get; } = [];

    /// <summary>Those that tell the records of a list apart.</summary>
    public List<Member> Ids { get; } = [];

    public static MemberTable Of(Type type)
    {
        if (!Known.TryGetValue(type, out var table)) Known[type] = table = new MemberTable(type);
        return table;
    }

    /// <summary>The first letter's case and a leading underscore don't matter.</summary>
    public Member? Find(string name) => byName.GetValueOrDefault(Plain(name));

    void Add(Type owner, FieldInfo field)
    {
        if (field.IsDefined(typeof(CompilerGeneratedAttribute)))
        {
            if (field.Name[0] != '<') return;
            var property = owner.GetProperty(field.Name[1..field.Name.IndexOf('>')], Own);
            if (property != null && (IsOpen(property) || IsAuthored(property))) Add(new Member(property.Name, field, type));
        }
        else if (field.IsPublic || IsAuthored(field))
        {
            Add(new Member(field.Name, field, type));
        }
    }

    void Add(Member member)
    {
        if (Cloning.IsState(member.Type)) return;
        all.Add(member);
        if (member.HasNumbersToCheck) Numbers.Add(member);
        if (member.Entries > 0) Lists.Add(member);
        if (member.IsUnique) Ids.Add(member);
        byName[Plain(member.Name)] = member;
    }

    /// <summary>Everybody can set it, or change what is in it.</summary>
    static bool IsOpen(PropertyInfo property) =>
        property.SetMethod is { IsPublic: true } ||
        property.SetMethod == null && property.GetMethod!.IsPublic && Cloning.IsFilled(property.PropertyType);

    static bool IsAuthored(MemberInfo member) => member.IsDefined(typeof(AuthoredAttribute));

    static string BackingName(PropertyInfo property) => $"<{property.Name}>k__BackingField";

    static string Plain(string name)
    {
        name = name.TrimStart('_');
        return name.Length == 0 || char.IsLower(name[0]) ? name : char.ToLowerInvariant(name[0]) + name[1..];
    }
}
