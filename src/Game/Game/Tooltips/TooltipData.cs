using Brisvale.Game;
using Match3Engine;

namespace Tooltips;

/// <summary>A prompt that follows certain levels. It comes again as long as its condition holds.</summary>
public abstract class TooltipData
{
    public ComparerType comparerType;
    public LevelCondition levelInfo = new();

    protected static bool HasWebSite => ResourceManager.GetGeneralSettings().redirectUrl != "";

    public virtual bool IsReady() =>
        levelInfo.IsReady(comparerType, LevelLoadController.Match3Type, LevelLoadController.LevelKey, LevelLoadController.CurrentLevel);

    public abstract void Show();

    protected static void Queue(string window) => UIMainController.Instance.GetWindow<UIBaseWindow>(window)?.OpenWindowInQueue();
}

public sealed class TooltipFacebookSignIn : TooltipData
{
    public override bool IsReady() => !FacebookActions.IsFacebookLoggedIn() && base.IsReady();

    public override void Show() => Queue(UIConstants.POPUP_FB_LOGIN);
}

public sealed class TooltipFollowUs : TooltipData
{
    public override bool IsReady() => HasWebSite && !TooltipsController.Instance!.EverFollowUs && base.IsReady();

    public override void Show() => Queue(UIConstants.POPUP_FOLLOW_US);
}

public sealed class TooltipRateUs : TooltipData
{
    public override bool IsReady() => HasWebSite && !TooltipsController.Instance!.EverRatedUs && base.IsReady();

    public override void Show()
    {
        UIMainController.Instance.GetWindow<UIRateUsPopup>(UIConstants.POPUP_RATE_US)
            ?.SetScreenSource(AnalyticsConstants.RATE_APP_SCREEN_SOURCE_LEVEL_FINISHED, AnalyticsConstants.RATE_APP_TRIGGERED_BY_USER);
        Queue(UIConstants.POPUP_RATE_US);
    }
}

public sealed class TooltipPushEnable : TooltipData
{
    public override void Show() => Queue(UIConstants.POPUP_PUSH_ENABLE);
}

public sealed class TooltipOpenAnimalQuests : TooltipData
{
    public override void Show() => UIGameWindow.Current?.OnAnimalAreasButtonClick();
}
