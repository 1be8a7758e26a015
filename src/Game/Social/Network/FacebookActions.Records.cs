namespace Brisvale.Game;

public static partial class FacebookActions
{
    /// <summary>Somebody on the social network.</summary>
    public sealed class FriendInfo
    {
        public string Id = "";
        public string Name = "";
        public string FirstName = "";
        public string PictureUrl = "";
        public bool PictureIsSilhouette;

        /// <summary>On the game server; 0 until it is known.</summary>
        public long UserId;

        /// <summary>The name chosen in the game; empty until it is known.</summary>
        public string GameName = "";
    }

    /// <summary>The player's profile as the game server gets it.</summary>
    public sealed class UserInfo
    {
        public string Birth = "";
        public string Gender = "";
        public string Email = "";
        public string first_name = "";
        public string last_name = "";
        public string language = "";
        public string hometown = "";
        public string url_picture = "";
        public int ingame_friends;
        public int num_friends;
        public int social_type_id;
    }
}
