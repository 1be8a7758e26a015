namespace Brisvale.Game;

/// <summary>The keeper beside a window of a level, dressed for how hard the level is.</summary>
public sealed class LevelKeeper : Behaviour
{
    // Set by the template.
    public UiPuppet manSkeletonGraphic;

    /// <summary>In the order of difficulty.</summary>
    public string[] skins = [];

    /// <param name="anims">One after the other; the last one goes on.</param>
    public void Play(params ReadOnlySpan<string> anims)
    {
        if (GameController.Instance is { } game) manSkeletonGraphic.SetSkin(skins[(int)game.GetCurrentLevelHard() - 1]);
        var steps = new List<SkeletonAnimData>();
        foreach (var anim in anims) steps.Add(new() { animName = anim, loop = steps.Count == anims.Length - 1 });
        UtilityTools.ShowSkeletonAnimationWithIndex(manSkeletonGraphic, steps);
    }
}
