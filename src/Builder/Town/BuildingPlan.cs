using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>A plot of the map with its pictures, and the skins that these make.</summary>
sealed class BuildingPlan(TownMap.Plot plot, IEnumerable<PictureRow> rows)
{
    /// <summary>Without pictures, "gone" leaves the grass.</summary>
    public const string Before = "before", Built = "built", Gone = "gone";

    /// <summary>The pictures of each state, in the list's order.</summary>
    public readonly ILookup<string, PictureRow> States = rows.ToLookup(row => row["state"]);

    public TownMap.Plot Plot => plot;

    /// <summary>Those that the player chooses from are named by a letter. What the shop sells has its only one.</summary>
    public string[] Looks => [.. Names.Where(state => IsLook(state) || state == Built && plot.kind == TownMap.PlotKind.Shop)];

    /// <summary>Those that the story sets. A building with looks is built in its first one.</summary>
    public string[] Steps => [.. Names.Where(state => state != Before && !IsLook(state)).Union(Looks.Take(1).Select(_ => Built))
        .Union(plot.kind == TownMap.PlotKind.Season ? [Gone] : [])];

    IEnumerable<string> Names => States.Select(state => state.Key);

    public static bool IsLook(string state) => state is [>= 'a' and <= 'z'];

    /// <summary>The state whose pictures a skin shows.</summary>
    public string StateOf(string skin) => skin == Built && !States.Contains(Built) ? Looks[0] : skin;

    /// <summary>What keeps standing while a numbered stage is built on top of it; none for other skins.</summary>
    public string? StageBelow(string skin) => !int.TryParse(skin, out var stage) ? null : States.Contains($"{stage - 1}") ? $"{stage - 1}" : Before;
}
