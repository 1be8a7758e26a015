/*
 * Looks the event up by the node's id on each Update and sets the answer anew.
 */
namespace Brisvale.Game;

/// <summary>A special event is running.</summary>
public sealed class AvailableEventNode : ConditionNode
{
    [Names(typeof(EventItem))] public string id = "";

    /// <summary>Only once its opening scene has been seen.</summary>
    public bool afterOpening;

    public override ActionConditionBase GetCondition() => new ActionAvailableEvent(this);
}

public sealed class ActionAvailableEvent(AvailableEventNode node) : ActionConditionBase
{
    /// <summary>
    /// No game, an unknown id or an unready event gives false; afterOpening bars just a
    /// SpecialEventItem with HasOpened false.
    /// </summary>
    public override void Update() =>
        _state = GameController.Instance is { } game && game.EventController.TryGetByKey(node.id, out var item) && item.IsAvailableAndInited()
            && !(node.afterOpening && item is SpecialEventItem { HasOpened: false });
}
