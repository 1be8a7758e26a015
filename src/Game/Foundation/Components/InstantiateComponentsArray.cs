namespace Brisvale.Game;

/// <summary>Makes a copy of one of several templates when a clip or a button says so; each once.</summary>
public sealed class InstantiateComponentsArray : Behaviour
{
    // Set by the template.
    public ObjectData[] objects = [];

    public void InstantiateTrigger(int i) => objects[i].InstantiateAsChildTrigger(null);

    public void InstantiateAsChildTrigger(int i) => objects[i].InstantiateAsChildTrigger(Transform);

    public sealed class ObjectData
    {
        public SceneObject template;

        /// <summary>In the world, whatever the parent.</summary>
        public Vector3 m_position;

        public Vector3 m_rotation;

        bool triggered;

        public void InstantiateAsChildTrigger(Transform? parent)
        {
            if (triggered) return;
            triggered = true;
            var made = Clone(template, parent).Transform;
            (made.Position, made.Angles) = (m_position, m_rotation);
        }

        public void ResetTrigger() => triggered = false;
    }
}
