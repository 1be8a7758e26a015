namespace Brisvale.Engine;

/// <summary>
/// Templates set it and copies take it over, like a public field. It belongs on the private field behind a property with
/// code; on the property itself, both go through that code.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AuthoredAttribute : Attribute;
