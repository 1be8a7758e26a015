/*
 * Compares the levels won with the last shown number on each tick and redraws only on a change.
 * BoxDataUpdate asks MapBoxController for the next box and turns the answer into text, bar and
 * skin.
 */
using Match3Engine;

namespace Brisvale.Game;

/// <summary>Beside the purse in a level: how far it is to the next box on the way.</summary>
public sealed class UIMapBoxProgress : Behaviour
{
    // Set by the template.
    /// <summary>All that is seen.</summary>
    public SceneObject content;

    public UiPuppet skeleton;
    public Picture BoxProgress;
    public Label TextBoxProgress;

    /// <summary>
    /// Differs from a count of 0 or more, so that the first tick draws even for a new player.
    /// </summary>
    int shownLevel = -1;

    public void BoxDataUpdate(int maxUnlockedLevel)
    {
        shownLevel = maxUnlockedLevel;
        var ready = MapBoxController.Instance!.CheckHasUnlockBox(Match3Type.Default, "", maxUnlockedLevel, out var nextLevel, out var type);
        content.SetActive(ready || nextLevel > 0);
        var interval = ResourceManager.GetGeneralSettings().MapBoxIntervalLevel;
        // With an interval of 10, 23 levels won and the next box at 30, this is 23 + 10 − 30 = 3,
        // shown as 3/10; a ready box shows 10/10.
        var done = ready ? interval : maxUnlockedLevel + interval - nextLevel;
        TextBoxProgress.Text = $"{done}/{interval}";
        BoxProgress.Fill = (float)done / interval;
        skeleton.SetSkin(type == MapBoxType.Gift ? "Giftbox" : "Box");
        if (ready) UtilityTools.ShowSkeletonAnimationWithIndex(skeleton, [new() { animName = "animation", loop = true }]);
    }

    protected override void OnTick()
    {
        if (!MapBoxController.HasInstance) return;
        var won = StorageController.Instance!.Progress.MaxMatch3Level - 1;
        if (won != shownLevel) BoxDataUpdate(won);
    }
}
