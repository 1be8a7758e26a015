namespace Brisvale.Game;

/// <summary>Shows the last lines of the log in the label beside it.</summary>
public sealed class LogView : Behaviour
{
    const int Lines = 24;

    readonly Queue<string> lines = [];
    bool hasNews;

    protected override void OnEnable() => Log.Written += Add;

    protected override void OnDisable() => Log.Written -= Add;

    protected override void OnLateTick()
    {
        if (hasNews) Host.Get<Label>()!.Text = string.Join('\n', lines);
        hasNews = false;
    }

    void Add(LogLine line)
    {
        lines.Enqueue(line.Text);
        if (lines.Count > Lines) lines.Dequeue();
        hasNews = true;
    }
}
