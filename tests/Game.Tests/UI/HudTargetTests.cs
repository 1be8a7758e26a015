/*
 * Checks the helpers that find places on the town's HUD and send things there, and two features
 * that build on it, the prompt for animal quests and the room left beside buttons. The constructor
 * enters the town first, because the places are looked up in the current town window.
 */
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Flights, prompts and offsets that need the town's HUD.</summary>
public sealed class HudTargetTests : IDisposable
{
    readonly HeadlessGame game = new();

    public HudTargetTests() => game.EnterTown();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Two objects leave the same point for the coin counter in one second, one by each method, so
    /// the straight one serves as the measure for the bow.
    /// </summary>
    [Fact]
    public void A_coin_flies_in_a_bow_and_ends_on_its_counter()
    {
        var (bowed, straight) = (new SceneObject("bowed").Transform, new SceneObject("straight").Transform);
        var counter = HolonExtensions.GetItemOnGameUI(SoftCurrencyType.Coins).Transform;
        // From the origin the bow would have no height.
        bowed.Position = straight.Position = new Vector3(2, 1, 0);
        HolonExtensions.FlyToPoint(bowed, bowed, counter, 1);
        HolonExtensions.FlyToPoint2(straight, straight, counter, 1);
        // Measured on the way: once both have arrived they lie on the counter, and no bow is left
        // to see.
        game.Play(0.4f);
        // Below takes the height of the line at the point's X and subtracts the point's own. For a
        // line from (0, 0) to (4, 4) and the point (2, 1) that is 2 - 1 = 1. The line must not be
        // upright, or it would divide by zero.
        Assert.True(Below(straight.Position, counter.Position, bowed.Position) > 0.1f, $"{bowed.Position} {straight.Position} {counter.Position}");
        game.Play(1);
        Assert.True(Vector3.Distance(bowed.Position, counter.Position) < 0.01f);
        Assert.True(Vector3.Distance(straight.Position, counter.Position) < 0.01f);

        // How far a point lies below the line through a and b.
        static float Below(Vector3 a, Vector3 b, Vector3 point) => a.Y + (point.X - a.X) * (b.Y - a.Y) / (b.X - a.X) - point.Y;
    }

    [Fact]
    public void Each_kind_of_reward_has_a_place_of_its_own_on_the_hud()
    {
        SceneObject[] places =
        [
            HolonExtensions.GetCoinsOnGameUI().Host, HolonExtensions.GetLivesOnGameUI(), HolonExtensions.GetBagOnGameUI(),
            HolonExtensions.GetItemOnGameUI(), HolonExtensions.GetItemOnGameUI(BoosterType.Hammer),
        ];
        Assert.Distinct(places);
        Assert.All(places, x => Assert.Same(UIGameWindow.Current, x.FindUp<UIGameWindow>()));
        // The place for coins can be reached by currency or through the counter, and both ways
        // must end at the same icon.
        Assert.Same(HolonExtensions.GetItemOnGameUI(SoftCurrencyType.Coins), HolonExtensions.GetCoinsOnGameUI().GetIcon().Host);
        // Only the chosen axis moves: 2 + 5 = 7, while X and Z stay.
        Assert.Equal(new Vector3(1, 7, 3), HolonExtensions.AddOffset(new Vector3(1, 2, 3), HolonExtensions.Axis.Y, 5));
    }

    /// <summary>
    /// One level below the threshold the button stays at 0; on the threshold itself it already
    /// moves by 103.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 103)]
    public void Buttons_make_room_from_the_level_on_at_which_friends_come(int levelsPast, float room)
    {
        game.Progress.MaxMatch3Level = ResourceManager.GetGeneralSettings().facebookOpenLevel + levelsPast;
        var button = new SceneObject("button");
        // Kept inactive until listItems is filled, because the component does its work when it is
        // switched on; an active button would be handled with no list.
        button.SetActive(false);
        button.Add<OffsetTools>().listItems = [button];
        button.SetActive(true);

        Assert.Equal(room, button.Transform.LocalPosition.X);
    }

    /// <summary>
    /// An open journal isn't enough: the container of the animal areas must be the part on view.
    /// </summary>
    [Fact]
    public void The_prompt_for_animal_quests_opens_the_journal_at_the_animal_areas()
    {
        new Tooltips.TooltipOpenAnimalQuests().Show();
        game.Play(1);

        var journal = UIMainController.Instance.GetWindow<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL)!;
        Assert.True(journal.IsWindowVisible() && journal.animalAreaContainer.Host.ActiveInScene);
    }
}
