/*
 * Checks when a payment made through the pay dialog brings coins. The test is the dialog itself:
 * Pay hands back whatever answer holds at that moment, so setting answer before a purchase decides
 * how it ends. A list of payments, as a server would send it, is fed in separately.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class CanvasPaymentTests : StoreStage, IPayDialog
{
    const string Payments = """
        [{ "id": "7", "status": "completed", "items": [{ "product": "https://shop/fb/heap.html", "quantity": "2" }] },
         { "id": "8", "status": "initiated", "items": [{ "product": "https://shop/fb/heap.html", "quantity": 1 }] },
         { "id": "9", "status": "completed" }]
        """;

    PayResult answer = new(false, null, "{}");

    void IPayDialog.Pay(string productUrl, Action<PayResult> done) => done(answer);

    [Fact]
    public void Only_the_word_of_the_server_grants_and_its_acknowledgement_ends_a_payment()
    {
        Arrive();
        var coins = Coins;
        var system = new FBPaymentSystem(this);
        (Hub.PaymentSystem = system).InitializePaymentSystem(Hub);
        Hub.ReadProductsData("""{ "ProductsData": [{ "productKey": "heap", "price": 1, "rewards": [{ "id": "Coins", "amount": 10 }] }] }""");
        Hub.BuyProductID(Product("heap"));
        Assert.Equal(coins, Coins);

        system.CheckPaymentsOnServer(JsonTree.Parse(Payments));
        // The same list again must grant nothing more: payment 7 brings 2 x 10 coins once, 8 isn't
        // completed, and 9 has no items.
        system.CheckPaymentsOnServer(JsonTree.Parse(Payments));
        Assert.Equal(coins + 20, Coins);
        Assert.Equal("7", system.GetConsumedOnClientPaymentIds().First());
        system.OnPaymentsConsumedOnServer();
        // One acknowledgement drops only the id at the front, so 9 still waits for its own.
        Assert.Equal(["9"], system.GetConsumedOnClientPaymentIds());

        var item = new ProductItem(new("heap", Product("heap").RewardsList, 1), new("heap", "Heap", 0.9m, "EUR"));
        Assert.Equal("0.90 EUR", $"{item.GetPrice()} {item.GetCurrency()}");
        // Only the last answer, neither cancelled nor failed, adds its 10.
        foreach (var (cancelled, status) in new[] { (true, "completed"), (false, "failed"), (false, "completed") })
        {
            answer = new(cancelled, null, $$"""{ "response": { "status": "{{status}}" } }""");
            new FbPayments(this).BuyProduct(item);
        }

        Assert.Equal(coins + 30, Coins);
    }
}
