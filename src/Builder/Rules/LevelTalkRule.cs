/*
 * Asks for the lines of each entry in the dialogue resource and reports those that the dialogue
 * sheet has no text for.
 */
using System.Linq;
using Brisvale.Game;
using Match3Engine;

namespace Brisvale.Builder;

/// <summary>Where somebody speaks before or after a level, there is something to say.</summary>
sealed class LevelTalkRule : Rule
{
    const string File = "resources/Match3/DialogueResource.xml", Sheet = Game.Constants.LOCALIZATION_SHEET_DIALOGUES;

    /// <summary>
    /// The second speaker's line is asked for only when two persons talk; otherwise a blank takes
    /// its place and is filtered out.
    /// </summary>
    public override IEnumerable<ContentError> Check() =>
        from talk in ResourceManager.GetDialogueResource()?.dialogueData ?? []
        from line in new[] { LevelDialogue.KeeperLine(talk.level, talk.startOrEnd), talk.dialogueType == DialogueType.TwoPerson ? LevelDialogue.BearLine(talk.level) : "" }
        where line != "" && !Language.Has(line, Sheet)
        select new ContentError(File, LineOf(File, $"{talk.level}"), $"level {talk.level} has no text \"{line}\" in the sheet \"{Sheet}\"");
}
