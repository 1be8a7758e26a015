/*
 * Checks that EventManager passes each call from Tell only to handlers of the matching interface,
 * in the order they were added. The handlers write into one shared list, so its lines show who was
 * called and when.
 */
using Match3Engine;
using Match3Engine.Core.EventSystem;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class BoardEventTests
{
    [Fact]
    public void Handlers_of_the_asked_kind_are_called_in_their_order()
    {
        var told = new List<string>();
        var grass = new Grazer("grass", told);
        var both = new Watcher("both", told);
        EventManager.AddHandler(both);
        EventManager.AddHandler(grass);
        // Adding the same handler twice must not make it graze twice.
        EventManager.AddHandler(grass);
        Tell.ChipGone(null!);
        Tell.Created(null!);
        Assert.Equal(["both grazes", "grass grazes", "both sees"], told);

        told.Clear();
        EventManager.RemoveHandler(both);
        EventManager.RemoveHandler(both);
        Tell.ChipGone(null!);
        // EventManager is static, so a handler left registered would also hear the calls of later
        // tests.
        EventManager.RemoveHandler(grass);
        Assert.Equal(["grass grazes"], told);
    }

    class Grazer(string name, List<string> told) : IGrassEventHandler
    {
        public void OnChipDestroy(Slot targetSlot) => told.Add(name + " grazes");
    }

    sealed class Watcher(string name, List<string> told) : Grazer(name, told), IChipEventHandler
    {
        readonly string name = name;
        readonly List<string> told = told;

        public void OnCreated(Chip chip) => told.Add(name + " sees");

        public void OnDestroyed(Chip chip) { }
    }
}
