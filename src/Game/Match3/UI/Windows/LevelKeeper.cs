namespace Brisvale.Game;

/// <summary>The keeper beside a window of a level, dressed for how hard the level is.</summary>
public sealed class LevelKeeper : Behaviour
{
    // Set by the template.
    public UiPuppet manSkeletonGraphic;

    /// <summary>In the order of difficulty.</summary>
    public string[] skins = [];

    /// <summary>On the ribbon that belongs to the skin, where there is one.</summary>
    public Label? title;

    /// <summary>Its outlines, in the order of difficulty.</summary>
    public Material[] outlines = [];

    /// <param name="anims">One after the other; the last one goes on.</param>
    public void Play(params ReadOnlySpan<string> anims)
    {
        var hard = GameController.Instance is { } game ? (int)game.GetCurrentLevelHard() - 1 : 0;
        manSkeletonGraphic.SetSkin(skins[hard]);
        if (title != null) title.FontMaterial = outlines[hard];
        var steps = new List<SkeletonAnimData>();
        foreach (var anim in anims) steps.Add(new() { animName = anim, loop = steps.Count == anims.Length - 1 });
        UtilityTools.ShowSkeletonAnimationWithIndex(manSkeletonGraphic, steps);
    }
}
