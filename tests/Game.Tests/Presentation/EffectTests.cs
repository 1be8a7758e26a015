/*
 * Tries out the small components that make up visual effects: particles and their timelines, the
 * background, sorting layers, the shine and the chip clips. Most tests describe an object in XML,
 * add it with Templates.Add, create it with Templates.Make and step a headless App before looking
 * at the result. Each test owns its App and disposes of it at the end.
 */
using Brisvale.Game;
using Xunit;

namespace Match3Engine;

public sealed class EffectTests
{
    [Fact]
    public void An_effect_that_is_not_pooled_goes_when_it_has_played()
    {
        using var app = App.Headless();
        Templates.Add("""
            <Object name="Puff">
              <Particles duration="0.5" life="0.2 0.5" bursts="0 3" loop="false" />
              <ParticleEffectBase />
            </Object>
            """);
        var puff = Templates.Make("Puff");

        // The duration of 0.5 and the longest life of 0.5 add up to 1 second, or 60 frames: the
        // object is still there after 55 and gone after 65.
        for (var i = 0; i < 55; i++) app.Step(1f / 60);
        Assert.True(puff != null);
        for (var i = 0; i < 10; i++) app.Step(1f / 60);
        Assert.True(puff == null);
    }

    /// <summary>
    /// Particles live for 100 seconds, so the count is the sum of what was emitted. Each delay runs
    /// from the item before it: one particle comes at 0.5 seconds, two at 1.5, and then the list
    /// starts over with one at 2.0.
    /// </summary>
    [Fact]
    public void A_sequence_emits_by_its_timeline_and_begins_anew_when_enabled()
    {
        using var app = App.Headless();
        Templates.Add("""
            <Object name="Snow">
              <Particles life="100" />
              <ParticleSequence particleSystem="#self">
                <sequence>
                  <item delay="0.5"><emitParams><item position="1 2" life="100" /></emitParams></item>
                  <item delay="1"><emitParams><item life="100" /><item life="100" /></emitParams></item>
                </sequence>
              </ParticleSequence>
            </Object>
            """);
        var snow = Templates.Make("Snow");
        var particles = snow.Get<Particles>()!;
        Assert.Equal([0, 1, 1, 3, 4], Count(0.4f, 0.2f, 0.8f, 0.2f, 0.5f));
        snow.Get<ParticleSequence>()!.Enabled = false;
        Assert.Equal([4], Count(2));
        // Enabling starts the first delay of 0.5 from zero: nothing new after 0.4 seconds, one
        // more particle after 0.6.
        snow.Get<ParticleSequence>()!.Enabled = true;
        Assert.Equal([4, 5], Count(0.4f, 0.2f));

        // The steps add up, as ConvertAll goes through them in order: 0.4 and 0.2 look at 0.4 and
        // 0.6 seconds.
        int[] Count(params float[] steps) => Array.ConvertAll(steps, seconds =>
        {
            Play(app, seconds);
            return particles.Count;
        });
    }

    [Fact]
    public void An_emitter_bursts_at_once_and_then_at_its_pace()
    {
        using var app = App.Headless();
        Templates.Add("""
            <Object name="Fountain"><Particles life="100" /><ParticleSystemEmmiter system="#self" emisionCount="2" duration="0.45" emitPause="0.1" /></Object>
            """);
        var fountain = Templates.Make("Fountain");
        app.Step(1f / 60);
        Assert.Equal(2, fountain.Get<Particles>()!.Count);
        Play(app, 1);
        // Bursts of 2 at 0, 0.1, 0.2, 0.3 and 0.4 seconds make 10; the next would fall after the
        // duration of 0.45.
        Assert.Equal(10, fountain.Get<Particles>()!.Count);
    }

    /// <summary>
    /// The scale is the camera size divided by 5, but not below 1: 7.2 gives 1.44, while 3 would
    /// give 0.6 and stays at 1.
    /// </summary>
    [Theory]
    [InlineData(3, 1)]
    [InlineData(7.2f, 1.44f)]
    public void The_background_grows_with_the_camera(float size, float scale)
    {
        using var app = App.Headless();
        var background = new SceneObject("background").Add<BackgroundScaler>();
        background.targetCamera = new SceneObject("camera").Add<Camera>();
        background.targetCamera.Size = size;
        app.Step(1f / 60);
        Assert.Equal(scale, background.Transform.LocalScale.X, 5);
    }

    [Fact]
    public void A_switcher_lets_one_sequence_play_at_a_time()
    {
        using var app = App.Headless();
        Templates.Add("""
            <Object name="Seasons">
              <Particles />
              <ParticleSequenceSwitcher components="#a; #b" />
              <Object name="a"><ParticleSequence particleSystem="#root" /></Object>
              <Object name="b"><ParticleSequence particleSystem="#root" /></Object>
            </Object>
            """);
        var switcher = Templates.Make("Seasons").Get<ParticleSequenceSwitcher>()!;
        // Switch runs after each check, so turn 0 sees the state right after creation, with a
        // enabled, turn 1 sees b, and turn 2 is back at a.
        for (var turn = 0; turn < 3; turn++, switcher.Switch())
            Assert.Equal([turn % 2 == 0, turn % 2 == 1], switcher.components.ConvertAll(x => x.Enabled));
    }

    [Fact]
    public void Trails_and_meshes_of_a_flying_thing_lie_over_the_board()
    {
        using var app = App.Headless();
        Templates.Add("""
            <Object name="Comet">
              <MeshView /><RocketLayer /><SpriteView /><RandomSprite sprites="board/Rainbow" />
              <Object name="own"><TrailView order="7" /><TrailSortLayer /></Object>
              <Object name="all"><TrailLayer /><Object name="tail"><TrailView order="7" /></Object></Object>
            </Object>
            """);
        var comet = Templates.Make("Comet");
        Play(app, 0.1f);
        View[] views = [comet.Get<MeshView>()!, comet.Transform.Child("own")!.Host.Get<TrailView>()!, comet.Transform.Child("all")!.Host.Find<TrailView>()!];
        // The three ways to reach the layer differ in order: RocketLayer puts the mesh at 21,
        // TrailSortLayer keeps the trail's own 7, and TrailLayer changes the trail of its child
        // from 7 to 1.
        Assert.Equal([("Particles", 21), ("Particles", 7), ("Particles", 1)], Array.ConvertAll(views, x => (x.SortLayer, x.Order)));
        // One sprite in the list leaves RandomSprite no choice, which makes the result certain.
        Assert.Same(Assets.Load<Sprite>("board/Rainbow"), comet.Get<SpriteView>()!.Sprite);
    }

    [Fact]
    public void A_shine_runs_over_its_own_picture_alone()
    {
        using var app = App.Headless();
        Templates.Add("""<Ui name="Shiny"><Picture /><ShineHelper shineMaterial="shine" /></Ui>""");
        var shine = Templates.Make("Shiny").Get<ShineHelper>()!;
        Play(app, 0.1f);
        shine.shineLocation = 0.6f;
        Play(app, 0.1f);
        // The picture has to draw with a copy of the material. If it wrote to the shared one,
        // other pictures using that would shine too.
        Assert.Equal((0.6f, 0), (shine.Host.Get<Picture>()!.Material!.Get("_ShineLocation"), shine.shineMaterial.Get("_ShineLocation")));
    }

    [Fact]
    public void Clips_are_played_by_their_role_and_an_event_leads_to_another_one()
    {
        using var app = App.Headless();
        Templates.Add("""
            <Object name="Actor" base="Piece">
              <ChipAnimationController animations="Match3/ChipAnimations/SimpleChip" />
              <ChipAnimationEvent />
            </Object>
            """);
        var actor = Templates.Make("Actor");
        var (roles, clips) = (actor.Get<ChipAnimationController>()!, actor.Get<ClipPlayer>()!);
        var names = roles.animations;
        (Func<bool, bool> Play, string Clip)[] cases =
        [
            (roles.PlayAppearAnimation, names._appearAnimName), (roles.PlayDestroyAnimation, names._destroyAnimName),
            (roles.PlayIdleAnimation, names._idleAnimName), (roles.PlayFallAnimation, names._fallAnimName),
            (roles.PlayFadeInAnimation, names._fadeInAnimName), (roles.PlayFadeOutAnimation, names._fadeOutAnimName),
            (roles.PlayBumpDownAnimation, names._bumpDownAnimName), (roles.PlayLandingAnimation, names._landingAnimName),
            (roles.PlayHintAnimation, names._hintAnimName), (roles.PlayDefeatAnimation, names._defeatAnimName),
        ];
        // The expected names come from the animations asset itself, so renaming a clip there does
        // not break the test.
        foreach (var (play, clip) in cases) Assert.Equal((true, clip), (play(false), clips.PlayingName));
        Assert.Equal((false, ""), (roles.PlayLockedAnimation(false), names._lockedAnimName));

        // The defeat clip was the last to start, so the hint can be playing only because the event
        // started it by its clip name.
        actor.Get<ChipAnimationEvent>()!.PlayAnimation("Flashing");
        Assert.True(roles.IsPlayHintAnimation(null));
    }

    static void Play(App app, float seconds)
    {
        // Rounds to whole frames, so 0.1 seconds are 6 steps.
        for (var i = 0; i < MathF.Round(seconds * 60); i++) app.Step(1f / 60);
    }
}
