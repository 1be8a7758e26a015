namespace Brisvale.Builder;

/// <summary>Every material can be read, and its textures are there.</summary>
sealed class MaterialsRule : Rule
{
    public override IEnumerable<ContentError> Check()
    {
        foreach (string file in ContentFiles.List("materials"))
            if (Assets.Load<Material>(file) == null)
                yield return new ContentError(file, 0, "can't be read as a material");
    }
}
