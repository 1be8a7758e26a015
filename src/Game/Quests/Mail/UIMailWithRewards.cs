using Gifts;

namespace Brisvale.Game;

/// <summary>A letter with gifts. They are granted once: at the press of its button, or else when it is put away.</summary>
public sealed class UIMailWithRewards : UIMailObject
{
    const int MostIcons = 10;
    const float IconGap = 0.1f;
    const float FlightTime = 1;

    // Set by the template.
    public Transform layout;

    /// <summary>Copied between two gifts.</summary>
    public SceneObject plus;

    /// <summary>Parent of the flying icons.</summary>
    public Transform CurrencyContainer;

    // None once the gifts are granted.
    GiftsPack? pack;
    List<UIBaseGift?> listBaseGift = [];
    bool isPlayingAnimation;

    public override void SetOrigin(MailInfo originInfo)
    {
        if (originInfo is not MailWithRewards { giftsPack: GiftsPack gifts }) return;
        base.SetOrigin(originInfo);
        pack = gifts;
        listBaseGift = GiftRow.Fill(layout, plus, gifts.giftList);
        if (MailManager.Instance is { } mailbox) mailbox.Unclaimed = originInfo.key;
    }

    public override void OnActionButtonClick()
    {
        if (isPlayingAnimation) return;
        isPlayingAnimation = true;
        var first = pack != null && pack.giftList.Count > 0 ? pack.giftList[0] : null;
        Grant();
        Run(SendGiftEnd(first));
    }

    public override void OnClosed() => Grant();

    void Grant()
    {
        if (pack == null) return;
        var gifts = pack;
        pack = null;
        if (MailManager.Instance is { } mailbox) mailbox.Unclaimed = null;
        GainOnItsWay.Grant(gifts.ApplyAllGifts).Dispose();
    }

    /// <summary>A first gift that is a currency flies to its counter; then the letter closes.</summary>
    Steps SendGiftEnd(GiftNode? gift)
    {
        if (gift is ICurrencyGift currency && listBaseGift[0] is { } view && UIGameWindow.Current is { } hud)
        {
            var counter = hud.currencyController.GetCurrencyItem(currency.ValueType);
            var icons = Math.Min(gift.Value, MostIcons);
            Count(gift.Value, view, counter, icons * IconGap);
            for (var i = 0; i < icons; i++)
            {
                Fly(view.icon, counter);
                yield return Wait.Seconds(IconGap);
            }

            yield return Wait.Seconds(FlightTime);
        }

        CloseWindow();
    }

    /// <summary>The gift counts down as its icons leave, the counter up as they land.</summary>
    static void Count(int amount, UIBaseGift view, UICurrencyItem counter, float seconds)
    {
        Tween.Value(amount, 0, seconds, left => view.text.Text = TextUtils.WithThousands((int)left), view).Eased(Ease.Linear);
        ShowWithout(amount);
        Tween.Value(amount, 0, seconds, ShowWithout, counter).After(FlightTime).Eased(Ease.Linear);

        void ShowWithout(float underWay) => counter.SetText(TextUtils.WithThousands(Math.Max(0, GameController.Instance!.GetCurrency(counter.type) - (int)underWay)));
    }

    void Fly(Picture from, UICurrencyItem counter)
    {
        var goal = (UiRect)counter.GetIconTransform();
        var icon = FlyingIcon.Make(from, CurrencyContainer);
        icon.Size = goal.Size;
        Send(icon, goal.Center);
        if (ResourceManager.GetCurrencySettings().FindEffect(counter.type) is { } effect)
            Send(Clone(effect, CurrencyContainer, icon.Position).Transform, goal.Center);
        if (counter.type is SoftCurrencyType.Coins or SoftCurrencyType.Stars && AudioManager.Instance is { } audio)
            audio.PlayDefaultUISound(counter.type == SoftCurrencyType.Coins ? AudioClipType.CoinsAdd : AudioClipType.TicketAdd);
    }

    /// <summary>It arrives sideways first, which bends its way.</summary>
    static void Send(Transform thing, Vector3 goal)
    {
        Tween.MoveX(thing, goal.X, 0.8f * FlightTime);
        Tween.MoveY(thing, goal.Y, FlightTime);
        Destroy(thing.Host, FlightTime);
    }
}
