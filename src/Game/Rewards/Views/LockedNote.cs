using Gifts;

namespace Brisvale.Game;

/// <summary>Tells below a booster that has just come, but can't be used yet, from which level on it can.</summary>
static class LockedNote
{
    /// <summary>Nothing, unless that gift is a booster.</summary>
    public static void AddTo(UIBaseGift? gift, bool onPaper)
    {
        if (gift is { Origin: IBoosterGift booster }) AddTo(gift.Host, booster.ValueType, onPaper);
    }

    /// <param name="view">The booster's.</param>
    /// <param name="type">Its kind.</param>
    /// <param name="onPaper">Where text is dark.</param>
    public static void AddTo(SceneObject view, BoosterType type, bool onPaper)
    {
        if (GameController.Instance is not { } game || !game.IsBoosterLocked(type)) return;
        Templates.Make(onPaper ? "LockedNoteOnPaper" : "LockedNote", view.Transform).Get<Label>()!.Text = Padlock.FromLevel(game.BoostersSettings.GetBoosterMinMatch3Level(type));
    }
}
