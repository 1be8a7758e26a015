using System.IO;
using System.Linq;

namespace Brisvale.Game;

/// <summary>Players' records that come with the game, for testers to begin in the middle of it. The builder's "saves" makes them anew.</summary>
public static class SaveSnapshots
{
    public const string Folder = "Saves";

    public static IEnumerable<string> Names => Assets.List(Folder).Select(key => Path.GetFileName(key));

    public static TextAsset? Find(string name) => Assets.Load<TextAsset>($"{Folder}/{name}");

    /// <summary>Takes the place of the player's record, here and on the server, and builds the town from it.</summary>
    public static void Use(TextAsset snapshot)
    {
        if (SaveUserData.Parse(snapshot.Text) is not { } record)
        {
            Log.Error($"The snapshot {snapshot.Name} is no record of a player");
            return;
        }

        var replaced = StorageController.Instance!.Progress;
        (record.progressData.town, record.progressData.owner) = (replaced.town, replaced.owner);
        record.progressData.GoOn(inPlaceOf: replaced);
        GlobalStorageController.Instance.LocalStorage.SaveUserProgress(record);
        GameServer.Instance.UploadSave(record);
        GameController.FollowRecord(null);
    }
}
