// The game sends no session events: this is for a back office that wants them.
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;
using Backoffice.SessionEventParams;
using Brisvale.Game;
using static Backoffice.BackofficeConstants;

namespace Backoffice;

/// <summary>Keeps each pack in a file, in a folder for its session. A new pack is posted after the next reading.</summary>
public sealed class MobileBackofficeStorage : IBackofficeStorage
{
    readonly string root;
    /// <summary>
    /// Full paths as ReadEvents found them, by name within each session's folder.
    /// </summary>
    readonly List<string> eventPacks = [];

    public MobileBackofficeStorage(string playersFolder)
    {
        root = $"{playersFolder}/{DIRECTORY_PATH}";
        ReadEvents();
    }

    public bool IsEncrypt { get; set; }

    public void ReadEvents()
    {
        // Files lying directly in root are not taken as packs, only those in its subfolders.
        // Except skips the paths that are already listed, and the inner list is complete before
        // AddRange changes eventPacks.
        foreach (var session in Directory.CreateDirectory(root).GetDirectories())
            eventPacks.AddRange([.. Directory.GetFiles(session.FullName).Order().Except(eventPacks)]);
    }

    public void SaveEvents(List<EventParams> events, string sessionId)
    {
        // An empty id would put the pack into root itself, where ReadEvents doesn't look for
        // packs.
        if (events.Count == 0 || sessionId.Length == 0) return;
        // The server names sessions, and a name must not lead to another folder.
        var folder = Directory.CreateDirectory($"{root}/{Uri.EscapeDataString(sessionId).Replace(".", "%2E")}").FullName;
        var name = $"{folder}/{DateTimeUtils.LocalNow.ToString(EVENT_PACK_SAVE_NAME_FORMAT, CultureInfo.InvariantCulture)}";
        var ending = IsEncrypt ? BINARY_EXTENSION : JSON_EXTENSION;
        while (File.Exists(name + ending)) name += "_";
        var text = SerializeHelper.ToJson(events);
        File.WriteAllBytes(name + ending, IsEncrypt ? SerializeHelper.Encrypt(text) : Encoding.UTF8.GetBytes(text));
        Prefs.Set(SESSIONS_HISTORY_KEY, sessionId);
        Prefs.Save();
    }

    public void SaveLog(string log)
    {
        var path = $"{root}/{LOG_FILE_NAME}{JSON_EXTENSION}";
        // The log is one JSON array that grows by losing its closing bracket: "[a]" and b give
        // "[a,b]". So each log has to be a JSON value itself.
        File.WriteAllText(path, Read(path) is { Length: > 0 } before ? $"{before[..^1]},{log}]" : $"[{log}]");
    }

    public List<Steps> GetPostSteppers(BackofficeSender sender, Action<Responce>? onPostCallback)
    {
        var posts = new List<Steps>();
        foreach (var pack in eventPacks)
        {
            if (Read(pack) is not { Length: > 0 } text) continue;
            posts.Add(sender.PostStepper(text, answer =>
            {
                // After any other answer the pack stays listed and on disk, so the next call posts
                // it again. Remove changes eventPacks, so no answer may come while the loop above
                // still runs.
                if (answer.status == Status.OK) Remove(pack);
                onPostCallback?.Invoke(answer);
            }));
        }

        return posts;
    }

    /// <summary>
    /// The extension decides, not IsEncrypt, so packs written under either setting can lie side by
    /// side.
    /// </summary>
    static string Read(string path) =>
        !File.Exists(path) ? "" : path.EndsWith(BINARY_EXTENSION) ? SerializeHelper.Decrypt(File.ReadAllBytes(path)) : File.ReadAllText(path);

    void Remove(string pack)
    {
        eventPacks.Remove(pack);
        var folder = Path.GetDirectoryName(pack)!;
        // File.Delete throws when the folder is missing, though not when only the file is.
        if (!Directory.Exists(folder)) return;
        File.Delete(pack);
        if (!Directory.EnumerateFileSystemEntries(folder).Any()) Directory.Delete(folder);
    }
}
