namespace Match3Engine;

/// <summary>
/// A rock over a cell, perhaps with a special chip inside. Only blasts crack it; its last layer also breaks
/// with a match beside it.
/// </summary>
public sealed class Stone : Block
{
    const int Rainbow = 4;

    // Set by the template.
    // The renderers of the chip inside.
    public SpriteView? bombBodySr;
    public SpriteView? bombLeadSr;
    public SpriteView? bombFrontSr;
    public SpriteView? bombBackSr;

    /// <summary>0 to 3 are bombs of that radius, 4 is a rainbow, −1 nothing.</summary>
    public int bombId = -1;

    /// <summary>By bombId.</summary>
    public Sprite[] bombBody = [];

    public Sprite[] bombLead = [];
    public Sprite? bombFront;
    public Sprite? bombBack;

    public override int Gives(int goal) => goal == (int)Constants.ChipType.Stone && bombId < 0 ? 1 : 0;

    public override void Initialize()
    {
        base.Initialize();
        if (Picture != null) Picture.Order = 40;
    }

    public override bool ProcessMatchNear(int nearId)
    {
        if (level > 1) return false;
        TryCrush();
        return true;
    }

    public override bool TryCrush()
    {
        if (level < 1 || !CountHit()) return false;
        AudioAssistant.Shot("roundStone_destroy");
        RemoveLayer();
        if (bombId >= 0) Open();
        else if (level > 0) Crack();
        else Break();
        return true;
    }

    void Crack()
    {
        Burst("StoneCrush1");
        ShowLayers(sprites);
    }

    void Break()
    {
        Score();
        if (Tell.Goal(this, (int)Constants.ChipType.Stone, Constants.STONE)) Uncover();
        else Run(Crumble());
    }

    /// <summary>No goal wants it.</summary>
    Steps Crumble()
    {
        Burst("StoneCrush2");
        Burst("StoneCrush3");
        yield return Play(Constants.STONE_CRUSH_ANIM);
        Uncover();
    }

    /// <summary>The first hit shows the chip inside, the second one sets it free.</summary>
    void Open()
    {
        if (level == 1)
        {
            Burst("StoneCrush1");
            ShowChip();
        }
        else if (level == 0)
        {
            Score();
            Burst("StoneCrush3");
            var board = FieldAssistant.main;
            var at = slot.Transform.Position;
            if (bombId == Rainbow) board.GetNewRainbow(slot.x, slot.y, at, false, 0, 0);
            else board.GetNewBombByRadius(slot.x, slot.y, at, bombId, 0, 0);
            Leave();
        }
    }

    void ShowChip()
    {
        Show(bombFrontSr, bombFront);
        Show(bombBodySr, bombId < bombBody.Length ? bombBody[bombId] : null);
        Show(bombLeadSr, bombId < Rainbow && bombId < bombLead.Length ? bombLead[bombId] : null);
        Show(bombBackSr, bombBack);
        if (Picture != null) Picture.Color = Rgba.White with { A = 0 };
    }

    static void Show(SpriteView? view, Sprite? sprite)
    {
        if (view != null) view.Sprite = sprite;
    }

    void Burst(string template) => ContentAssistant.main.GetItem(template, Transform.Position);

    /// <summary>A golem may have put it over a chip.</summary>
    void Uncover()
    {
        Free();
        Leave();
    }

    void Leave()
    {
        slot.gravity = true;
        Destroy(Host);
    }
}
