namespace Brisvale.Game;

/// <summary>The counters of a window: a shop that opens over it has its own in the same place.</summary>
public sealed class GivesWayToShop : Behaviour
{
    bool isHidden;

    protected override void OnLateTick()
    {
        if (isHidden == UIShopWindow.IsAnyOpen) return;
        isHidden = !isHidden;
        Host.Get<UiGroup>()!.Alpha = isHidden ? 0 : 1;
    }
}
