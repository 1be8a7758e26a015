/*
 * Names the answers that a popup's callback receives in PopupCallbackParameters.
 */
namespace Brisvale.Game;

public enum PopupCallbackType
{
    None = 0,
    Accepted = 1,
    Denied = 2,
    Skip = 3,
}
