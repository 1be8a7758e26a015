namespace Match3Engine;

/// <summary>Finds the pieces of a map.</summary>
public sealed class TreasureMapMiniLogic : HiddenItemMiniLogic
{
    public int DebrisID => FieldAssistant.main.fieldData.hiddenFragments[0].debrisID;

    protected override Type Kind => typeof(TreasureMap);

    protected override int Goal => DebrisID;
}
