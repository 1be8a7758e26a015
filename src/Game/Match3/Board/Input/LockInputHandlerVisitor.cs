namespace Core.InputModule.Handlers;

/// <summary>The mode while the player must not act: nothing answers.</summary>
public sealed class LockInputHandlerVisitor : IHandlerVisitor
{
    static readonly LockInputHandlerVisitor Instance = new();

    public static LockInputHandlerVisitor GetInstance() => Instance;
}
