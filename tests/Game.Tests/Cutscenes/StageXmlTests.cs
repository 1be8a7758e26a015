/*
 * Reads stages from short XML with StageXml and checks that they play as written, and that faulty
 * input is reported and left out instead of thrown. A Street supplies the characters and the
 * clock, and collects the complaints that the tests look for.
 */
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Stages in their short form.</summary>
public sealed class StageXmlTests : IDisposable
{
    readonly Street street = new();

    public void Dispose() => street.Dispose();

    [Fact]
    public void A_stage_plays_what_its_elements_say()
    {
        var tansy = street.Put("tansy", 0);
        var stage = Assert.Single(StageXml.Read("""
            <cutscene>
              <stage name="stroll" weight="25">
                <condition type="animatorbool"><character>tansy</character><animation>sit</animation><value>False</value></condition>
                <action type="goto"><character>tansy</character><targetx>4</targetx><speed>4</speed><time>99</time></action>
                <action type="gotorandompoint"><character>tansy</character><Vector3><x>8</x></Vector3><speed>4</speed></action>
                <action type="pause"><duration>1.5</duration></action>
                <action type="boolanimation"><character>tansy</character><animation>sit</animation><setboolparametr>true</setboolparametr></action>
              </stage>
            </cutscene>
            """, "test")!);
        // The weight of 25 is read as 10. The condition holds because tansy isn't sitting yet.
        Assert.Equal(("stroll", 10, true), (stage.Name, stage.BaseWeight, stage.UpdateConditions()));

        stage.Start();
        var seconds = street.Until(() =>
        {
            stage.Update();
            return stage.IsFinished;
        });
        // Two walks of 4 at speed 4 take 1 s each and the pause 1.5 s, which makes the lower bound
        // of 3.5. The time of 99 isn't waited for once she has arrived.
        Assert.InRange(seconds, 3.5f, 5);
        // The last action made her sit, so the condition that asks for False no longer holds.
        Assert.Equal((street.At(4), false), (tansy.GetPosition(), stage.UpdateConditions()));
    }

    /// <summary>
    /// One bad element drops its whole stage, while the stage after it is kept, even though it is
    /// empty. The complaint begins with the source and the stage and ends with the cause.
    /// </summary>
    [Theory]
    [InlineData("<action type='dance' />", "Unknown action type: dance")]
    [InlineData("<condition type='rain' />", "Unknown condition type: rain")]
    [InlineData("<action type='pause'><duration>long</duration></action>", "duration long")]
    [InlineData("<action type='showbubbleicons'><icons>house cake</icons></action>", "icons house cake")]
    public void A_stage_with_a_fault_is_named_and_left_out(string content, string complaint)
    {
        var stages = StageXml.Read($"<cutscene><stage name='bad'>{content}</stage><stage name='good' /></cutscene>", "test")!;
        Assert.Equal("good", Assert.Single(stages).Name);
        Assert.Contains(street.Complaints, x => x.StartsWith("test, stage \"bad\"") && x.EndsWith(complaint));
    }

    [Fact]
    public void A_missing_or_broken_file_gives_no_stages()
    {
        // Null, and not an empty list, tells the caller that nothing could be read.
        Assert.Null(StageXml.Read("<cutscene><stage>", "torn"));
        Assert.Null(street.Put("tansy", 0).Host.Get<MainCharacterAI>()!.ReadActionStages("nowhere"));
        Assert.False(new SceneObject("cutscenes").Add<ActionManager>().ReadXMLList("never", null));
        Assert.Contains("Asset not found never", street.Complaints);
    }
}
