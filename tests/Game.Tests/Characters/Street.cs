using CharacterSystem;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>A street of waypoints "p0" to "p5", two units apart along x, and an "island" that no way leads to. No town, no camera.</summary>
sealed class Street : IDisposable
{
    readonly TestPlayer player = new();
    readonly LogWatch log = new(line => line.Kind != LogKind.Log);

    public Street()
    {
        Zone = Graph([(0, 0), (2, 0), (4, 0), (6, 0), (8, 0), (10, 0), (5, 9)], (0, 1), (1, 2), (2, 3), (3, 4), (4, 5));
        Zone.Map[6].nodeName = "island";
        Zone.Init();
        // Those of the story's beginning.
        Saved.сharacters.Clear();
    }

    public WaypointPathfinder Zone { get; }

    public List<string> Complaints => log.Lines;

    public GameController Game => player.Game;

    public CharacterData Saved => player.Storage.data.characterData;

    /// <summary>Points on the ground, named "p0" and so on, with ways in both directions.</summary>
    public static WaypointPathfinder Graph((float X, float Z)[] points, params (int A, int B)[] ways)
    {
        var map = new WaypointData[points.Length];
        for (var i = 0; i < map.Length; i++) map[i] = new WaypointData { nodeName = $"p{i}", position = new Vector3(points[i].X, 0, points[i].Z) };
        foreach (var (a, b) in ways)
        {
            map[a].neighbors_id.Add(b);
            map[b].neighbors_id.Add(a);
        }

        return new WaypointPathfinder { Map = map };
    }

    public Vector3 At(int point) => Zone.Map[point].position;

    /// <summary>One of the cast, who does nothing by himself.</summary>
    public BaseCharacter Put(string template, int point)
    {
        Game.CreateInstanceCharacterInScene(template, template, At(point), Vector3.Zero, out var character, idleEnabled: true);
        character!.MovementController!.pathfinder = Zone;
        character.MovementController.extraSpeedMovement.useExtraSpeedMovement = false;
        return character;
    }

    public static ActionStage Stage(params ActionNode[] nodes)
    {
        var stage = new ActionStage();
        stage.AddActions([.. nodes]);
        stage.Start();
        return stage;
    }

    /// <summary>Plays the nodes to their end, and tells the seconds that it took.</summary>
    public float Play(params ActionNode[] nodes)
    {
        var stage = Stage(nodes);
        return Until(() =>
        {
            stage.Update();
            return stage.IsFinished;
        });
    }

    public float Until(Func<bool> holds)
    {
        var frames = 0;
        for (; !holds(); frames++)
        {
            Assert.True(frames < 3600, "it doesn't come about");
            player.Step();
        }

        return frames / 60f;
    }

    public void Wait(float seconds) => player.Step((int)MathF.Round(seconds * 60));

    public void Dispose()
    {
        log.Dispose();
        player.Dispose();
    }
}
