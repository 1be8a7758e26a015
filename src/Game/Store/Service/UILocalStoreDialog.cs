using System.Globalization;

namespace Brisvale.Game;

/// <summary>The till of the local store. Every way of closing it but its Buy button cancels.</summary>
public sealed class UILocalStoreDialog : UIAnsweringPopup
{
    public const string WindowName = "LocalStore";

    // Set by the template.
    public Label title;
    public Label price;

    public void Ask(StoreProduct product, Action buy, Action cancel)
    {
        title.Text = Markup.Escape(product.Title);
        price.Text = StoreTexts.Price(product.IsoCurrencyCode, product.LocalizedPrice.ToString("f2", CultureInfo.InvariantCulture));
        OpenPopup(answer => (answer.CallbackType == PopupCallbackType.Accepted ? buy : cancel)());
    }

    public void OnBuyClick() => Answer(PopupCallbackType.Accepted);
}
