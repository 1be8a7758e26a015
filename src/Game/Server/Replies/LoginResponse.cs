namespace Brisvale.Game;

public sealed class LoginResponse : GameServerResponse<LoginResponse.Data>
{
    public sealed class Data
    {
        public string id = "";
        public string token = "";
        public string session = "";

        /// <summary>A server that names none takes the session for it.</summary>
        public string inviteCode = "";

        /// <summary>The identity by which the server knows the player under another account.</summary>
        public string reason = "";

        /// <summary>The test groups that the player may be put in.</summary>
        public List<string> ab = [];

        public GameServerAccount ToAccount() => new(id, token, session, inviteCode != "" ? inviteCode : session);
    }
}
