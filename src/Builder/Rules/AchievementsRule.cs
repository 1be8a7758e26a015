using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Each achievement has its names in the services. One without would be reported there, and nobody would get it.</summary>
sealed class AchievementsRule : Rule
{
    const string Table = "resources/achievementsData.json";

    public override IEnumerable<ContentError> Check()
    {
        var known = Enum.GetNames<SocialServices.AchievementIds>();
        var listed = (JsonTree.Parse(Assets.Load<TextAsset>(Table)?.Text)?.Items ?? []).Select(static x => x["uid"]?.Text ?? "").ToList();
        return listed.Except(known).Select(static uid => new ContentError(Table, LineOf(Table, uid), $"there is no achievement \"{uid}\""))
            .Concat(known.Except(listed).Select(static id => new ContentError(Table, 0, $"the achievement \"{id}\" is missing")));
    }
}
