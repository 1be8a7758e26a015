/*
 * Covers what is laid over the town: snow, bubbles above buildings and characters, quest pins, a
 * scene's flag and trigger volumes. The tests place a character or pin, run a few frames for the
 * layout to follow, and compare rectangles from UIBubbles.AreaOf in the window's coordinates.
 * Conversions from the window to the town go through Device.ScreenSize and the main camera, so
 * they hold for each tested screen size. Panels are filled first, so that they take up the room
 * they would with their buttons shown.
 */
using System.Linq;
using CharacterSystem;
using Xunit;
using static Brisvale.Game.Tests.TownVisit;

namespace Brisvale.Game.Tests;

/// <summary>What can dress the town: snow, bubbles and things that answer.</summary>
public sealed class TownDecorTests : IDisposable
{
    readonly TownVisit town = new();

    HeadlessGame Game => town.Game;

    /// <summary>
    /// Read from the first particle system of the shared snow, whichever object switched it.
    /// </summary>
    static bool Snows => UISnowTrigger.Snow!.particleSystems[0].Emitting;

    public void Dispose() => town.Dispose();

    [Fact]
    public void The_snow_switch_is_remembered_but_neither_a_flip_nor_a_snow_building_is()
    {
        var toggle = new SceneObject("toggle").Add<UISnowTrigger>();
        // With setOnEnable the toggle applies the remembered setting each time it is enabled,
        // which the last step relies on.
        toggle.setOnEnable = true;
        toggle.OnPress(true);
        // Stops the snow but leaves the remembered value at true, as set by OnPress.
        toggle.Flip();
        Assert.False(Snows);
        var cannon = new SceneObject("cannon").Add<SnowBuilding>();
        Assert.True(Snows);
        cannon.Enabled = false;
        Assert.False(Snows);

        // Switching off and on again reads the remembered setting. Had the flip or the cannon
        // overwritten it, there would be no snow now.
        toggle.Enabled = false;
        toggle.Enabled = true;
        Assert.True(Snows);
    }

    [Fact]
    public void A_bubble_hangs_over_a_building_while_it_is_in_the_listed_state_and_a_tap_on_it_calls_the_keeper()
    {
        // The entry has to be in the settings before the second manager is added, because the
        // first one has already made its clouds. The new manager borrows the first one's template.
        ResourceManager.GetLocationBuildingCloudSettings()!.items.Add(new() { buildingKey = "market", state = Building.State.Built, icon = Assets.NoPicture });
        var first = App.Find<UILocationCloudManager>()!;
        var manager = first.Host.Add<UILocationCloudManager>();
        manager.cloudTemplate = first.cloudTemplate;
        Game.Step(2);
        var bubble = manager.clouds[^1];
        Assert.False(bubble.Host.Active);

        Get("market").StepProgress("built");
        town.LookAt("market");
        Game.Play(0.5f);
        Game.Press(bubble.Icon.Transform);
        // The map's point named "market" is where the keeper should end up; within 0.5 counts as
        // there.
        var door = TownSpace.ToWorld(Assets.Load<TownMap>("Town/map")!.points.Find(x => x.name == "market")!.at);
        Assert.True(bubble.Host.Active);
        Game.Until(() => Vector3.Distance(Game.Game.MainCharacter!.GetPosition(), door) < 0.5f, "she doesn't come");

        manager.HideClouds();
        Assert.False(bubble.Host.Active);
        manager.ShowClouds();
        Assert.True(bubble.Host.Active);

        // The entry lists only the Built state, so leaving it hides the bubble although ShowClouds
        // was called.
        Get("market").MakeCustomizeable();
        Game.Step();
        Assert.False(bubble.Host.Active);
    }

    [Fact]
    public void A_bubble_gives_way_to_each_panel_of_the_HUD()
    {
        var (tansy, bubbles) = (Game.Game.MainCharacter!, UIGameWindow.Current!.bubbles);
        // Otherwise she could walk off between being placed and being measured.
        tansy.CharacterAI!.Enable(false);
        var panels = FullPanels();
        foreach (var panel in panels)
        {
            // Her head is behind it.
            tansy.SetPosition(Lens.MainCamera.ToWorld(new Vector3(panel.Host.FindUp<Canvas>()!.ToScreen(panel.Center), -Lens.Transform.Position.Z)));
            bubbles.ShowBubble<UIDialogueBubble>(tansy, "Sorted. I counted.", out var bubble);
            Game.Step(2);
            var place = UIBubbles.AreaOf((UiRect)bubble.Transform);
            // Checked against all panels, since giving way to one could push the bubble onto
            // another.
            Assert.All(panels, x => Assert.False(UIBubbles.AreaOf(x).Meets(place), $"{x.Host.Name} is covered: {place}"));
            bubble.Hide();
        }
    }

    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1280, 720)]
    [InlineData(2520, 1080)]
    [InlineData(720, 1280)]
    public void A_pin_behind_a_panel_or_half_out_of_the_picture_comes_to_where_it_can_be_seen_and_pressed(int width, int height)
    {
        ((QuietGraphics)App.Current.Platform.Graphics).Screen = new Vector2(width, height);
        var (panels, pin) = (FullPanels(), App.Find<UIQuestPinManager>()!.clouds[0]);
        var (own, window) = ((UiRect)pin.Transform, ((UiRect)pin.Transform.Parent!).Rect);
        // The spots are the middle of each panel, two opposite corners of the window, and a point
        // 50 above its upper edge.
        foreach (var spot in (Vector2[])[.. panels.Select(x => UIBubbles.AreaOf(x).Center), window.Min, window.Max, new(0, window.YMax + 50)])
        {
            Hang(spot);
            var place = UIBubbles.AreaOf(own);
            Assert.All(panels, x => Assert.False(UIBubbles.AreaOf(x).Meets(place), $"{x.Host.Name} covers a pin for {spot}"));
            // The part of the pin inside the window equals the whole pin, so nothing of it is cut
            // off.
            Assert.Equal(place, place.Common(window));
        }

        Hang(Vector2.Zero);
        // A pin with nothing in its way stays where its target is, within 1.
        Assert.Equal(0, own.LocalPosition.AsVector2().Length(), 1f);
        // Only targets near the window are pulled in. At twice the corner's distance the pin stays
        // out of sight.
        Hang(window.Max * 2);
        Assert.False(UIBubbles.AreaOf(own).Meets(window));

        void Hang(Vector2 spot)
        {
            // Turns a spot in the window into a share of it, then into pixels, then into a point
            // of the town. In a window from -500 to 500, a spot at 250 has the share 0.75.
            var share = (spot - window.Min) / window.Size;
            pin.SetTarget(null, Lens.MainCamera.ToWorld(new Vector3(share * Device.ScreenSize, -Lens.Transform.Position.Z)));
            Game.Step(2);
        }
    }

    /// <summary>
    /// Shares of the screen: the left and right edges, the bottom, and just below the top.
    /// </summary>
    [Theory]
    [InlineData(0, 0.3f)]
    [InlineData(1, 0.3f)]
    [InlineData(0.5f, 0)]
    [InlineData(0.5f, 0.97f)]
    public void Words_of_a_neighbour_at_the_edge_stay_in_the_window_and_go_with_the_neighbour(float x, float y)
    {
        var (osgood, bubbles) = (Game.Game.InstantiateCharacter("osgood", Vector3.Zero, Vector3.Zero)!, UIGameWindow.Current!.bubbles);
        osgood.CharacterAI!.Enable(false);
        Stand(new Vector2(x, y));
        bubbles.ShowBubble<UIDialogueBubble>(osgood, "You’ve missed me. I counted.", out var bubble);
        Game.Step(2);
        var (place, window) = (UIBubbles.AreaOf((UiRect)bubble.Transform), ((UiRect)bubble.Transform.Parent!).Rect);
        Assert.True(place.X >= window.X && place.Y >= window.Y && place.XMax <= window.XMax && place.YMax <= window.YMax, $"{place} is cut");

        // Three times the offset from the middle puts the neighbour well outside: (0, 0.3) becomes
        // (-1.5, -0.6), and (0.5, 0.97) becomes (0, 1.41). The bubble must then leave too and not
        // stick to the edge.
        Stand((new Vector2(x, y) - new Vector2(0.5f)) * 3);
        Game.Step(2);
        Assert.False(UIBubbles.AreaOf((UiRect)bubble.Transform).Meets(window));

        void Stand(Vector2 share) =>
            osgood.SetPosition(Lens.MainCamera.ToWorld(new Vector3(share * Device.ScreenSize, -Lens.Transform.Position.Z)));
    }

    [Fact]
    public void No_speech_bubble_of_the_town_shows_over_a_level()
    {
        UIGameWindow.Current!.bubbles.ShowBubble<UIDialogueBubble>(Game.Game.MainCharacter!, "Hello", out var bubble);
        Assert.True(bubble.Host.ActiveInScene);
        // The level's number has to be set before the scene is loaded.
        Match3Engine.LevelLoadController.SetCurrentLevelNum(1);
        SceneLoader.Instance!.LoadMatch3();
        Game.Until(() => SceneLoader.IsInLevel && SceneLoader.IsAtRest, "no level");
        Game.Play(2);
        Assert.True(App.Find<UIBubble>() == null);
    }

    [Fact]
    public void The_scene_about_the_first_part_shows_a_part_once_its_line_is_typed()
    {
        ActionManager.Instance!.ShowFirstOpenDebrisDialog();
        Game.Until(() => UICharacterDialogueWindow.Current.FlagObj.Active, "no part shows");
        town.SkipScene();
        // showFlag is static, so if the skipped scene left it set, the next dialogue would begin
        // with it.
        Assert.False(UICharacterDialogueWindow.showFlag);
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void A_volume_raises_its_flag_only_for_the_listed_layers()
    {
        var machine = Game.Game.MainCharacter!.AnimController!.Animator!;
        Game.Game.MainCharacter.TakeOnStage();
        Game.Game.MainCharacter.AnimController.EndGestures();
        var volume = Box("volume").Host.Add<AnimatedTriggeredObject>();
        volume.Host.Get<HitArea>()!.Trigger = true;
        (volume.animators, volume.boolValue, volume.mask) = ([machine], CharacterAnimatorController.Sit, ["Guests"]);
        // Same place as the volume but not on a listed layer, so the flag stays down.
        Box("stranger");
        Game.Step(5);
        Assert.False(machine.Bool(volume.boolValue));

        Box("guest").Host.Layer = "Guests";
        Game.Step(5);
        Assert.True(machine.Bool(volume.boolValue));
    }

    /// <summary>
    /// Each box has a size of 1 and the same position, far from the town's middle, so any two of
    /// them overlap completely.
    /// </summary>
    static HitArea Box(string name)
    {
        var area = new SceneObject(name).Add<HitArea>();
        (area.Size, area.Transform.Position) = (Vector3.One, new Vector3(500, 0, 0));
        return area;
    }

    /// <summary>With all their buttons.</summary>
    UiRect[] FullPanels()
    {
        var panels = UIGameWindow.Current!.bubbles.panels;
        Game.Play(1);
        foreach (var panel in panels)
        {
            // Offers come from the store.
            if (panel.ChildCount == 0) EngineObject.Clone(UIGameWindow.Current.WinningStreakBtn, panel);
            // Hidden buttons would make a panel smaller than it can get, and the tests would miss
            // overlaps.
            for (var i = 0; i < panel.ChildCount; i++) panel.Child(i)!.Host.SetActive(true);
        }

        // The layout needs these frames to grow the panels around the new buttons before they are
        // measured.
        Game.Step(2);
        return panels;
    }
}
