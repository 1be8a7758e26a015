namespace Brisvale.Game;

/// <summary>A new player in the town, who reads or skips whatever plays and answers every window.</summary>
public class StoryPlayer : IDisposable
{
    public StoryPlayer(float speed = 12, Vector2? screen = null, int seed = 1)
    {
        var graphics = new QuietGraphics();
        graphics.Screen = screen ?? graphics.Screen;
        Game = new HeadlessGame { Seed = seed, WatchesOpening = true, Graphics = graphics, OnStart = () => Clock.Scale = speed };
        Game.EnterTown();
    }

    /// <summary>For a game that its owner starts.</summary>
    protected StoryPlayer(HeadlessGame game) => Game = game;

    public HeadlessGame Game { get; }

    /// <summary>To the end of what plays, and of the windows that it leaves open.</summary>
    public void SitThrough(bool skip)
    {
        // Less than the manager's patience would let a scene pass that only its watch has ended.
        Game.Until(() => !Respond(skip) && !ActionManager.IsPlaying, "the scene doesn't end", seconds: 600 / Clock.Scale);
    }

    /// <summary>What a player does in this frame; false when nothing is open.</summary>
    public bool Respond(bool skip)
    {
        var root = UIMainController.Instance;
        switch (root.FindWindow(root.GetTopActiveWindowNameId()))
        {
            case null or UIGameWindow:
                return false;
            case UICharacterDialogueWindow dialogue:
                if (skip) dialogue.OnSkipButtonClick();
                if (dialogue.WaitsForAccept) dialogue.AcceptButtonClick();
                break;
            case UICustomizeBuildingWindow looks:
                looks.SelectBuildingSkin(1);
                looks.OnAcceptButtonClick();
                break;
            case UICustomizeBuildingShopWindow offer:
                offer.OnAcceptButtonClick();
                break;
            case var window when window.IsWindowCompletelyOpen():
                window.TryCloseWindowByEscapeButton();
                if (window.IsWindowVisible()) window.CloseWindow();
                break;
        }

        return true;
    }

    /// <summary>As if all levels before it were won.</summary>
    public void Reach(int level)
    {
        Game.Progress.MaxMatch3Level = Game.Progress.Match3Level = level;
        AreaController.Instance!.ResetArea();
    }

    /// <summary>From its start to its end, however long it would take to build.</summary>
    public void Do(Quest quest, bool skip)
    {
        quest.Start();
        SitThrough(skip);
        if (quest.Status == Quest.State.Complete) return;
        quest.Complete();
        SitThrough(skip);
    }

    public void Dispose() => Game.Dispose();
}
