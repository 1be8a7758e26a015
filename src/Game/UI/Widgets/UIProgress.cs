/*
 * Lets callers set progress through one call, whatever widget draws it.
 */
namespace Brisvale.Game;

public abstract class UIProgress : Behaviour
{
    public abstract void SetData(int maxValue, int needValue, int oldValue, bool needAnimation);
}
