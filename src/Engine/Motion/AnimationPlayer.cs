namespace Honeymoor.Engine.Motion;

/// <summary>
/// A state machine that plays clips on its object. Every event of a clip is called once for each time the clip passes
/// it: also when a long frame or a start in the middle skips over it, and at once when the state has no length.
/// </summary>
public sealed class AnimationPlayer : Component
{
    private readonly Dictionary<string, AnimationState> _states = new(StringComparer.Ordinal);
    private readonly List<Layer> _layers = [];

    /// <summary>Called when a state that doesn't loop comes to its end.</summary>
    public event Action<string>? Finished;

    public float Speed { get; set; } = 1f;

    /// <summary>Goes on at its own pace whatever the clock's scale is.</summary>
    public bool UsesRealTime { get; set; }

    public IEnumerable<AnimationState> States
    {
        get => _states.Values;
        init
        {
            foreach (var state in value) Add(state);
        }
    }

    public void Add(AnimationState state) => _states[state.Name] = state;

    /// <summary>Starts a state, in place of the one that plays on the same layer.</summary>
    /// <param name="layer">Below 0 for the layer that has the state.</param>
    /// <param name="normalisedTime">Where to start: 0 is the beginning, 1 the end.</param>
    /// <returns>False when there is no such state.</returns>
    public bool Play(string state, int layer = -1, float normalisedTime = 0f)
    {
        if (!_states.TryGetValue(state, out var found) || (layer >= 0 && found.Layer != layer)) return false;
        var playing = LayerOf(found.Layer);
        playing.State = found;
        playing.Time = 0f;
        playing.Rounds = 0;
        playing.NextEvent = 0;
        playing.IsDone = false;
        playing.Serial++;
        if (normalisedTime > 0f) MoveTo(playing, normalisedTime * LengthOf(found));
        else found.Clip?.Show(Object, 0f);
        return true;
    }

    /// <summary>Goes to the end of what plays, with all events on the way.</summary>
    public void Skip(int layer = 0)
    {
        if (Playing(layer) is { } playing) MoveTo(playing, LengthOf(playing.State));
    }

    /// <summary>Ends without further events.</summary>
    public void Stop()
    {
        foreach (var layer in _layers) layer.IsDone = true;
    }

    public bool IsPlaying(int layer = 0) => Playing(layer) is not null;

    /// <summary>The name of the state that a layer shows, also after its end; empty before the first.</summary>
    public string StateOf(int layer = 0) => Find(layer)?.State.Name ?? "";

    /// <summary>1 at the end; a looping state goes on counting its rounds.</summary>
    public float NormalisedTime(int layer = 0)
    {
        if (Find(layer) is not { } found) return 0f;
        var length = LengthOf(found.State);
        return found.Rounds + (length > 0f ? found.Time / length : 1f);
    }

    protected internal override void OnFrame()
    {
        var delta = (UsesRealTime ? Clock.SteadyDelta : Clock.Delta) * Speed;
        for (var i = 0; i < _layers.Count; i++)
        {
            var layer = _layers[i];
            if (!layer.IsDone) MoveTo(layer, layer.Time + delta * layer.State.Speed);
        }
    }

    private static float LengthOf(AnimationState state) => state.Clip?.Seconds ?? 0f;

    private void MoveTo(Layer layer, float time)
    {
        var (state, serial) = (layer.State, layer.Serial);
        var length = LengthOf(state);
        while (state.Clip is { Loops: true } && length > 0f && time >= length)
        {
            if (!CallEvents(layer, length, serial)) return;
            time -= length;
            layer.NextEvent = 0;
            layer.Rounds++;
        }
        var shown = Math.Clamp(time, 0f, length);
        layer.Time = shown;
        state.Clip?.Show(Object, shown);
        if (!CallEvents(layer, shown, serial)) return;
        if (time < length || state.Clip is { Loops: true }) return;
        layer.IsDone = true;
        Finished?.Invoke(state.Name);
        if (state.Then is not null && layer.Serial == serial) Play(state.Then);
    }

    /// <summary>Calls what is due up to a time; false when an event started another state.</summary>
    private bool CallEvents(Layer layer, float time, int serial)
    {
        if (layer.State.Clip is not { } clip) return true;
        while (layer.NextEvent < clip.Events.Count && clip.Events[layer.NextEvent].Seconds <= time)
        {
            clip.Events[layer.NextEvent++].Action();
            if (layer.Serial != serial || layer.IsDone || !IsActiveAndEnabled) return false;
        }
        return true;
    }

    private Layer? Playing(int layer) => Find(layer) is { IsDone: false } found ? found : null;

    private Layer? Find(int layer)
    {
        foreach (var found in _layers)
        {
            if (found.State.Layer == layer) return found;
        }
        return null;
    }

    private Layer LayerOf(int index)
    {
        if (Find(index) is { } known) return known;
        var made = new Layer();
        _layers.Add(made);
        return made;
    }

    private sealed class Layer
    {
        public AnimationState State { get; set; } = new("");

        public float Time { get; set; }

        public int Rounds { get; set; }

        public int NextEvent { get; set; }

        public int Serial { get; set; }

        public bool IsDone { get; set; }
    }
}
