/*
 * Binds a window to the level and reward parts of an event and redraws it on each opening. Init
 * has to come before OpenWindow, as UpdateElements reads the parts that it stores. Without a level
 * part, UpdateElements hides the button and stops there.
 */
namespace Brisvale.Game;

/// <summary>An event's levels and its time. Each opening hands over one reward that is due.</summary>
public class UISpecialEventPopup : UISimpleWindow
{
    // Set by the template.
    public UIAdditionalMatch3Button match3Button;
    public UIEventTimer timer;
    public UIProgress progressBar;

    /// <summary>Says so in the place of the button.</summary>
    public SceneObject allWon;

    protected LevelEventPart? m_LevelPart;
    protected RewardPart? m_RewardPart;

    public void Init(SpecialEventItem specialEvent)
    {
        m_LevelPart = specialEvent.GetPart<LevelEventPart>();
        m_RewardPart = specialEvent.GetPart<RewardPart>();
        timer.Show(specialEvent);
        if (m_LevelPart == null) return;
        (match3Button.type, match3Button.key) = (m_LevelPart.match3Data.type, m_LevelPart.match3Data.key);
        match3Button.UpdateNumber();
    }

    public override void OpenWindow()
    {
        // A call while the window is up would run UpdateElements again and could hand over a
        // second reward.
        if (IsWindowVisible()) return;
        base.OpenWindow();
        UpdateElements();
    }

    protected override void CreateWindow()
    {
        base.CreateWindow();
        match3Button.OnClick += CloseWindow;
    }

    protected virtual void UpdateElements()
    {
        // The level in match3Data is the one after the last: with 11, the button goes once 10 are
        // won, as 10 + 1 < 11 fails.
        var hasLevel = m_LevelPart != null && m_LevelPart.LevelsWon + 1 < m_LevelPart.match3Data.level;
        match3Button.Host.SetActive(hasLevel);
        if (m_LevelPart == null) return;
        allWon.SetActive(!hasLevel);
        var done = m_LevelPart.LevelsWon;
        progressBar.SetData(m_LevelPart.match3Data.level, done, m_LevelPart.Progress, needAnimation: true);
        // Only after SetData, which takes the count from the last showing as its old value.
        m_LevelPart.Progress = done;
        if (m_RewardPart.OrNull()?.FindDue(done) is >= 0 and var due) ReceivReward(due);
    }

    protected virtual void ReceivReward(int index) => m_RewardPart!.Give([index]).Show();
}
