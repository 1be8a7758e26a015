// The game sends no session events: this is for a back office that wants them.
using System.Linq;

namespace Brisvale.Game;

/// <summary>The body of such an upload.</summary>
public sealed class OfflineEventsPackDTO(List<GameServerOfflineEvent> actions)
{
    const int version = 3;

    readonly long time = DateTimeUtils.GetCurrentTimeInMs();

    public JsonTree ToJson() => new JsonTree()
        .Add("actions", JsonTree.List(actions.Select(x => x.ToJson())))
        .Add("time", time)
        .Add("version", version)
        .Add("build_version", ResourceManager.GetGeneralSettings().GetBuildNumber());
}
