/*
 * Checks the helpers that need a running engine: singletons, delayed calls, the calendar, weighted
 * draws and rows of animations. Each test has its own headless App, and time passes only when the
 * test calls Step, so delays can be counted in steps. Clock.Scale slows or stops game time, and a
 * fixed Calendar in Clock.Source replaces the date and time zone.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Singletons, delayed calls, dates and weighted draws.</summary>
public sealed class FoundationTests : IDisposable
{
    readonly App app = App.Headless(seed: 3);

    public void Dispose() => app.Dispose();

    [Fact]
    public void The_first_singleton_stays_and_a_later_one_removes_its_object()
    {
        // Asking for the instance does not make one. Only CreateInstance at the end does, and it
        // names the new object after the class.
        Assert.True(Keeper.Instance == null);
        var first = new SceneObject("first").Add<Keeper>();
        var second = new SceneObject("second").Add<Keeper>();
        // The step lets the engine carry out the removal of the second object.
        app.Step(0.1f);
        Assert.True(second == null);
        Assert.Same(first, Keeper.Instance);
        Assert.Equal(1, first.inits);

        EngineObject.Destroy(first.Host);
        app.Step(0.1f);
        Assert.False(Keeper.HasInstance);
        Assert.Equal("Keeper", Keeper.CreateInstance(false).Host.Name);
    }

    [Fact]
    public void A_delayed_call_comes_in_game_time_and_never_inside_the_call()
    {
        var told = new List<string>();
        InvokeHelper.Invoke(() => told.Add("soon"), 0);
        InvokeHelper.Invoke(told.Add, "later", 1);
        // A missing action is accepted and adds nothing to the list.
        InvokeHelper.Invoke(null, 0.5f);
        // Even a delay of 0 waits for the next step, so a caller can finish its own work first.
        Assert.Empty(told);
        app.Step(0.1f);
        Assert.Equal(["soon"], told);

        Clock.Scale = 0;
        // Twenty steps would be two seconds, but at scale 0 none of it counts towards the delay.
        for (var i = 0; i < 20; i++) app.Step(0.1f);
        Assert.Equal(["soon"], told);

        Clock.Scale = 1;
        // With the first step this makes 1.1 seconds of game time, just past the delay of 1.
        for (var i = 0; i < 10; i++) app.Step(0.1f);
        Assert.Equal(["soon", "later"], told);
    }

    [Fact]
    public void A_call_after_a_routine_waits_for_all_of_it()
    {
        var told = "";
        InvokeHelper.Invoke(() => told += "done", Talk());
        // Half a second covers the wait of 0.2. If the call did not wait for the end of the
        // routine, "done" would come before "two".
        for (var i = 0; i < 5; i++) app.Step(0.1f);
        Assert.Equal("one two done", told);

        Steps Talk()
        {
            told += "one ";
            yield return Wait.Seconds(0.2f);
            told += "two ";
        }
    }

    [Theory]
    [InlineData(5, 59, TimeOfDay.Night)]
    [InlineData(6, 0, TimeOfDay.Morning)]
    [InlineData(12, 0, TimeOfDay.Day)]
    [InlineData(17, 59, TimeOfDay.Day)]
    [InlineData(18, 0, TimeOfDay.Evening)]
    public void The_quarters_of_the_day_follow_the_players_clock(int hour, int minute, TimeOfDay expected)
    {
        // The source holds UTC, so the three hours of the offset are taken off first: 5:59 for the
        // player is 2:59 UTC.
        Clock.Source = new Calendar(new DateTime(2026, 3, 8, hour, minute, 0).AddHours(-3), TimeSpan.FromHours(3));
        // Every other quarter must say no, so no two of them overlap at a border.
        foreach (var time in Enum.GetValues<TimeOfDay>())
            Assert.Equal(time == expected, DateTimeUtils.IsTimeOfDay(time));
    }

    [Fact]
    public void Days_begin_at_the_players_midnight()
    {
        // 22:00 UTC is already 1:00 on 9 March for the player. That day began at 21:00 UTC on the
        // 8th, hence the 21 hours, while the UTC day began at 0:00 on the 8th.
        Clock.Source = new Calendar(new DateTime(2026, 3, 8, 22, 0, 0), TimeSpan.FromHours(3));
        var day = DateTimeUtils.ParceDateString("2026-03-08");
        Assert.Equal(day + 21 * 3600, DateTimeUtils.GetCurrentLocalDate0HourTimeUtc());
        Assert.Equal(day, DateTimeUtils.GetCurrentUtcDate0HourTime());
        // A date in another form gives 0 and no exception.
        Assert.Equal(0, DateTimeUtils.ParceDateString("08.03.2026"));
        // In spite of its name, the call takes the offset away: midnight becomes 21:00 of the day
        // before.
        Assert.Equal(day - 3 * 3600, DateTimeUtils.UnixTimeToLocalTime(day));

        var now = DateTimeUtils.GetCurrentTime();
        // The border belongs to the range: exactly one day ago is inside, one second more is
        // outside.
        Assert.True(DateTimeUtils.IsTimeBetweenDays(now - DateTimeUtils.SECONDS_IN_DAY, 0, 1));
        Assert.False(DateTimeUtils.IsTimeBetweenDays(now - DateTimeUtils.SECONDS_IN_DAY - 1, 0, 1));
    }

    [Fact]
    public void Draws_follow_the_weights()
    {
        var drawn = new int[3];
        for (var i = 0; i < 4000; i++) drawn[RandFuncs.Sample([1, 0, 3])]++;
        Assert.Equal(0, drawn[1]);
        // Weights of 1 and 3 give the first index a quarter of 4000 draws, about 1000, and the
        // range allows 150 either way.
        Assert.InRange(drawn[0], 850, 1150);
        // When all weights are zero the last index comes out, and an empty list gives -1.
        Assert.Equal(1, RandFuncs.Sample([0, 0]));
        Assert.Equal(-1, RandFuncs.Sample([]));
    }

    [Fact]
    public void A_new_row_of_animations_takes_the_place_of_the_old_one()
    {
        var ended = new List<string>();
        var puppet = new SceneObject("clouds").Add<Puppet>();
        puppet.Data = Assets.Load<PuppetData>("Clouds");
        Play("could3", "could1");
        // This comes before any step, so the first row is replaced before it has ended and none of
        // its callbacks may come in the ten seconds that follow.
        Play("could1");
        for (var i = 0; i < 600; i++) app.Step(1f / 60);
        Assert.Equal(["could1"], ended);

        void Play(params string[] names) => UtilityTools.ShowSkeletonAnimationWithIndex(
            puppet, [.. names.Select(x => new SkeletonAnimData { animName = x, callback = () => ended.Add(x) })]);
    }

    sealed class Keeper : TallowSingleton<Keeper>
    {
        public int inits;

        protected override void Init() => inits++;
    }

    /// <summary>
    /// The two properties are all that ITimeSource asks for, and they hold still however often the
    /// app steps.
    /// </summary>
    sealed record Calendar(DateTime Utc, TimeSpan LocalOffset) : ITimeSource;
}
