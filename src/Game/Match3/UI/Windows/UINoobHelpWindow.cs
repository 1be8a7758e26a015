using Match3Engine;

namespace Brisvale.Game;

/// <summary>Offers a booster for the next try to a player who keeps losing. It sits on a window that sells boosters.</summary>
public sealed class UINoobHelpWindow : Behaviour
{
    public const string NameId = "NoobHelp";

    const string BoughtKey = "BoosterNoobHelpBought";

    // Set by the template.
    public UIBuyBoosterWindow boosterWindow;
    public SceneObject buyButton;

    /// <summary>In place of the other one, when the player owns the booster.</summary>
    public SceneObject useButton;

    public Label amount;

    UITryLevelAgainWindow tryAgainWindow = null!;
    int boosterCount;
    int price;

    public BoosterType boosterType { get; private set; }

    /// <summary>Opens over that window, when the level has an offer and it is due.</summary>
    public static void TryOffer(UITryLevelAgainWindow tryAgainWindow)
    {
        if (GameController.Instance is not { } game || LevelTry.Current is not { } lost) return;
        var streak = game.GetLosingStreakValue();
        var offer = ResourceManager.GetLevelBoosterSettings()?.GetElement(lost.Key, lost.Level);
        if (offer is not { Period: > 0 } || streak == 0 || streak % offer.Period != 0) return;
        var type = offer.GetBoosterType();
        if (game.IsBoosterLocked(type) || game.BoostersSettings.GetBoosterItem(type) is not { } item) return;
        if (UIMainController.Instance.GetWindow(NameId)?.Host.Get<UINoobHelpWindow>() is not { } help) return;
        (help.tryAgainWindow, help.boosterType) = (tryAgainWindow, type);
        (help.boosterCount, help.price) = (offer.boosterCount, item.Price(offer.GetStage(streak)));
        help.Open(isOwned: game.GetBoosterCount(type) > 0);
    }

    /// <summary>Both buttons: chooses the booster for the next try, and buys it first if need be.</summary>
    public void BuyBooster()
    {
        if (!boosterWindow.IsWindowVisible() || GameController.Instance is not { } game) return;
        var has = game.GetBoosterCount(boosterType) > 0 || game.TryBuy3Boosters(boosterType, fromMatch3: true, boosterCount, price);
        Prefs.Set(BoughtKey, has ? 1 : 0);
        if (!has)
        {
            boosterWindow.ButtonGoToShopAction();
            return;
        }

        Match3AnalyiticsController.Current?.OnNoobHelp();
        boosterWindow.Answer(PopupCallbackType.Accepted);
        game.SelectBooster(boosterType);
        tryAgainWindow.UpdateBoosters();
    }

    void Open(bool isOwned)
    {
        buyButton.SetActive(!isOwned);
        useButton.SetActive(isOwned);
        amount.Text = TextUtils.Times(isOwned ? 1 : boosterCount);
        boosterWindow.SetData("match3", "match3_NoobHelp", boosterType, price).OpenPopup();
    }
}
