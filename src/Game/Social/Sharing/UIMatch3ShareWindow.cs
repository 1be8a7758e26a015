namespace Brisvale.Game;

/// <summary>A picture from the end of a level, shown over the result window.</summary>
public sealed class UIMatch3ShareWindow : UIShareWindow
{
    /// <summary>After <see cref="UIShareWindow.SetData"/>, with what <see cref="SharingManager.GetScreenShot"/> gives.</summary>
    public void Open(Texture texture, Exception? failure)
    {
        ShowPicture(texture, failure is null);
        OpenWindow();
    }
}
