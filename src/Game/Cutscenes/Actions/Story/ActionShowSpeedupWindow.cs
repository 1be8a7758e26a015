namespace Brisvale.Game;

public sealed class ActionShowSpeedupWindow : ActionBase
{
    public override void Start() => Finish(); // PENDING(scenes): the popup
}
