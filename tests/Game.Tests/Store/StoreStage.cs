using System.Text;
using Match3Engine;

namespace Brisvale.Game.Tests;

/// <summary>The whole game, with a player who shops by pressing real buttons.</summary>
public abstract class StoreStage : GameStage
{
    protected const string Bank = UIBankShopPopup.WindowName;
    protected const string Till = UILocalStoreDialog.WindowName;
    protected const string Thanks = UIConstants.POPUP_THANKS_FOR_PURCHASE;
    protected const string Waiting = UIConstants.WINDOW_WAIT_BACKGROUND;

    protected static IapController Hub => IapController.Instance;

    /// <summary>What the store hasn't been told to forget.</summary>
    protected static List<StorePurchase> Waits =>
        Files.ReadGood(Files.Persistent + LocalStore.FileName) is { } file ? Json.Read<LocalStore.Ledger>(Encoding.UTF8.GetString(file)).pending : [];

    protected static int Unconfirmed => Waits.Count;

    protected SpecialOffersController Offers => game.Game.SpecialOffers!;

    protected static IAPProduct Product(string key) => Hub.ProductsStorage.GetItemByProductKey(key)!;

    protected static List<T> Shown<T>(UIBaseWindow window) where T : class
    {
        var found = new List<T>();
        window.Host.FindAll(found);
        return found;
    }

    /// <summary>In the town, and the store has said all that it had to say.</summary>
    protected void Arrive(int? level = null)
    {
        game.EnterTown();
        game.Until(Hub.IsInitialized, "the store doesn't open");
        Settle();
        if (level is { } reached) game.Progress.Match3Level = game.Progress.MaxMatch3Level = reached;
    }

    /// <summary>Long enough for the store's answer, the check and the save.</summary>
    protected void Settle()
    {
        game.Play(0.4f);
        Files.Has(Files.Persistent);
        game.Step(3);
    }

    protected void Pay()
    {
        game.Press(Till, "panel/buy");
        Settle();
    }

    protected void Buy(string key)
    {
        Hub.BuyProductID(Product(key));
        Pay();
    }

    /// <summary>Presses the price of a product in the open bank.</summary>
    protected void Choose(string key)
    {
        var bank = game.Await<UIBankShopPopup>(Bank);
        game.Play(0.8f);
        game.Press(Shown<UIProductView>(bank).Find(x => x.Origin.Key == key)!.Transform.Child("buy")!);
    }

    protected void CloseAll()
    {
        do
        {
            Windows.CloseAllWindowByEscape();
            game.Play(0.6f);
        }
        while (!Windows.IsScreenFree());
    }

    protected void StartLevel()
    {
        CloseAll();
        Hud.OnStartMatch3ButtonClick();
        game.Press(UIConstants.WINDOW_TASK_FOR_LEVEL, "panel/play");
        game.Until(() => SceneLoader.IsInLevel && SceneLoader.IsAtRest && SessionAssistant.logic != null, "no level");
    }

    /// <summary>Taps through what is said before the level.</summary>
    protected void AwaitBoard() => game.Until(() =>
    {
        if (!ControlAssistant.IsLocked) return true;
        game.Click(new Vector2(5, 5));
        return false;
    }, "the board never takes a move");

    protected void RunOutOfMoves()
    {
        AwaitBoard();
        SessionAssistant.logic!.MovesCount = 0;
        game.Await<UIOutOfMovesWindow>(UIConstants.WINDOW_OUT_OF_MOVES);
    }
}
