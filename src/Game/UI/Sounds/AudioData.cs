namespace Brisvale.Game;

/// <summary>A sound under the name by which the game plays it.</summary>
public struct AudioData
{
    [Unique] public string name;
    public Sound? clip;

    /// <summary>0 is silent, 1 as recorded.</summary>
    [Within(0, 2)] public float volumeScale = 1;

    public AudioData() => name = "";
}
