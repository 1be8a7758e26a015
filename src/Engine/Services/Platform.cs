namespace Brisvale.Engine;

/// <summary>What the machine lends to the game. The desktop fills it; a headless run has quiet versions.</summary>
public sealed partial class Platform
{
    public ITimeSource? Time { get; init; }

    public IFileStore Files { get; init; } = new QuietFiles();

    public IGraphics Graphics { get; init; } = new QuietGraphics();

    public IAudio Audio { get; init; } = new QuietAudio();

    public IInput Input { get; init; } = new QuietInput();

    public IHttp Http { get; init; } = new QuietHttp();

    /// <summary>Hands an address to the player's program for it, and answers once whether there is one.</summary>
    public Action<Uri, Action<bool>> Browser { get; init; } = static (_, answer) => answer(true);

    /// <summary>Without a window: pictures are made only when somebody asks for them.</summary>
    public bool IsQuiet => Graphics is QuietGraphics;

    public static Platform Quiet() => new();
}
