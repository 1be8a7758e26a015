/*
 * Shows one BusinessItem and passes its buttons on to that item or to the store. UpdateSlotInfo
 * sets everything that depends on the state and the level, and runs only when BusinessStore asks
 * for it. OnTick keeps up what changes by itself while the business is built: the countdown, or
 * the note that a daily use is spent. Init has to come first, as all else reads the item and the
 * store it sets.
 */
using Brisvale.Game;

namespace Business;

/// <summary>One business in the store: its price or its timer, and the way to its next level.</summary>
public sealed class UISlot : Behaviour
{
    // Set by the template.
    public Label price, title, description, incomeBtnText, accessInforamtion, levelText, upgradeProgressStatus;
    public SceneObject buyBtnObj, moveBtnObj, incomeBtnObj, reBuildBtnObj;
    public SceneObject coin, priceGO, playUpgradeButton, upgradeButton, levelBlock;
    public Picture icon, typeIcon;
    public UIPrice upgradePrice;
    public UIProgressBar upgradeProgressBar;

    BusinessStore store = null!;
    /// <summary>
    /// Seconds the timer text was last written for; null makes the next tick write it again.
    /// </summary>
    int? shownSeconds;

    public BusinessItem item { get; private set; } = null!;

    public void Init(BusinessStore owner, BusinessItem business, Sprite kind)
    {
        (store, item, typeIcon.Sprite) = (owner, business, kind);
        (title.Text, description.Text, incomeBtnText.Text) = (Text("Title"), Text("Description"), Text("Income"));
        // The asset bundle is asked first, then the game's own assets.
        icon.Show(AssetBundlesLoader.FindCommonResource<Sprite>("Business/" + item.name) ?? Assets.Load<Sprite>("Business/" + item.name));
        if (icon.Sprite == null) Log.Error($"Asset Bundle Business Icon with name {item.name} not found!", this);

        string Text(string what) => Language.Get($"{item.name}.{what}", Constants.LOCALIZATION_SHEET_BUSINESS);
    }

    public void Buy() => store.Buy(item);

    public void MakeAction() => item.Action();

    public void ReBuild() => store.CloseStore();

    public void Move() => UIMainController.Instance.GetWindow<UIAskForMoveBusinessPopup>(UIConstants.POPUP_ASK_MOVE_BUSINESS)?.OpenPopup(answer =>
    {
        if (answer.CallbackType == PopupCallbackType.Accepted) store.CloseStore();
    });

    public void IncreaseProgressByPlay() => item.IncreaseProgressByPlay();

    public void IncreaseProgressByBuy() => item.IncreaseProgressByBuy(upgradePrice.price!);

    public void Upgrade() => item.Upgrade();

    public void UpdateSlotInfo()
    {
        var (locked, forSale, built) =
            (item.state == BusinessItem.State.Locked, item.state == BusinessItem.State.Available, item.state == BusinessItem.State.Built);
        // A gift is owned but isn't for the store, so its whole slot is hidden.
        Host.SetActive(item.state != BusinessItem.State.Gift);
        (price.Text, accessInforamtion.Text, shownSeconds) = (locked ? BusinessItem.Text("Locked") : TextUtils.WithThousands(item.price), "", null);
        priceGO.SetActive(locked || forSale);
        coin.SetActive(forSale);
        buyBtnObj.SetActive(forSale);
        reBuildBtnObj.SetActive(item.state == BusinessItem.State.AvailableFree);
        moveBtnObj.SetActive(built);
        // For a timed business this is only a first value; ShowTimer corrects it on the next tick.
        incomeBtnObj.SetActive(built);
        levelBlock.SetActive(built && item.maxLvl > 1);
        // Levels count from 0 inside and from 1 on the screen.
        levelText.Text = (item.level + 1).ToString();
        // Reads levelBlock.Active, so it must follow the line that sets it. A step whose
        // conditions don't hold is passed as null, which hides the upgrade controls.
        ShowUpgrade(levelBlock.Active && item.GetCurrentUpgradeItem() is { } step && step.IsReady() ? step : null);
    }

    protected override void OnTick()
    {
        if (item.state != BusinessItem.State.Built) return;
        // The time left goes below 0 once the cycle is over, and is shown as 0.
        if (item is TimedBusinessItem timed) ShowTimer(Math.Max(0, timed.GetLeftTime()));
        else accessInforamtion.Text = item.Ready() ? "" : BusinessItem.Text("Tomorrow");
    }

    void ShowTimer(int left)
    {
        // Set on each tick, before the check below, because Ready can change while the seconds
        // stay at 0: a business with videos also waits for one to be available.
        incomeBtnObj.SetActive(left == 0 && item.Ready());
        // The text is written once a second at most, not on every tick.
        if (left == shownSeconds) return;
        (shownSeconds, accessInforamtion.Text) = (left, left == 0 ? "" : RewardTexts.TimeLeft(left));
    }

    void ShowUpgrade(UpgradableItemWithConditions? step)
    {
        var (done, needed) = (step?.upgrade.currentProgress ?? 0, step?.upgrade.progress ?? 0);
        // The entry at done prices the next part: with 1 of 3 done, that is prices[1]. A missing
        // entry or Price.None means that part can't be bought, only played for.
        var cost = step is not null && done < step.prices.Count && step.prices[done].value != Price.None ? step.prices[done] : null;
        // Without a step both numbers are 0, and 0 < 0 hides this button.
        playUpgradeButton.SetActive(done < needed);
        // Needs the null check, since 0 >= 0 would show the button without a step. At 2/3 the play
        // button shows, at 3/3 this one.
        upgradeButton.SetActive(step is not null && done >= needed);
        upgradePrice.Host.SetActive(cost is not null);
        upgradeProgressBar.Host.SetActive(step is not null);
        if (cost is not null) upgradePrice.Refresh(cost);
        if (step is null) return;
        upgradeProgressBar.SetData(needed, done, done, needAnimation: false);
        upgradeProgressStatus.Text = $"{done}/{needed}";
    }
}
