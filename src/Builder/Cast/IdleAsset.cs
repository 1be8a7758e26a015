using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>An idle asset while it is written.</summary>
sealed class IdleAsset(string name)
{
    readonly XElement stages = new("stage");
    int count;

    public static XElement Pause(float seconds) => Xml.Of(nameof(PauseNode), new { duration = seconds });

    /// <param name="title">For whoever reads the file; a number is added, since of two stages with one name only the first counts.</param>
    /// <param name="weight">From 1 to 10.</param>
    /// <param name="conditions">All have to hold.</param>
    /// <param name="actions">Elements, lists of them, or none.</param>
    public void Add(string title, int weight, IEnumerable<XElement> conditions, params object?[] actions) =>
        stages.Add(Xml.Of(nameof(ActionIdleNode), new { stageName = $"{title} {++count}", weight }, Xml.Of("condition", null, conditions),
            Xml.Of("action", null, actions)));

    public void Write(Generation work) => work.Write($"resources/SettingsBundles/{MainCharacterAI.Folder}/{name}.xml",
        Xml.Of(nameof(IdleObject), null, stages));
}
