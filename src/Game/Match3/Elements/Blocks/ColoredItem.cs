using System.Globalization;
using Core.InputModule.Handlers;
using Match3Level;

namespace Match3Engine;

/// <summary>A flower that counts as a chip of its colour. Every match turns it to its next colour; after the last one it withers.</summary>
public sealed class ColoredItem : Chip, IGoalSource
{
    /// <summary>Seconds between two petals.</summary>
    const float TIME_OUT = 0.05f;

    // Set by the template.

    /// <summary>The petals, in the order in which they change their colour.</summary>
    public SpriteView[] parts = [];

    // For each colour, one picture a petal.
    public Sprite[] flowerRed = [];
    public Sprite[] flowerGreen = [];
    public Sprite[] flowerBlue = [];
    public Sprite[] flowerYellow = [];
    public Sprite[] flowerPurple = [];
    public Sprite[] flowerCyan = [];

    /// <summary>The fruit that it counts as, in its middle.</summary>
    public SpriteView sign;

    /// <summary>By colour.</summary>
    [Entries(DynChipsetForRound.Colors)] public Sprite[] signs = [];

    List<int> _colorEnumeration = [];
    int _currentIndex;

    /// <summary>The step in which it was made or changed last.</summary>
    int _eventCountBorn;

    bool _changing;

    public override bool MayBeRemoved => false;

    public int Gives(int goal) => goal == (int)Constants.ChipType.ColoredItem ? _colorEnumeration.Count - _currentIndex : 0;

    /// <summary>Colours in the form "0,3,5"; none when something else is there.</summary>
    public static List<int> ReadColors(string? list)
    {
        var colors = new List<int>();
        foreach (var text in (list ?? "").Split(','))
        {
            if (!int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var color) || color > 5) return [];
            colors.Add(color);
        }

        return colors;
    }

    public void Initialize(CellData data)
    {
        _eventCountBorn = SessionAssistant.EventCount;
        _colorEnumeration = ReadColors(data.coloredItemTargetColors);
        ForceUpdateColor();
    }

    /// <summary>To its next colour; false when it can't change now.</summary>
    public bool ChangeColor()
    {
        if (_changing || _eventCountBorn == SessionAssistant.EventCount) return false;
        _eventCountBorn = SessionAssistant.EventCount;
        _changing = matching = true;
        _currentIndex++;
        Run(_currentIndex < _colorEnumeration.Count ? ChangeColorRoutine() : DestroyFlowerRoutine());
        return true;
    }

    /// <summary>Counts for the goal as one of its colours does, but a whole flower flies there.</summary>
    public void CollectFlower() => Tell.Goal(this, (int)Constants.ChipType.ColoredItem, nameof(ColoredItem));

    /// <summary>Shows its present colour on all petals at once.</summary>
    public void ForceUpdateColor()
    {
        TakeColor();
        for (var i = 0; i < parts.Length; i++) ShowPetal(i);
    }

    /// <summary>Answers the message that destroys the chip: it stays.</summary>
    public void DestroyChipFunction() => destroing = false;

    protected override bool DoMatch()
    {
        ChangeColor();
        return true;
    }

    protected override bool DoExplode() => true;

    protected override bool DoClick(IHandlerVisitor visitor)
    {
        visitor.OnClick(this);
        return true;
    }

    Steps ChangeColorRoutine()
    {
        TakeColor();
        FieldAssistant.main.field.chips[X, Y] = id;
        for (var i = 0; i < parts.Length; i++)
        {
            ShowPetal(i);
            yield return Wait.Seconds(TIME_OUT);
        }

        CollectColor();
        _changing = matching = false;
    }

    Steps DestroyFlowerRoutine()
    {
        CollectColor();
        foreach (var petal in parts)
        {
            petal.Color = Rgba.White.WithAlpha(0);
            yield return Wait.Seconds(TIME_OUT);
        }

        var slot = parentSlot!.slot;
        slot.locked = false;
        slot.gravity = true;
        ParentRemove();
        Destroy(Host);
    }

    void CollectColor() => Tell.Goal(this, (int)Constants.ChipType.ColoredItem, Constants.FLY_ENERGY);

    void TakeColor()
    {
        if (_currentIndex >= _colorEnumeration.Count) return;
        id = _colorEnumeration[_currentIndex];
        sign.Sprite = signs[id];
    }

    void ShowPetal(int index)
    {
        var sprites = id switch
        {
            0 => flowerRed,
            1 => flowerGreen,
            2 => flowerBlue,
            3 => flowerYellow,
            4 => flowerPurple,
            _ => flowerCyan,
        };
        parts[index].Sprite = sprites[index];
    }
}
