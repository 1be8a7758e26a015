using Match3Engine;

namespace Brisvale.Game;

/// <summary>A bar with one counter for each currency that the player has; over a level, only for what that pays. It follows every change.</summary>
public sealed class UICurrencyController : Behaviour
{
    // Set by the template.

    /// <summary>Copied for a currency without a counter of its own.</summary>
    public UICurrencyItem templateItem;

    public List<UICurrencyItem> preGeneratedItems = [];

    /// <summary>For the town: counts the story's stars and what a running event pays in.</summary>
    public bool withEvents;

    /// <summary>The town's HUD, when the bar belongs to it.</summary>
    public UIGameWindow? gameUI;

    bool isGenerated;

    public Dictionary<SoftCurrencyType, UICurrencyItem> items { get; } = [];

    /// <summary>Once; amounts are written by whoever shows the bar.</summary>
    public void GenerateCurrency()
    {
        if (isGenerated || GameController.Instance is not { } game) return;
        isGenerated = true;
        foreach (var type in game.GetProgress().Currency.Keys) GetCurrencyItem(type);
        Listen(game);
    }

    public void GenerateCurrency(UIGameWindow gameUI)
    {
        this.gameUI = gameUI;
        GenerateCurrency();
    }

    public void ShowAmounts()
    {
        GenerateCurrency();
        foreach (var type in GameController.Instance!.GetProgress().Currency.Keys) GetCurrencyItem(type);
        // Also those that only the town before this one has had.
        foreach (var type in items.Keys) ShowAmount(type);
    }

    /// <summary>A currency that has no counter yet gets one.</summary>
    public UICurrencyItem GetCurrencyItem(SoftCurrencyType type)
    {
        if (items.TryGetValue(type, out var known)) return known;
        var item = preGeneratedItems.Find(x => x.type == type);
        if (item == null) item = CopyTemplate(type);
        item.SetType(type);
        return items[type] = item;
    }

    protected override void OnEnable()
    {
        if (isGenerated && GameController.Instance is { } game) Listen(game);
    }

    protected override void OnDisable()
    {
        if (GameController.Instance is not { } game) return;
        game.OnCurrencyChanged -= OnCurrencyChanged;
        game.OnUpdateCurrencyChanged -= ShowAmounts;
    }

    /// <summary>Also to what was granted before, and lands now.</summary>
    void Listen(GameController game)
    {
        game.OnCurrencyChanged += OnCurrencyChanged;
        game.OnUpdateCurrencyChanged += ShowAmounts;
    }

    UICurrencyItem CopyTemplate(SoftCurrencyType type)
    {
        var item = Clone(templateItem, templateItem.Transform.Parent);
        item.Host.SetActive(true);
        item.SetButtonAction(() => gameUI.OrNull()?.OnCurrencyButtonClick(type));
        item.Transform.Index = templateItem.Transform.Index + 1;
        return item;
    }

    void OnCurrencyChanged(SoftCurrencyType type, ValueChangedArgs<int> args) => ShowAmount(type);

    void ShowAmount(SoftCurrencyType type)
    {
        var (game, item) = (GameController.Instance!, GetCurrencyItem(type));
        if (type == SoftCurrencyType.Stars || game.IsSpecialCurrency((int)type)) item.Host.SetActive(withEvents ? IsOfTown(type) : IsToBeWon(type));
        item.SetAmount(game.GetShownCurrency(type));
    }

    static bool IsOfTown(SoftCurrencyType type) => type == SoftCurrencyType.Stars || GameController.Instance!.EventController.UsesCurrency(type);

    static bool IsToBeWon(SoftCurrencyType type) =>
        LevelTry.Current is null ? type == SoftCurrencyType.Stars : SessionAssistant.logic is { } level && level.rewards.Exists(x => x.type == type);
}
