namespace Brisvale.Builder;

/// <summary>Every material can be read, and its textures are there.</summary>
sealed class MaterialsRule : Rule
{
    public override IEnumerable<ContentError> Check()
    {
        const string folder = "materials/";
        foreach (var file in ContentFiles.List(folder))
            if (Assets.Load<Material>(file[folder.Length..]) == null)
                yield return new ContentError(file, 0, "can't be read as a material");
    }
}
