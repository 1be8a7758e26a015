using Brisvale.Game;
using Match3Engine;

namespace Tooltips;

/// <summary>A prompt that follows certain levels. It comes again as long as its condition holds.</summary>
public abstract class TooltipData
{
    public ComparerType comparerType;
    public LevelCondition levelInfo = new();

    public virtual bool IsReady() =>
        levelInfo.IsReady(comparerType, LevelLoadController.Match3Type, LevelLoadController.LevelKey, LevelLoadController.CurrentLevel);

    public abstract void Show();

    protected static void Queue(string window) => UIMainController.Instance.GetWindow<UIBaseWindow>(window)?.OpenWindowInQueue();
}

// PENDING(social): ready only where there is a social network and the player isn't logged in; add these four to SettingsBundles/Tooltips.xml
public sealed class TooltipFacebookSignIn : TooltipData
{
    public override void Show() => Queue(UIConstants.POPUP_FB_LOGIN);
}

public sealed class TooltipFollowUs : TooltipData
{
    public override bool IsReady() => !TooltipsController.Instance!.EverFollowUs && base.IsReady();

    public override void Show() => Queue(UIConstants.POPUP_FOLLOW_US);
}

public sealed class TooltipRateUs : TooltipData
{
    public override bool IsReady() => !TooltipsController.Instance!.EverRatedUs && base.IsReady();

    // PENDING(social): SetScreenSource("level_finished", "user") first
    public override void Show() => Queue(UIConstants.POPUP_RATE_US);
}

public sealed class TooltipPushEnable : TooltipData
{
    public override void Show() => Queue(UIConstants.POPUP_PUSH_ENABLE);
}

public sealed class TooltipOpenAnimalQuests : TooltipData
{
    public override void Show() => UIGameWindow.Current?.OnAnimalAreasButtonClick();
}
