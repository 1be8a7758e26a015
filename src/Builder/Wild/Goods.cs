/*
 * Counts coins, inbox letters and boosters in one array of slots, so that two states can be
 * compared or subtracted. The Of methods fill a new instance from the running game, a save, a list
 * of rewards or gifts. Subtracting an earlier state from a later one gives signed changes, which
 * the properties and ToString read. Nothing here alters an instance once it has been returned.
 */
using System.Linq;
using Brisvale.Game;
using Gifts;

namespace Brisvale.Builder.Roaming;

/// <summary>Coins, boosters and what waits in the inbox; or how much of each has come and gone.</summary>
sealed class Goods
{
    /// <summary>
    /// The order is the layout of amounts: 0 coins, 1 inbox, boosters from 2. Indexing by 2 +
    /// (int)type fits only while BoosterType counts up from 0 without gaps.
    /// </summary>
    static readonly string[] Names = ["coins", "gifts in the inbox", .. Enum.GetNames<BoosterType>()];

    readonly int[] amounts = new int[Names.Length];

    public bool AreNone => Array.TrueForAll(amounts, static amount => amount == 0);

    /// <summary>Some have come, whatever else has gone.</summary>
    public bool HaveGrown => Array.Exists(amounts, static amount => amount > 0);

    /// <summary>
    /// Can be true together with HaveGrown, as when 200 coins came and a booster went.
    /// </summary>
    public bool HaveShrunk => Array.Exists(amounts, static amount => amount < 0);

    public int InInbox => amounts[1];

    /// <summary>Besides what is counted here.</summary>
    public bool BringUnlimitedLives { get; private set; }

    /// <summary>For a friend's code.</summary>
    public static Goods OfInvitation
    {
        get
        {
            var goods = new Goods();
            (goods.amounts[0], goods.amounts[2 + (int)BoosterType.Lightning]) = (200, 1);
            return goods;
        }
    }

    public static Goods Of(GameController game)
    {
        var goods = new Goods();
        (goods.amounts[0], goods.amounts[1]) = (game.GetCoins(), RequestsManager.Instance!.requests.Count);
        foreach (var type in Enum.GetValues<BoosterType>()) goods.amounts[2 + (int)type] = game.GetBoosterCount(type);
        return goods;
    }

    /// <summary>As the record holds them.</summary>
    public static Goods Of(SaveUserData save)
    {
        var goods = new Goods();
        (goods.amounts[0], goods.amounts[1]) = (save.progressData.SavedCoins, save.requestData.requests.Count);
        // The saved boosters have to lie in the order of BoosterType; more of them than there are
        // slots would throw.
        save.progressData.Boosters.CopyTo(goods.amounts, 2);
        return goods;
    }

    /// <summary>Rewards as the lists of products name them.</summary>
    public static Goods Of(JsonTree rewards)
    {
        var goods = new Goods();
        foreach (var reward in rewards.Items)
        {
            var name = reward["id"]!.Text;
            // "LightningBooster" becomes "Lightning" and finds its slot. An unknown name gives -1
            // and is not counted, nor is its amount parsed.
            var i = name == "Coins" ? 0 : Array.IndexOf(Names, name.Replace("Booster", ""));
            if (i >= 0) goods.amounts[i] += int.Parse(reward["amount"]!.Text);
            goods.BringUnlimitedLives |= name == "UnlimitedLives";
        }

        return goods;
    }

    public static Goods Of(IEnumerable<GiftNode> gifts)
    {
        var goods = new Goods();
        foreach (var gift in gifts)
            if (gift is ICurrencyGift { ValueType: SoftCurrencyType.Coins }) goods.amounts[0] += gift.Value;
            else if (gift is IBoosterGift booster) goods.amounts[2 + (int)booster.ValueType] += gift.Value;
        return goods;
    }

    /// <summary>What came besides so many letters of the inbox.</summary>
    public Goods Besides(int letters)
    {
        var rest = new Goods();
        amounts.CopyTo(rest.amounts, 0);
        // Of 3 new letters, 2 leave 1, and 5 leave 0. A negative count stays as it is; without
        // Max, Clamp would throw there, its upper bound being below 0.
        rest.amounts[1] -= Math.Clamp(letters, 0, Math.Max(InInbox, 0));
        return rest;
    }

    /// <summary>That many, and nothing else.</summary>
    public bool AreCoins(int amount) => amounts[0] == amount && amounts.AsSpan(1).IndexOfAnyExcept(0) < 0;

    /// <summary>
    /// Goes slot by slot and doesn't carry BringUnlimitedLives over.
    /// </summary>
    public static Goods operator -(Goods a, Goods b)
    {
        var difference = new Goods();
        for (var i = 0; i < Names.Length; i++) difference.amounts[i] = a.amounts[i] - b.amounts[i];
        return difference;
    }

    public bool Equals(Goods other) => amounts.AsSpan().SequenceEqual(other.amounts);

    /// <summary>
    /// Names just the slots that aren't zero, with their signs, such as "+200 coins, -1 Lightning";
    /// no change gives an empty string.
    /// </summary>
    public override string ToString() => string.Join(", ", Names.Zip(amounts).Where(x => x.Second != 0).Select(x => $"{x.Second:+0;-0} {x.First}"));
}
