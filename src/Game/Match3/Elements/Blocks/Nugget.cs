namespace Match3Engine;

/// <summary>Gold on an empty cell; each hit breaks off a piece.</summary>
public sealed class Nugget : Block
{
    const float CollectDelay = 0.45f;
    const float MaskTime = 2;

    // Set by the template.

    /// <summary>The pieces of gold on it, one for each hit. The first one goes with the nugget.</summary>
    public Transform[] goldSlots = [];

    /// <summary>Hidden for a while after each hit.</summary>
    public SceneObject? nuggetMaskObj;

    public override int Gives(int goal) => goal == (int)Constants.ChipType.GoldFromNugget ? level : 0;

    public override void Initialize()
    {
        Attach();
        SetVisibleGoldOnNugget();
        if (Clips != null) Run(Breath.Play(Clips, "NuggetGlow"));
    }

    public override bool TryCrush()
    {
        if (level < 1 || !CountHit()) return false;
        if (nuggetMaskObj != null) nuggetMaskObj.SetActive(false);
        AudioAssistant.Shot(Constants.BLOCK_CRUSH_SOUND);
        Play("NuggetShake");
        RemoveLayer();
        SetVisibleGoldOnNugget();
        Run(StartCollect(isLast: level == 0));
        return true;
    }

    void SetVisibleGoldOnNugget()
    {
        for (var i = Math.Max(1, level); i < goldSlots.Length; i++) goldSlots[i].Host.SetActive(false);
    }

    Steps StartCollect(bool isLast)
    {
        using (SessionAssistant.main.processing.Take(this)) yield return Wait.Seconds(CollectDelay);
        Tell.Goal(this, (int)Constants.ChipType.GoldFromNugget, "FlyGoldFromNugget", 0.7f);
        ContentAssistant.main.GetItem("NuggetCrush", Transform.Position);
        if (isLast)
        {
            slot.gravity = true;
            Destroy(Host);
            yield break;
        }

        yield return Wait.Seconds(MaskTime);
        if (nuggetMaskObj != null) nuggetMaskObj.SetActive(true);
    }
}
