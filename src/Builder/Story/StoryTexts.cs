namespace Brisvale.Builder;

/// <summary>What the script adds to the language sheets.</summary>
sealed class StoryTexts
{
    public Dictionary<string, Dictionary<string, string>> Sheets { get; } = [];

    public void Add(string sheet, string key, string text)
    {
        if (!Sheets.TryGetValue(sheet, out var entries)) Sheets[sheet] = entries = [];
        entries[key] = text;
    }
}
