/*
 * Feeds small XML texts to Templates and checks what comes out: filled fields, inheritance,
 * copies, signals, named faults and the check of content files. A test usually adds its templates,
 * makes objects from them by name and compares the fields of the small behaviours declared after
 * the tests. Errors the engine logs meanwhile gather in a list, which shows that good input stays
 * quiet and that a fault is told as often as it should be.
 */
using System.IO;
using System.Linq;
using System.Text;
using Xunit;

namespace Brisvale.Engine.Tests;

/// <summary>Templates become living objects, and copies are like their source.</summary>
public sealed class TemplateTests : IDisposable
{
    readonly App app = App.Headless(seed: 7);
    readonly List<string> errors = [];

    /// <summary>
    /// The app is started by a field initializer, which runs before this, so what it logs while
    /// starting isn't noted.
    /// </summary>
    public TemplateTests() => Log.Written += Note;

    public void Dispose()
    {
        // The event belongs to Log and outlives the test: without this it would keep the instance
        // alive and go on filling its list during later tests.
        Log.Written -= Note;
        app.Dispose();
    }

    [Fact]
    public void An_element_fills_fields_of_every_kind()
    {
        var toy = Make("""
            <Object name="Toy" position="1 2" angles="90" scale="2" layer="board">
              <Toy count="3" speed="1.5" Label="a; b" kind="Tin" traits="Loud; Soft" color="#FF0000" lid="#lid" bell="#lid" secret="7"
                   names="one; two" spots="1 2; 3 4" Given="4; 5">
                <parts>
                  <item label="wheel" size="2" />
                  <BigPart label="body" size="5" owner="#self" />
                </parts>
                <main><BigPart label="main" /></main>
                <prices><item key="red">5</item><item key="blue">7</item></prices>
              </Toy>
              <Object name="lid" active="false"><Bell /></Object>
            </Object>
            """).Get<Toy>()!;

        // The separator "; " splits a list or flags but not a plain string, so Label keeps it.
        // Loud and Soft join to 1 | 2 = 3.
        Assert.Equal((3, 1.5f, "a; b", Toy.Kind.Tin, Toy.Traits.Loud | Toy.Traits.Soft), (toy.count, toy.speed, toy.Label, toy.kind, toy.traits));
        Assert.Equal(new Rgba(1, 0, 0), toy.color);
        Assert.Equal(7, toy.Secret);
        Assert.Equal(["one", "two"], toy.names);
        Assert.Equal([new Vector2(1, 2), new Vector2(3, 4)], toy.spots);
        // Given has no setter, yet a template can fill it.
        Assert.Equal([4, 5], toy.Given);
        // The type of the field decides what "#lid" means: the object itself for lid, the Bell on
        // it for bell. That the object is switched off doesn't hide it.
        Assert.True(toy.lid == toy.Transform.Child("lid")!.Host && toy.bell!.Host == toy.lid && !toy.lid!.Active);
        // An "item" becomes the class the list is declared with, while an element named after a
        // subclass, as BigPart, becomes that one.
        Assert.Equal([("wheel", 2), ("body", 5)], toy.parts.ConvertAll(x => (x.label, x.size)));
        Assert.True(((BigPart)toy.parts[1]).owner == toy.Host);
        Assert.IsType<BigPart>(toy.main);
        Assert.Equal(7, toy.prices["blue"]);
        // Two numbers leave z at 0, a single angle turns about z, and a single scale holds for all
        // three axes.
        Assert.Equal((new Vector3(1, 2, 0), new Vector3(0, 0, 90), new Vector3(2)),
            (toy.Transform.LocalPosition, toy.Transform.LocalAngles, toy.Transform.LocalScale));
        Assert.Equal("board", toy.Host.Layer);
        Assert.Empty(errors);
    }

    [Fact]
    public void A_template_changes_what_it_is_based_on()
    {
        Templates.Add("""
            <Templates>
              <Object name="Plain">
                <Toy count="1" speed="2" names="a; b" bell="#bell" />
                <Object name="bell"><Bell volume="3" /></Object>
                <Object name="old" />
                <Chime rope="#old" />
              </Object>
              <Object name="Fine" base="Plain">
                <Toy count="5" names="c" />
                <Object name="bell"><Bell tone="9" /></Object>
                <Object name="old" remove="true" />
                <Object name="new" />
              </Object>
              <Object name="Shelf">
                <Use template="Fine" name="left" position="-1 0"><Toy speed="8" lid="#board" /></Use>
                <Use template="Fine" />
                <Object name="board" />
              </Object>
            </Templates>
            """);

        var shelf = Templates.Make("Shelf").Transform;
        var left = shelf.Child("left")!.Host.Get<Toy>()!;
        var right = shelf.Child("Fine")!.Host.Get<Toy>()!;
        // Values pass down from Plain to Fine to the Use, and the last one named wins: count 1,
        // then 5; speed 2, then 8 on the left only. A list is replaced, not added to, so "a; b"
        // gives way to "c".
        Assert.Equal((5, 8f, "c"), (left.count, left.speed, string.Join(' ', left.names)));
        Assert.Equal((5, 2f), (right.count, right.speed));
        Assert.True(left.bell!.Host == left.Transform.Child("bell")!.Host);
        // Elements of the same name are merged: volume comes from Plain and tone from Fine.
        Assert.Equal((3, 9), (left.bell.volume, left.bell.tone));
        // A name written inside Use is looked up in the template around it, as "board" is part of
        // Shelf and not of Fine.
        Assert.True(left.lid == shelf.Child("board")!.Host);
        Assert.True(left.Transform.Child("old") == null && left.Transform.Child("new") != null);
        // Fine removes the object that Plain's rope points to. The reference ends up null, and
        // that is no error.
        Assert.True(left.Host.Get<Chime>()!.rope == null);
        // What Fine changes must not reach the template it began from.
        Assert.Equal(1, Templates.Get("Plain")!.Get<Toy>()!.count);
        Assert.Empty(errors);
    }

    /// <summary>What is copied often is copied by other code.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void A_copy_points_into_itself_and_has_the_values_of_now(int before)
    {
        Templates.Add(
            """<Object name="Box"><Toy Label="first" bell="#bell"><parts><BigPart owner="#bell" /></parts></Toy><Object name="bell"><Bell /></Object></Object>""");
        // With 20 copies made beforehand the clone below takes the other way of copying, which has
        // to see the changes made to the template after those copies.
        for (var i = 0; i < before; i++) Templates.Make("Box");
        var outside = new SceneObject("outside");
        var template = Templates.Get("Box")!.Get<Toy>()!;
        template.Label = "changed";
        template.lid = outside;
        var copy = EngineObject.Clone(template);
        // Changed after the copy was made: if the copy shared its parts with the template, it
        // would show 99 below.
        template.Label = "first";
        template.parts[0].size = 99;

        Assert.Equal("changed", copy.Label);
        // A reference to something outside the template is kept as it is, while one to a part of
        // it leads to the same part of the copy. This also holds for BigPart.owner, which lies
        // inside a list item.
        Assert.True(copy.lid == outside && copy.bell != template.bell && copy.bell!.Transform.Parent == copy.Transform);
        Assert.True(((BigPart)copy.parts[0]).owner == copy.bell.Host);
        Assert.Equal(0, copy.parts[0].size);
        Assert.Equal("Box", copy.Name);

        copy.Transform.Position = new Vector3(4, 5, 6);
        copy.count = 12;
        // Cloning works from a living object too, and takes the values it has at that moment.
        var second = EngineObject.Clone(copy.Host, outside.Transform, new Vector3(1, 1, 1)).Get<Toy>()!;
        Assert.Equal((12, new Vector3(1, 1, 1)), (second.count, second.Transform.Position));
        Assert.True(second.Transform.Parent == outside.Transform && second.bell!.Host != copy.bell.Host);
    }

    [Fact]
    public void Fields_are_set_before_the_first_callback()
    {
        Templates.Add("""<Object name="Early"><Toy names="x" bell="#late" /><Object name="late"><Bell volume="4" /></Object></Object>""");
        // The bell comes after the Toy in the text, so the whole tree has to be filled before the
        // first OnCreate runs. Otherwise the 4 would be missing.
        Assert.Equal("x 4", Templates.Make("Early").Get<Toy>()!.seenInCreate);
        // The template itself is only a pattern, and OnCreate doesn't run on it.
        Assert.Null(Templates.Get("Early")!.Get<Toy>()!.seenInCreate);
    }

    [Fact]
    public void A_signal_calls_the_methods_of_its_own_copy()
    {
        // Calls are parted by semicolons, but not within quotes, so 'a; b' stays one argument. A
        // call may name the component, as "#bell.Bell.Say", or leave it to be found by the method.
        // Ring without brackets takes the number the signal is raised with.
        Templates.Add("""
            <Object name="Alarm">
              <Toy onOpen="#bell.Ring(3); #bell.Bell.Say('a; b'); #root.Count" onCount="#bell.Ring" />
              <Object name="bell"><Bell /></Object>
            </Object>
            """);
        var first = Templates.Make("Alarm").Get<Toy>()!;
        var second = EngineObject.Clone(first);
        // Runs after the calls from the template: (0 + 1) * 10 = 10. The other way round it would
        // be 0 * 10 + 1 = 1.
        second.onOpen.Add(() => second.count *= 10);
        second.onOpen.Raise();
        second.onCount.Raise(4);

        var bell = second.Transform.Child("bell")!.Host.Get<Bell>()!;
        // Ring(3) from onOpen and Ring(4) from onCount add up to 7.
        Assert.Equal((7, "a; b", 10), (bell.volume, bell.said, second.count));
        Assert.Equal((0, 0), (first.Transform.Child("bell")!.Host.Get<Bell>()!.volume, first.count));
        // Clear drops what code has added but keeps the template's calls, so the next Raise only
        // counts 10 up to 11.
        second.onOpen.Clear();
        second.onOpen.Raise();
        Assert.Equal(11, second.count);
    }

    [Fact]
    public void A_call_reaches_what_is_switched_off_and_hands_over_a_part_of_its_own_copy()
    {
        Templates.Add("""
            <Object name="Duet">
              <Toy onOpen="#low.Answer(#high)" />
              <Object name="low"><Bell /></Object>
              <Object name="high"><Bell /></Object>
            </Object>
            """);
        var copy = Templates.Make("Duet").Transform;
        copy.Child("low")!.Host.SetActive(false);
        // Set on the copy alone: "high 0" below would mean that the argument came from the
        // template.
        copy.Child("high")!.Host.Get<Bell>()!.volume = 9;
        copy.Host.Get<Toy>()!.onOpen.Raise();
        // Answer takes a Bell, so "#high" is handed over as the Bell on that object.
        Assert.Equal("high 9", copy.Child("low")!.Host.Get<Bell>()!.said);
    }

    [Theory]
    [InlineData("""<Toy wrong="1" />""", "Toy has no field \"wrong\"")]
    [InlineData("""<Toy count="many" />""", "\"many\" is no Int32")]
    [InlineData("""<Toy count="0.5" />""", "\"0.5\" is no Int32")]
    [InlineData("""<Toy lid="#nobody" />""", "nothing here is called \"#nobody\"")]
    [InlineData("""<Toy bell="#x" /><Object name="x" />""", "\"#x\" has no Bell")]
    [InlineData("""<Toy onOpen="#self.Dance" />""", "no component has this method")]
    [InlineData("""<Toy onOpen="#x.Show('no/such')" /><Object name="x"><Bell /></Object>""", "unknown Sprite \"no/such\"")]
    [InlineData("""<Teddy />""", "unknown class \"Teddy\"")]
    [InlineData("""<Use template="Nothing" />""", "unknown template \"Nothing\"")]
    [InlineData("""<Use template="Bad" />""", "\"Bad\" is based on itself")]
    [InlineData("""<Object sise="1" />""", "an object has no \"sise\"")]
    public void A_fault_is_named_with_its_line_and_the_rest_goes_on(string fault, string message)
    {
        // The fault stands on the second line of the text, which is where "text(2)" comes from.
        // The Bell after it shows that reading goes on. The object is called Bad so that the row
        // with a Use of "Bad" leads back to itself.
        var x = Make($"""
            <Object name="Bad">
              {fault}
              <Bell volume="2" />
            </Object>
            """);
        Assert.Equal(2, x.Get<Bell>()!.volume);
        Assert.StartsWith("text(2): ", Assert.Single(errors));
        Assert.Contains(message, errors[0]);
    }

    [Fact]
    public void The_nearest_number_that_does_no_harm_takes_the_place_of_one_that_would()
    {
        var fee = Make("""
            <Object name="Gate">
              <Fee coins="-250"
                   steps="20; 5; 900" share="0.5" />
            </Object>
            """).Get<Fee>()!;
        // Coins rise from -250 to the lower bound 1. The template doesn't name days, so its 0 is
        // out of range as well and becomes 1.
        Assert.Equal((1, 0.5f, 1), (fee.coins, fee.share, fee.days));
        // The bounds hold for each item: 20 stays, 5 becomes 10 and 900 becomes 99.
        Assert.Equal([20, 10, 99], fee.steps);
        // An attribute is reported at its own line, so steps are at 3 though the element begins at
        // 2. Days has no attribute and gets the line of the element.
        string[] faults = ["text(2): coins: -250 isn't from 1 to 99", "text(3): steps: 5 isn't", "text(3): steps: 900 isn't", "text(2): days: 0 isn't"];
        Assert.Equal(faults.Length, errors.Count);
        Assert.All(faults, fault => Assert.Contains(errors, error => error.StartsWith(fault)));
    }

    /// <summary>A download can hold any of these; each would end the game or keep it for hours.</summary>
    [Theory]
    [InlineData("nested elements")]
    [InlineData("""<Object name="T{0}" base="T{1}" />""")]
    [InlineData("""<Object name="T{0}"><Use template="T{1}" /></Object>""")]
    [InlineData("""<Object name="T{0}"><Use template="T{1}" /><Use template="T{1}" /></Object>""")]
    [InlineData("""<Object name="T{0}"><Toy bell="T{1}" /><Bell /></Object>""")]
    public void Templates_that_lead_on_without_end_are_cut_and_named(string link)
    {
        // Each template leads to the next one, T0 to T1 and so on. Followed by recursion, such
        // depth can overflow the stack, which .NET can't catch. With two Uses in each the number
        // of objects doubles per level, over a billion after 30.
        const int many = 20_000;
        Templates.Add(link == "nested elements"
            ? $"<Object name='T0'>{string.Concat(Enumerable.Repeat("<Object>", many))}{string.Concat(Enumerable.Repeat("</Object>", many))}</Object>"
            : $"<Templates>{string.Concat(Enumerable.Range(0, many).Select(i => string.Format(link, i, i + 1)))}</Templates>");
        // The result doesn't matter, only that the call comes back and has logged something.
        _ = Templates.Get("T0");
        Assert.NotEmpty(errors);
    }

    [Fact]
    public void Two_templates_that_are_based_on_each_other_are_named()
    {
        Templates.Add("""<Templates><Object name="Hen" base="Egg" /><Object name="Egg" base="Hen" /></Templates>""");
        Assert.True(Templates.Get("Hen") != null);
        // The circle is told once, for the template that was asked for, and not again for Egg.
        Assert.Contains("\"Hen\" is based on itself", Assert.Single(errors));
    }

    /// <summary>Templates that begin as a copy of it, and all copies, would say the same again.</summary>
    [Fact]
    public void A_missing_picture_or_font_is_told_once_and_something_stands_there()
    {
        Templates.Add("""
            <Templates>
              <Ui name="Sign"><Picture sprite="ui/nothing" /><Label font="nothing" /><Gallery pictures="ui/nothing; ui/panel" /></Ui>
              <Ui name="Large" base="Sign" /><Ui name="Small" base="Sign" />
            </Templates>
            """);
        foreach (var name in new[] { "Sign", "Large", "Small", "Small" })
        {
            var sign = Templates.Make(name);
            Assert.Same(Assets.NoPicture, sign.Get<Picture>()!.Sprite);
            Assert.True(sign.Get<Label>()!.Font != null);
            // The missing picture keeps its place in the list as one with an empty name, so
            // ui/panel is still the second.
            Assert.Equal(["", "ui/panel"], sign.Get<Gallery>()!.pictures.ConvertAll(x => x.Name));
        }

        // One each for the Picture, the Label and the Gallery of Sign. The templates based on it
        // and the repeated Small add none.
        Assert.Equal(3, errors.Count);
    }

    [Fact]
    public void An_item_that_is_written_out_wrongly_leaves_no_hole_in_its_list()
    {
        Templates.Add("""<Ui name="Hall"><Gallery><pictures><item name="sea" /><item>ui/panel</item></pictures></Gallery></Ui>""");
        Assert.Equal("ui/panel", Assert.Single(Templates.Make("Hall").Get<Gallery>()!.pictures).Name);
        Assert.Contains("write the class of this Sprite", Assert.Single(errors));
    }

    [Fact]
    public void A_scene_is_made_of_its_root_objects()
    {
        Templates.Add("""
            <Scene name="Room">
              <Object name="door"><Toy bell="#bell" /></Object>
              <Object name="hall"><Object name="bell"><Bell volume="6" /></Object></Object>
            </Scene>
            """);
        Scenes.Load("Room");
        app.Step(1f / 60);
        // The bell lies below another root than the door, so names are looked up in the whole
        // scene.
        Assert.Equal(6, App.Find<Toy>()!.bell!.volume);
        Assert.Equal(["door", "hall"], new List<Transform>(Scenes.Active.Roots).ConvertAll(x => x.Name));
        Assert.Empty(errors);
    }

    [Fact]
    public void A_missing_template_leaves_a_placeholder()
    {
        Assert.Equal("Nowhere", Templates.Make("Nowhere").Name);
        // Asked for again, the same missing name adds no second error. Make always gives an object
        // here, while Get below answers null.
        Templates.Make("Nowhere");
        Assert.Single(errors);
        Assert.True(Templates.Get("Nowhere") == null);
    }

    [Fact]
    public void The_check_names_every_fault_once_and_references_left_out()
    {
        var files = new SourceIndex();
        files.Read("templates/toys.xml", new MemoryStream(Encoding.UTF8.GetBytes("""
            <Templates>
              <Object name="Half"><Chime rope="#top" /><Object name="top" /></Object>
              <Object name="Base"><Chime rope="#top" count="x" /><Object name="top" /></Object>
              <Object name="Whole" base="Base">
                <Chime bell="#bell" />
                <Object name="bell"><Bell /></Object>
              </Object>
              <Thing />
              <Object name="Hall"><Gallery><pictures><item name="sea" /></pictures></Gallery></Object>
            </Templates>
            """)));
        // This "coin" and the one named by its path, b/coin, share a short name, so the base of
        // "till" is ambiguous. The purse writes the path and is fine.
        files.Read("templates/a/shop.xml", new MemoryStream("<Templates><Object name='coin' /><Object name='till' base='coin' /></Templates>"u8.ToArray()));
        files.Read("templates/b/coin.xml", new MemoryStream("<Object><Bell /></Object>"u8.ToArray()));
        files.Read("templates/b/purse.xml", new MemoryStream("<Object base='b/coin' />"u8.ToArray()));
        files.Read("templates/broken.xml", new MemoryStream("<Object>"u8.ToArray()));
        var found = ContentCheck.Run(files).ConvertAll(x => x.ToString());
        // The five messages below and the broken file make six. Base leaves its bell empty too but
        // isn't blamed, as Whole fills it, and Base's wrong count isn't told again for Whole.
        Assert.Equal(6, found.Count);
        Assert.Contains("templates/a/shop.xml(1): several templates are called \"coin\": write the path", found);
        Assert.Contains("templates/toys.xml(2): Chime needs \"bell\"", found);
        Assert.Contains("templates/toys.xml(3): Chime has no field \"count\" for templates", found);
        Assert.Contains("templates/toys.xml(8): \"Thing\" is no template", found);
        Assert.Contains("templates/toys.xml(9): write the class of this Sprite in place of \"item\"", found);
        Assert.Contains(found, x => x.StartsWith("templates/broken.xml(1): "));
        // The check returns its findings and logs none of them.
        Assert.Empty(errors);
    }

    /// <summary>
    /// Takes the first quoted text as the name to make, so the name has to be the first attribute
    /// of the root element.
    /// </summary>
    static SceneObject Make(string xml)
    {
        Templates.Add(xml);
        return Templates.Make(xml.Split('"')[1]);
    }

    /// <summary>
    /// Lets only errors and exceptions through, so a warning doesn't upset a test that expects an
    /// empty list.
    /// </summary>
    void Note(LogLine line)
    {
        if (line.Kind is LogKind.Error or LogKind.Exception) errors.Add(line.Text);
    }
}

/// <summary>
/// Has a member for each sort of value the tests write in a template: numbers, enums, references,
/// lists, a dictionary, signals, and properties beside fields.
/// </summary>
public sealed class Toy : Behaviour
{
    public int count;
    public float speed;
    public Kind kind;
    public Traits traits;
    public Rgba color;
    public SceneObject? lid;
    public Bell? bell;
    public List<string> names = [];
    public Vector2[] spots = [];
    public List<Part> parts = [];
    public Part? main;
    public Dictionary<string, int> prices = [];
    public readonly Signal onOpen = new();
    public Signal<int> onCount = new();
    /// <summary>
    /// Private, but the attribute opens it to templates, which write it as "secret" without the
    /// underscore.
    /// </summary>
    [Authored] int _secret;

    public enum Kind
    {
        Wood,
        Tin,
    }

    /// <summary>
    /// The values are single bits, so that several can be joined.
    /// </summary>
    [Flags]
    public enum Traits
    {
        Loud = 1,
        Soft = 2,
    }

    public string Label { get; set; } = "";

    public int Secret => _secret;

    public List<int> Given { get; } = [];

    public string? seenInCreate { get; private set; }

    public void Count() => count++;

    /// <summary>
    /// Keeps what the fields held at the first callback. A bell that isn't set yet leaves nothing
    /// after the space.
    /// </summary>
    protected internal override void OnCreate() => seenInCreate = $"{string.Join(' ', names)} {bell?.volume}";
}

/// <summary>
/// Not an engine object but plain data inside its owner, so a copy of the owner needs parts of its
/// own.
/// </summary>
public class Part
{
    public string label = "";
    public int size;
}

public sealed class BigPart : Part
{
    public SceneObject? owner;
}

public sealed class Bell : Behaviour
{
    public int volume;
    public int tone;
    public string? said;

    /// <summary>
    /// Adds instead of setting, so that calls from several signals can be told apart by the sum.
    /// </summary>
    public void Ring(int times) => volume += times;

    public void Say(string text) => said = text;

    public void Answer(Bell other) => said = $"{other.Name} {other.volume}";

    /// <summary>
    /// Takes a Sprite, so a text in a signal's call has to be resolved to a picture before this can
    /// run.
    /// </summary>
    public void Show(Sprite picture) => said = picture.Name;
}

/// <summary>
/// Shows the content check which references are needed: bell and rope can't be null by their type,
/// while spare and Other may be and are left out without complaint.
/// </summary>
public sealed class Chime : Behaviour
{
    public Bell bell;
    public SceneObject rope;
    public Bell? spare;
    public Toy? Other { get; set; }
}

public sealed class Gallery : Behaviour
{
    public List<Sprite> pictures = [];
}

public sealed class Fee : Behaviour
{
    [Within(1, 99)] public int coins;
    /// <summary>
    /// On a list the range is for the items, not for their number.
    /// </summary>
    [Within(10, 99)] public List<int> steps = [];
    [Within(0, 0.9)] public float share;

    /// <summary>The class itself has none that would do, so a template has to name it.</summary>
    [Within(1, 7)] public int days;
}
