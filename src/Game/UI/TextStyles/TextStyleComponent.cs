namespace Brisvale.Game;

/// <summary>Gives a style to the text on its object, or to all texts below it.</summary>
public class TextStyleComponent : Behaviour
{
    // Set by the template: the style, or its name in the folder of styles.
    public TextStyleBase? textStyle;
    public string styleName = "";
    public bool applyToChilds;

    public virtual string GetStyleFolder() => Constants.PATH_TO_TEXT_STYLES_EUROPEAN;

    public void ApplyStyle()
    {
        if (textStyle == null) textStyle = ResourceManager.GetResource<TextStyleBase>(GetStyleFolder(), styleName);
        if (textStyle == null) return;
        var texts = new List<Label>();
        if (applyToChilds) Host.FindAll(texts, inactive: true);
        else Host.GetAll(texts);
        texts.ForEach(textStyle.ApplyStyle);
    }

    protected override void OnFirstFrame() => ApplyStyle();
}
