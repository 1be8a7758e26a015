namespace Brisvale.Engine;

/// <summary>The keyboard. While the player writes into a text field, only Escape, Tab and Enter are keys of the game.</summary>
public static class Keys
{
    /// <summary>Characters typed in this frame.</summary>
    public static string Typed => App.Current.Input.Typed;

    /// <summary>Pressed in this frame.</summary>
    public static bool Down(Key key) => IsFree(key) && App.Current.Input.Now.Pressed.Contains(key);

    public static bool Held(Key key) => IsFree(key) && App.Current.Input.IsHeld(key);

    static bool IsFree(Key key) => App.Current.Input.Writer is null || key is Key.Escape or Key.Tab or Key.Enter or Key.KeypadEnter;
}
