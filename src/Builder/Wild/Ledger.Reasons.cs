using System.Linq;
using System.Text;
using Brisvale.Builder.Walking;
using Brisvale.Game;
using Gifts;
using Match3Engine;

namespace Brisvale.Builder.Roaming;

/// <summary>Why goods come: an order in the store's file, a gift just taken, a level just won.</summary>
sealed partial class Ledger
{
    /// <summary>A win pays at the last goal, and once more for what the bonus phase adds.</summary>
    const int PaymentsForWin = 2;

    /// <summary>Whoever presses these gets something, at once; so often on a day.</summary>
    static readonly Dictionary<string, int> Givers = new()
    {
        ["DailyBonusPopup/button"] = 1,
        ["Turnplate/stop"] = 1,
        ["GemShopPopup/take"] = 1,
        // The free box: night, day and evening.
        ["GameUI/ready"] = 3,
        ["GameUI/boxReady"] = int.MaxValue,
        ["GemShopPopup/buy"] = int.MaxValue,
        ["BuyBooster/buy"] = int.MaxValue,
        ["GiftOfferneighbours_gift/buy"] = int.MaxValue,
        ["MailPopup/button"] = int.MaxValue,
        ["MailPopup/shut"] = int.MaxValue,
        ["LivesInboxPopup/all"] = int.MaxValue,
        ["LivesInboxPopup/go"] = int.MaxValue,
    };

    readonly List<Order> orders = [];

    /// <summary>Of those, the ones that the store on this device hasn't got rid of.</summary>
    readonly HashSet<string> pending = [];
    readonly Dictionary<string, Goods> catalog = [];
    byte[] lastStoreFile = [];
    LevelTry? paidWin;
    int payments;
    int deedThatGave, deedThatCost;

    /// <summary>Its coins may come at a later start, and that empties it.</summary>
    public bool HasBoughtStrongbox => orders.Exists(order => order.On == device && order.Product.EndsWith("strongbox", StringComparison.Ordinal));

    /// <summary>They may come at a later start, too.</summary>
    public bool HasBoughtLives => orders.Exists(order => order.On == device && order.Goods.BringUnlimitedLives);

    /// <summary>For a run that can't save: the store will deliver again what it gives there. The result says so.</summary>
    public Action RememberDeliveries()
    {
        var given = orders.FindAll(order => order.IsGiven);
        return () => orders.ForEach(order => order.IsGiven = order.IsSaved = given.Contains(order));
    }

    /// <summary>Coins that the last line of a scene gives without a window.</summary>
    static bool IsPlainGift(Goods gain) => ResourceManager.GetAllGiftsPack().giftsPacks.OfType<GiftsPack>()
        .Any(pack => pack.giftsName.StartsWith("Coins", StringComparison.Ordinal) && Goods.Of(pack.giftList).Equals(gain));

    static bool IsContestAward(Goods gain)
    {
        var awards = ResourceManager.GetFireworkSettings().awardSettings;
        return awards.Any(award => Goods.Of(awards.Where(other => other.Condition(award.division, award.minRank)).SelectMany(other => other.listAward)).Equals(gain));
    }

    void Enter(Goods change)
    {
        if (!change.HaveGrown)
        {
            if (deedThatCost == inspector.Deeds) inspector.Fault($"{change} for nothing, after {inspector.LastDeed}");
            deedThatCost = inspector.Deeds;
        }
        else if (!TakeReason(change))
        {
            inspector.Fault($"{change} without a reason, after {inspector.LastDeed}");
        }
    }

    /// <summary>Finds out why they came, and notes that this reason has counted now; false without one.</summary>
    bool TakeReason(Goods gain)
    {
        if (TakeOrders(gain)) return true;
        if (inspector.LastDeed.StartsWith("MissingForNDaysPopup/gift", StringComparison.Ordinal) && book.MayBeWelcomed)
            return !(book.IsWelcomeOwed = book.MayBeWelcomed = false);
        if (LevelTry.Current is { Outcome: LevelOutcome.Won } win) return TakePayment(win);
        if (!hasSignedIn && FacebookActions.IsFacebookLoggedIn() && gain.AreCoins(game.Game.GameSettings.facebook_login_reward_coins))
            return hasSignedIn = true;
        if (deedThatGave != inspector.Deeds && Givers.TryGetValue(inspector.LastDeed, out var most))
        {
            deedThatGave = inspector.Deeds;
            // With another time on the clock, another day may have begun.
            var occasion = (inspector.LastDeed, today, ClockTurns);
            return (book.Taken[occasion] = book.Taken.GetValueOrDefault(occasion) + 1) <= most;
        }

        if (TakeSeasonGifts(gain)) return true;
        if (ActionManager.IsPlaying) return Inspector.TopWindow.EndsWith("RewardPopup", StringComparison.Ordinal) || IsPlainGift(gain);
        return IsContestAward(gain) && book.Contests.Add((game.Progress.LastShowGuyFawkesNightPopTime, ClockTurns));
    }

    /// <summary>A start may bring several at once that were paid for before.</summary>
    bool TakeOrders(Goods gain, int from = 0)
    {
        for (var i = from; i < orders.Count; i++)
        {
            if (orders[i].IsGiven || orders[i].On != device || IsKeptForAnother(orders[i])) continue;
            var rest = gain - orders[i].Goods;
            if (rest.AreNone || !rest.HaveShrunk && TakeOrders(rest, i + 1)) return orders[i].IsGiven = true;
        }

        return false;
    }

    /// <summary>False when it has paid often enough.</summary>
    bool TakePayment(LevelTry win)
    {
        if (!ReferenceEquals(win, paidWin)) (paidWin, payments) = (win, 0);
        return ++payments <= PaymentsForWin;
    }

    /// <summary>The store knows what was paid for, whatever the game makes of it.</summary>
    void ReadStoreFile()
    {
        var file = game.Disk.Read(game.Disk.Persistent + LocalStore.FileName) ?? [];
        if (file.Length == 0 || file.AsSpan().SequenceEqual(lastStoreFile)) return;
        lastStoreFile = file;
        pending.Clear();
        foreach (var purchase in JsonTree.Parse(Encoding.UTF8.GetString(file))!["pending"]!.Items)
        {
            var (id, product) = (purchase["TransactionId"]!.Text, purchase["ProductId"]!.Text);
            pending.Add(id);
            if (orders.TrueForAll(order => order.Id != id)) orders.Add(new Order(id, product, GoodsOf(product), device, book.Town));
        }
    }

    /// <summary>The town in which it was paid for waits on this device, and the store has it until that comes back.</summary>
    bool IsKeptForAnother(Order order) => pending.Contains(order.Id) && Storage.GetLocalSaves().progressData.town != order.Town;

    Goods GoodsOf(string product)
    {
        if (catalog.Count == 0)
        {
            foreach (var item in JsonTree.Parse(ResourceManager.GetProductData()!.Text)!["ProductsData"]!.Items)
                catalog[item["productKey"]!.Text] = catalog[item["gpProductId"]!.Text] = Goods.Of(item["rewards"]!);
            var offers = JsonTree.Parse(ResourceManager.GetSpecialOffersData()!.Text)!["data"]!["list"]!.Items;
            foreach (var offer in offers.SelectMany(offer => offer["group"]?.Items ?? [offer]))
                if (offer["productKey"] is { } key)
                    catalog[key["key"]!.Text] = catalog[key["android"]!.Text] = Goods.Of(offer["rewards"]!);
        }

        return catalog[product];
    }

    sealed record Order(string Id, string Product, Goods Goods, Computer On, string Town)
    {
        public bool IsGiven { get; set; }

        /// <summary>In a scene, what is given isn't yet.</summary>
        public bool IsSaved { get; set; }
    }
}
