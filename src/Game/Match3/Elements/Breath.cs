namespace Match3Engine;

/// <summary>Pieces of the board that move a little while nothing else happens.</summary>
static class Breath
{
    /// <summary>Plays the clip again and again, each time after some seconds of rest.</summary>
    public static Steps Play(ClipPlayer player, string clip)
    {
        Func<bool> atRest = SessionAssistant.main.CanIWait;
        while (true)
        {
            yield return Wait.Held(atRest, Rand.Looks.Int(4, 12));
            player.Play(clip);
        }
    }
}
