namespace Brisvale.Game;

/// <summary>What a routine waits for and then reads: a reply, or what another routine has found out. It has no value where there is none.</summary>
public sealed class Answer<T>
{
    bool isHere;

    public T? Value { get; private set; }

    public Wait Arrival => Wait.Until(() => isHere);

    /// <summary>Without it, there is no value.</summary>
    public Wait ArrivalWithin(float seconds)
    {
        var end = Clock.Now + seconds;
        return Wait.Until(() => isHere || Clock.Now > end);
    }

    public void Take(T? value) => (isHere, Value) = (true, value);
}
