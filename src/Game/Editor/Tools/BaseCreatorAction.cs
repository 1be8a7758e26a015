namespace Brisvale.Game;

public enum CreatorActionType
{
    Toggle = 0,
    Add = 1,
    Remove = 2,
}

/// <summary>A tool of the editor, on its button of the palette. Once it is chosen, it gets the clicks on the board.</summary>
public abstract class BaseCreatorAction : Behaviour
{
    // Set by the template.

    /// <summary>Only tools that put one thing there or take it away ask for it.</summary>
    public CreatorActionType creatorActionType;

    /// <summary>What the status line calls it.</summary>
    public string caption = "";

    /// <summary>It puts something into the cell or takes the cell away, so it can't work under a piece of several cells.</summary>
    public virtual bool ChangesRoom => false;

    protected static CreatorFieldAssistant Board => CreatorFieldAssistant.main;

    SceneObject Frame => Transform.Child("chosen")!.Host;

    public virtual void SetAction() => CreatorControlAssistant.Instance!.SetDelegate(this);

    public virtual void ActiveHover() => Frame.SetActive(true);

    public virtual void DisActiveHover() => Frame.SetActive(false);

    /// <summary>Most tools need a dry cell of the board.</summary>
    public virtual bool WorksOn(CreatorSlot slot) => slot.Data is { exists: true, isWater: false };

    public abstract void DoAction(CreatorSlot slot);

    protected override void OnCreate() => Host.Get<Button>()!.onClick.Add(SetAction);

    /// <summary>Whether the thing shall be there after the click.</summary>
    protected bool Wants(bool isThere) => creatorActionType == CreatorActionType.Toggle ? !isThere : creatorActionType == CreatorActionType.Add;
}
