using Brisvale.Game;
using Shop;
using Training;

namespace Brisvale.Builder.Walking;

/// <summary>What the player opens the journal for, and the tab where it is done.</summary>
abstract record Errand(string Tab)
{
    /// <summary>Start it, or finish what was started.</summary>
    public sealed record DoQuest(Quest Quest) : Errand(Quest.AnimalAreaPack is null ? "quests" : "animals");

    public sealed record PlayArea(string Key) : Errand("animals");

    public sealed record Buy(ShopItem Item) : Errand("shop");

    public sealed record Train(TrainingItem Item) : Errand("training");

    /// <summary>Photos or friends.</summary>
    public sealed record Leaf(string Page) : Errand("quests");
}
