using Honeymoor.Engine;
using Honeymoor.Game.Framework;

namespace Honeymoor.Game.Tests;

/// <summary>A running game without a window, with fresh managers. Disposing it ends them.</summary>
public sealed class TestGame : IDisposable
{
    public TestGame()
    {
        Host = new HeadlessHost();
        Runtime.Scenes.Register("Empty", _ => { });
        Runtime.Scenes.Load("Empty");
        Host.Run(1);
        ManagerSet.Create(Runtime);
        Host.Run(1);
    }

    public HeadlessHost Host { get; }

    public Runtime Runtime => Host.Runtime;

    /// <summary>Every event sent so far, as "Type(argument, argument)".</summary>
    public List<string> RecordEvents()
    {
        var recorder = new Recorder();
        EventManager.Instance.AddListener(recorder, order: int.MaxValue);
        return recorder.Events;
    }

    /// <summary>Puts a component on a new object of the loaded scene and runs its start step.</summary>
    public T Add<T>(T component) where T : Component
    {
        var owner = new SceneObject(typeof(T).Name);
        owner.AddComponent(component);
        Host.Scene.Add(owner);
        Host.Run(1);
        return component;
    }

    public void Dispose() => Host.Dispose();

    private sealed class Recorder : IEventListener
    {
        public List<string> Events { get; } = [];

        public void UpdateEvent(EventData data) =>
            Events.Add(data.ArgList.Count == 0 ? data.Type.ToString() : $"{data.Type}({string.Join(", ", data.ArgList)})");
    }
}
