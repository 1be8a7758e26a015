/*
 * Ties a box to the progress record, which lists the levels of opened boxes as text.
 * MapBoxController finds a locked box, calls UnlockStateInit to choose its gifts, then ApplayAward
 * to record and give them. Without the first call listGiftNode would still be empty.
 */
using Gifts;
using Match3Engine;

namespace Brisvale.Game;

public enum MapBoxType
{
    Gift = 0,
    Box = 1,
}

public enum MapBoxState
{
    Locked = 0,
    Opend = 1,
}

/// <summary>A box on the way. It can be opened once its level is won.</summary>
public sealed class MapBox
{
    public int level;
    public Match3Type match3Type = Match3Type.Default;
    public string key = "";
    public MapBoxType mapBoxType;
    public List<GiftNode> listGiftNode = [];

    /// <summary>
    /// Looks up the level alone, so boxes of different series with equal levels would share one
    /// state.
    /// </summary>
    public MapBoxState CurrentBoxState => Opened.Contains(level.ToString()) ? MapBoxState.Opend : MapBoxState.Locked;

    static List<string> Opened => StorageController.Instance!.Progress.ListOpenedBox;

    /// <summary>Fills it.</summary>
    public void UnlockStateInit(MapBoxAwardSettings settings)
    {
        // With an empty pool a small box keeps the listGiftNode it had.
        if (mapBoxType == MapBoxType.Box) listGiftNode = settings.BigBoxReward;
        else if (settings.RandomReward is [_, ..] pool) listGiftNode = [pool[Rand.Int(0, pool.Count)]];
    }

    /// <param name="onClosed">Runs after the award's popup.</param>
    public void ApplayAward(Action? onClosed)
    {
        var big = mapBoxType == MapBoxType.Box;
        Opened.Add(level.ToString());
        new Award(UtilityTools.GiftNodeToReward(listGiftNode.FindAll(static x => x is not MoveCountGiftNode), 1))
        {
            Skin = big ? Award.BoxC : Award.Giftbox,
            Sound = big ? AudioClipType.TreasureChest : AudioClipType.Reward,
            SnapOpen = big,
            OnClosed = onClosed,
        }.Give();
    }
}
