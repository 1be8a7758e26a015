namespace Brisvale.Game;

/// <summary>The button on the title that signs in, and starts the game after that.</summary>
public sealed class FacebookLoginButton : Behaviour
{
    public void FacebookLogin() => SceneLoader.Instance?.StartFacebook();
}
