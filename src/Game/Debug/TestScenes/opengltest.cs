using Match3Engine;

namespace Brisvale.Game;

#pragma warning disable CS8981 // No keyword will ever have this name.

/// <summary>Tries the draws that the drop rates rely on. Its buttons write what comes out into the log.</summary>
public sealed class opengltest : Behaviour
{
    const int Colors = 6, Draws = 100, Runs = 10000;

    /// <summary>One colour drops more often, and three less.</summary>
    const int ColorsDrawn = 4;

    /// <summary>A colour's weight is this plus its number.</summary>
    const float BaseWeight = 100;

    // Set by the scene.
    public float[] _drops = [];
    public float P2 = 60;
    public float currentP = 50;

    readonly List<float> _colorOfChipsToDrop = [];

    public float HigherRateNum { get; private set; } = 150;

    public float LowerRateNum { get; private set; } = 25;

    public void initRand()
    {
        _colorOfChipsToDrop.Clear();
        for (var color = 0; color < Colors; color++) _colorOfChipsToDrop.Add(color);
        Log.Info($"Colours: {RandFuncs.Dump(_colorOfChipsToDrop)}");
    }

    public void onRandTest()
    {
        var fast = new FastSample(_drops);
        Log.Info($"{Draws} draws by the weights {RandFuncs.Dump(_drops)}");
        Log.Info($"  one after the other: {Count(_drops.Length, Draws, () => RandFuncs.Sample(_drops))}");
        Log.Info($"  from the table: {Count(_drops.Length, Draws, fast.Next)}");
    }

    public void removeFromListTest()
    {
        var removed = _colorOfChipsToDrop.RemoveAll(color => color % 3 == 0);
        Log.Info($"{removed} multiples of 3 are gone; left: {RandFuncs.Dump(_colorOfChipsToDrop)}");
    }

    public void RemoveColor(float color) => RemoveIntFromList(_colorOfChipsToDrop, color);

    /// <summary>Shows what goes wrong on a walk from the front: of two equal neighbours one stays.</summary>
    public static List<float> RemoveIntFromList(List<float> ints, float value)
    {
        var before = RandFuncs.Dump(ints);
        for (var i = 0; i < ints.Count; i++)
            if (ints[i] == value)
                ints.Remove(value);
        Log.Info($"{before} without {value}: {RandFuncs.Dump(ints)}");
        return ints;
    }

    public void CalculateHigerLowerRate()
    {
        var share = MathF.Min(currentP, P2) / P2;
        (HigherRateNum, LowerRateNum) = (100 + 50 * share, 100 - 75 * share);
        Log.Info($"At P {currentP} of {P2} the higher rate is {HigherRateNum:0.##}, the lower {LowerRateNum:0.##}");
    }

    /// <summary>How often each colour becomes the one that drops more often.</summary>
    public void TestSampleList()
    {
        if (_colorOfChipsToDrop.Count < ColorsDrawn) initRand();
        Log.Info($"The first of {ColorsDrawn} colours in {Runs} runs: {Count(Colors, Runs, () => DrawColors()[0])}");
        Log.Info($"One run: {RandFuncs.Dump(DrawColors())}");
    }

    public void onenterSplashScene() => Scenes.Load(SceneLoader.Start);

    public void shakecamera() => CameraShake.shakeit();

    /// <summary>The numbers in the log show the order in which routines run.</summary>
    protected override void OnFirstFrame()
    {
        Log.Info($"Graphics: {Device.Graphics}");
        Log.Info("Step 1: before the start");
        Run(Test());
        Log.Info("Step 4: after the start");
    }

    static string Count(int kinds, int times, Func<int> draw)
    {
        var counts = new int[kinds];
        while (times-- > 0) counts[draw()]++;
        return RandFuncs.Dump(counts);
    }

    static Steps DoSomething()
    {
        Log.Info("Step 3.0: the inner routine begins");
        yield return Wait.Seconds(0.35f);
        Log.Info("Step 3.1: it has waited");
        yield return Wait.Frame;
        Log.Info("Step 5: it ends");
    }

    Steps Test()
    {
        Log.Info("Step 2: the outer routine begins");
        yield return Run(DoSomething());
        Log.Info("Step 6: the outer routine ends");
    }

    /// <summary>None comes twice.</summary>
    int[] DrawColors()
    {
        var weights = _colorOfChipsToDrop.ConvertAll(color => color + BaseWeight);
        var drawn = new int[ColorsDrawn];
        for (var i = 0; i < drawn.Length; i++)
        {
            var index = RandFuncs.Sample(weights);
            drawn[i] = (int)(weights[index] - BaseWeight);
            weights.RemoveAt(index);
        }

        return drawn;
    }
}
