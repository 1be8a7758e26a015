namespace Brisvale.Game;

/// <summary>Opens the window before the next level. It doesn't wait, since nothing would be saved meanwhile.</summary>
public sealed class OpenMatch3WindowNode : ActionNode
{
    public override ActionBase GetAction(ActionStage parentStage) => new ActionOpenMatch3Window();
}

public sealed class ActionOpenMatch3Window : InstantAction
{
    public override void Prepare(PictureStock pictures)
    {
        PrepareWindow(UIConstants.WINDOW_TASK_FOR_LEVEL, pictures);
        // Its goals are pieces of the board.
        pictures.AddAll(Templates.Get("SimpleChipRed"));
    }

    protected override void Act() => UtilityTools.StartMatch3Game(StorageController.Instance!.Progress.NewestLevel);
}
