namespace Brisvale.Game.Tests;

/// <summary>Quest files for tests, written short.</summary>
static class SmallStory
{
    /// <param name="id">The quest's.</param>
    /// <param name="then">Opened by its end.</param>
    /// <param name="more">Further attributes.</param>
    /// <param name="meanwhile">Opened by its start.</param>
    public static string Quest(string id, string then = "", string more = "", string meanwhile = "") =>
        $"""<quest id="{id}" questsOnStart="{meanwhile}" questsOnFinish="{then}" {more} />""";

    public static string Chapter(string id, int location, params string[] days) =>
        $"""<chapter id="{id}" locationindex="{location}"><day>{string.Join("</day><day>", days)}</day></chapter>""";

    public static string File(string chapters, string rest = "") => $"<quests><mainstory>{chapters}</mainstory>{rest}</quests>";

    public static string OneDay(string quests, string rest = "") => File(Chapter("training", 1, quests), rest);

    public static string Event(string id, string quests, string more = "") =>
        $"""<events><eventpack id="{id}" {more}><quests>{quests}</quests></eventpack></events>""";
}

/// <summary>A condition that the test decides.</summary>
sealed class SwitchedCondition(bool holds) : ConditionNode
{
    public bool On = holds;

    public override ActionConditionBase GetCondition() => new Answer(On);

    sealed class Answer(bool holds) : ActionConditionBase
    {
        public override bool GetState() => holds;
    }
}
