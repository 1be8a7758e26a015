/*
 * Checks each scene of the story as a flat list of nodes, and names each kind of fault text once
 * per scene. The first checks look at the frame: how the scene opens and closes, what may stand
 * before its end, and whether the screen is left dark. Then one pass over the nodes follows the
 * characters, remembering which template each was added with, so that later gestures are looked up
 * in the right state machine.
 */
using System.Linq;
using System.Text;
using Brisvale.Game;
using CharacterSystem;

namespace Brisvale.Builder;

/// <summary>A cutscene takes the town from the player, comes to an end, and gives everything back.</summary>
sealed class CutsceneFrameRule : StoryRule
{
    protected override void CheckStory()
    {
        foreach (var (at, scene) in AllScenes())
            foreach (var text in Faults(Nodes(scene)).Distinct())
                Fault(at, text);
    }

    static IEnumerable<string> Faults(List<ActionNode> nodes)
    {
        if (nodes is not [ShowCutSceneNode, ..]) yield return "it has to begin with a ShowCutSceneNode";
        var end = nodes.FindLastIndex(x => x is HideCutSceneNode);
        if (end < 0 || nodes.Skip(end).Any(x => x is ShowTextNode or ShowCutSceneNode)) yield return "it has to end with a HideCutSceneNode";
        // Without a HideCutSceneNode the end is -1 and Take gives nothing, so only the missing end
        // is reported.
        if (nodes.Take(end).FirstOrDefault(x => x is OpenQuestsNode or OpenAnimalQuestsNode or OpenMatch3WindowNode) is { } early)
            yield return $"{early.GetType().Name} hands over to the player, so it stands behind the HideCutSceneNode";
        if (nodes.Exists(x => x is StartMatch3Node))
            yield return "after a lost level a StartMatch3Node keeps the game from saving: open the level's window instead";
        // Compares the last of each: dark at 4 and light at 2 is a fault. With neither, both are
        // -1 and it passes.
        if (nodes.FindLastIndex(x => x is BlackoutScreenNode) > nodes.FindLastIndex(x => x is HideBlackoutScreenNode)) yield return "it leaves the screen dark";

        var templates = new Dictionary<string, string>();
        foreach (var (i, node) in nodes.Index())
        {
            if (node is AddCharacterNode add)
            {
                // An empty blueprint name means that the character's own name is the template.
                var template = templates[add.characterName] = add.characterBlueprintName.Length > 0 ? add.characterBlueprintName : add.characterName;
                if (Templates.Get(template)?.Get<BaseCharacter>() == null) yield return $"there is no character \"{template}\"";
                // Looks only from this node on, so a release that stands before the character is
                // added doesn't count.
                if (!nodes.Skip(i).Any(x => LetsGo(x, add.characterName))) yield return $"\"{add.characterName}\" is never set free, and would stand still";
            }

            // Only gestures with a PlayCount above zero have to tell their end. A character that
            // no earlier node added is looked up by its own name, and one without a state machine
            // is passed over.
            if (node is AnimationNode { PlayCount: > 0 } gesture and not (BoolAnimationNode or AnimWithDirectionNode)
                && Templates.Get(templates.GetValueOrDefault(gesture.CharacterName, gesture.CharacterName))?.Find<MachinePlayer>()?.data is { } machine
                && !TellsEnd(machine, gesture.Animation))
                yield return $"nothing tells when \"{gesture.Animation}\" of \"{gesture.CharacterName}\" has ended";
        }
    }

    static bool LetsGo(ActionNode node, string name) => node switch
    {
        IdleEnableNode free => free.Character == name,
        GoToAndDeleteNode leave => leave.CharacterName == name,
        RemoveCharacterNode remove => remove.characterName == name,
        _ => false,
    };

    /// <summary>
    /// The end can be told by a CallEvent behaviour for this gesture, or by a clip of the machine
    /// whose file mentions AnimationEnd. A clip without a file counts as empty.
    /// </summary>
    static bool TellsEnd(MachineData machine, string gesture) =>
        machine.Behaviours.Exists(x => x is CallEvent call && call.AnimationName == gesture)
        || machine.Clips.Exists(clip => Encoding.UTF8.GetString(ContentFiles.Read($"clips/{clip}.xml") ?? [])
            .Contains(nameof(CharacterAnimatorController.AnimationEnd)));
}
