/*
 * Sends nobody anywhere: it collects the named characters' movement controllers and lasts until
 * none is moving. Names that aren't found don't hold it up.
 */
namespace Brisvale.Game;

public sealed class PauseWhileCharactersMoveNode : ActionNode
{
    public List<string> CharactersNames = [];

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionPauseWhileCharactersMove(this));
}

public sealed class ActionPauseWhileCharactersMove(PauseWhileCharactersMoveNode node) : WaitForWalkersAction
{
    public override void Start()
    {
        base.Start();
        foreach (var name in node.CharactersNames) Await(name);
    }
}
