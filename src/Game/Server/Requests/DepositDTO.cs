namespace Brisvale.Game;

/// <summary>A purchase that is to be checked.</summary>
public sealed class DepositDTO : JSONUtilityData
{
    /// <summary>The "signature" in the payload of every receipt of the local store, where no money is taken.</summary>
    public const string LocalStoreSignature = "local-store";

    public int level;
    public string platform = "";

    /// <summary>The receipt's payload: "json", a JSON text with the "orderId", and "signature".</summary>
    public string receipt = "";

    public int gold;
    public string iso = "";
    public float amount;

    public bool IsOfLocalStore =>
        JsonTree.Parse(receipt) is { } payload
        && payload["signature"]?.Text == LocalStoreSignature
        && JsonTree.Parse(payload["json"]?.Text)?["orderId"] is { Text.Length: > 0 };
}

public enum ValidationResult
{
    Success = 0,

    /// <summary>The purchase isn't real.</summary>
    Failed = 1,

    /// <summary>Not known yet: ask again later.</summary>
    Error = 2,

    SuccessTest = 3,
}
