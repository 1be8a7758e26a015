/*
 * Fills the scene with birds drawn at random from a database. The first tick after the game has
 * started makes one flock and then switches the component off, so ticking never makes a second.
 * Each soft reset calls SpawnFlock again through the event, which works without ticks.
 */
using Passers;

namespace Brisvale.Game;

/// <summary>Makes the flock, whenever the game has begun on a record.</summary>
public sealed class BirdsController : Behaviour
{
    public string dataBaseName = "";

    PassersDataBase? dataBase;
    GameController? game;
    int currentCount;

    /// <summary>Its number follows a blank, so that it finds the idle asset of its kind.</summary>
    public void SpawnBird(PassersData data)
    {
        var name = $"{data.characterName} {currentCount}";
        game!.CreateInstanceCharacterInScene(data.characterName, name, Vector3.Zero, Vector3.Zero, out var bird, idleEnabled: true);
        if (bird?.MovementController is not { } movement) return;
        // The draw needs the bird's own movement controller, so the bird is made at the origin
        // first and moved afterwards.
        if (data.DrawSpawnPoint(movement) is { } point) bird.SetPosition(point.position);
        bird.CharacterAI?.StartIdle();
    }

    protected override void OnFirstFrame()
    {
        (dataBase, game) = (PassersDataBase.Load(dataBaseName), GameController.Instance);
        if (game != null) game.OnSoftReset += SpawnFlock;
    }

    protected override void OnTick()
    {
        if (game == null || !game.GameStarted) return;
        SpawnFlock();
        Enabled = false;
    }

    protected override void OnDestroy()
    {
        if (game != null) game.OnSoftReset -= SpawnFlock;
    }

    void SpawnFlock()
    {
        // With a maximum of 3 the birds are numbered 0, 1 and 2.
        for (currentCount = 0; dataBase != null && currentCount < dataBase.countOnScene.max; currentCount++) SpawnBird(dataBase.GetRandomPasserData());
    }
}
