using System.Numerics;

namespace Honeymoor.Engine;

/// <summary>
/// Plays and mixes the game's sounds. Everything but <see cref="Mix"/> is for the game's thread. Without a sound device
/// all goes on in silence and sounds still end in their time.
/// </summary>
public sealed class AudioPlayer
{
    /// <summary>A crowd doing the same thing is heard as so many at most.</summary>
    private const int MostAlike = 4;

    /// <summary>What several do within so many seconds is heard as one.</summary>
    private const float Together = 0.07f;

    private readonly Runtime _runtime;
    private readonly Lock _lock = new();
    private readonly Dictionary<string, AudioCategory> _categories = new(StringComparer.Ordinal);
    private readonly Dictionary<string, AudioItem> _items = new(StringComparer.Ordinal);
    private readonly List<PlayingSound> _playing = [];
    private readonly Stack<PlayingSound> _spare = [];

    public AudioPlayer(Runtime runtime)
    {
        _runtime = runtime;
        runtime.Scenes.Persistent.AddNew("Sound").AddComponent(new Driver(this));
    }

    /// <summary>Volume of everything, from 0 to 1.</summary>
    public float Volume
    {
        get;
        set => field = Math.Clamp(value, 0f, 1f);
    } = 1f;

    /// <summary>Where placed sounds are heard from; without one they are heard as if they had no place.</summary>
    public SceneObject? Listener { get; set; }

    /// <summary>The distance at which a fully placed sound is no longer heard, in units of the world.</summary>
    public float Range { get; set; } = 12f;

    /// <summary>The piece that <see cref="PlayMusic"/> started last.</summary>
    public PlayingSound? Music { get; private set; }

    /// <summary>All sounds that have not ended, the oldest first.</summary>
    public IReadOnlyList<PlayingSound> Playing => _playing;

    public IReadOnlyCollection<AudioItem> Items => _items.Values;

    /// <summary>Set by whoever calls <see cref="Mix"/> again and again, as a sound device does. Else the player passes the time by itself.</summary>
    public bool HasDevice { get; set; }

    /// <summary>The category of this name, made when it is new.</summary>
    public AudioCategory Category(string name)
    {
        if (!_categories.TryGetValue(name, out var category)) _categories[name] = category = new AudioCategory(name);
        return category;
    }

    /// <summary>False when the id is taken; then the known item stays.</summary>
    public bool Add(AudioItem item) => _items.TryAdd(item.Id, item);

    public AudioItem? Find(string id) => _items.GetValueOrDefault(id);

    /// <summary>Forgets an item and ends its sounds.</summary>
    public void Remove(string id)
    {
        if (!_items.Remove(id, out var item)) return;
        foreach (var sound in _playing)
        {
            if (sound.Item == item) sound.Stop();
        }
    }

    public bool IsPlaying(string id) => _playing.Exists(sound => sound.IsPlaying && sound.Item.Id == id);

    /// <summary>Plays an item; none when there is no such item.</summary>
    /// <param name="parent">The sound moves and ends with it.</param>
    /// <param name="position">In the world; the parent's own when none is given.</param>
    /// <param name="blend">See <see cref="PlayingSound.Blend"/>.</param>
    public PlayingSound? Play(string id, SceneObject? parent = null, Vector3? position = null, float blend = 0f, float volume = 1f, float delay = 0f) =>
        Find(id) is { } item ? Start(new PlayingSound(item), item, parent, position, volume * MakeRoom(item), delay, 0f, blend) : null;

    /// <summary>
    /// The same for a sound that nobody wants to stop or change later, such as those of a fight: the same from several at once is heard
    /// once, and tuned ones stand on the chord of the music. False when there is no such item.
    /// </summary>
    public bool PlayOnce(string id, SceneObject? parent = null, Vector3? position = null, float blend = 0f)
    {
        if (Find(id) is not { } item) return false;
        if (HasJustBegun(item)) return true;
        var pace = item.Clip.IsTuned && Music is { Item.Clip.Harmony: { } harmony } music ? harmony.PaceAt(music.Seconds) : 1f;
        var loudness = MakeRoom(item);
        Start(_spare.TryPop(out var spare) ? spare : new PlayingSound(item) { IsOnce = true }, item, parent, position, loudness, 0f, 0f, blend, pace);
        return true;
    }

    /// <summary>Plays an item as the music, in place of the piece before.</summary>
    public PlayingSound? PlayMusic(string id, SceneObject? parent = null, float volume = 1f, float delay = 0f, float fade = 0.5f)
    {
        if (Find(id) is not { } item) return null;
        StopMusic(fade);
        return Music = Start(new PlayingSound(item), item, parent, null, volume, delay, fade, 0f);
    }

    public void StopMusic(float fadeOut = 0.5f)
    {
        Music?.Stop(fadeOut);
        Music = null;
    }

    /// <summary>Stops all sounds of a category, of those below an object, or both.</summary>
    public void Stop(AudioCategory? category = null, SceneObject? under = null, float fadeOut = 0f)
    {
        foreach (var sound in _playing)
        {
            if (Matches(sound, category, under)) sound.Stop(fadeOut);
        }
    }

    public void Pause(bool pause, AudioCategory? category = null, SceneObject? under = null)
    {
        foreach (var sound in _playing)
        {
            if (Matches(sound, category, under)) sound.IsPaused = pause;
        }
    }

    /// <summary>Fills a buffer with the next samples, two channels in turn. May be called on any one thread.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        lock (_lock)
        {
            foreach (var sound in _playing) sound.Mix(output);
        }
        foreach (ref var sample in output) sample = Soften(sample);
    }

    private bool HasJustBegun(AudioItem item)
    {
        foreach (var other in _playing)
        {
            if (other.IsPlaying && other.Item == item && other.Seconds < Together) return true;
        }
        return false;
    }

    /// <summary>Keeps a crowd from drowning all else.</summary>
    /// <returns>How loud one more of the same may be.</returns>
    private float MakeRoom(AudioItem item)
    {
        PlayingSound? oldest = null;
        var alike = 0;
        foreach (var other in _playing)
        {
            if (!other.IsPlaying || other.Item != item) continue;
            oldest ??= other;
            alike++;
        }
        if (alike >= MostAlike) oldest!.Stop();
        // Equal sounds add up, so each further one is a little softer.
        return 1f / MathF.Sqrt(1f + Math.Min(alike, MostAlike - 1));
    }

    // Up to this level nothing changes; what is louder nears 1 without ever cutting off.
    private static float Soften(float sample)
    {
        const float knee = 0.8f;
        var over = MathF.Abs(sample) - knee;
        return over <= 0f ? sample : MathF.CopySign(knee + (1f - knee) * MathF.Tanh(over / (1f - knee)), sample);
    }

    private static bool Matches(PlayingSound sound, AudioCategory? category, SceneObject? under) =>
        (category is null || sound.Item.Category == category) && (under is null || sound.IsUnder(under));

    private PlayingSound Start(
        PlayingSound sound, AudioItem item, SceneObject? parent, Vector3? position, float volume, float delay, float fadeIn, float blend, float pace = 1f)
    {
        var place = parent is not null && position is { } world ? parent.ToLocal(world) : Vector3.Zero;
        sound.Begin(item, parent, place, volume, delay, fadeIn, blend, pace);
        sound.Place(Listener, Range, Volume);
        item.Clip.Prepare(_runtime.Log);
        lock (_lock) _playing.Add(sound);
        return sound;
    }

    private void Update(float seconds)
    {
        lock (_lock)
        {
            for (var i = _playing.Count - 1; i >= 0; i--)
            {
                var sound = _playing[i];
                if (sound.Parent is { IsDestroyed: true } && sound.IsPlaying) sound.Stop();
                sound.Place(Listener, Range, Volume);
                if (!sound.HasEnded) continue;
                _playing.RemoveAt(i);
                ForgetUnused(sound.Item.Clip);
                if (sound.IsOnce) _spare.Push(sound);
            }
        }
        if (!HasDevice) PassInSilence(seconds);
    }

    private void ForgetUnused(AudioClip clip)
    {
        foreach (var sound in _playing)
        {
            if (sound.Item.Clip == clip) return;
        }
        clip.Forget();
    }

    private void PassInSilence(float seconds)
    {
        Span<float> unheard = stackalloc float[1024];
        for (var left = _playing.Count == 0 ? 0 : (int)(seconds * AudioClip.SampleRate) * AudioClip.Channels; left > 0; left -= unheard.Length)
        {
            Mix(unheard[..Math.Min(left, unheard.Length)]);
        }
    }

    private sealed class Driver(AudioPlayer player) : Component
    {
        public override int LateOrder => int.MaxValue;

        protected internal override void OnLateFrame() => player.Update(Clock.RealDelta);
    }
}
