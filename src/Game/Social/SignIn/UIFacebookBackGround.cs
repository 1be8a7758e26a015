namespace Brisvale.Game;

/// <summary>Covers the game until a login has ended, one way or the other.</summary>
public sealed class UIFacebookBackGround : UIBaseWindow
{
    public override void OpenWindow()
    {
        base.OpenWindow();
        FacebookActions.OnFbLogin += CloseFbNativeLoginWindowCallBack;
    }

    public override void CloseWindow()
    {
        base.CloseWindow();
        FacebookActions.OnFbLogin -= CloseFbNativeLoginWindowCallBack;
    }

    void CloseFbNativeLoginWindowCallBack(bool result) => CloseWindow();
}
