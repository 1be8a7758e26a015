namespace Match3Engine;

/// <summary>Stands on an empty cell; each hit shakes a piece of gold out of it.</summary>
public sealed class Bottle : Block
{
    const int Gold = (int)Constants.ChipType.GoldFromNugget;

    // Set by the template.

    /// <summary>Template of the gold that flies.</summary>
    public string collectBlueprintName = "";

    public override int Gives(int goal) => goal == Gold ? level : 0;

    public override bool TryCrush()
    {
        if (level < 1 || !CountHit()) return false;
        SessionAssistant.main.Pool.Show(Constants.BLOCK_CRUSH_EFFECT, Transform.Position);
        AudioAssistant.Shot(Constants.BLOCK_CRUSH_SOUND);
        Play(Constants.BOTTLE_CRUSH_ANIM);
        SessionAssistant.logic?.Collect(new CollectItemData
        {
            id = Gold,
            item = Transform,
            blueprintName = collectBlueprintName,
            bornPos = Transform.Position,
            punchDir = new Vector3(3, 4, 0),
            upScale = 2,
        });
        RemoveLayer();
        if (level > 0) return true;
        Free();
        Destroy(Host);
        return true;
    }
}
