/*
 * Names the transaction in its data, while success stands in the inherited status.
 */
namespace Brisvale.Game;

public sealed class ValidationResponse : GameServerResponse<ValidationResponse.Data>
{
    public sealed class Data
    {
        /// <summary>Of the transaction.</summary>
        public string id = "";

        public bool test;
    }
}
