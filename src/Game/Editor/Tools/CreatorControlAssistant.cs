namespace Brisvale.Game;

/// <summary>Knows the tool that is chosen and hands it the clicks on the board.</summary>
public sealed class CreatorControlAssistant : TallowSingleton<CreatorControlAssistant>
{
    // Set by the scene.
    public CreatorFieldAssistant board;

    /// <summary>Names the tool, or tells why its last click did nothing.</summary>
    public Label status;

    public BaseCreatorAction? currentDelegate { get; private set; }

    public void SetDelegate(BaseCreatorAction tool)
    {
        currentDelegate.OrNull()?.DisActiveHover();
        currentDelegate = tool;
        tool.ActiveHover();
        Tell($"Tool: {tool.caption}");
    }

    public void DoAction(CreatorSlot slot)
    {
        if (currentDelegate.OrNull() is not { } tool) return;
        if (!tool.WorksOn(slot))
        {
            Tell(slot.exist ? "This tool doesn't work under water." : "This cell is no part of the board.");
            return;
        }

        if (tool.ChangesRoom && slot.BigPieceOver is not null)
        {
            Tell("A large piece lies over this cell.");
            return;
        }

        SetDelegate(tool);
        tool.DoAction(slot);
        board.Ischanged = true;
        board.picture.Draw(slot);
    }

    protected override void Init() => board.OnRefused.Add(Tell);

    void Tell(string text) => status.Text = text;
}
