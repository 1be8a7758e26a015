/*
 * Adds a person called "miller" to a copy of the game's content through its tables alone, plants
 * faults about places, gestures and poses around it, and then asks the checker and the running
 * game about the same copy. The faults are compared first; the headless app then has to find the
 * miller and its idle scene in what was built.
 */
using Xunit;

namespace Brisvale.Builder.Tests;

public sealed class CastTests
{
    [Fact]
    public void A_person_added_to_the_tables_alone_is_made_and_faults_of_the_cast_are_named()
    {
        using var content = new ContentFolder();
        content.CopyTheGames();
        content.Replace("cast/figures.md", "| lumley | Linnet",
            "| miller | LinnetPerson | townsfolk | baker | walker | 117 | 60 | 1 | Outside | resident | – |\n| lumley | Linnet");
        // Three rows go in above the peacock's: a sound one for the miller, one at a place that
        // doesn't exist and one with a gesture the hippo lacks.
        content.Replace("cast/life.md", "| peacock | 4 |", """
            | miller | 1 | hello | windmill | wave | minds the sails |
            | duck | 1 | hello | atlantis | stand | is lost |
            | hippo | 1 | hello | square | sit | can't |
            | peacock | 4 |
            """);
        // The door keeps its way out, but no way leads in.
        content.Replace("town/map.xml", "name=\"house1\" at=\"-12 2.6\" net=\"town\" area=\"Area0\" to=\"523\"",
            "name=\"house1\" at=\"-12 2.6\" net=\"town\" area=\"Area0\" to=\"0\"");
        content.Write("resources/SettingsBundles/ActionsDatacards/Planted.xml", """
            <QuestObject><stage><ActionStageNode><action>
              <AnimationNode characterName="miller" animation="wave" />
              <AnimationNode characterName="miller" animation="sit" playCount="0" time="2" />
              <AnimationNode characterName="miller" animation="sit" />
            </action></ActionStageNode></stage></QuestObject>
            """);

        var faults = content.Check();

        Assert.Contains(faults, x => x.StartsWith("town/map.xml(") && x.Contains("the door of \"house1\" can't be reached"));
        Assert.Contains(faults, x => x.StartsWith("cast/life.md(") && x.Contains("atlantis"));
        Assert.Contains(faults, x => x.StartsWith("cast/life.md(") && x.Contains("\"hippo\" has no gesture \"sit\""));
        Assert.Contains("Planted.xml(4)", Assert.Single(faults, x => x.Contains("is held")));
        using var app = App.Headless();
        Assert.Equal("miller", Game.GameController.CharactersDataBase!.GetAsset("miller")!.Get<CharacterSystem.BaseCharacter>()!.characterName);
        // One row in life.md gives one stage.
        Assert.Single(Assets.Load<Game.IdleObject>("SettingsBundles/CharacterActionsDatacards/millerDefaultIdle")!.stage);
    }
}
