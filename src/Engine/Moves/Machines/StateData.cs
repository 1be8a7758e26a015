namespace Brisvale.Engine;

/// <summary>A state as its file describes it.</summary>
sealed class StateData
{
    public string name = "";
    public string tag = "";
    public string clip = "";
    public string puppet = "";
    public bool loop;
    [Within(0.01, 100)] public float speed = 1;

    /// <summary>For a check: whether one of the objects that were tried has its motion. None before the first.</summary>
    internal bool? isOfUse;

    internal StateGroup? group;
    internal readonly List<Transition> ways = [];
    internal readonly List<StateBehaviour> behaviours = [];
}

sealed class StateGroup
{
    public string name = "";
    internal readonly List<StateBehaviour> behaviours = [];
}
