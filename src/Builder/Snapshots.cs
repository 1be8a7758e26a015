using System.IO;
using System.Text.Json;
using System.Text.Json.Nodes;
using Brisvale.Builder.Walking;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Makes the saves that testers can load. A walk through the game has really come there, so each is a player's own.</summary>
static class Snapshots
{
    const int MidGameLevel = 55;

    static readonly JsonSerializerOptions Readable = new() { WriteIndented = true, IndentSize = 1 };

    public static void Write(string folder)
    {
        Directory.CreateDirectory(folder);
        int last;
        using (App.Headless())
        {
            last = ResourceManager.GetGeneralSettings().MaxLevelLimit;
            Put("fresh", new SaveUserData(init: true));
        }

        Walk.SaveAt([MidGameLevel, last], (level, record) => Put(level == last ? "all-areas-open" : "mid-game", record));

        void Put(string name, SaveUserData record)
        {
            ForgetWhereAndWhen(record);
            File.WriteAllText(Path.Combine(folder, name + ".json"), JsonNode.Parse(record.ToString())!.ToJsonString(Readable) + "\n");
            Console.WriteLine($"{name}: level {record.progressData.Match3Level}");
        }
    }

    /// <summary>A snapshot belongs to no machine, and whoever loads it hasn't been away.</summary>
    static void ForgetWhereAndWhen(SaveUserData record)
    {
        (record.progressData.did, record.progressData.SaveTime) = (null, 0);
        // Unlimited lives would run on, and hide what a life costs.
        (record.progressData.InfinityLivesStartTime, record.progressData.InfinityLivesFinishTime, record.progressData.InfinityLivesSeenTime) = (0, 0, 0);
        record.userData = new UserData { cameraPosition = record.userData.cameraPosition };
    }
}
