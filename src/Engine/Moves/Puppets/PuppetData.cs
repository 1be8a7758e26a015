/*
 * Reads a puppet from XML into lists of bones, slots, skins and motions, then turns the names by
 * which they refer to each other into list indices. Read fills the lists first and calls Link
 * last; PuppetPose later uses those indices to address its arrays, with -1 for a name that wasn't
 * found.
 */
using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>Bones, the pictures that hang on them, and how they move.</summary>
public sealed class PuppetData : EngineObject
{
    /// <summary>Lies under every other skin.</summary>
    public const string DefaultSkin = "default";

    /// <summary>Parents first.</summary>
    internal readonly List<PuppetBone> bones = [];

    /// <summary>From back to front.</summary>
    internal readonly List<PuppetSlot> slots = [];

    internal readonly List<PuppetSkin> skins = [];
    internal readonly List<PuppetMotion> motions = [];

    internal static PuppetData Read(string file, XElement xml, ICollection<ContentError> errors)
    {
        var data = new PuppetData();
        var reader = new AssetXml(file, errors);
        reader.Fill(data, xml, (owner, part) => (owner, part) switch
        {
            (PuppetData, "bone") => AssetXml.Add(data.bones, new PuppetBone()),
            (PuppetData, "slot") => AssetXml.Add(data.slots, new PuppetSlot()),
            (PuppetData, "skin") => AssetXml.Add(data.skins, new PuppetSkin()),
            (PuppetData, "anim") => AssetXml.Add(data.motions, new PuppetMotion()),
            (PuppetSkin skin, "part") => AssetXml.Add(skin.parts, new PuppetPart()),
            (PuppetMotion motion, "bone") => AssetXml.Add(motion.bones, new PuppetMotion.BoneKeys()),
            (PuppetMotion motion, "slot") => AssetXml.Add(motion.slots, new PuppetMotion.SlotKeys()),
            _ => null,
        });
        // Only after the whole element is read, since a slot, part or motion may name something
        // that stands further down.
        data.Link(name => reader.Report(xml, $"there is no \"{name}\" before its use"));
        return data;
    }

    /// <summary>
    /// The first skin of that name wins; null when there is none.
    /// </summary>
    internal PuppetSkin? Skin(string name) => skins.Find(x => x.name == name);

    // PERF: asked at every step of a walk; a predicate would allocate.
    internal PuppetMotion? Motion(string name)
    {
        foreach (var motion in motions)
            if (motion.name == name)
                return motion;
        return null;
    }

    /// <summary>Turns names into numbers, so that no frame looks for them.</summary>
    void Link(Action<string> missing)
    {
        // The search covers indices 0 to i - 1, so a parent has a smaller index than its child.
        // PuppetPose.PlaceBones needs this, as it reads the parent's place in the same pass. If
        // bone 2 names bone 3, that is reported and bone 2 becomes a root with -1.
        for (var i = 0; i < bones.Count; i++)
            if (bones[i].parent.Length > 0)
                bones[i].parentIndex = Find(bones.FindIndex(0, i, x => x.name == bones[i].parent), bones[i].parent);
        // A slot without its bone stays in the list, because removing it would shift the indices
        // of those behind it; PuppetPose.Show leaves it without a picture.
        foreach (var slot in slots) slot.boneIndex = Bone(slot.bone);
        foreach (var skin in skins)
            foreach (var part in skin.parts)
                part.slotIndex = Slot(part.slot);
        foreach (var motion in motions)
        {
            foreach (var keys in motion.bones) keys.index = Bone(keys.name);
            foreach (var keys in motion.slots) keys.index = Slot(keys.name);
            // PuppetPose.Take uses these indices unchecked, so a -1 left here would throw there.
            motion.bones.RemoveAll(x => x.index < 0);
            motion.slots.RemoveAll(x => x.index < 0);
        }

        int Bone(string name) => Find(bones.FindIndex(x => x.name == name), name);

        int Slot(string name) => Find(slots.FindIndex(x => x.name == name), name);

        int Find(int index, string name)
        {
            if (index < 0) missing(name);
            return index;
        }
    }
}
