namespace Brisvale.Game;

/// <summary>Payments through the social network: a state check tells of them, and the save that holds their goods acknowledges them.</summary>
public sealed partial class GameServer
{
    /// <summary>None where the game sells in another way.</summary>
    static FBPaymentSystem? SocialPayments => IapController.HasInstance ? IapController.Instance.PaymentSystem as FBPaymentSystem : null;

    static string[] GetFBPaymentIds() => [.. SocialPayments?.GetConsumedOnClientPaymentIds() ?? []];

    static void ConsumeFBPayments() => SocialPayments?.OnPaymentsConsumedOnServer();

    static void OnNewFBPaymentsReceived(CheckResponce.Data state) => SocialPayments?.CheckPaymentsOnServer(JsonTree.Parse(Json.Write(state))?["payments"]);
}
