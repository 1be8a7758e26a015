namespace Brisvale.Engine;

/// <summary>A state as its file describes it.</summary>
sealed class StateData
{
    public string name = "";
    public string tag = "";
    public string clip = "";
    public string puppet = "";
    public bool loop;
    public float speed = 1;
    internal StateGroup? group;
    internal readonly List<Transition> ways = [];
    internal readonly List<StateBehaviour> behaviours = [];
}

sealed class StateGroup
{
    public string name = "";
    internal readonly List<StateBehaviour> behaviours = [];
}
