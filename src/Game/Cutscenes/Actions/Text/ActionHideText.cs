namespace Brisvale.Game;

public sealed class ActionHideText : ActionBase
{
    public override void Start() => Finish(); // PENDING(scenes): the panel
}
