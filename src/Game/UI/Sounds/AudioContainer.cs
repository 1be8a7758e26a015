namespace Brisvale.Game;

/// <summary>Named sounds that belong together.</summary>
public sealed class AudioContainer : DataAsset
{
    public AudioData[] audio = [];

    /// <summary>The first one of that name; without a clip when there is none.</summary>
    public AudioData GetAudioData(string name) => Array.Find(audio, x => string.Equals(x.name, name, StringComparison.OrdinalIgnoreCase));

    public Sound? GetClip(string name) => GetAudioData(name).clip;

    public AudioData GetRandomAudioData() => audio[Rand.Looks.Int(0, audio.Length)];

    public Sound? GetRandomClip() => GetRandomAudioData().clip;
}
