namespace Match3Engine;

/// <summary>A box of boards over a cell. Its colour is only a look: any match beside it counts.</summary>
public sealed class WoodenBox : Block
{
    const int SpritesOfColor = 4;
    const float JumpTime = 0.1f;

    /// <summary>Four for each colour; the fourth is never shown.</summary>
    public Sprite[] colorBoxSprites = [];

    Sprite[] spritesShare = [];

    bool IsColored => color >= 0;

    public override int Gives(int goal) => goal == (int)Constants.ChipType.Block ? 1 : 0;

    public override void Initialize()
    {
        spritesShare = IsColored ? colorBoxSprites.AsSpan(SpritesOfColor * color, SpritesOfColor - 1).ToArray() : sprites;
        base.Initialize();
        ShowLayers(spritesShare);
    }

    /// <summary>While it breaks, chips already fall in and match.</summary>
    public override bool ProcessMatchIn() => level > 0;

    public override bool ProcessMatchNear(int nearId)
    {
        TryCrush();
        return true;
    }

    public override bool TryCrush()
    {
        if (level < 1 || !CountHit()) return false;
        Run(Crush());
        return true;
    }

    Steps Crush()
    {
        RemoveLayer();
        if (level != 0)
        {
            Play("BoxJump");
            yield return Wait.Seconds(JumpTime);
            ShowCrush();
            ShowLayers(spritesShare);
            yield break;
        }

        var crush = Play("BoxCrush");
        Score();
        Free();
        Tell.Goal(this, (int)Constants.ChipType.Block);
        yield return crush;
        ShowCrush();
        Destroy(Host);
    }

    void ShowCrush()
    {
        var layer = level is >= 1 and <= 3 ? level : 0;
        if (!IsColored) SessionAssistant.main.Pool.Show($"BlockCrush_{layer}", Transform.Position);
        else ContentAssistant.main.GetItem(layer == 3 ? "ColorNWoodenBoxCrush_3" : $"Color{color}WoodenBoxCrush_{layer}", Transform.Position);
        AudioAssistant.Shot(Constants.BLOCK_CRUSH_SOUND);
    }
}
