/*
 * Loads a level and stays unfinished until the game controller reports a win. Start subscribes to
 * that report, and every way out goes through Drop, which unsubscribes.
 */
using Match3Engine;

namespace Brisvale.Game;

/// <summary>Starts a level without asking for a life, and waits until one is won. Nothing is saved until then.</summary>
public sealed class StartMatch3Node : ActionNode
{
    public Match3Type Match3Type;
    public string Match3Key = "";
    public int Level;

    public override ActionBase GetAction(ActionStage parentStage) => new ActionStartMatch3(this);
}

public sealed class ActionStartMatch3(StartMatch3Node node) : ActionBase
{
    public override bool WaitsForPlayer => true;

    public override bool Asks => CurrentState != State.Completed;

    public override void Start()
    {
        base.Start();
        if (FirstTime()) StartMatch3();
        // Outside the check above: when the level isn't loaded again, the action still has to hear
        // of the win.
        GameController.Instance!.OnMatch3Completed += OnMatch3Completed;
    }

    public override void Finish()
    {
        base.Finish();
        Drop();
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        Drop();
        // A skip still loads a level that wasn't started yet, but no longer listens for its
        // result.
        if (FirstTime()) StartMatch3();
    }

    public override void Drop()
    {
        if (GameController.Instance is { } game) game.OnMatch3Completed -= OnMatch3Completed;
    }

    void StartMatch3()
    {
        // Type, key and number must be set before the scene loads.
        LevelLoadController.SetMatch3Type(node.Match3Type);
        LevelLoadController.SetKey(node.Match3Key);
        LevelLoadController.SetCurrentLevelNum(node.Level);
        SceneLoader.Instance!.LoadMatch3();
    }

    void OnMatch3Completed(bool? win)
    {
        // False and null leave the action subscribed and waiting, so a later win still ends it.
        if (win == true) Finish();
    }
}
