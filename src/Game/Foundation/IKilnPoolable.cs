namespace Brisvale.Game;

/// <summary>Can give itself back to the pool that made it.</summary>
public interface IKilnPoolable
{
    Action DespawnAction { get; set; }

    SceneObject Host { get; }
}
