/*
 * Shows an arrow's pieces one after another over whatever is held, and starts over once all have
 * been shown.
 */
namespace Brisvale.Game;

/// <summary>Grows piece by piece while a building is held.</summary>
public sealed class UIBuildingArrowIcon : UIMapAttachedElement
{
    // Set by the template.
    public SceneObject[] _images = [];

    /// <summary>Seconds for each piece.</summary>
    public float _stageDuaration = 0.2f;

    double _startTime;
    CustomizeInteract? _buidlingInteract;

    public void AttachToBuildingInteract(CustomizeInteract interact)
    {
        // A held press calls this again and again; without the return the start time would be
        // reset each time and no piece would appear.
        if (_buidlingInteract == interact) return;
        Host.SetActive(true);
        (_startTime, _buidlingInteract) = (Clock.Now, interact);
        if (interact.arrowIconAttachPoint != null) SetTarget(interact.arrowIconAttachPoint, Vector3.Zero);
        else SetTarget(interact.Transform, interact.AreaCenter);
        UpdateState();
    }

    public void DetachIcon()
    {
        Host.SetActive(false);
        _buidlingInteract = null;
    }

    public override void UpdateState()
    {
        base.UpdateState();
        // The extra step shows none: three pieces at 0.2 seconds give 2 after 0.5 seconds, and 0
        // again from 0.8.
        var shown = (int)((Clock.Now - _startTime) / _stageDuaration) % (_images.Length + 1);
        for (var i = 0; i < _images.Length; i++) _images[i].SetActive(i < shown);
    }
}
