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
