using Brisvale.Game;

namespace Tooltips;

/// <summary>After a level the town may show one prompt: the first of the list that is ready.</summary>
public sealed class TooltipsController : TallowSingleton<TooltipsController>
{
    List<TooltipData> tooltips = [];

    /// <summary>As it was at the start of the game.</summary>
    public bool EverRatedUs { get; private set; }

    /// <summary>As it was at the start of the game.</summary>
    public bool EverFollowUs { get; private set; }

    public void ShowTooltip(int wonLevel) => tooltips.Find(x => x.IsReady(wonLevel))?.Show();

    /// <summary>Any but the last one, ready or not.</summary>
    public void ShowRandomTooltip()
    {
        if (tooltips.Count > 0) tooltips[Rand.Looks.Int(0, tooltips.Count - 1)].Show();
    }

    /// <summary>The first one of exactly this class.</summary>
    public T? GetTooltip<T>() where T : TooltipData => tooltips.Find(static x => x.GetType() == typeof(T)) as T;

    protected override void Init()
    {
        var progress = StorageController.Instance!.Progress;
        (EverRatedUs, EverFollowUs) = (progress.EverRatedUs, progress.EverFollowUs);
        tooltips = ResourceManager.GetTooltipsAsset()?.tooltips ?? [];
    }
}
