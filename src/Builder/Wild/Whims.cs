using Brisvale.Builder.Walking;

namespace Brisvale.Builder.Roaming;

/// <summary>Presses whatever can be pressed, without a thought for what it does.</summary>
sealed class Whims(Hand hand, Random chance)
{
    readonly List<Button> buttons = [];
    readonly List<Toggle> toggles = [];

    /// <summary>False when nothing on the screen can be pressed.</summary>
    public bool PressAnything()
    {
        buttons.Clear();
        toggles.Clear();
        App.FindAll(buttons);
        App.FindAll(toggles);
        List<Component> all = [.. buttons, .. toggles];
        while (all.Count > 0)
        {
            var i = chance.Next(all.Count);
            if (hand.Press(all[i])) return true;
            all.RemoveAt(i);
        }

        return false;
    }
}
