namespace Brisvale.Game;

/// <summary>Small things that many windows do.</summary>
public static partial class UtilityTools
{
    /// <summary>Plays these animations one after the other, from the pose at rest. Whoever listened to the puppet before hears no more.</summary>
    public static void ShowSkeletonAnimationWithIndex(IPuppet? skeleton, List<SkeletonAnimData>? animations)
    {
        if (EngineObject.IsAbsent(skeleton)) return;
        skeleton.Completed.Clear();
        if (animations is null or []) return;
        skeleton.Completed.Add(ended =>
        {
            foreach (var animation in animations)
                if (animation.animName == ended)
                    animation.callback?.Invoke();
        });
        skeleton.ResetPose();
        skeleton.Clear();
        foreach (var animation in animations) skeleton.Queue(animation.animName, animation.loop, animation.timeDelta);
    }

    /// <summary>Opens the window before this level of the main series.</summary>
    public static void StartMatch3Game(int level)
    {
        StorageController.Instance!.Progress.Match3Level = level;
        if (UIGameWindow.Current is not { } hud) return;
        hud.UpdateElements();
        hud.OnStartMatch3ButtonClick();
    }

    /// <summary>Fills the parent anew, with a copy of the item for each element.</summary>
    public static void GridUtil<T>(Transform parent, SceneObject item, IEnumerable<T> listData, Action<SceneObject, T> OnItemUpdate)
    {
        for (var i = parent.ChildCount - 1; i >= 0; i--) EngineObject.DestroyNow(parent.Child(i)!.Host);
        foreach (var element in listData)
        {
            var copy = EngineObject.Clone(item, parent);
            copy.SetActive(true);
            SetParentZero(copy.Transform, parent);
            OnItemUpdate(copy, element);
        }
    }

    /// <summary>Below the parent, in its place, upright and in full size.</summary>
    public static void SetParentZero(Transform child, Transform parent)
    {
        child.SetParent(parent, keepWorld: false);
        child.LocalPosition = Vector3.Zero;
        child.LocalAngles = Vector3.Zero;
        child.LocalScale = Vector3.One;
    }

    /// <summary>Ends all that lies directly below.</summary>
    public static void ClearChild(Transform t)
    {
        for (var i = t.ChildCount - 1; i >= 0; i--) EngineObject.Destroy(t.Child(i)!.Host);
    }
}
