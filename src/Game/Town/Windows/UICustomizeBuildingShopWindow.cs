namespace Brisvale.Game;

/// <summary>Yes or no to a look from the shop, which the building wears already.</summary>
public sealed class UICustomizeBuildingShopWindow : UIBaseWindow
{
    Action<PopupCallbackType>? m_Callback;

    /// <summary>After the opener's callback.</summary>
    public event Action<PopupCallbackType>? OnChoise;

    public void OpenBuildingShopWindow(Action<PopupCallbackType>? callback)
    {
        OpenWindow();
        m_Callback = callback;
    }

    public void OnAcceptButtonClick() => Answer(PopupCallbackType.Accepted);

    public void OnDeclineButtonClick() => Answer(PopupCallbackType.Denied);

    // A cutscene waits for the answer.
    public override void TryCloseWindowByEscapeButton() => OnDeclineButtonClick();

    void Answer(PopupCallbackType answer)
    {
        if (!IsWindowVisible()) return;
        var callback = m_Callback;
        m_Callback = null;
        CloseWindow();
        callback?.Invoke(answer);
        OnChoise?.Invoke(answer);
    }
}
