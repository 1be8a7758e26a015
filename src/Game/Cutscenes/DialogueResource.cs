namespace Brisvale.Game;

public enum DialogueType
{
    OnePerson = 1,
    TwoPerson = 2,
    Null = 3,
}

public enum StartOrEnd
{
    Start = 0,
    End = 1,
}

/// <summary>Tells at which levels somebody speaks.</summary>
public sealed class DialogueResource : DataAsset
{
    public List<DialogueData> dialogueData = [];

    public sealed class DialogueData
    {
        /// <summary>Of the main series.</summary>
        public int level;

        public StartOrEnd startOrEnd;
        public DialogueType dialogueType;
    }

    public DialogueType GetDialogueType(int level, StartOrEnd start) =>
        dialogueData.Find(x => x.level == level && x.startOrEnd == start)?.dialogueType ?? DialogueType.Null;
}
