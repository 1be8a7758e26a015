/*
 * Keeps events that the server hasn't taken in a list ordered by age, and sends them again later.
 * BackOffice hands a failed event to EnterOfflineData; UploadEventInfo then works through a copy
 * of the list, one event per answer, and UploadNext removes what was taken. The list is saved at
 * the end of such a run and when the app quits, if it has changed. ReadOfflineData puts the stored
 * events back in front at the start.
 */
using System.Text;
using BackOfficeSDK;

namespace Brisvale.Game;

/// <summary>Events that didn't reach the server wait here, over a restart too.</summary>
public sealed partial class AnalyticsController
{
    public const string OfflineFile = "analyticsOffline.json";

    const int maxlength = 1000;
    const float UploadPeriod = 600;

    /// <summary>Oldest first. An event stays until the server has taken it.</summary>
    readonly List<OfflineInfo> listOfflineEventInfo = [];

    bool uploading;

    /// <summary>The file doesn't say what the list does.</summary>
    bool unsaved;

    public IReadOnlyList<OfflineInfo> Waiting => listOfflineEventInfo;

    public static string OfflinePath => $"{Files.Persistent}/{OfflineFile}";

    public void EnterOfflineData(string eventName, CustomParams? paras, bool testServer)
    {
        paras ??= new();
        // Without this the saved event would come back from the file with no parameters.
        paras.Serialize();
        // Failures come back in any order.
        var before = listOfflineEventInfo.FindLastIndex(x => x.InfoParas.Number < paras.Number);
        // With numbers 0, 4 and 7 waiting, a late 5 goes in at index 2. When none is lower,
        // FindLastIndex gives -1 and the event goes to the front.
        listOfflineEventInfo.Insert(before + 1, new OfflineInfo { InfoEventName = eventName, InfoParas = paras, TestServer = testServer });
        // Over the limit the oldest go: of 1001 events the first is dropped.
        if (listOfflineEventInfo.Count > maxlength) listOfflineEventInfo.RemoveRange(0, listOfflineEventInfo.Count - maxlength);
        unsaved = true;
    }

    /// <summary>Sends what waits, one after the other, until the server fails to answer.</summary>
    public void UploadEventInfo()
    {
        if (uploading || listOfflineEventInfo.Count == 0 || !BackOffice.CanUpload) return;
        uploading = true;
        // A copy, because events can enter or leave the list while an answer is awaited.
        UploadNext(new Queue<OfflineInfo>(listOfflineEventInfo));
    }

    public void SaveOfflineData()
    {
        if (!unsaved || GameController.DataRemove) return;
        // Cleared before the write, so that a change made meanwhile sets it again and is saved
        // next time.
        unsaved = false;
        var offline = new AnalyticsOffline { data = [.. listOfflineEventInfo] };
        Files.ReplaceLater(OfflinePath, () => Encoding.UTF8.GetBytes(Json.Write(offline)), static error =>
        {
            if (error != null) Log.Warning($"{OfflineFile} can't be written: {error.Message}");
        });
    }

    public void ReadOfflineData()
    {
        // Not from the backup: that holds events which have arrived since.
        if (Files.ReadOrPutAside(OfflinePath, static bytes => Json.Read<AnalyticsOffline>(Files.TextOf(bytes))) is not { } offline) return;
        var stored = new List<OfflineInfo>();
        foreach (var info in offline.data ?? [])
        {
            if (string.IsNullOrEmpty(info?.InfoEventName)) continue;
            info.InfoParas ??= new();
            // A new CustomParams draws a number above 0; going back to 0 keeps stored events ahead
            // of this session's when a late failure is sorted in.
            info.InfoParas.Number = 0;
            if (!info.InfoParas.DeSerialize()) Log.Warning($"{OfflineFile}: some values of \"{info.InfoEventName}\" can't be read");
            stored.Add(info);
        }

        listOfflineEventInfo.InsertRange(0, stored);
    }

    protected override void OnAppPause(bool paused)
    {
        if (paused) UploadEventInfo();
    }

    protected override void OnAppQuit() => SaveOfflineData();

    Steps UploadFromTimeToTime()
    {
        while (true)
        {
            UploadEventInfo();
            yield return Wait.Seconds(UploadPeriod);
        }
    }

    void UploadNext(Queue<OfflineInfo> rest)
    {
        if (!rest.TryDequeue(out var info))
        {
            uploading = false;
            SaveOfflineData();
            return;
        }

        BackOffice.Upload(info.InfoEventName, info.InfoParas, info.TestServer, outcome =>
        {
            if (this == null) return;
            // Remove gives false when the limit has dropped the event during the upload; then this
            // adds no reason to save.
            if (outcome == BackOffice.Outcome.Taken) unsaved |= listOfflineEventInfo.Remove(info);
            else if (outcome == BackOffice.Outcome.NoAnswer) rest.Clear();
            // A refused event stays in the list and the run goes on with the next. After NoAnswer
            // the queue is empty, so this call ends the run and saves.
            UploadNext(rest);
        });
    }

    public sealed class OfflineInfo
    {
        public string InfoEventName = "";
        public bool TestServer;
        public CustomParams InfoParas = new();
    }

    /// <summary>The file.</summary>
    public sealed class AnalyticsOffline
    {
        public int i;
        public OfflineInfo[]? data;
    }
}
