using Brisvale.Game;

namespace Match3Engine;

/// <summary>The boosters chosen before the level, until each one stands on the board.</summary>
public sealed class UIBoughtBoosterPanel : Behaviour
{
    // Set by the template.

    /// <summary>Copied for each booster.</summary>
    public UIBonusBomb templateBonusBomb;

    public Transform layout;

    readonly List<UIBonusBomb> boosters = [];

    /// <summary>Only levels that place boosters some moves later show them meanwhile.</summary>
    public bool IsReady => GameController.Instance is { } game && game.IsAnyBoosterSelected() && LevelLoadController.currLevelBalance is { boosterStep: not 0 };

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

    static void OnBoosterRemoved(UIBonusBomb booster) =>
        Tween.Scale(booster.Transform, 0.1f, 0.25f).OnDone(() => Destroy(booster.Host));
}
