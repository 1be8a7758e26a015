namespace Brisvale.Game;

public sealed class CheckResponce : GameServerResponse<CheckResponce.Data>
{
    public sealed class Data
    {
        /// <summary>Friends who ask for a life.</summary>
        public int requests;

        /// <summary>Friends who have left lives.</summary>
        public int gifts;

        /// <summary>All of these lives; a server may name the friends only.</summary>
        public int lives;

        public List<PaymentsData> payments = [];

        /// <summary>The server's time in milliseconds.</summary>
        public long ts;
    }

    public sealed class PaymentsData
    {
        public string status = "";
        public string id = "";
        public bool isNewPayment;
        public int test;
        public List<Item> items = [];
    }

    public sealed class Item
    {
        public string product = "";
        public string quantity = "";
    }
}
