/*
 * Columns are reused, so each filling starts with UpdateUIPack or UpdateUIProduct1, which switch
 * off what was shown before. After a first product, UpdateUIProduct2 or ShowUIMore can add the
 * second half. Hide and Appear then animate the finished column.
 */
namespace Brisvale.Game;

/// <summary>One column of the bank: a pack, or two coin products, or one and the way to more.</summary>
public sealed class UIShopCommonItem : Behaviour
{
    // Set by the template.
    public UIPack uiPack;
    public UIProduct uiProduct1;
    public UIProduct uiProduct2;
    public SceneObject MoreItem;
    public LayoutItem layoutElement;
    public float propLayoutWidthSize;
    public float coinLayoutWidthSize;

    Motion? appearing;

    public void UpdateUIPack(IAPProduct pack)
    {
        Begin(uiPack.Host, propLayoutWidthSize);
        uiPack.Origin = pack;
    }

    public void UpdateUIProduct1(IAPProduct product)
    {
        Begin(uiProduct1.Host, coinLayoutWidthSize);
        uiProduct1.Origin = product;
    }

    /// <summary>
    /// Call it after UpdateUIProduct1, whose Begin would switch this half off again.
    /// </summary>
    public void UpdateUIProduct2(IAPProduct product)
    {
        uiProduct2.Host.SetActive(true);
        uiProduct2.Origin = product;
    }

    public void ShowUIMore() => MoreItem.SetActive(true);

    /// <summary>It keeps its place.</summary>
    public void Hide()
    {
        // A tween still running from an earlier reveal would scale the column up again.
        appearing?.Kill();
        Transform.LocalScale = Vector3.Zero;
    }

    public void Appear()
    {
        Transform.LocalScale = new Vector3(0.7f);
        appearing = Tween.Scale(Transform, Vector3.One, 0.25f).Eased(Ease.OutBack);
    }

    public void OnMoreButtonClick() => UIBankShopPopup.Instance?.UpdateContent(small: false);

    void Begin(SceneObject first, float width)
    {
        // Leaves one of the four active: a former pack column loses its pack when coins move in.
        foreach (var part in (ReadOnlySpan<SceneObject>)[uiPack.Host, uiProduct1.Host, uiProduct2.Host, MoreItem]) part.SetActive(part == first);
        layoutElement.Preferred = layoutElement.Preferred with { X = width };
    }
}
