namespace Brisvale.Game;

public sealed class LoginResponse : GameServerResponse<LoginResponse.Data>
{
    public sealed class Data
    {
        public string id = "";
        public string token = "";
        public string session = "";

        /// <summary>The identity by which the server knows the player under another account.</summary>
        public string reason = "";

        /// <summary>It was made just now, also for a person who would otherwise have got somebody else's.</summary>
        public bool isNew;

        /// <summary>The test groups that the player may be put in.</summary>
        public List<string> ab = [];
    }
}
