using System.Globalization;
using Brisvale.Game;

namespace Match3Engine;

/// <summary>The picture of a goal with a number: how many are left, or how many there are.</summary>
public sealed class UICollectTaskInfo : Behaviour
{
    // Set by the template.
    public Picture Icon;
    public Label Counter;

    /// <summary>Shown when the goal is reached.</summary>
    public SceneObject? CompleteIcon;

    /// <summary>Shown after a lost level while the goal is still open.</summary>
    public SceneObject? NotCompleteIcon;

    /// <summary>What was collected, after a lost level.</summary>
    public Label? redCount;

    bool _onlyCount;

    // What it was told last.
    public int Count { get; private set; }
    public int Need { get; private set; }

    /// <summary>A bare number.</summary>
    public void SetData(int count)
    {
        (Count, _onlyCount) = (count, true);
        Show(Text(count), isComplete: false);
        ShowFailure(false);
    }

    /// <summary>What is left of the goal.</summary>
    public void SetData(int count, int need)
    {
        (Count, Need, _onlyCount) = (count, need, false);
        Show(Text(Math.Max(0, need - count)), isComplete: count >= need);
        ShowFailure(false);
    }

    /// <summary>How far the player came.</summary>
    public void SetTwoData(int count, int need)
    {
        (Count, Need, _onlyCount) = (count, need, false);
        var isComplete = count >= need;
        Show("/ " + Text(need), isComplete);
        ShowFailure(!isComplete);
        if (redCount != null) redCount.Text = Text(count);
    }

    /// <summary>Both numbers in one text, as "4/10".</summary>
    public void SetProgress(int count, int need)
    {
        (Count, Need, _onlyCount) = (count, need, false);
        Counter.Text = $"{Text(count)}/{Text(need)}";
    }

    /// <summary>Shows its numbers again, as a goal of a running level does.</summary>
    public void RefreshData()
    {
        if (_onlyCount) SetData(Count);
        else SetData(Count, Need);
    }

    public void SetIcon(int id)
    {
        Icon.Sprite = ResourceManager.GetTaskSettings()?.GetIconByID(id);
        if (Icon.Sprite == null) Log.Error($"there is no picture for goal {id}", this);
    }

    /// <summary>Where collected things fly to, in the world.</summary>
    public Vector3 GetPos() => ((UiRect)Icon.Transform).Center with { Z = 0 };

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    void Show(string text, bool isComplete)
    {
        Counter.Text = text;
        Counter.Host.SetActive(!isComplete);
        if (CompleteIcon != null) CompleteIcon.SetActive(isComplete);
    }

    void ShowFailure(bool on)
    {
        if (NotCompleteIcon != null) NotCompleteIcon.SetActive(on);
        if (redCount != null) redCount.Host.SetActive(on);
    }
}
