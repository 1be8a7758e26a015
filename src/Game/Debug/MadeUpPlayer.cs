namespace Brisvale.Game;

/// <summary>A player for whoever only tries something out: new, but for what the trial needs, and nobody asks them to accept the terms.</summary>
public static class MadeUpPlayer
{
    /// <summary>Called before the first scene.</summary>
    /// <param name="prepare">Brings the new record to where the trial begins.</param>
    public static void Add(Action<GameController> prepare)
    {
        var game = GameController.CreateInstance(dontDestroyOnLoad: true);
        game.ProgressLoaded += _ =>
        {
            UIAcceptTermsPopup.IsDue = false;
            prepare(game);
        };
    }
}
