namespace Brisvale.Game;

/// <summary>Opens a tutorial of the town.</summary>
public sealed class ShowFueNode : ActionNode
{
    public string stageName = "";
    public bool shouldWaitForFinish;

    public override ActionBase GetAction(ActionStage parentStage) => new ActionShowFUE(this);
}

public sealed class ActionShowFUE(ShowFueNode node) : ActionBase
{
    public override void Start()
    {
        base.Start();
        ShowFUE();
        if (!node.shouldWaitForFinish) Finish();
    }

    // The tutorial is over when its window is.
    public override void Update()
    {
        if (!UIMainController.Instance.IsWindowVisible(UIConstants.WINDOW_GAME_FUE)) Finish();
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        ShowFUE();
    }

    void ShowFUE()
    {
        // A skip comes by here once more.
        if (!FirstTime()) return;
        if (Tutorials.AreOn && !UIGameFUEWindow.Show(node.stageName)) GiveUp($"no tutorial \"{node.stageName}\"");
    }
}
