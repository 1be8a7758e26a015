namespace Brisvale.Game;

/// <summary>Tells below a booster that has just come, but can't be used yet, from which level on it can.</summary>
static class LockedNote
{
    public static void AddTo(SceneObject view, BoosterType type)
    {
        if (GameController.Instance is not { } game || !game.IsBoosterLocked(type)) return;
        Templates.Make(nameof(LockedNote), view.Transform).Get<Label>()!.Text = Padlock.FromLevel(game.BoostersSettings.GetBoosterMinMatch3Level(type));
    }
}
