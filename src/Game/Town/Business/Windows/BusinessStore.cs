/*
 * Builds one UISlot per item of the BuildManager on its first frame and keeps them for as long as
 * the page lives. The slots call back into it to buy or to close the journal, and it listens to
 * each item's onUpgrade and onBuyProgress to refresh them. A refresh redraws all slots, since they
 * hold no state of the business themselves.
 */
using Brisvale.Game;

namespace Business;

/// <summary>The journal's page with a slot for each business.</summary>
public sealed class BusinessStore : Behaviour
{
    // Set by the template.
    public UISlot slotUITemplate;
    public Transform root;
    public UIBaseWindow journalWindow;

    /// <summary>For food, fun and stores.</summary>
    public List<Sprite> typeIcons = [];

    static BusinessStore? instance;

    readonly List<UISlot> _slotsList = [];

    public static BusinessStore? Instance => instance == null ? null : instance;

    public UISlot? GetSlotByName(string name) => _slotsList.Find(slot => slot.item.name == name);

    public void UpdateStoreInfo() => _slotsList.ForEach(slot => slot.UpdateSlotInfo());

    public void OpenStore() => journalWindow.OpenWindow();

    public void CloseStore() => journalWindow.CloseWindow();

    /// <summary>
    /// Takes no money: BusinessItem.Build does the paying. With enough currency the journal just
    /// closes; otherwise the bank opens over it.
    /// </summary>
    public void Buy(BusinessItem item)
    {
        if (GameController.Instance!.HasCurrencyAmount(item.price, item.currencyType)) CloseStore();
        else UIBankShopPopup.Open("journal", "business");
    }

    protected override void OnCreate() => instance = this;

    protected override void OnFirstFrame()
    {
        foreach (var item in BuildManager.Current?.items ?? [])
        {
            var slot = Clone(slotUITemplate, root);
            // A type beyond the list gets the empty picture: with two icons, Store (2) has none.
            slot.Init(this, item, (int)item.type < typeIcons.Count ? typeIcons[(int)item.type] : Assets.NoPicture);
            _slotsList.Add(slot);
            item.onUpgrade += () => PlayUpgrade(item);
            item.onBuyProgress += UpdateStoreInfo;
        }

        // An OnEnable that ran before the slots existed had nothing to fill or clear, so it is
        // repeated here.
        OnEnable();
    }

    /// <summary>
    /// Seeing the page is enough to clear the notifications of the businesses listed on it.
    /// </summary>
    protected override void OnEnable()
    {
        UpdateStoreInfo();
        foreach (var slot in _slotsList) UINotificationController.Current?.RemoveNotifier(UINotificationNames.Names.BusinessNode, slot.item.name);
    }

    void PlayUpgrade(BusinessItem item)
    {
        // Uses the business before the cutscene raises its level, so an income that is waiting is
        // paid at the old level.
        item.CloudAction();
        UpdateStoreInfo();
        // Without a cutscene name or an ActionManager the journal stays open and nothing plays.
        if (item.GetCurrentUpgradeItem() is not { cutsceneObjectName: { Length: > 0 } cutscene } || ActionManager.Instance is not { } cutscenes) return;
        CloseStore();
        if (cutscenes.ReadFromDatacard(Constants.PATH_TO_BUSINESS_ACTIONS, cutscene, new Quest(), clear: true)) cutscenes.Start();
    }
}
