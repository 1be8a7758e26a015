using System.Diagnostics;
using Brisvale.Engine;
using Brisvale.Game;

// What saving the record of a player costs the frame that asks for it: dotnet run -c Release --project bench/save
using var app = App.Headless();
GameController.CreateInstance(dontDestroyOnLoad: true);
app.Step(1f / 60);
var storage = StorageController.Instance!;
Fill(storage.data);
Console.WriteLine($"{Json.Bytes(storage.data).Length} bytes of JSON");

var times = new List<double>();
for (var save = 0; save < 500; save++)
{
    // As in play: time passes between two saves, and the caches see other work.
    Thread.Sleep(1);
    var start = Stopwatch.GetTimestamp();
    storage.SaveAll(fromMatch3: true);
    times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    app.Step(1f / 60);
}

var first = times[0];
times.Sort();
Console.WriteLine($"first {first:F2} ms, median {times[250]:F2} ms, 95 of 100 below {times[475]:F2} ms");

// Somebody who has played everything.
static void Fill(SaveUserData record)
{
    for (var i = 0; i < 1000; i++)
    {
        record.progressData.ListDebris.Add(i);
        record.progressData.ListOpenedBox.Add($"box {i}");
    }

    for (var i = 0; i < 200; i++)
    {
        record.progressData.additionalMatch3Levels.Add(new AdditionalMatch3Data { key = $"series {i}", level = i });
        record.fueData.match3FUEs.Add($"tutorial {i}");
        record.characterData.сharacters.Add(
            new CharacterData.SCharacter { CharacterName = $"character {i}", BlueprintName = $"template {i}", Position = new(1.25f, 2.5f, 0) });
    }
}
