namespace Brisvale.Game;

public sealed class SaveResponce : GameServerResponse<SaveResponce.Data>
{
    public sealed class Data
    {
        /// <summary>None while the server has no save of this account.</summary>
        public SaveUserData? state;

        /// <summary>Of the stored save, a whole number.</summary>
        public string date = "";

        /// <summary>The server's time in milliseconds.</summary>
        public string ts = "";

        public bool debug;
        public bool qa;
    }
}
