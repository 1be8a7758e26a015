namespace Brisvale.Builder;

/// <summary>All templates, scenes and data assets can be made, and everything that they refer to is there.</summary>
sealed class TemplatesRule : Rule
{
    public override IEnumerable<ContentError> Check() => ContentCheck.Run();
}
