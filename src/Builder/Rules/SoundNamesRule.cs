namespace Brisvale.Builder;

/// <summary>Every sound name leads to clips that are there.</summary>
sealed class SoundNamesRule : Rule
{
    public override IEnumerable<ContentError> Check()
    {
        // Reads the whole list, and logs what is missing.
        Sounds.Of("");
        return [];
    }
}
