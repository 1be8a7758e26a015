namespace Brisvale.Game;

/// <summary>The pictures of rewards, each with its amount.</summary>
public static class RewardViews
{
    /// <summary>None for a reward without a template.</summary>
    /// <param name="reward">What it shows.</param>
    /// <param name="parent">It stands in the middle of this.</param>
    /// <param name="light">With a glow behind it.</param>
    public static SceneObject? Make(BaseReward reward, Transform parent, bool light)
    {
        var name = light ? reward.GetUIBlueprintNameLightEffect() : reward.GetUIBlueprintName();
        if (name is null || ResourceManager.GetRewardObject(name) is not { } view) return null;
        UtilityTools.SetParentZero(view.Transform, parent);
        if (view.Find<Label>() is { } label) label.Text = reward.GetUIText();
        if (reward is DebrisReward debris && view.Transform.Child("icon")?.Host.Get<Picture>() is { } icon)
            icon.Sprite = ResourceManager.GetBagItemSettings().GetSpriteByID(debris.DebrisID);
        if (reward is BoosterReward booster && light) LockedNote.AddTo(view, booster.GetBoosterType(), onPaper: false);
        return view;
    }

    /// <summary>In place of what the parent held.</summary>
    public static void Fill(Transform parent, IEnumerable<BaseReward> rewards, bool light)
    {
        UtilityTools.ClearChild(parent);
        foreach (var reward in rewards) Make(reward, parent, light);
    }
}
