using Match3Engine;
using Match3Level;

namespace Brisvale.Game;

/// <summary>
/// The editor's board. Its cells change the level's description itself and the picture is drawn from that, so whatever no tool
/// has touched is saved as it was read.
/// </summary>
public sealed partial class CreatorFieldAssistant : Behaviour
{
    public const string Scene = "Match3SceneCreator";

    const int NewWidth = 11, NewHeight = 9, NewColors = 5, NewShare = 100;

    public static CreatorFieldAssistant main = null!;

    /// <summary>The level that is tried, and opened again afterwards; −1 is none.</summary>
    public static int currentLevel = -1;

    // Set by the scene.
    public CreatorSlot slotTemplate;
    public UiRect slotFolder;
    public BoardPicture picture;

    /// <summary>A tool couldn't do what was asked, and says why.</summary>
    public readonly Signal<string> OnRefused = new();

    CreatorSlot[,] slots = new CreatorSlot[0, 0];

    /// <summary>The board shows another level now.</summary>
    public static event Action<FieldData>? OnLoadField;

    /// <summary>The last moment to write into the level before it is saved.</summary>
    public static event Action<FieldData>? OnPreSaveField;

    public FieldData fieldData { get; private set; } = new();

    /// <summary>There are changes that aren't saved.</summary>
    public bool Ischanged { get; set; }

    public int Width => fieldData.width;

    public int Height => fieldData.height;

    public IEnumerable<CreatorSlot> Slots
    {
        get
        {
            foreach (var slot in slots) yield return slot;
        }
    }

    /// <summary>Also of a cell that doesn't exist; none outside the board. Rows count from the bottom.</summary>
    public CreatorSlot? GetSlot(int x, int y) => x >= 0 && y >= 0 && x < Width && y < Height ? slots[x, y] : null;

    public void ClearLevel()
    {
        var level = new FieldData();
        for (var row = 0; row < NewHeight; row++)
        {
            level.lines.Add(new LineData());
            for (var x = 0; x < NewWidth; x++) level.lines[row].cells.Add(new CellData { exists = true });
        }

        AddUsualColors(level);
        LevelLoadController.currLevelBalance = LevelLoadController.NewBalance();
        Show(level);
    }

    /// <summary>False when there is no such level or it can't be read; the board stays as it is then.</summary>
    public bool LoadLevel(int levelNumber)
    {
        if (LevelLoadController.GetCreatorFieldData(levelNumber) is not { } level) return false;
        Show(level);
        return true;
    }

    /// <summary>A level without any colour gets those of a new one.</summary>
    public void UpdateFieldData()
    {
        OnPreSaveField?.Invoke(fieldData);
        if (fieldData.chipCount == 0) AddUsualColors(fieldData);
    }

    /// <summary>Throws what the disk throws.</summary>
    public void SaveLevel(int levelNumber)
    {
        UpdateFieldData();
        LevelLoadController.SaveFieldData(fieldData, levelNumber);
    }

    protected override void OnCreate() => main = this;

    static void AddUsualColors(FieldData level)
    {
        for (var color = 0; color < NewColors; color++) level.tRatio.Add(new TileRatios { number = color, probability = NewShare });
    }

    void Show(FieldData level)
    {
        fieldData = level;
        GenerateSlots();
        JoinLoadedPortals();
        picture.Draw(clicked: null);
        OnLoadField?.Invoke(level);
    }

    void GenerateSlots()
    {
        foreach (var old in slots) DestroyNow(old.Host);
        slots = new CreatorSlot[Width, Height];
        picture.Fit(this);
        for (var x = 0; x < Width; x++)
            for (var y = 0; y < Height; y++)
            {
                var slot = slots[x, y] = Clone(slotTemplate, slotFolder);
                slot.Initialize(this, x, y);
                picture.Place((UiRect)slot.Transform, x, y);
            }
    }
}
