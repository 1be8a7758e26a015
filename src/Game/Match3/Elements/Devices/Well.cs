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

    /// <summary>Show the chips that it will throw; they start there.</summary>
    public Transform[] chipSlots = [];

    /// <summary>For the markers, by colour.</summary>
    public Sprite[] chipSprites = [];

    public override int Gives(int goal) => goal == id ? IGoalSource.Endless : 0;

    public override void Initialize()
    {
        Attach();
        ShowWater(0);
        ShowMarkers(false);
    }

    public override bool TryCrush()
    {
        if (!CountHit() || level < 1) return false;
        ContentAssistant.main.GetItem(Constants.LOCK_CRUSH_EFFECT, Transform.Position);
        AudioAssistant.Shot(Constants.ROPE_CRUSH_SOUND);
        level--;
        ShowWater(level);
        if (level > 0) return true;
        ShowMarkers(false);
        BoostManager.ApplyChipConvertWell(chipSlots, id, ThrownChips);
        Run(Restore());
        return true;
    }

    Steps Restore()
    {
        yield return Wait.Seconds(RestoreDelay);
        level = FullLevel;
        ShowWater(level);
        ShowMarkers(true);
    }

    void ShowMarkers(bool on)
    {
        foreach (var marker in chipSlots)
            if (marker.Host.Get<SpriteView>() is { } picture)
                (picture.Sprite, picture.Enabled) = (chipSprites[Math.Clamp(id, 0, chipSprites.Length - 1)], on);
    }

    void ShowWater(int layers)
    {
        for (var i = 0; i < levelSprites.Length; i++) levelSprites[i].Enabled = i < layers;
    }
}
