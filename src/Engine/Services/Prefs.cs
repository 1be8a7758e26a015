/*
 * Keeps small texts by key in memory and saves them together as one file. Prefs is the static face
 * of the app's PrefStore, which reads the file when Texts is first touched; numbers are kept as
 * culture-free text. Set and Delete only mark a change, and Save queues a write when there is one.
 */
using System.Globalization;
using System.Linq;

namespace Brisvale.Engine;

/// <summary>Small values of this player on this device, by key. Saved on Save and at the end of the app.</summary>
public static class Prefs
{
    static PrefStore Store => App.Current.PrefStore;

    public static int Int(string key, int or = 0) =>
        Store.Texts.TryGetValue(key, out var text) && int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : or;

    public static string Text(string key, string or = "") => Store.Texts.GetValueOrDefault(key, or);

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, string value)
    {
        Store.Texts[key] = value;
        Store.Changed = true;
    }

    public static bool Has(string key) => Store.Texts.ContainsKey(key);

    /// <summary>
    /// Removing a key that isn't there asks for no save, and a change marked earlier stays marked.
    /// </summary>
    public static void Delete(string key) => Store.Changed |= Store.Texts.Remove(key);

    /// <summary>The keys that begin with that.</summary>
    public static List<string> KeysWith(string beginning) => [.. Store.Texts.Keys.Where(key => key.StartsWith(beginning, StringComparison.Ordinal))];

    public static void DeleteAll(string beginning) => KeysWith(beginning).ForEach(Delete);

    /// <summary>All others are deleted.</summary>
    public static void KeepOnly(Predicate<string> isWanted)
    {
        foreach (var key in new List<string>(Store.Texts.Keys))
            if (!isWanted(key)) Delete(key);
    }

    /// <summary>With the backup on the disk.</summary>
    public static void DeleteAll()
    {
        Store.Texts.Clear();
        // Otherwise the Save in Dispose would write the file anew.
        Store.Changed = false;
        Files.Delete(PrefStore.File);
    }

    public static void Save() => Store.Save();
}

sealed class PrefStore : Module
{
    Dictionary<string, string>? texts;

    public Dictionary<string, string> Texts => texts ??= Files.ReadGood(File, TextTable.Read) ?? [];

    public bool Changed { get; set; }

    public static string File => Files.Persistent + "/prefs.json";

    public void Save()
    {
        if (!Changed) return;
        // Cleared before the write is queued, so that a Set made meanwhile marks it again.
        Changed = false;
        // Made here and not in the lambda, which runs on another thread while Texts may change.
        var data = TextTable.Write(Texts);
        Files.ReplaceLater(File, () => data, error =>
        {
            if (error is null) return;
            // The next Save tries again, with what Texts holds by then.
            Changed = true;
            Log.Error($"the preferences weren't saved: {error.Message}");
        });
    }

    public override void Dispose() => Save();
}
