namespace Brisvale.Game;

/// <summary>The notice board has a sticker for each daily gift of the round, and a tap shows them.</summary>
public sealed class DailyBonusBoardBuilding : InteractableObject3D
{
    public const string BUILDING_NAME = "Board";

    // Set by the template.
    public Sticker[] stickers = [];

    /// <summary>Gifts that were taken; −1 while the board isn't built.</summary>
    int? shown;

    /// <summary>Today's gift waits there, and the board stands.</summary>
    public static bool HasGift => DailyBonusController.HasInstance && DailyBonusController.Instance!.IsDue && Building.Named(BUILDING_NAME)?.IsBuilt() == true;

    /// <summary>Not in a scene.</summary>
    public static void ShowGifts()
    {
        if (!ActionManager.IsPlaying) DailyBonusController.Instance!.Popup?.OpenWindow();
    }

    public void Refresh()
    {
        if (!DailyBonusController.HasInstance || !GameController.HasInstance) return;
        var taken = Building.Named(BUILDING_NAME) is { } board && board.IsBuilt() ? DailyBonusController.Instance!.index.Count : -1;
        if (taken == shown) return;
        shown = taken;
        for (var i = 0; i < stickers.Length; i++)
        {
            stickers[i].state0.SetActive(taken >= 0 && i >= taken);
            stickers[i].state1.SetActive(i < taken);
        }
    }

    public override void OnClick(PointerEvent e)
    {
        if (shown >= 0) ShowGifts();
    }

    // Asked rather than told: a gift, a new round, a new record and the board's own building all change it.
    protected override void OnTick() => Refresh();

    public sealed class Sticker
    {
        /// <summary>Before its gift is taken, and after.</summary>
        public SceneObject state0, state1;
    }
}
