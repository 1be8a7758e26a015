using Brisvale.Game;
using Match3Engine;

namespace Tooltips;

/// <summary>A prompt that follows certain levels. It comes again as long as its condition holds.</summary>
public abstract class TooltipData
{
    public ComparerType comparerType;
    public LevelCondition levelInfo = new();

    protected static bool HasWebSite => ResourceManager.GetGeneralSettings().redirectUrl != "";

    /// <param name="wonLevel">Of the main series; the player may be further by now.</param>
    public virtual bool IsReady(int wonLevel) => levelInfo.IsReady(comparerType, Match3Type.Default, "", wonLevel);

    public abstract void Show();

    protected static void Queue(string window) => UIMainController.Instance.GetWindow<UIBaseWindow>(window)?.OpenWindowInQueue();
}
