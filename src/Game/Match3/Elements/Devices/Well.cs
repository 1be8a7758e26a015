namespace Match3Engine;

/// <summary>Loses water with each hit. When it is dry, it throws chips of its colour onto the board and fills up again.</summary>
public sealed class Well : Block
{
    const int FullLevel = 3;
    const int ThrownChips = 5;
    const float RestoreDelay = 0.8f;

    // Set by the template.

    /// <summary>Pictures of the water, the lowest first.</summary>
    public SpriteView[] levelSprites = [];

    /// <summary>Where the thrown chips start.</summary>
    public Transform[] chipSlots = [];

    public override void Initialize()
    {
        Attach();
        ShowWater(0);
    }

    public override void TryCrush()
    {
        if (!CountHit() || level < 1) return;
        ContentAssistant.main.GetItem(Constants.LOCK_CRUSH_EFFECT, Transform.Position);
        AudioAssistant.Shot(Constants.ROPE_CRUSH_SOUND);
        level--;
        ShowWater(level);
        if (level > 0) return;
        BoostManager.ApplyChipConvertWell(chipSlots, id, ThrownChips);
        Run(Restore());
    }

    Steps Restore()
    {
        yield return Wait.Seconds(RestoreDelay);
        level = FullLevel;
        ShowWater(level);
    }

    void ShowWater(int layers)
    {
        for (var i = 0; i < levelSprites.Length; i++) levelSprites[i].Enabled = i < layers;
    }
}
