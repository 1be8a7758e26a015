/*
 * Sends several characters off at once and lasts until none of them is moving. Claim registers
 * every way with the ground, and Start hands each found walker to the base class, whose Update
 * does the waiting.
 */
namespace Brisvale.Game;

/// <summary>Several set out together, each to his own point.</summary>
public sealed class GoToCharactersNode : ActionNode
{
    public List<GoToCharacterData> characterDatas = [];

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionGoToCharacters(this));
}

public sealed class GoToCharacterData
{
    /// <summary>
    /// Looked up as it stands: an empty name doesn't mean the owner here.
    /// </summary>
    public string CharacterName = "";
    public int DirectionToLookAfter = -1;
    public float x, y;
    public float Speed;

    public Vector3 Target => new(x, 0, y);
}

public sealed class ActionGoToCharacters(GoToCharactersNode node) : WaitForWalkersAction
{
    public override void Claim(SceneGround ground)
    {
        foreach (var walk in node.characterDatas) ground.AddWay(walk.CharacterName, walk.Target);
    }

    public override void Start()
    {
        // Must precede the loop, because the base clears the list that Await fills.
        base.Start();
        foreach (var walk in node.characterDatas)
            Await(walk.CharacterName)?.MoveToTarget(walk.Target, walk.Speed, walk.DirectionToLookAfter, deleteObj: false);
    }
}
