using Match3Engine.FUE;

namespace Match3Engine;

public sealed class FUEMechanic : DataAsset
{
    /// <summary>In the order of playing.</summary>
    public List<FUEAction> actions = [];
}
