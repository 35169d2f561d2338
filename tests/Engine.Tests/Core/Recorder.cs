/*
 * Passes the hooks to Note, which adds the entry before it calls Then, so the entry stays even
 * when Then throws or destroys objects.
 */
namespace Honeymoor.Engine.Tests.Core;

/// <summary>Writes each of its hooks into a shared list, as "name.hook".</summary>
internal sealed class Recorder(string name, List<string> calls, int order = 0) : Component
{
    public override int FrameOrder => order;

    /// <summary>
    /// Gets the bare hook name, such as "frame", without the recorder's name, and runs inside the
    /// hook, so what it throws leaves through that hook.
    /// </summary>
    public Action<Recorder, string>? Then { get; set; }

    protected override void OnCreated() => Note("created");

    protected override void OnEnabled() => Note("enabled");

    protected override void OnStart() => Note("start");

    protected override void OnFixedStep() => Note("fixed");

    protected override void OnFrame() => Note("frame");

    protected override void OnLateFrame() => Note("late");

    protected override void OnDisabled() => Note("disabled");

    protected override void OnDestroyed() => Note("destroyed");

    private void Note(string hook)
    {
        calls.Add($"{name}.{hook}");
        Then?.Invoke(this, hook);
    }
}
