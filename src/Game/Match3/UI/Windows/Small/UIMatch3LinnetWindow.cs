namespace Brisvale.Game;

/// <summary>The keeper looks in from the lower edge, happy or sad.</summary>
public sealed class UIMatch3LinnetWindow : UIBaseWindow
{
    // Set by the template.
    public UITweenMoveAnimation HappyLinnetTrans;
    public UITweenMoveAnimation SadLinnetTrans;

    public void ShowLinnet(bool happy) => (happy ? HappyLinnetTrans : SadLinnetTrans).ShowElement(UIAnimationMode.Default);

    public void HideLinnet(bool happy) => (happy ? HappyLinnetTrans : SadLinnetTrans).HideElement(UIAnimationMode.Default);
}
