namespace Brisvale.Game;

/// <summary>A row of the contest's ranking, with what the rank would bring.</summary>
public sealed class UIGuyFawkesNightRankItem : Behaviour
{
    // Set by the template.
    public UiGroup look;
    public Picture card;
    public Sprite plainCard;
    public Sprite firstCard;
    public Sprite ownCard;
    public Label textScore;
    public Label textName;
    public Label textRank;
    public Picture ImageIcon;
    public Sprite plainIcon;

    /// <summary>The medals of the first ranks.</summary>
    public List<SceneObject> listRank = [];

    /// <summary>The boxes of the first ranks.</summary>
    public List<SceneObject> listBox = [];

    public SceneObject objBoxNormal;
    public SceneObject SignUp;
    public SceneObject SignNow;
    public SceneObject SignDown;

    /// <summary>In place of the signs: without fireworks there is neither a prize nor a way up or down.</summary>
    public SceneObject idle;

    /// <summary>Where this rank leads.</summary>
    public UIDivisions nextDivision;

    /// <param name="info">Whose it is.</param>
    /// <param name="index">From 0 at the top.</param>
    /// <param name="reverseIndex">From 0 at the bottom.</param>
    public void SetData(GuyFawkesNightRankUserInfo info, int index, int reverseIndex)
    {
        card.Sprite = info.IsMine ? ownCard : index == 0 ? firstCard : plainCard;
        textScore.Text = TextUtils.WithThousands(info.score);
        textName.Text = Markup.Escape(NameOf(info));
        textRank.Text = (index + 1).ToString();
        textRank.Host.SetActive(index >= listRank.Count);
        for (var i = 0; i < listRank.Count; i++) listRank[i].SetActive(i == index);
        for (var i = 0; i < listBox.Count; i++) listBox[i].SetActive(i == index && info.score > 0);
        ShowAvatar(info);

        // By the contest's own limits, so that a row promises what the end will bring.
        var division = UtilityTools.GetFireworkDivision(info.division);
        var contest = ResourceManager.GetFireworkSettings();
        var sign = contest.GetSign(division, info.score, index + 1, reverseIndex + 1);
        SignUp.SetActive(sign == EM_FireChangeSign.up);
        // Beside those who go down, "stays" would read as an advantage of playing nothing.
        idle.SetActive(info.score == 0);
        SignNow.SetActive(sign == EM_FireChangeSign.keep && info.score > 0);
        SignDown.SetActive(sign == EM_FireChangeSign.down);
        nextDivision.shield!.Host.SetActive(info.score > 0);
        nextDivision.Show(FireworkSettings.GetNextDivision(division, sign));
        objBoxNormal.SetActive(index >= listBox.Count && info.score > 0 && contest.IsBetterPrize(division, index + 1, than: index + 1 + reverseIndex));
    }

    static string NameOf(GuyFawkesNightRankUserInfo info) =>
        info.IsMine && string.IsNullOrEmpty(info.friendInfo.GameName) ? RewardTexts.Get("Contest.You") : UtilityTools.GetNameAuto(info.friendInfo);

    void ShowAvatar(GuyFawkesNightRankUserInfo info)
    {
        ImageIcon.Sprite = info.IsRobot && ResourceManager.GetRobotSettings().GetRobotByID(info.friendInfo.PictureUrl) is { } robot ? robot.icon : plainIcon;
        if (!info.IsRobot) UtilityTools.ShowUserImage(ImageIcon, info.IsMine ? FacebookActions.Player : info.friendInfo);
    }
}
