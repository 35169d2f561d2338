namespace Korvath.Service.Internal;

/// <summary>Hands the engine's hooks on to the event hub.</summary>
public sealed class EngineEvent : Component
{
    public Action? OnUpdate { get; set; }

    public Action? OnPauseGame { get; set; }

    public Action? OnResume { get; set; }

    public Action? OnQuitGame { get; set; }

    protected override void OnCreated() => Object.KeepAcrossScenes();

    protected override void OnFrame() => OnUpdate?.Invoke();

    protected override void OnFocus(bool focused) => (focused ? OnResume : OnPauseGame)?.Invoke();

    protected override void OnQuit() => OnQuitGame?.Invoke();
}
