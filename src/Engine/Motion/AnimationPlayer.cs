namespace Honeymoor.Engine.Motion;

/// <summary>
/// Plays clips on its object, by the names of their states. Every event of a clip is called once: also when a long frame or a
/// start in the middle skips over it, and at once when the state has no length.
/// </summary>
public sealed class AnimationPlayer : Component
{
    private readonly Dictionary<string, AnimationState> _states = new(StringComparer.Ordinal);
    private readonly List<Layer> _layers = [];

    /// <summary>Called when a state comes to its end.</summary>
    public event Action<string>? Finished;

    /// <summary>Goes on at its own pace whatever the clock's scale is.</summary>
    public bool UsesRealTime { get; set; }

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
        playing.NextEvent = 0;
        playing.IsDone = false;
        playing.Serial++;
        if (normalisedTime > 0f) MoveTo(playing, normalisedTime * LengthOf(found));
        else found.Clip?.Show(Object, 0f);
        return true;
    }

    /// <summary>Ends without further events.</summary>
    public void Stop()
    {
        foreach (var layer in _layers) layer.IsDone = true;
    }

    public bool IsPlaying(int layer = 0) => Find(layer) is { IsDone: false };

    protected internal override void OnFrame()
    {
        var delta = UsesRealTime ? Clock.SteadyDelta : Clock.Delta;
        for (var i = 0; i < _layers.Count; i++)
        {
            var layer = _layers[i];
            if (!layer.IsDone) MoveTo(layer, layer.Time + delta);
        }
    }

    private static float LengthOf(AnimationState state) => state.Clip?.Seconds ?? 0f;

    private void MoveTo(Layer layer, float time)
    {
        var state = layer.State;
        var length = LengthOf(state);
        layer.Time = MathF.Min(time, length);
        state.Clip?.Show(Object, layer.Time);
        if (!CallEvents(layer) || time < length) return;
        layer.IsDone = true;
        Finished?.Invoke(state.Name);
    }

    /// <summary>Calls what is due by now; false when an event ended the state or started another one.</summary>
    private bool CallEvents(Layer layer)
    {
        if (layer.State.Clip is not { } clip) return true;
        var serial = layer.Serial;
        while (layer.NextEvent < clip.Events.Count && clip.Events[layer.NextEvent].Seconds <= layer.Time)
        {
            clip.Events[layer.NextEvent++].Action();
            if (layer.Serial != serial || layer.IsDone || !IsActiveAndEnabled) return false;
        }
        return true;
    }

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

        public int NextEvent { get; set; }

        public int Serial { get; set; }

        public bool IsDone { get; set; }
    }
}
