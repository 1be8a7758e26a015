using System.Globalization;

namespace Brisvale.Game;

/// <summary>A booster to take along into the level: locked, to be bought, owned or chosen.</summary>
public sealed class UIBoosterElement : Behaviour
{
    // Set by the template.
    public BoosterType boosterType;
    public Label countTextElement;

    /// <summary>Grey while the booster is locked.</summary>
    public Picture[] forLock = [];

    public SceneObject goPlus;
    public SceneObject goCounter;

    /// <summary>What shows that it is chosen.</summary>
    public SceneObject[] goMark = [];

    public Padlock Lock;
    public Material blackAndWhite;
    public float UnlockAnimationDuration = 1;

    public void OnClick() => Host.FindUp<UILevelStartWindow>()!.OnBoosterButtonClick(boosterType);

    /// <summary>The grey pictures get their colours.</summary>
    public void Unlock()
    {
        var fading = blackAndWhite.Copy();
        foreach (var picture in forLock) picture.Material = fading;
        Tween.Value(0, 1, UnlockAnimationDuration, x => fading.Set("_Sat", x), this);
    }

    public void UpdateElement()
    {
        if (GameController.Instance is not { } game) return;
        var count = game.GetBoosterCount(boosterType);
        var locked = game.IsBoosterLocked(boosterType);
        var chosen = !locked && count > 0 && game.IsBoosterSelected(boosterType);
        goPlus.SetActive(!locked && count == 0);
        goCounter.SetActive(!locked && count > 0 && !chosen);
        countTextElement.Text = count.ToString(CultureInfo.InvariantCulture);
        foreach (var mark in goMark) mark.SetActive(chosen);
        Lock.Show(locked, Padlock.FromLevel(game.BoostersSettings.GetBoosterMinMatch3Level(boosterType)));
        foreach (var picture in forLock) picture.Material = locked ? blackAndWhite : null;
    }
}
