/*
 * Keeps passers-by coming through a list of countdowns. The first frame loads the database and
 * queues the minimum number of attempts; OnTick runs them down and calls SpawnCharacter, which
 * draws a kind and either places it or queues another attempt. A placed character is kept under
 * its template name until its removal event takes it out and queues a successor.
 */
using Passers;

namespace Brisvale.Game;

/// <summary>Lets passers-by come: some at first, and another one for each that has gone.</summary>
public sealed class PassersController : Behaviour
{
    public string dataBaseName = "";

    readonly Dictionary<string, BaseCharacter> _characters = [];
    readonly HashSet<string> withoutTemplate = [];

    /// <summary>Seconds until each attempt. They are counted here, so that they rest with the town.</summary>
    readonly List<float> attempts = [];

    PassersDataBase? dataBase;

    public int currentCount => _characters.Count;

    public void SpawnCharacterWithDelay(int count = 1)
    {
        while (dataBase != null && count-- > 0) attempts.Add(Rand.Looks.Between(dataBase.delay.min, dataBase.delay.max));
    }

    /// <summary>One attempt; when it is refused, another follows.</summary>
    public void SpawnCharacter()
    {
        // A full scene drops the attempt for good; the next removal queues a new one.
        if (dataBase == null || currentCount >= dataBase.countOnScene.max) return;
        var kind = dataBase.GetRandomPasserData();
        // Characters are keyed by template name, so a kind that is still about, even on its way
        // out, can't come a second time.
        if (Crowd.Has(kind.characterName) || !kind.IsAvailable()) SpawnCharacterWithDelay();
        else SpawnCharacter(kind);
    }

    public void SpawnCharacter(PassersData data)
    {
        if (GameController.GetCharacterHolon(data.characterName)?.Get<MovementController>() is not { } template)
        {
            // The set limits the error to one line for each name. No new attempt is queued here,
            // unlike below, where a free spawn point may turn up later.
            if (withoutTemplate.Add(data.characterName)) Log.Error($"Not found character {data.characterName}", this);
            return;
        }

        if (!GameController.HasInstance || data.DrawSpawnPoint(template) is not { } point)
        {
            SpawnCharacterWithDelay();
            return;
        }

        GameController.Instance!.CreateCharacterInScene(data.characterName, data.characterName, point.position, Vector3.Zero, out var character,
            idleEnabled: true);
        if (character == null) return;
        character.MovementController!.SetDirectionImmediate(0);
        character.CharacterAI?.passerData = data;
        character.OnRemoveCharacter += OnRemoveCharacter;
        _characters[data.characterName] = character;
    }

    protected override void OnFirstFrame()
    {
        dataBase = PassersDataBase.Load(dataBaseName);
        if (dataBase == null) return;
        // PERF: read behind the loading screen; later, the first arrival of each would hold up a frame.
        foreach (var kind in dataBase.data.Collection)
        {
            GameController.GetCharacterHolon(kind.characterName);
            MainCharacterAI.ReadAhead(kind.characterName);
        }

        SpawnCharacterWithDelay((int)dataBase.countOnScene.min);
    }

    protected override void OnTick()
    {
        // Backwards, because RemoveAt shifts what follows, and SpawnCharacter may append a new
        // countdown. That one lands at or behind the current index, so it first counts down on the
        // next tick.
        for (var i = attempts.Count - 1; i >= 0; i--)
        {
            if ((attempts[i] -= Clock.Delta) > 0) continue;
            attempts.RemoveAt(i);
            SpawnCharacter();
        }
    }

    protected override void OnDestroy()
    {
        foreach (var character in _characters.Values) Destroy(character.Host);
    }

    void OnRemoveCharacter(BaseCharacter character)
    {
        _characters.Remove(character.characterName);
        SpawnCharacterWithDelay();
    }
}
