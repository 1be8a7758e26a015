using Brisvale.Game;

namespace Match3Engine;

/// <summary>The boosters chosen before the level, until each one stands on the board.</summary>
public sealed class UIBoughtBoosterPanel : Behaviour
{
    const string Sheet = Brisvale.Game.Constants.LOCALIZATION_SHEET_MATCH3;

    // Set by the template.

    /// <summary>Copied for each booster.</summary>
    public UIBonusBomb templateBonusBomb;

    public Transform layout;

    /// <summary>Tells in how many moves they come.</summary>
    public Label movesLabel;

    readonly List<UIBonusBomb> boosters = [];
    int moves = -1;

    /// <summary>Only levels that place boosters some moves later show them meanwhile.</summary>
    public bool IsReady => boosters.Count > 0 && SessionAssistant.BoostersComeLate;

    public void Add(BoosterType type)
    {
        var icon = Clone(templateBonusBomb, layout);
        icon.BoosterType = type;
        boosters.Add(icon);
    }

    public void Remove(BoosterType type)
    {
        var i = boosters.FindIndex(x => x.BoosterType == type);
        if (i < 0) return;
        OnBoosterRemoved(boosters[i]);
        boosters.RemoveAt(i);
    }

    public void Clear()
    {
        foreach (var booster in boosters) Destroy(booster.Host);
        boosters.Clear();
    }

    /// <param name="count">0 while they come.</param>
    public void SetMoves(int count)
    {
        if (moves == count) return;
        moves = count;
        movesLabel.Text = count < 1
            ? Language.Get("HUD.BoostersNow", Sheet)
            : LocalizationUtils.GetPluralized("HUD.BoostersIn", Sheet, count);
    }

    static void OnBoosterRemoved(UIBonusBomb booster) =>
        Tween.Scale(booster.Transform, 0.1f, 0.25f).OnDone(() => Destroy(booster.Host));
}
