using Match3Level;

namespace Brisvale.Game;

/// <summary>Shows some settings of the level in fields. It writes back only what it shows, and only where that was changed.</summary>
public abstract class UITaskPanel : Behaviour
{
    public abstract void SetFromField(FieldData data);

    /// <summary>All fields hold numbers when it is called.</summary>
    public abstract void SetToField(FieldData data);
}
