/*
 * Checks two ways to call code without knowing it: Send, which looks up a method by name on an
 * object's components, and Signal, which calls a list of listeners. Hearer keeps the last thing it
 * heard, and told collects what the listeners say in their order.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

/// <summary>Methods called by name, and events with listeners.</summary>
public sealed class MessageTests : IDisposable
{
    readonly App app = App.Headless(seed: 7);
    readonly Hearer hearer = new SceneObject("hearer").Add<Hearer>();
    readonly List<string> told = [];

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData("Count", 3, "3")]
    [InlineData("Count", null, "0")]
    [InlineData("Plain", "spare", "plain")]
    [InlineData("Hidden", null, "hidden")]
    [InlineData("Later", null, "later")]
    public void A_message_calls_the_method_of_its_name(string message, object? arg, string heard)
    {
        // A component that is switched off still hears messages, but one on an inactive host
        // doesn't. A null for a number arrives as 0, and a spare argument is dropped.
        hearer.Enabled = false;
        Assert.True(hearer.Host.Send(message, arg));
        // Later is a routine and has its answer after a frame; the other methods answer inside
        // Send.
        app.Step(1 / 60f);
        Assert.Equal(heard, hearer.heard);
        hearer.Host.SetActive(false);
        Assert.False(hearer.Host.Send(message, arg));
    }

    [Fact]
    public void Only_a_required_message_that_nobody_answers_is_an_error()
    {
        var errors = Log.Errors;
        Assert.False(hearer.Host.Send("Nobody"));
        Assert.Equal(errors, Log.Errors);
        Assert.False(hearer.Host.Send("Nobody", required: true));
        Assert.Equal(errors + 1, Log.Errors);
    }

    [Fact]
    public void Listeners_may_come_and_go_while_a_signal_is_raised()
    {
        // A round calls the listeners it began with, so the changes made by the first one show in
        // the next round. Remove takes away one of the two equal entries and two are added: 2 - 1
        // + 2 = 3.
        var signal = new Signal();
        var tell = () => told.Add("a");
        signal.Add(() =>
        {
            told.Add("first");
            signal.Remove(tell);
            signal.Add(tell);
            signal.Add(tell);
        });
        signal.Add(tell);
        signal.Add(tell);
        signal.Add(() => told.Add("owned"), hearer);
        Assert.Equal("first a a owned", Raise(signal));
        // A listener with an owner falls silent when that owner is destroyed.
        EngineObject.DestroyNow(hearer.Host);
        Assert.Equal("first a a a", Raise(signal));
        signal.Clear();
        Assert.Equal("", Raise(signal));
    }

    [Fact]
    public void An_error_in_a_listener_reaches_the_raiser()
    {
        var signal = new Signal();
        signal.Add(() => throw new InvalidOperationException("on purpose"));
        Assert.Throws<InvalidOperationException>(signal.Raise);
    }

    string Raise(Signal signal)
    {
        told.Clear();
        signal.Raise();
        return string.Join(' ', told);
    }

    sealed class Hearer : Behaviour
    {
        public string heard = "";

        public void Count(int x) => heard = $"{x}";

        public void Plain() => heard = "plain";

        public Steps Later()
        {
            yield return Wait.Frame;
            heard = "later";
        }

#pragma warning disable IDE0051 // Called by its name.
        void Hidden() => heard = "hidden";
#pragma warning restore IDE0051
    }
}
