/*
 * Calls the callbacks of state behaviours by hand, such as OnEnter, OnExit and OnGroupExit, and
 * reads the result from the machine or its controller. The constructor puts "tansy" on a Street
 * and keeps her controller and machine for the tests. xUnit makes a new instance for each test, so
 * what one test leaves in the machine doesn't reach the next. The last two tests let the street
 * run instead, to see a walk mirrored by a second machine and stopped by a freeze.
 */
using System.Linq;
using CharacterSystem;
using CharacterSystem.AnimatorStateMachine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What states and helpers do to the machine of a character.</summary>
public sealed class StateBehaviourTests : IDisposable
{
    const string Sit = CharacterAnimatorController.Sit;

    readonly Street street = new();
    readonly CharacterAnimatorController tansy;
    readonly MachinePlayer machine;

    public StateBehaviourTests()
    {
        tansy = street.Put("tansy", 0).AnimController!;
        machine = tansy.Animator!;
    }

    public void Dispose() => street.Dispose();

    [Fact]
    public void Each_kind_sets_its_bool_at_its_own_moment()
    {
        // Set or not after: the group begins, the state begins, the state ends, the group ends.
        (StateBehaviour Kind, string Course)[] cases =
        [
            (new SetBool { name = Sit, value = true }, "-+++"),
            (new SetBoolOnEnter { variableName = Sit, variableValue = true }, "-+++"),
            (new SetBoolOnExit { variableName = Sit, variableValue = true }, "--++"),
            (new SetStateMachineBool { variableName = Sit }, "+++-"),
            (new SetStateMachineBoolOnExit { variableName = Sit, variableValue = true }, "---+"),
        ];
        foreach (var (kind, course) in cases)
        {
            // The row before may have left the bool true, which would hide a kind that sets it too
            // late.
            machine.Set(Sit, false);
            // The order is that of a real course and matches the signs: "--++" means that the bool
            // is still unset after the state begins and is set once it ends.
            Action<MachinePlayer>[] moments = [kind.OnGroupEnter, kind.OnEnter, kind.OnExit, kind.OnGroupExit];
            Assert.Equal(course, string.Concat(moments.Select(moment =>
            {
                moment(machine);
                return machine.Bool(Sit) ? '+' : '-';
            })));
        }
    }

    [Fact]
    public void Draws_stay_within_their_states()
    {
        // Returns the different values met in 60 draws, sorted. The checks therefore demand that
        // each value turns up at least once as well as that no other does.
        float[] Drawn(StateBehaviour kind) => [.. Enumerable.Range(0, 60).Select(_ =>
        {
            kind.OnEnter(machine);
            return machine.Float("forward");
        }).Distinct().Order()];

        Assert.Equal([0, 1, 2], Drawn(new SetRandomInt { intParameterName = "forward", numberOfStates = 3 }));
        Assert.Equal([0, 0.5f, 1], Drawn(new SetRandomFloat { floatParameterName = "forward", numberOfStates = 3 }));
        // Three states are spread over 0 to 1 in steps of 1 / (3 - 1). With a single state that
        // division would be by zero, and 0 is expected.
        Assert.Equal([0], Drawn(new SetRandomFloat { floatParameterName = "forward", numberOfStates = 1 }));
    }

    [Fact]
    public void Triggers_are_fired_on_somebody_else_and_taken_back()
    {
        var other = street.Put("osgood", 3).AnimController!.Animator!;
        new SetTargetTriggerOnExit { targetName = "osgood", variableName = "wave" }.OnExit(machine);
        Assert.Equal((false, true), (machine.Bool("wave"), other.Bool("wave")));

        var button = new SceneObject("button").Add<AnimatorTrigger>();
        button.animator = machine;
        button.SetTrigger("wave");
        var reset = new ResetTrigger { resetTriggers = ["wave"], onEnter = false };
        // With onEnter off, entering must leave the trigger alone, and only the exit takes it
        // back.
        reset.OnEnter(machine);
        Assert.True(machine.Bool("wave"));
        reset.OnExit(machine);
        Assert.False(machine.Bool("wave"));
    }

    [Fact]
    public void A_state_lets_go_only_who_waits_for_its_own_gesture()
    {
        Action<string>[] releases =
        [
            name => new CallEventOnEnter { AnimationName = name }.OnEnter(machine),
            name => new CallEventOnUpdate { AnimationName = name }.OnUpdate(machine),
        ];
        foreach (var release in releases)
        {
            // Playing anew clears the end mark that the round before has set. Without it the check
            // after "cheer" would fail in the second round.
            tansy.PlayAnimation("wave", 0, 1, reverse: false);
            release("cheer");
            Assert.False(tansy.isSetAnimationEnd);
            release("wave");
            Assert.True(tansy.isSetAnimationEnd);
        }

        tansy.PlayAnimation("wave", 0, 1, reverse: false);
        // With onlyActivate the end of the group doesn't release the waiting gesture, while the
        // plain behaviour below does so for whatever gesture is playing.
        new CallEventStateMachine { onlyActivate = true }.OnGroupExit(machine);
        Assert.False(tansy.isSetAnimationEnd);
        new CallEventStateMachine().OnGroupExit(machine);
        Assert.True(tansy.isSetAnimationEnd);
    }

    [Fact]
    public void A_second_machine_walks_in_step()
    {
        var twin = new SceneObject("twin");
        var listener = twin.Add<CharacterAnimatorControllerListener>();
        (listener.parent, listener.animator) = (tansy, twin.Add<MachinePlayer>());
        listener.animator.data = machine.data;
        // The listener was added before its parent and animator were known, so it is switched off
        // and on to be enabled once more with both in place.
        twin.SetActive(false);
        twin.SetActive(true);
        tansy.MovementAgent!.MoveToTarget("p5", 2, -1, deleteObj: false);
        // "p5" is ten units away, so she is still on her way after a second and "forward" has had
        // time to settle near 2.
        street.Wait(1);
        Assert.Equal(2, listener.animator.Float("forward"), 0.05f);
    }

    [Fact]
    public void Everybody_can_be_frozen_and_set_free_again()
    {
        // She gets her order before the freeze. Otherwise her standing at point 0 a second later
        // would prove nothing.
        tansy.MovementAgent!.MoveToTarget("p5", 2, -1, deleteObj: false);
        street.Game.DisableCharacters();
        street.Wait(1);
        var character = tansy.MovementAgent.baseCharacter!;
        Assert.Equal((street.At(0), false, true), (character.GetPosition(), machine.Enabled, character.IsOnStage));
        street.Game.EnableCharacters();
        Assert.Equal((true, false), (machine.Enabled, character.IsOnStage));
    }
}
