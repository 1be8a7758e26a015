namespace Brisvale.Builder;

/// <summary>A row of the cast. An empty portrait is none.</summary>
sealed record Role(string Id, string Name, string Portrait, string Skin, bool IsLead)
{
    public static readonly string[] AllMoods = ["calm", "happy", "wow", "sad", "think"];

    public string[] Moods => Portrait.Length == 0 ? [] : IsLead ? AllMoods : AllMoods[..1];
}
