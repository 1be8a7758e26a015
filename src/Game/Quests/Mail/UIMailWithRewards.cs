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
    GainOnItsWay? gain;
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

    public override void OnClosed()
    {
        Grant();
        gain?.Dispose();
    }

    void Grant()
    {
        if (pack == null) return;
        var gifts = pack;
        pack = null;
        if (MailManager.Instance is { } mailbox) mailbox.Unclaimed = null;
        gain = GainOnItsWay.Grant(gifts.ApplyAllGifts);
    }

    /// <summary>A first gift that is a currency flies to its counter; then the letter closes.</summary>
    Steps SendGiftEnd(GiftNode? gift)
    {
        if (gift is ICurrencyGift currency && listBaseGift[0] is { } view && UIGameWindow.Current is { } hud)
        {
            var counter = hud.currencyController.GetCurrencyItem(currency.ValueType);
            var icons = Math.Min(gift.Value, MostIcons);
            Tween.Value(gift.Value, 0, icons * IconGap, left => view.text.Text = TextUtils.WithThousands((int)left), view).Eased(Ease.Linear);
            // The counter goes up while they land.
            InvokeHelper.Invoke(gain!.Dispose, FlightTime);
            for (var i = 0; i < icons; i++)
            {
                Fly(view.icon, counter);
                yield return Wait.Seconds(IconGap);
            }

            yield return Wait.Seconds(FlightTime);
        }

        CloseWindow();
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
