namespace Match3Engine;

public sealed partial class SessionAssistant
{
    /// <summary>Where a hinted chip wants to go.</summary>
    public enum WantTo
    {
        Null = 0,
        UP = 1,
        Down = 2,
        Left = 3,
        Right = 4,
    }

    /// <summary>One match as it was found, seen from the chip where its lines cross.</summary>
    public class Solution
    {
        /// <summary>Chips of the lines that qualify.</summary>
        public int count;

        /// <summary>How valuable it is.</summary>
        public int potencial;

        public int id;
        public int x;
        public int y;

        /// <summary>At least three above each other.</summary>
        public bool v;

        /// <summary>At least three beside each other.</summary>
        public bool h;

        // How many chips of the colour follow in each direction, also where that makes no line.
        public int posV;
        public int negV;
        public int posH;
        public int negH;
    }

    /// <summary>What a special chip would hit.</summary>
    public sealed class BombSolution : Solution
    {
        public Slot[] slots = [];
    }
}
