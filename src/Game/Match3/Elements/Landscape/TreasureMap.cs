using Brisvale.Game;

namespace Match3Engine;

/// <summary>A piece of a map. One of type 1 shows the picture of its goal, the others the sprite of half their type.</summary>
public sealed class TreasureMap : HiddenItem
{
    /// <summary>The goal of plain maps; pieces of broken things have others.</summary>
    public const int MapGoal = 38;

    /// <summary>The cell at its bottom left corner.</summary>
    internal Slot slot = null!;

    /// <summary>The goal whose picture it shows.</summary>
    internal int debrisID = MapGoal;

    internal override float UpScale => size switch { 0 or 1 => 0.5f, 2 => 0.25f, 3 => 0.15f, _ => 1 };

    /// <summary>All maps of a level count for the goal of the first one.</summary>
    public override int Gives(int goal) => goal == FieldAssistant.main.fieldData.hiddenFragments[0].debrisID ? 1 : 0;

    public void Initialize()
    {
        if (type == 1) Show(ResourceManager.GetTaskSettings()?.GetIconByID(debrisID), 2, 2);
        else Show(sprites[Math.Min(type / 2, sprites.Length - 1)], size, 2 * size);
    }
}
