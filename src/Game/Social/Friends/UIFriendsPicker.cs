namespace Brisvale.Game;

/// <summary>A popup in which friends are ticked, and one button does something for all of them.</summary>
public abstract class UIFriendsPicker : UIPopupWindow
{
    // Set by the template.
    public UIFriendsContainer FriendsContainer;
    public SceneObject SelectAllFlag;
    public Button ButtonObject;
    public SceneObject _list;
    public SceneObject _buttons;
    public SceneObject _waitBlock;

    /// <summary>What may stand in place of the list.</summary>
    public SceneObject[] notices = [];

    int opening;

    public bool AllSelected => FriendsContainer.Cells.TrueForAll(static x => x.IsSelected);

    /// <summary>The request is under way: the button takes no second press.</summary>
    protected bool IsBusy { get; set; }

    protected List<UIFriend> Selected => FriendsContainer.Cells.FindAll(static x => x.IsSelected);

    public override void OpenWindow()
    {
        base.OpenWindow();
        opening++;
        IsBusy = false;
        FriendsContainer.UpdateContainer(null);
        ShowOnly(_waitBlock);
    }

    public void CheckAll()
    {
        var tick = !AllSelected;
        foreach (var cell in FriendsContainer.Cells)
            if (!cell.waitForImage)
                cell.Check(tick);
    }

    protected override void OnTick()
    {
        SelectAllFlag.SetActive(AllSelected);
        ButtonObject.Interactable = !IsBusy && FriendsContainer.Cells.Exists(static x => x.IsSelected);
    }

    /// <summary>An answer that counts only while the popup is still open from the time when it was asked for.</summary>
    protected Action<T> WhileOpen<T>(Action<T> handle)
    {
        var asked = opening;
        return answer =>
        {
            if (this != null && IsWindowVisible() && asked == opening) handle(answer);
        };
    }

    protected void ShowFriends(List<FacebookActions.FriendInfo> friends)
    {
        ShowOnly(_list);
        FriendsContainer.UpdateContainer(friends);
    }

    protected void ShowOnly(SceneObject block)
    {
        _waitBlock.SetActive(block == _waitBlock);
        _list.SetActive(block == _list);
        _buttons.SetActive(block == _list);
        foreach (var notice in notices) notice.SetActive(block == notice);
    }
}
