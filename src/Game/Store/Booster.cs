using Match3Engine;
using static Brisvale.Game.AnalyticsConstants;

namespace Brisvale.Game;

/// <summary>What a booster does, and as what it counts. docs/boosters.md tells what a new one needs.</summary>
public sealed class Booster(BoosterType type)
{
    /// <summary>All that a player can own, in the order in which they are laid, shown as rewards and reported.</summary>
    public static readonly Booster[] All =
    [
        new(BoosterType.TwoBombs)
        {
            Lays = [Rocket, Rocket],
            ReportId = 1, Product = (Plover_PRODUCT_BOOSTER_TWO_BOMBS_ID, Plover_PRODUCT_BOOSTER_TWO_BOMBS),
            ReportNames = ("booster_twoBombs", "booster_two_bombs"),
        },
        new(BoosterType.Lightning)
        {
            Lays = [Rainbow],
            ReportId = 2, Product = (Plover_PRODUCT_BOOSTER_LIGHTING_ID, Plover_PRODUCT_BOOSTER_LIGHTING),
            ReportNames = ("booster_lighting", "booster_lightning"),
        },
        new(BoosterType.DynamiteAndLightning)
        {
            Lays = [Rainbow, Bomb(2)], Pause = 0.75f, CountsAs = [BoosterType.Dynamite, BoosterType.Lightning],
            ReportId = 3, Product = (Plover_PRODUCT_BOOSTER_DYNAMITE_AND_LIGHTING_ID, Plover_PRODUCT_BOOSTER_DYNAMITE_AND_LIGHTING),
            ReportNames = ("booster_dynamiteAndLightning", "booster_dynamite_and_lightning"),
        },
        new(BoosterType.Hammer)
        {
            ReportId = 4, Product = (Plover_PRODUCT_BOOSTER_HAMMER_ID, Plover_PRODUCT_BOOSTER_HAMMER),
            ReportNames = ("booster_Hammer", "booster_hammer"),
        },
    ];

    public BoosterType Type { get; } = type;

    /// <summary>What takes the place of plain chips when a level begins. Nothing for the hammer, which the player swings.</summary>
    public Func<Slot, Chip>[] Lays { get; init; } = [];

    /// <summary>Seconds for which one looks at it.</summary>
    public float Pause { get; init; } = 0.5f;

    /// <summary>For the achievements. Each of them is also so much less help in the level.</summary>
    public BoosterType[] CountsAs { get; init; } = [type];

    public required int ReportId { get; init; }

    public required (int Id, string Name) Product { get; init; }

    /// <summary>Its field in the reports of levels and in those of sessions. The older ones differ, and the server knows them so.</summary>
    public (string OfLevel, string OfSession) ReportNames { get; init; } = ($"booster_{type}", $"booster_{type}");

    /// <summary>None for those that only a level itself gives.</summary>
    public static Booster? Of(BoosterType type) => Array.Find(All, x => x.Type == type);

    static Chip Rocket(Slot cell) => FieldAssistant.main.GetNewSwapRocket(cell.x, cell.y, cell.Transform.Position);

    static Chip Rainbow(Slot cell) => FieldAssistant.main.GetNewRainbow(cell.x, cell.y, cell.Transform.Position, dontSet: false, 0, 0);

    /// <param name="radius">Up to 3.</param>
    static Func<Slot, Chip> Bomb(int radius) => cell => FieldAssistant.main.GetNewBombByRadius(cell.x, cell.y, cell.Transform.Position, radius, 0, 0);
}
