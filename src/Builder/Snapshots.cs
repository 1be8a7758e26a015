using System.IO;
using System.IO.Compression;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Brisvale.Builder.Walking;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Makes the saves that testers can load. A walk through the game has really come there, so each is a player's own.</summary>
static class Snapshots
{
    const int MidGameLevel = 55;

    /// <summary>For the tests of later versions: from the beginning, the middle and the end of the story.</summary>
    static readonly int[] KeptLevels = [17, 55, 101, 130];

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

    /// <summary>Players' records as this version saves them, for the tests of later ones. Those that are there stay as they are.</summary>
    public static void Keep(string folder)
    {
        string build;
        using (App.Headless()) build = ResourceManager.GetGeneralSettings().androidVersionCode;
        Walk.SaveAt(KeptLevels, (level, record) =>
        {
            using var file = new GZipStream(new FileStream(Path.Combine(folder, $"{build}-level-{level}.json.gz"), FileMode.CreateNew), CompressionLevel.SmallestSize);
            file.Write(Encoding.UTF8.GetBytes(record.ToString()));
        });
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
