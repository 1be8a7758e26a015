using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Somebody in a scene, as far as the scene has been compiled.</summary>
sealed class Actor(string id, Role role, bool enters)
{
    public enum Motion
    {
        Standing,

        /// <summary>The scene went on before the end of the walk.</summary>
        Arriving,

        /// <summary>Walks out of the picture; nobody waits for that.</summary>
        Leaving,
    }

    /// <summary>The codes of the facings: the figures are drawn half from the side.</summary>
    public const int FrontLeft = 1, BackLeft = 3, BackRight = 5, FrontRight = 7;

    /// <summary>As the script has it.</summary>
    public string Id => id;

    /// <summary>As the town knows it: the second rabbit is "rabbit 2".</summary>
    public string Name { get; } = role.Id + (id.Split('#') is [_, var number] ? " " + number : "");

    public Role Role => role;

    /// <summary>Lives in the town from this scene on.</summary>
    public bool Enters => enters;

    /// <summary>Where it stands, or will at the end of its walk; none until it is placed.</summary>
    public TownMap.Point? Spot { get; set; }

    /// <summary>The place that the script named last.</summary>
    public string Place { get; set; } = "";

    public bool IsInTub => Place == Floor.Tub;

    public Vector3 Position => IsInTub ? Floor.TubSeat : Floor.World(Spot!);

    public int Facing { get; set; } = FrontRight;

    public Motion State { get; set; }

    /// <summary>The gesture that it holds, or empty.</summary>
    public string Held { get; set; } = "";

    /// <summary>Since the last point at which a skip can end.</summary>
    public bool HasWalked { get; set; }

    public bool CanTurn => State == Motion.Standing && Held is not ("sit" or "sleep");
}
