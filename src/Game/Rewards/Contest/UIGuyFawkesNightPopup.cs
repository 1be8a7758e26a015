namespace Brisvale.Game;

/// <summary>The ranking of the firework contest. A copy of the player's row stays in sight however the list is scrolled.</summary>
public sealed class UIGuyFawkesNightPopup : UIRewardWindow
{
    public const string WindowName = "GuyFawkesNightPopup";

    const float SlideDelay = 1.1f;
    const float SlideSeconds = 1.5f;
    const int FullList = 50;

    /// <summary>For which the ranking of a contest that is over stays.</summary>
    const float FinalSeconds = 2.5f;

    // Set by the template.
    public UIDivisions divisions;
    public Label rule;
    public ScrollView itemRect;
    public UIGuyFawkesNightRankItem Item;
    public UIGuyFawkesNightRankItem MyRankItem;

    /// <summary>While the ranking is on its way.</summary>
    public SceneObject waitIcon;

    /// <summary>When none came.</summary>
    public SceneObject failure;

    /// <summary>What only a running contest needs.</summary>
    public SceneObject[] whileRunning = [];

    readonly List<UIGuyFawkesNightRankItem> rows = [];
    List<GuyFawkesNightRankUserInfo> data = [];

    /// <summary>Where the player's row slides from at the next opening.</summary>
    int? oriIndex;

    /// <summary>What the next opening shows, of a contest that is over.</summary>
    List<GuyFawkesNightRankUserInfo>? final;

    /// <summary>Where the player's row is shown; between two rows while it slides.</summary>
    float place;

    /// <param name="oriIndex">The player's place before, from 0.</param>
    public void SetSliderBeforeValue(int oriIndex) => this.oriIndex = oriIndex;

    /// <summary>In its turn. It goes by itself, or by a click.</summary>
    public void OpenFinal(List<GuyFawkesNightRankUserInfo> ranking)
    {
        final = ranking;
        OpenWindowInQueue();
    }

    public override void OpenWindow()
    {
        if (!IsWindowVisible()) base.OpenWindow();
        StopAll();
        foreach (var part in whileRunning) part.SetActive(final is null);
        Run(final is null ? ShowRanking() : ShowFinal());
    }

    public void OnWhatClick() => UIIntroFawkesNightActPopup.Open();

    protected override void OnLateTick()
    {
        if (!MyRankItem.Host.Active) return;
        var row = Math.Clamp((int)place, 0, data.Count - 1);
        var y = float.Lerp(CenterY(rows[row]), CenterY(rows[Math.Min(row + 1, data.Count - 1)]), place - row);
        var own = (UiRect)MyRankItem.Transform;
        var view = (UiRect)itemRect.Transform;
        var reach = (view.Rect.Height - own.Rect.Height) / 2 * view.WorldScale.Y;
        own.Position = own.Position with { Y = Math.Clamp(y, view.Center.Y - reach, view.Center.Y + reach) };
    }

    static float CenterY(Component row) => ((UiRect)row.Transform).Center.Y;

    Steps ShowRanking()
    {
        var from = oriIndex;
        oriIndex = null;
        var ranking = GameController.listGuyFawkesNightRankUserInfo;
        if (ranking.Count == 0)
        {
            Fill(ranking, waiting: true);
            ranking = null;
            GameServer.Instance.GuyFawkesNightRank(x => ranking = x);
            yield return Wait.Until(() => ranking is not null);
        }
        Fill(ranking!, waiting: false);
        GameController.Instance!.NoteRankingSeen();

        var mine = data.FindIndex(static x => x.IsMine);
        ScrollTo(mine < 0 ? 0 : from ?? mine);
        if (mine >= 0 && from is not null) yield return Run(Slide(from.Value, mine));
    }

    Steps ShowFinal()
    {
        Fill(final!, waiting: false);
        final = null;
        rule.Text = RewardTexts.Get("Contest.Final");
        ScrollTo(Math.Max(0, data.FindIndex(static x => x.IsMine)));
        yield return Wait.Until(IsWindowCompletelyOpen);
        for (var time = 0f; time < FinalSeconds && !(Pointer.Down && time >= TapDelay); time += Clock.Delta) yield return Wait.Frame;
        if (IsWindowVisible()) CloseWindow();
    }

    Steps Slide(int from, int to)
    {
        AudioManager.Instance?.PlayCachedSound("blast contest", 1);
        yield return Wait.Seconds(SlideDelay);
        yield return Tween.Value(from, to, SlideSeconds, ScrollTo, this);
    }

    void ScrollTo(float position)
    {
        place = position;
        PutOwnRow((int)MathF.Round(position));
        itemRect.Vertical = 1 - position / (Math.Max(FullList, data.Count) - 1);
    }

    /// <summary>Whoever is overtaken stands below at once, so that nobody is there twice, and nobody missing.</summary>
    void PutOwnRow(int index)
    {
        var before = data.FindIndex(static x => x.IsMine);
        if (before < 0 || before == index) return;
        var mine = data[before];
        data.RemoveAt(before);
        data.Insert(Math.Min(index, data.Count), mine);
        for (var i = Math.Min(before, index); i <= Math.Max(before, index) && i < data.Count; i++) ShowRow(i);
    }

    void ShowRow(int index)
    {
        rows[index].SetData(data[index], index, data.Count - 1 - index);
        // The copy that is always in sight stands there.
        rows[index].look.Alpha = data[index].IsMine ? 0 : 1;
        if (data[index].IsMine) MyRankItem.SetData(data[index], index, data.Count - 1 - index);
    }

    void Fill(List<GuyFawkesNightRankUserInfo> ranking, bool waiting)
    {
        data = [.. ranking];
        waitIcon.SetActive(waiting);
        failure.SetActive(!waiting && data.Count == 0);
        while (rows.Count < data.Count) rows.Add(Clone(Item, itemRect.Content));
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].Host.SetActive(i < data.Count);
            if (i < data.Count) ShowRow(i);
        }

        Layout.Now(itemRect.Content);

        var mine = data.FindIndex(static x => x.IsMine);
        MyRankItem.Host.SetActive(mine >= 0);
        ShowDivision(UtilityTools.GetFireworkDivision(mine >= 0 ? data[mine].division : ""));
    }

    void ShowDivision(EM_Division division)
    {
        var contest = ResourceManager.GetFireworkSettings();
        divisions.Show(division);
        rule.Text = division == EM_Division.A
            ? RewardTexts.Get("Contest.RuleDown", contest.downSignARank)
            : RewardTexts.Get("Contest.RuleUp", division == EM_Division.B ? contest.upSignBRank : contest.upSignCRank);
    }
}
