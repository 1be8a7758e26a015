using System.Runtime.CompilerServices;

namespace Brisvale.Engine;

/// <summary>Where a behaviour stands in the lists of those called each frame; −1 where it isn't.</summary>
struct CallSlots
{
    public int Tick = -1;
    public int Late = -1;
    public int Physics = -1;
    public int Advance = -1;

    public CallSlots() { }
}

/// <summary>Calls one callback on many behaviours, in the order in which they were made.</summary>
// PERF: one bit for each behaviour tells whether it wants the call, so a sleeping board costs nothing.
abstract class CallList
{
    Behaviour?[] items = new Behaviour?[256];
    ulong[] awake = new ulong[4];
    int count;
    int free;

    protected abstract void Call(Behaviour b);

    protected abstract ref int Slot(Behaviour b);

    public void Add(Behaviour b)
    {
        if (count == items.Length)
        {
            Array.Resize(ref items, count * 2);
            Array.Resize(ref awake, count * 2 / 64);
        }

        Slot(b) = count;
        items[count++] = b;
    }

    public void Remove(Behaviour b)
    {
        ref var slot = ref Slot(b);
        if (slot < 0) return;
        Set(slot, false);
        items[slot] = null;
        slot = -1;
        free++;
    }

    public void Set(int slot, bool on)
    {
        var bit = 1ul << (slot & 63);
        if (on) awake[slot >> 6] |= bit;
        else awake[slot >> 6] &= ~bit;
    }

    public void Run(App app)
    {
        var next = 0;
        while (next >= 0)
        {
            try
            {
                next = RunFrom(app, ref next);
            }
            catch (Exception e)
            {
                Log.Exception(e, items[next]);
                next++;
            }
        }

        app.Running = null;
    }

    /// <summary>Keeps the place in next, so that after an error the others still get their call.</summary>
    // PERF: inside the caller's try, its counters wouldn't stay in registers.
    [MethodImpl(MethodImplOptions.NoInlining)]
    int RunFrom(App app, ref int next)
    {
        var end = count;
        var ahead = ulong.MaxValue << next;
        for (var word = next >> 6; word << 6 < end; word++, ahead = ulong.MaxValue)
        {
            // Read again after every call: one that was woken meanwhile still gets its turn.
            while ((awake[word] & ahead) != 0)
            {
                var place = word << 6 | BitOperations.TrailingZeroCount(awake[word] & ahead);
                if (place >= end) break;
                next = place;
                ahead = ulong.MaxValue << place << 1;
                var b = items[place]!;
                app.Running = b;
                Call(b);
            }
        }

        return -1;
    }

    /// <summary>Closes the gaps that removed behaviours left; only between frames.</summary>
    public void Compact()
    {
        if (free < 64 || free < count / 4) return;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var b = items[i];
            if (b is null) continue;
            var on = (awake[i >> 6] >> (i & 63) & 1) != 0;
            Set(i, false);
            items[i] = null;
            items[kept] = b;
            Set(kept, on);
            Slot(b) = kept++;
        }

        count = kept;
        free = 0;
    }
}

sealed class TickList : CallList
{
    protected override void Call(Behaviour b) => b.OnTick();

    protected override ref int Slot(Behaviour b) => ref b.slots.Tick;
}

sealed class LateTickList : CallList
{
    protected override void Call(Behaviour b) => b.OnLateTick();

    protected override ref int Slot(Behaviour b) => ref b.slots.Late;
}

sealed class PhysicsStepList : CallList
{
    protected override void Call(Behaviour b) => b.OnPhysicsStep();

    protected override ref int Slot(Behaviour b) => ref b.slots.Physics;
}

sealed class AdvanceList : CallList
{
    protected override void Call(Behaviour b) => b.OnAdvance();

    protected override ref int Slot(Behaviour b) => ref b.slots.Advance;
}
