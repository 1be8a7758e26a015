using System.Globalization;
using System.Text;
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>
/// A small board to play on, drawn in text: one line for each row, one word for each cell.
/// <code>
/// r g b y p o t   plain chips                ?    a colour drawn by chance
/// .               a cell without a chip      #    no cell
/// ~               chips fall through         w    water
/// r+              new chips are born here    .&lt;1  .&gt;1   a chip that goes in here comes out there
/// r|  r_          a wall to the right, below
/// </code>
/// </summary>
sealed class TestBoard : IDisposable
{
    public const float Frame = 1 / 60f;

    const string Colors = "rgbypo";

    readonly App app;
    readonly Camera camera;

    // The content check tells what is wrong with a file.
    readonly LogWatch log = new(line => LogWatch.IsError(line) && !line.Text.StartsWith("templates/"));

    /// <param name="picture">The rows from the top down.</param>
    /// <param name="seed">Same seed, same game.</param>
    /// <param name="colors">How many colours drop.</param>
    /// <param name="change">Changes the level before it is built.</param>
    /// <param name="sleepless">Nobody on the board sleeps, and every chip is made of new parts; it has to play the same.</param>
    /// <param name="balance">Its moves, or its time. That of the level before doesn't count.</param>
    public TestBoard(string picture, int seed = 1, int colors = 6, Action<FieldData>? change = null, bool sleepless = false, LevelBalance? balance = null)
        : this(seed, sleepless)
    {
        LevelLoadController.currLevelBalance = balance;
        ChipSet.Clear();
        for (var i = 0; i < colors; i++) ChipSet.AddChip(i, 100);
        Level = Read(picture);
        change?.Invoke(Level);
        Build();
    }

    /// <summary>One of the samples, begun.</summary>
    public static TestBoard OfSample(string name, int seed = 1, bool sleepless = false)
    {
        var (data, balance) = Samples.Read(name);
        var board = new TestBoard(seed, sleepless) { Level = data };
        LevelLoadController.LoadLevel(data, balance);
        Session.enableThreeSteppers();
        return board;
    }

    /// <summary>A level of the game, as the player finds it.</summary>
    public TestBoard(int level, int seed = 1, bool sleepless = false) : this(seed, sleepless)
    {
        LevelLoadController.LoadLevel(level);
        Level = LevelLoadController.currFieldData!;
        Session.enableThreeSteppers();
    }

    TestBoard(int seed, bool sleepless)
    {
        app = App.Headless(seed);
        app.MaySleep = app.MayReuse = !sleepless;
        camera = new SceneObject("camera") { Transform = { Position = new Vector3(0, 0, -10) } }.Add<Camera>();
        var scene = new SceneObject("board");
        scene.Add<SessionAssistant>();
        scene.Add<AnimationAssistant>();
        scene.Add<ContentAssistant>();
        scene.Add<ControlAssistant>();
        scene.Add<BoostManager>();
        scene.Add<FieldAssistant>().slotOffset = 1;
    }

    public FieldData Level { get; private init; } = null!;

    public static SessionAssistant Session => SessionAssistant.main;

    public static FieldAssistant Field => FieldAssistant.main;

    public static Camera Camera => Camera.Main!;

    /// <summary>What the log complained about.</summary>
    public IReadOnlyList<string> Errors => log.Lines;

    /// <summary>Nobody is busy, and nothing can move any more.</summary>
    public bool AtRest => Session.CanIFinish() && Session.chipMatching == 0;

    public Slot this[int x, int y] => Field.GetSlot(x, y) ?? throw new ArgumentException($"no cell at {x},{y}");

    public Chip? Chip(int x, int y) => this[x, y].GetChip();

    /// <summary>The board anew, as when a level is started again.</summary>
    public void Build()
    {
        Field.CreateField(new Field(Level.width, Level.height), Level);
        LevelTry.Begin(Session.Host);
        SessionAssistant.logic = Session.Host.Add<LevelLogic>();
    }

    /// <summary>Begins the level with all its rules, as if the player had just closed the last window.</summary>
    public CollectLevelLogic Start()
    {
        Session.StartSession();
        Session.enableThreeSteppers();
        return (CollectLevelLogic)SessionAssistant.logic!;
    }

    /// <summary>Starts the level and lets it settle. The board stays as it is drawn, even without a move.</summary>
    public CollectLevelLogic StartAtRest()
    {
        var level = Start();
        Session.enableShuffle = false;
        Assert.True(Settle());
        return level;
    }

    /// <summary>Panels around the board, with the goals of the level: things fly there now before they count.</summary>
    public HUDController AddHud()
    {
        var hud = Templates.Make("LevelHud").Get<HUDController>()!;
        if (SessionAssistant.logic is CollectLevelLogic level)
            foreach (var task in level.GetMainTaskList())
                HUDController.AddSlotToCollectPanel(task.TargetId, task.Need);
        return hud;
    }

    /// <summary>Makes something from the template of its class and puts it into the cell.</summary>
    public T Put<T>(int x, int y) where T : Chip
    {
        var chip = ContentAssistant.main.GetItem<T>(typeof(T).Name, this[x, y].Transform.Position);
        this[x, y].SetChip(chip);
        return chip;
    }

    /// <summary>From now on, whatever is hit counts one more hit.</summary>
    public void NextStep() => SessionAssistant.EventCount++;

    public void Step() => app.Step(Frame);

    /// <summary>Lets time pass in one long frame.</summary>
    public void Pass(float seconds) => app.Step(seconds);

    public void Play(float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds / Frame); i++) Step();
    }

    /// <summary>Plays until the board has been at rest for half a second; false when that takes too long.</summary>
    public bool Settle(float seconds = 20)
    {
        for (int still = 0, i = 0; i < seconds / Frame; i++)
        {
            Step();
            still = AtRest ? still + 1 : 0;
            if (still >= 30) return true;
        }

        return false;
    }

    /// <summary>What the player's drag does.</summary>
    public void Swap(int x, int y, Side side)
    {
        if (Chip(x, y) is { } chip) AnimationAssistant.main.SwapChipTo(chip, side);
    }

    /// <summary>Presses the mouse button on a cell and releases it there.</summary>
    public void Tap(int x, int y) => Drag(x, y, 0, 0);

    /// <summary>Something happens while the button is down.</summary>
    public void Tap(int x, int y, Action meanwhile)
    {
        app.Input.Press(OnScreen(this[x, y].Transform.Position));
        Step();
        meanwhile();
        app.Input.Release();
        Step();
    }

    /// <summary>Presses on a cell, moves by so many cells and releases.</summary>
    public void Drag(int x, int y, float dx, float dy)
    {
        var from = this[x, y].Transform.Position;
        app.Input.Press(OnScreen(from));
        Step();
        app.Input.Move(OnScreen(from + new Vector3(dx, dy, 0)));
        Step();
        app.Input.Release();
        Step();
    }

    /// <summary>Removes a chip without any effect.</summary>
    public void Remove(int x, int y, bool orNone = false)
    {
        if (!orNone || Field.GetChip(x, y) is not null) Chip(x, y)!.HideChip();
    }

    public int CountChips(Func<Chip, bool>? which = null)
    {
        var count = 0;
        foreach (var chip in Field.allChips)
            if (chip.parentSlot != null && (which is null || which(chip)))
                count++;
        return count;
    }

    /// <summary>The chips as they lie now, drawn like the board was.</summary>
    public string Picture()
    {
        var text = new StringBuilder();
        for (var y = FieldAssistant.Height - 1; y >= 0; y--)
        {
            for (var x = 0; x < FieldAssistant.Width; x++) text.Append(x > 0 ? " " : "").Append(Sign(x, y));
            if (y > 0) text.Append('\n');
        }

        return text.ToString();
    }

    /// <summary>Everything that a later move could depend on.</summary>
    public string Trace()
    {
        var text = new StringBuilder(Picture()).Append('\n');
        foreach (var chip in Field.allChips)
        {
            var at = chip.Transform.Position;
            text.Append(CultureInfo.InvariantCulture, $"{chip.id} {at.X:R} {at.Y:R} {chip.Velocity:R} {chip.movementID}; ");
        }

        return text.Append(Session.gravity).Append(Session.changes).ToString();
    }

    public void Dispose()
    {
        log.Dispose();
        LevelLoadController.currLevelBalance = null;
        app.Dispose();
    }

    Vector2 OnScreen(Vector3 world)
    {
        var point = camera.ToScreen(world);
        return new Vector2(point.X, point.Y);
    }

    static char Sign(int x, int y)
    {
        if (Field.GetSlot(x, y) is not { } slot) return '#';
        if (slot.GetChip() is { } chip) return chip.id is >= 0 and < 6 ? Colors[chip.id] : chip.id == 10 ? 't' : '*';
        return slot.GetWater() != null ? 'w' : slot.passable ? '~' : '.';
    }

    static FieldData Read(string picture)
    {
        var level = new FieldData { LevelId = "test" };
        foreach (var row in picture.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var line = new LineData();
            foreach (var word in row.Split(' ', StringSplitOptions.RemoveEmptyEntries)) line.cells.Add(ReadCell(word));
            level.lines.Add(line);
        }

        return level;
    }

    static CellData ReadCell(string word)
    {
        var cell = new CellData { exists = word[0] is not ('#' or '~' or 'w') };
        switch (word[0])
        {
            case '.': cell.id = Match3Engine.Constants.FieldGeneration.EMPTY_AT_START; break;
            case '~': cell.isPassable = true; break;
            case 'w': cell.isWater = true; break;
            case 't': cell.tile = 10; break;
            case '?' or '#': break;
            case var color: cell.tile = Colors.IndexOf(color); break;
        }

        for (var i = 1; i < word.Length; i++)
            switch (word[i])
            {
                case '+': cell.birth = true; break;
                case '|': cell.wallRight = true; break;
                case '_': cell.wallDown = true; break;
                case '<': cell.portal = -(word[++i] - '0'); break;
                case '>': cell.portal = word[++i] - '0'; break;
                case var mark: throw new ArgumentException($"unknown mark {mark} in {word}");
            }

        return cell;
    }
}
