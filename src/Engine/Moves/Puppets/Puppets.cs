namespace Brisvale.Engine;

/// <summary>What all puppets can do.</summary>
public static class Puppets
{
    extension(IPuppet puppet)
    {
        /// <summary>What plays now; null between two motions.</summary>
        public string? Current => puppet.Play.Current;

        /// <summary>Raised with the name at the end of each motion, and of every round of a loop.</summary>
        public Signal<string> Completed => puppet.Play.Completed;

        public float Speed
        {
            get => puppet.Play.Speed;
            set => puppet.Play.Speed = value;
        }

        /// <summary>An unknown one is logged and changes nothing.</summary>
        public void SetSkin(string name)
        {
            if (puppet.Play.HasSkin(name)) puppet.Skin = name;
            puppet.Change();
        }

        /// <summary>Back to how the bones rest.</summary>
        public void ResetPose()
        {
            puppet.Play.Rest();
            puppet.Change();
        }

        /// <summary>Forgets all that plays or waits; the pose stays.</summary>
        public void Clear() => puppet.Play.Clear();

        /// <param name="anim">Plays when those before it have ended; a loop ends with its round.</param>
        /// <param name="loop">Begins anew until something waits behind it.</param>
        /// <param name="delay">Seconds after the one before.</param>
        public void Queue(string anim, bool loop = false, float delay = 0)
        {
            puppet.Play.Queue(anim, loop, delay);
            ((Behaviour)puppet).Rest(false);
        }

        /// <summary>Seconds of a motion; 0 when there is none.</summary>
        public float LengthOf(string anim) => puppet.Play.LengthOf(anim);
    }
}
