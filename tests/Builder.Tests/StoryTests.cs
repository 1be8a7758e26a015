/*
 * Adds a chapter to a copy of the game's content, with sound quests and broken ones side by side,
 * and runs the content check once. The faults are expected at exact lines of the chapter, in a
 * scene written by hand as XML, and in the settings of the seasons. The sound parts must not be
 * named at all, which shows that a chapter needs nothing but content.
 */
using Xunit;

namespace Brisvale.Builder.Tests;

public sealed class StoryTests
{
    /// <summary>
    /// Serves both for writing the hand-made scene and for finding its faults, so the two can't
    /// drift apart.
    /// </summary>
    const string Scenes = "resources/SettingsBundles/ActionsDatacards/";

    [Fact]
    public void Faults_of_the_story_are_named_at_their_lines_and_a_chapter_can_be_added_by_content_alone()
    {
        using var content = new ContentFolder();
        content.CopyTheGames();
        content.Write("story/00-early.md", """
            | Day | Quest | Title | Stars | Icon | Opens after | Duration |
            |---|---|---|---|---|---|---|
            | 1 | sound | Sound | 0 | gate | – | 0 |
            | 1 | byhand | By hand | 0 | gate | sound | 0 |
            | 1 | aside | Left aside | 0 | gate | sound | 0 |
            | 1 | timed | Timed | 0 | gate | byhand, later | 30 |
            | 1 | priced | Priced | many | gate | – | 0 |

            ```scene
            scene sound
            cast tansy at gate
            tansy (happy): Nothing is wrong here.
            ```

            ```scene
            scene aside
            cast tansy, granny at gate
            tansy sings
            osgood (calm): I am not here.
            granny (sad): I am always calm.
            walk tansy to moon
            bubble tansy: Far too many words for a bubble.
            then play
            friend nobody
            build gate 7
            cast tansy at barber
            ```

            ```scene
            scene timed start
            cast tansy at gate
            ```

            | Season | Quest | Title | Price | Icon | Opens after | Duration |
            |---|---|---|---|---|---|---|
            | winter | unseen | Unseen | 100 | gate | – | 0 |

            ```scene
            scene unseen
            cast tansy at gate
            build snowbear gone
            build fountain dry
            tansy (happy): It was here a moment ago.
            ```
            """);
        // The finish of the quest byhand, which has no scene block in the chapter. Its name is the
        // quest's id with Finish, and with it in place byhand isn't named as lacking a scene,
        // unlike timed, which has a start alone.
        content.Write(Scenes + "byhandFinish.xml", """
            <QuestObject><stage><ActionStageNode><action>
              <AddCharacterNode characterName="granny" />
              <AnimationNode characterName="granny" animation="sit" />
              <AddCharacterNode characterName="tansy" positionx="8" />
              <ShowBubbleTextNode characterName="tansy" />
              <AddCharacterNode characterName="osgood" positiony="2" />
              <ShowBubbleTextNode characterName="osgood" />
              <OpenQuestsNode /><StartMatch3Node /><HideCutSceneNode />
            </action></ActionStageNode></stage></QuestObject>
            """);

        var faults = content.Check();

        (string Place, string Text)[] expected =
        [
            ("story/00-early.md(5)", "the day can end without \"aside\""),
            ("story/00-early.md(6)", "no quest \"later\" stands before"),
            ("story/00-early.md(6)", "no scene for its finish"),
            ("story/00-early.md(7)", "needs a whole number"),
            ("story/00-early.md(16)", "no friend \"nobody\""),
            ("story/00-early.md(16)", "no stage \"7\" of \"gate\""),
            ("story/00-early.md(16)", "it plays in Area1, which opens at level 11"),
            ("story/00-early.md(18)", "is no step"),
            ("story/00-early.md(19)", "isn't in this scene"),
            ("story/00-early.md(20)", "no portrait that is \"sad\""),
            ("story/00-early.md(21)", "\"moon\" is no place"),
            ("story/00-early.md(22)", "there is room for 22"),
            ("story/00-early.md(23)", "last line"),
            ("story/00-early.md(30)", "has to begin a building"),
            ("story/00-early.md(30)", "needs one \"reward chapter\""),
            ("story/00-early.md(30)", "can open before \"aside\" is done"),
            ("story/00-early.md(39)", "doesn't show anything that is built"),
            ("resources/SettingsBundles/SpecialEventsSettings.xml", "season \"winter\" brings 100 NewYear2017, and its quests cost 200"),
            (Scenes + "byhandFinish.xml", "begin with a ShowCutSceneNode"),
            (Scenes + "byhandFinish.xml", "OpenQuestsNode hands over to the player"),
            (Scenes + "byhandFinish.xml", "keeps the game from saving"),
            (Scenes + "byhandFinish.xml", "\"granny\" is never set free"),
            (Scenes + "byhandFinish.xml", "nothing tells when \"sit\""),
            (Scenes + "byhandFinish.xml", "\"tansy\" speaks from the edge"),
            (Scenes + "byhandFinish.xml", "\"osgood\" speaks from behind \"granny\""),
        ];
        // Place and words must belong to the same fault. Further faults are allowed here.
        Assert.All(expected, x => Assert.Contains(faults, fault => fault.StartsWith(x.Place) && fault.Contains(x.Text)));
        Assert.DoesNotContain(faults, fault => fault.Contains("\"sound\"") || fault.Contains("\"byhand\"") || fault.Contains("md(10)"));
    }
}
