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

/// <summary>Where the speech stands in the picture.</summary>
public enum SpeechPlace
{
    Bottom = 0,
    Center = 1,
    Top = 2,
}

/// <summary>Tells at which levels somebody speaks.</summary>
public sealed class DialogueResource : DataAsset
{
    public List<DialogueData> dialogueData = [];

    public sealed class DialogueData
    {
        /// <summary>Of the main series.</summary>
        [Unique] public int level;

        [Unique] public StartOrEnd startOrEnd;
        public DialogueType dialogueType;

        public AreaType areaType;
        public DebrisType debrisType;

        /// <summary>The pieces of the area's thing come together here.</summary>
        public bool IsCombine;

        /// <summary>The skin of the mending that is shown then.</summary>
        public string DebrisFixAnim = "";

        /// <summary>What the mended thing is called.</summary>
        public string DebrisFixName = "";
    }

    public DialogueData? GetDialogueData(AreaType areaType, DebrisType debrisType, StartOrEnd start) =>
        dialogueData.Find(x => x.areaType == areaType && x.debrisType == debrisType && x.startOrEnd == start);

    public DialogueType GetDialogueType(int level, StartOrEnd start) => At(level, start)?.dialogueType ?? DialogueType.Null;

    public bool CanICombine(int level, StartOrEnd start) => At(level, start)?.IsCombine ?? false;

    /// <summary>Empty for a level that mends nothing.</summary>
    public string GetDebrisFixAnimName(int level) => dialogueData.Find(x => x.level == level && x.IsCombine)?.DebrisFixAnim ?? "";

    DialogueData? At(int level, StartOrEnd start) => dialogueData.Find(x => x.level == level && x.startOrEnd == start);
}
