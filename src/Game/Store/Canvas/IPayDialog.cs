namespace Brisvale.Game;

/// <param name="Cancelled">By the player.</param>
/// <param name="Error">None when there was none.</param>
/// <param name="RawResult">JSON, with the "status" of the payment in its "response".</param>
public sealed record PayResult(bool Cancelled, string? Error, string RawResult)
{
    public bool WentThrough => !Cancelled && string.IsNullOrEmpty(Error);
}

/// <summary>The social network's own way of paying, for a game that runs inside its pages. This build doesn't, and nothing opens one.</summary>
public interface IPayDialog
{
    /// <summary>For one piece of the product at that address.</summary>
    void Pay(string productUrl, Action<PayResult> done);
}
