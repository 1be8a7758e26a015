/*
 * Runs building looks through their transitions on small templates, stepping a headless app by
 * known times and reading colours, positions and active flags in between. A holon holds the list
 * of looks, UpdateSkin names the next one and the kind of transition, and the components on each
 * look's object do the fading, moving, scaling or playing. The expected numbers follow from the
 * durations written in the templates, so the two must be changed together. xUnit makes a new
 * instance for each case, which gives each its own app.
 */
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Skins that take their time to come or go.</summary>
public sealed class SkinTests : IDisposable
{
    readonly App app = App.Headless();

    public void Dispose() => app.Dispose();

    [Fact]
    public void A_look_fades_out_while_the_next_one_slides_in_and_has_its_colour_again_when_it_returns()
    {
        // The wall has its own duration of 0.5 and no delay. The roof's delay of 2 is longer than
        // the whole item's duration of 1, which tests what happens to a part whose turn would come
        // too late.
        Templates.Add("""
            <Object name="Hut">
              <BuildingSmartCustomizableHolon buildingSkinComponents="#a; #b" goTransitions="#b/parts" />
              <Object name="a"><SpriteView color="#FF0000" /><BuildingSkinFadeComponent renderers="#self" /></Object>
              <Object name="b" active="false">
                <BuildingSkinWithChildsComponent buildingSkinChildItems="#self/parts" />
                <Object name="parts">
                  <BuildingSkinMoveChildItem duration="1">
                    <childItems>
                      <item child="#wall" startPosition="0 4 0" duration="0.5" />
                      <item child="#roof" startPosition="0 9 0" endPosition="0 1 0" delayDuration="2" />
                    </childItems>
                  </BuildingSkinMoveChildItem>
                  <Object name="wall" active="false" />
                  <Object name="roof" active="false" />
                </Object>
              </Object>
            </Object>
            """);
        var hut = Templates.Make("Hut");
        var (holon, old) = (hut.Get<BuildingHolon>()!, hut.Find<SpriteView>()!);
        Transform wall = hut.Transform.Child("b/parts/wall")!, roof = hut.Transform.Child("b/parts/roof")!;
        // Look a is put in place without a transition, so that the next call has a settled look to
        // fade from.
        holon.UpdateSkin("a", BuildingTransitionType.None);
        holon.UpdateSkin("b", BuildingTransitionType.FromCustomize);
        app.Step(0.25f);
        // After 0.25 the old look is half clear, the wall is halfway down from 4 to 0 in its 0.5,
        // and the roof is still hidden.
        Assert.Equal((0.5f, 2f, false), (old.Color.A, wall.LocalPosition.Y, roof.Host.Active));

        app.Step(1);
        // At 1.25 the item's duration of 1 is over, so the roof stands at its end position 1
        // although its delay of 2 hasn't passed. The wall names no end position and ends at 0.
        Assert.Equal((false, 0f, 1f, true), (old.Host.Active, wall.LocalPosition.Y, roof.LocalPosition.Y, roof.Host.Active));

        holon.UpdateSkin("a", BuildingTransitionType.None);
        // The fade lowered the alpha of look a, so its return has to bring back the full red, and
        // the moved parts of b are hidden again.
        Assert.Equal((true, new Rgba(1, 0, 0), false), (old.Host.Active, old.Color, wall.Host.Active));
    }

    [Fact]
    public void Parts_of_a_look_grow_or_turn_clear_and_a_look_that_only_comes_stays()
    {
        Templates.Add("""
            <Object name="Tower">
              <BuildingSmartHolon buildingSkinComponents="#a; #b" />
              <Object name="a"><BuildingSkinPlayableComponent onlyActivate="true" /></Object>
              <Object name="b" active="false">
                <BuildingSkinWithChildsComponent buildingSkinChildItems="#self/parts; #self/veil" />
                <Object name="parts">
                  <BuildingSkinScaleChildItem duration="1"><childItems><item child="#spire" duration="1" /></childItems></BuildingSkinScaleChildItem>
                  <Object name="spire" />
                </Object>
                <Object name="veil"><SpriteView /><BuildingSkinHideChildItem dependentWithState="true" /></Object>
              </Object>
            </Object>
            """);
        var tower = Templates.Make("Tower");
        var (holon, old, spire) = (tower.Get<BuildingHolon>()!, tower.Transform.Child("a")!.Host, tower.Transform.Child("b/parts/spire")!);
        holon.UpdateSkin("b", BuildingTransitionType.Progress);
        app.Step(0.25f);
        // A quarter of the spire's duration of 1 gives a height of 0.25, and the veil is fully
        // clear. Look a is still active because its component is onlyActivate, so leaving it
        // doesn't switch it off.
        Assert.Equal((true, 0.25f, 0f), (old.Active, spire.LocalScale.Y, tower.Find<SpriteView>()!.Color.A));

        // Look b is already the current one, so it is forced, this time without a transition. That
        // does switch look a off.
        holon.ForceUpdateSkin("b", BuildingTransitionType.None);
        Assert.False(old.Active);
    }

    [Theory]
    [InlineData(Building.State.Default, 0.4f)]
    [InlineData(Building.State.Built, 1f)]
    public void Land_is_dim_at_the_start_but_not_when_the_save_has_it_built(Building.State state, float brightness)
    {
        Templates.Add("""
            <Object name="Field">
              <BuildingSmartHolon buildingSkinComponents="#land" />
              <Object name="land"><SpriteView /><BuildingLocationComponent renderers="#self" /></Object>
            </Object>
            """);
        var (field, building) = (Templates.Make("Field"), new Building());
        // The state goes in before the holon is attached, as when a save is loaded: land in the
        // Default state is drawn at 0.4 of its brightness, built land at 1.
        building.SetInitialState(state);
        building.SetHolon(field.Get<BuildingHolon>()!);
        building.UpdateHolonSkin("land", BuildingTransitionType.None);
        Assert.Equal(brightness, field.Find<SpriteView>()!.Color.R);
    }

    [Fact]
    public void A_look_can_be_a_material_with_particles_and_a_machine_that_stands_still_once_it_is_shown()
    {
        Templates.Add("""
            <Object name="Statue">
              <SpriteView />
              <BuildingSmartHolon buildingSkinComponents="#stone; #alive" />
              <Object name="stone" active="false">
                <BuildingSkinMeshMaterialComponent material="grey" targetSkinnedMeshRenderer="#root" />
                <Particles sprite="effects/twinkle" auto="false" /><BuildingParticles particles="#self" />
              </Object>
              <Object name="alive" active="false"><BuildingSkinPlayableComponent /></Object>
            </Object>
            """);
        var statue = Templates.Make("Statue");
        var (holon, alive) = (statue.Get<BuildingHolon>()!, statue.Transform.Child("alive")!.Host.Get<BuildingSkinPlayableComponent>()!);

        // One look changes two things: the material goes onto the root's SpriteView, outside the
        // look's own object, and the particles, which don't start by themselves (auto is false),
        // begin to play.
        holon.UpdateSkin("stone", BuildingTransitionType.Progress);
        Assert.Same(Assets.Load<Material>("grey"), statue.Get<SpriteView>()!.Material);
        Assert.True(statue.Find<Particles>()!.Playing);

        // The animator is set up before the look is shown. Showing the look leaves it disabled,
        // and a further UpdateAnimator enables it again.
        alive.UpdateAnimator();
        holon.UpdateSkin("alive", BuildingTransitionType.Progress);
        Assert.False(alive.m_Animator!.Enabled);
        alive.UpdateAnimator();
        Assert.True(alive.m_Animator.Enabled);
    }
}
