/*
 * Shows and hides props by the name of the gesture that GestureBehaviour begins or ends; on the
 * first frame they are all hidden.
 */
namespace Brisvale.Game;

/// <summary>Props that show while a gesture plays.</summary>
public sealed class AnimationObjectsActivator : Behaviour
{
    public List<AnimationObjectData> animObjects = [];
    public bool OnlyOneObjActive = true;

    public void SetActiveHolon(string animName, bool isActive)
    {
        foreach (var prop in animObjects)
        {
            if (prop.gObject == null) continue;
            // Entries that share a name switch together. With OnlyOneObjActive the others are
            // hidden whether isActive is true or false.
            if (prop.animName == animName) prop.gObject.SetActive(isActive);
            else if (OnlyOneObjActive) prop.gObject.SetActive(false);
        }
    }

    protected override void OnFirstFrame()
    {
        foreach (var prop in animObjects)
            if (prop.gObject != null)
                prop.gObject.SetActive(false);
    }

    public sealed class AnimationObjectData
    {
        public string animName = "";
        public SceneObject? gObject;
    }
}
