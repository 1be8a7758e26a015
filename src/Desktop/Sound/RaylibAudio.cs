/*
 * Keeps the game's sounds and plays them as voices. Add gives a file a number, Start makes a voice
 * from it and gives that a number of its own, by which Change and Stop find it. A background
 * thread loads the short sounds ahead, then feeds the tunes, restarts loops and clears away ended
 * voices until Dispose. While it runs, the collections that it shares with the callers are touched
 * only under gate.
 */
using System.IO;
using System.Threading;
using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>
/// Plays through raylib: short sounds from memory, tunes as streams. Without a device all goes on in silence.
/// </summary>
sealed class RaylibAudio : IAudio, IDisposable
{
    // From here on a file is a tune: kept packed, and unpacked while it plays.
    const int TuneBytes = 200_000;
    /// <summary>
    /// A tune's buffer must outlast this pause, and a looping short sound may be silent about as
    /// long before it starts again.
    /// </summary>
    const int RefillMilliseconds = 20;

    abstract class Voice
    {
        public abstract bool Playing { get; }
        public abstract void Change(float volume, bool paused);
        public abstract void End();
    }

    sealed class Shot(Raylib_cs.Sound sound, bool loop) : Voice
    {
        bool paused;

        /// <summary>
        /// Raylib doesn't count a paused sound as playing; without the first half, Refill would end
        /// it and it couldn't be resumed.
        /// </summary>
        public override bool Playing => paused || Raylib.IsSoundPlaying(sound);

        public override void Change(float volume, bool pause)
        {
            Raylib.SetSoundVolume(sound, volume);
            if (pause == paused) return;
            paused = pause;
            if (pause) Raylib.PauseSound(sound);
            else Raylib.ResumeSound(sound);
        }

        public void Refill()
        {
            // This restart is what makes a short sound loop. Refill calls it before it asks for
            // Playing, so a loop isn't cleared away between two rounds.
            if (loop && !paused && !Raylib.IsSoundPlaying(sound)) Raylib.PlaySound(sound);
        }

        /// <summary>
        /// Only the alias goes; the samples stay in ready for the next Start.
        /// </summary>
        public override void End() => Raylib.UnloadSoundAlias(sound);
    }

    sealed class Tune(Music music) : Voice
    {
        bool paused;

        public override bool Playing => paused || Raylib.IsMusicStreamPlaying(music);

        public override void Change(float volume, bool pause)
        {
            Raylib.SetMusicVolume(music, volume);
            if (pause == paused) return;
            paused = pause;
            if (pause) Raylib.PauseMusicStream(music);
            else Raylib.ResumeMusicStream(music);
        }

        public void Refill()
        {
            if (!paused) Raylib.UpdateMusicStream(music);
        }

        public override void End() => Raylib.UnloadMusicStream(music);
    }

    /// <summary>
    /// Sound is left at its default for a tune, and for any file when there is no device.
    /// </summary>
    readonly record struct Loaded(string File, bool IsTune, Raylib_cs.Sound Sound);

    // Unpacked ahead, so that no first sound makes a cascade wait.
    readonly Dictionary<string, Raylib_cs.Sound> ready = [];
    readonly Lock gate = new();
    readonly List<Loaded> sounds = [];
    readonly Dictionary<int, Voice> voices = [];
    readonly List<int> ended = [];
    /// <summary>
    /// Null means that there is no device; Add, Start and Dispose go by it.
    /// </summary>
    readonly Thread? refill;
    volatile bool closing;
    int last;

    public RaylibAudio()
    {
        if (OperatingSystem.IsLinux()) Alsa.BeQuiet();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Info("There is no sound device; the game is silent");
            return;
        }
        // A thread of its own, so that a slow frame doesn't stop the music.
        refill = new Thread(KeepPlaying) { IsBackground = true, Name = "music" };
        refill.Start();
    }

    /// <summary>
    /// The number is the position in the list plus one, so 0 is never a sound. The file is loaded
    /// before the gate is taken, so that reading it doesn't hold up the music.
    /// </summary>
    public int Add(string file)
    {
        var tune = IsTune(file);
        Raylib_cs.Sound sound = refill == null || tune ? default : Load(file);
        if (refill != null && !tune && !Raylib.IsSoundValid(sound)) Log.Error($"Sound {file} is missing or broken");
        lock (gate)
        {
            sounds.Add(new Loaded(file, tune, sound));
            return sounds.Count;
        }
    }

    /// <summary>
    /// A missing file counts as short, so Add tries to load it and logs the error.
    /// </summary>
    static bool IsTune(string file) => new FileInfo(file) is { Exists: true, Length: > TuneBytes };

    /// <summary>
    /// The gate is open while raylib reads the file, so both threads may load the same one. The
    /// second look keeps whichever came first.
    /// </summary>
    Raylib_cs.Sound Load(string file)
    {
        lock (gate)
            if (ready.TryGetValue(file, out Raylib_cs.Sound known)) return known;
        Raylib_cs.Sound sound = Raylib.LoadSound(file);
        lock (gate)
        {
            if (ready.TryAdd(file, sound)) return sound;
            Raylib.UnloadSound(sound); // the other thread was faster
            return ready[file];
        }
    }

    /// <summary>
    /// Gives 0 when nothing plays. Voices are numbered from 1, so Change and Stop do nothing with a
    /// 0, nor with a voice that has ended.
    /// </summary>
    public int Start(int sound, float volume, bool loop)
    {
        if (refill == null) return 0;
        lock (gate)
        {
            if (Make(sounds[sound - 1], loop) is not { } voice) return 0;
            voice.Change(volume, paused: false);
            voices[++last] = voice;
            return last;
        }
    }

    /// <summary>None when the file is broken.</summary>
    static Voice? Make(Loaded sound, bool loop)
    {
        if (sound.IsTune)
        {
            Music music = Raylib.LoadMusicStream(sound.File);
            if (!Raylib.IsMusicValid(music)) return null;
            music.Looping = loop;
            Raylib.PlayMusicStream(music);
            return new Tune(music);
        }
        if (!Raylib.IsSoundValid(sound.Sound)) return null;
        // An alias shares the samples, so that a sound can overlap itself.
        Raylib_cs.Sound alias = Raylib.LoadSoundAlias(sound.Sound);
        Raylib.PlaySound(alias);
        return new Shot(alias, loop);
    }

    public void Change(int voice, float volume, bool paused)
    {
        lock (gate)
            if (voices.TryGetValue(voice, out Voice? found)) found.Change(volume, paused);
    }

    public void Stop(int voice)
    {
        lock (gate)
            if (voices.Remove(voice, out Voice? found)) found.End();
    }

    void KeepPlaying()
    {
        // The keys of ready are paths as written: loading ahead only helps an Add that spells the
        // path the same way.
        var folder = Path.Combine(ContentFiles.Folder, "sounds");
        if (Directory.Exists(folder))
            foreach (var file in Directory.GetFiles(folder, "*.ogg"))
            {
                if (closing) return;
                if (!IsTune(file)) Load(file);
                // Tunes may already play while the folder is being loaded, so they are fed after
                // each file.
                lock (gate) Refill();
            }
        while (!closing)
        {
            lock (gate) Refill();
            Thread.Sleep(RefillMilliseconds);
        }
    }

    void Refill()
    {
        foreach (var (id, voice) in voices)
        {
            if (voice is Tune tune) tune.Refill();
            if (voice is Shot shot) shot.Refill();
            if (!voice.Playing) ended.Add(id);
        }
        foreach (var id in ended)
            if (voices.Remove(id, out Voice? voice)) voice.End();
        ended.Clear();
    }

    public void Dispose()
    {
        if (refill == null) return;
        closing = true;
        // The thread must be over before anything is unloaded, since it uses the voices. Then
        // aliases go before the samples they share, and the device last.
        refill.Join();
        foreach (Voice voice in voices.Values) voice.End();
        foreach (Raylib_cs.Sound sound in ready.Values)
            if (Raylib.IsSoundValid(sound)) Raylib.UnloadSound(sound);
        Raylib.CloseAudioDevice();
    }
}
