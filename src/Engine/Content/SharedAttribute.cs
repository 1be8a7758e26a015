namespace Brisvale.Engine;

/// <summary>Copies refer to the same list, since nobody changes what a template has put into it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SharedAttribute : Attribute;
