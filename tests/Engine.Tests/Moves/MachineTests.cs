/*
 * Drives a MachinePlayer through a small state machine written as XML and compares its current
 * state after parameters are set and frames of 1/60 s are stepped. The constructor puts the
 * machine together while its object is switched off, so that it begins with clips and data in
 * place. Told, a behaviour named in the XML, writes what it hears to a static list, which outlives
 * a test and is therefore emptied before each one. Other tests only read machine data and look at
 * the errors collected.
 */
using System.Xml.Linq;
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class MachineTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the app exists before the scene object is
    /// created.
    /// </summary>
    readonly App app = App.Headless(seed: 7);
    readonly MachinePlayer machine = new SceneObject("figure").Add<MachinePlayer>();

    public MachineTests()
    {
        Told.All.Clear();
        machine.Host.SetActive(false);
        machine.Host.Add<ClipPlayer>().clips = [new Clip { Name = "wave", length = 0.5f }];
        machine.data = Read("""
            <MachineData start="Stand">
              <float name="forward" /> <bool name="tired" /> <trigger name="wave" />
              <state name="Stand"> <to state="Walk" when="forward > 0.1 and !tired" /> <to state="Wave" when="wave" /> </state>
              <state name="Walk"> <to state="Stand" when="forward &lt;= 0.1" /> <Told What="walk" /> </state>
              <state name="Wave" clip="wave" speed="0.5" tag="BlockMove"> <to state="Stand" after="1" /> </state>
              <group name="Rest"> <state name="SitDown"><to state="Sit" after="1" /></state> <state name="Sit" /> <Told What="rest" /> </group>
              <any> <to state="Rest" when="tired" /> </any>
            </MachineData>
            """);
        machine.Host.SetActive(true);
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void Values_and_times_lead_from_state_to_state()
    {
        Assert.Equal("Stand", machine.Current.Name);
        machine.Set("forward", 1f);
        Play(1);
        Assert.Equal("Walk", machine.Current.Name);
        // Walk has no way out on wave, so the trigger stays set: the next frame goes back to Stand
        // because forward is 0, and only the frame after that takes the trigger to Wave.
        machine.Fire("wave");
        machine.Set("forward", 0f);
        Play(1);
        Assert.Equal("Stand", machine.Current.Name);
        Play(1);
        // The clip of 0.5 s played at speed 0.5 makes a length of 1 s, which is 60 frames: 59 more
        // frames stay in Wave, and two further ones are past its end.
        Assert.Equal(("Wave", "BlockMove", 1f), (machine.Current.Name, machine.Current.Tag, machine.Current.Length));
        Play(59);
        Assert.Equal("Wave", machine.Current.Name);
        Play(2);
        Assert.Equal("Stand", machine.Current.Name);
        // The trigger was used up when Wave was entered, so Stand isn't left again.
        Play(5);
        Assert.Equal("Stand", machine.Current.Name);
    }

    [Fact]
    public void A_group_is_entered_once_and_its_behaviours_see_each_state()
    {
        machine.Set("tired", true);
        // SitDown has no clip, so its after of 1 is over within these few frames. The way from any
        // state stays open while tired is set, yet must not enter Rest a second time.
        Play(4);
        Assert.Equal("Sit", machine.Current.Name);
        Assert.Equal(["rest: group", "rest: SitDown", "rest: Sit"], Told.All);
        // Play changes the state at once, with no frame stepped: the group hears that it is left
        // before Walk is entered.
        machine.Play("Walk");
        Assert.Equal(["rest: out", "walk: Walk"], Told.All[3..]);
        Assert.Equal("Walk", machine.Current.Name);
    }

    [Fact]
    public void Switched_off_it_takes_nothing_and_begins_anew_with_its_values()
    {
        machine.Set("forward", 3f);
        Play(1);
        machine.Host.SetActive(false);
        Assert.False(machine.Ready);
        // Ignored, as the player is off: forward is still 3 afterwards, while the state is back at
        // the start.
        machine.Set("forward", 0f);
        machine.Host.SetActive(true);
        Assert.Equal(("Stand", 3f), (machine.Current.Name, machine.Float("forward")));
    }

    [Fact]
    public void What_doesnt_exist_is_logged_once()
    {
        var errors = Log.Errors;
        for (var i = 0; i < 3; i++)
        {
            machine.Set("speed", 1f);
            machine.Play("Fly");
        }

        // Two unknown names give two errors, not six, although each is used three times.
        Assert.Equal(errors + 2, Log.Errors);
        Assert.Equal([("forward", ParameterKind.Float), ("tired", ParameterKind.Bool), ("wave", ParameterKind.Trigger)], machine.Parameters);
    }

    /// <summary>
    /// Each text has one mistake: a missing target state, an undeclared parameter, a condition that
    /// can't be read, an unknown behaviour. Assert.Single also fails if one mistake is reported
    /// twice.
    /// </summary>
    [Theory]
    [InlineData("""<state name="a"><to state="b" /></state>""", "b")]
    [InlineData("""<state name="a"><to state="a" when="fast" /></state>""", "fast")]
    [InlineData("""<int name="n" /><state name="a"><to state="a" when="n is 3" /></state>""", "n is 3")]
    [InlineData("""<state name="a"><Nobody /></state>""", "Nobody")]
    public void What_a_machine_file_gets_wrong_is_named(string xml, string word)
    {
        var found = new List<ContentError>();
        MachineData.Read("test", XElement.Parse($"<MachineData>{xml}</MachineData>"), found);
        Assert.Contains(word, Assert.Single(found).Text);
    }

    [Fact]
    public void What_a_state_does_can_be_given_a_list()
    {
        var data = Read("""<MachineData><state name="a"><Told Words="one; two" /></state></MachineData>""");
        Assert.Equal(["one", "two"], Assert.IsType<Told>(Assert.Single(data.Behaviours)).Words);
    }

    static MachineData Read(string xml)
    {
        var found = new List<ContentError>();
        var data = MachineData.Read("test", XElement.Parse(xml), found);
        Assert.Empty(found);
        return data;
    }

    void Play(int frames)
    {
        for (var i = 0; i < frames; i++) app.Step(1f / 60);
    }

    public sealed class Told : StateBehaviour
    {
        /// <summary>
        /// Static, because the reader creates the instances from XML and the tests that compare
        /// calls hold no reference to them.
        /// </summary>
        public static readonly List<string> All = [];
        public string What = "";
        public string[] Words = [];

        public override void OnEnter(MachinePlayer m) => All.Add($"{What}: {m.Current.Name}");

        public override void OnGroupEnter(MachinePlayer m) => All.Add($"{What}: group");

        public override void OnGroupExit(MachinePlayer m) => All.Add($"{What}: out");
    }
}
