namespace Brisvale.Engine;

/// <summary>How the bones and pictures of a puppet change over a time.</summary>
sealed class PuppetMotion
{
    public string name = "";
    public float length;
    internal readonly List<BoneKeys> bones = [];
    internal readonly List<SlotKeys> slots = [];

    /// <summary>Added to the rest pose; the size multiplies it.</summary>
    internal sealed class BoneKeys
    {
        public string name = "";
        public PuppetKeys? angle;
        public PuppetKeys? move;
        public PuppetKeys? scale;
        internal int index;
    }

    internal sealed class SlotKeys
    {
        public string name = "";
        public PuppetPartKeys? part;
        public Gradient? color;
        internal int index;
    }
}
