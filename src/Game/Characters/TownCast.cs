namespace Brisvale.Game;

/// <summary>
/// Everybody in the town stands below this object. It brings back those of the save, lets them rest under a level,
/// and has those in view greet the player and say a word about the last level.
/// </summary>
public sealed class TownCast : TallowSingleton<TownCast>
{
    /// <summary>Beside the main character; more would talk over each other.</summary>
    const int MostSpeakers = 2;

    // Set by the scene.
    public SceneObject people;

    GameController? game;
    bool hasGreeted;

    /// <summary>For a new character; none where there is no town.</summary>
    public static Transform? Parent => HasInstance ? Instance!.people.Transform : null;

    /// <summary>Makes those of the save that aren't there.</summary>
    public void Populate()
    {
        people.SetActive(true);
        if (StorageController.Instance is { isReady: true } storage) storage.SpawnSavedCharacters();
    }

    protected override void OnFirstFrame()
    {
        ActionManager.OnQueueFinished += OnCutsceneEnd;
        if ((game = GameController.Instance) == null) return;
        game.OnMatch3Completed += OnBackFromLevel;
        if (game.GameStarted && !StorageController.Instance!.WaitForReapply) Populate();
    }

    protected override void OnTick()
    {
        if (people.Active == SceneLoader.IsInLevel) people.SetActive(!people.Active);
        if (hasGreeted || game == null || !game.InitLoad) return;
        hasGreeted = true;
        if (ActionManager.IsPlaying) return;
        foreach (var ai in Speakers()) ai.LoadStartGameActions();
    }

    protected override void OnDestroy()
    {
        ActionManager.OnQueueFinished -= OnCutsceneEnd;
        if (game != null) game.OnMatch3Completed -= OnBackFromLevel;
        base.OnDestroy();
    }

    static void OnCutsceneEnd()
    {
        if (StorageController.Instance is { isReady: true, WaitForReapply: false } storage) storage.data.characterData.Update();
    }

    void OnBackFromLevel(bool? win)
    {
        people.SetActive(true);
        if (win is not { } won) return;
        // The main character listens by itself.
        foreach (var ai in Speakers())
            if (!ai.MainCharacter)
                ai.LoadAfterMatch3Actions(won);
    }

    List<MainCharacterAI> Speakers()
    {
        List<MainCharacterAI> speakers = [];
        foreach (var character in game!.GetAllCharacters().Values)
        {
            if (!character.IsOnStage && character.CharacterAI is { speaks: true } ai && character.Host.Get<CharacterFigure>() is { IsInView: true })
                speakers.Add(ai);
        }

        var main = speakers.Find(x => x.MainCharacter);
        if (main != null) speakers.Remove(main);
        while (speakers.Count > MostSpeakers) speakers.RemoveAt(Rand.Looks.Int(0, speakers.Count));
        if (main != null) speakers.Add(main);
        return speakers;
    }
}
