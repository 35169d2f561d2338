/*
 * Drives a headless host through waking, starting, frames, sleep, destruction and scene changes,
 * and compares the exact order in which component hooks run. The recorders of a test share one
 * list, and TakeCalls reads and empties it, so an assertion covers just what happened since the
 * list was last emptied. Hooks that belong to a call are asserted before the host runs again, and
 * hooks of the loop after Run, which takes the number of frames and the seconds for each.
 */
namespace Honeymoor.Engine.Tests.Core;

public sealed class LifeCycleTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly List<string> _calls = [];

    public void Dispose() => _host.Dispose();

    private string TakeCalls()
    {
        var text = string.Join(' ', _calls);
        _calls.Clear();
        return text;
    }

    /// <summary>
    /// Switches the object off before it joins the scene, so components added later stay silent
    /// until a test wakes it. In the other order the object would be awake while it joins.
    /// </summary>
    private SceneObject Sleeping(string name)
    {
        var target = new SceneObject(name);
        target.SetActive(false);
        _host.Scene.Add(target);
        return target;
    }

    [Fact]
    public void Activation_creates_and_enables_inside_the_call_and_starts_before_the_first_frame()
    {
        var target = Sleeping("a");
        target.AddComponent(new Recorder("a", _calls));
        Assert.Equal("", TakeCalls());

        // Created and enabled run inside SetActive itself, while start waits for the next run.
        target.SetActive(true);
        Assert.Equal("a.created a.enabled", TakeCalls());
        // A frame of 0.1 seconds is long enough for one fixed step, and the later ones of 0.01 add
        // none, so "fixed" appears once.
        _host.Run(1, 0.1f);
        Assert.Equal("a.start a.fixed a.frame a.late", TakeCalls());
        _host.Run(1, 0.01f);
        Assert.Equal("a.frame a.late", TakeCalls());

        target.SetActive(false);
        target.SetActive(true);
        Assert.Equal("a.disabled a.enabled", TakeCalls());
        _host.Run(1, 0.01f);
        Assert.Equal("a.frame a.late", TakeCalls());

        // Destroy only marks the object: it still gets its frame and late hooks, and goes at the
        // end of that frame.
        target.Destroy();
        Assert.False(target.IsDestroyed);
        _host.Run(1, 0.01f);
        Assert.Equal("a.frame a.late a.disabled a.destroyed", TakeCalls());
        Assert.False(target.Exists());
    }

    [Fact]
    public void A_tree_wakes_from_the_top_and_a_sleeping_branch_stays_asleep()
    {
        var top = new SceneObject("top");
        var awake = new SceneObject("awake");
        var asleep = new SceneObject("asleep");
        asleep.SetActive(false);
        top.AddComponent(new Recorder("top", _calls));
        awake.AddComponent(new Recorder("awake", _calls));
        asleep.AddComponent(new Recorder("asleep", _calls));
        top.Add(awake);
        top.Add(asleep);
        _host.Scene.Add(top);
        // Each object gets both hooks before its child does, and the sleeping branch is not even
        // created.
        Assert.Equal("top.created top.enabled awake.created awake.enabled", TakeCalls());

        asleep.SetActive(true);
        Assert.Equal("asleep.created asleep.enabled", TakeCalls());
        top.SetActive(false);
        Assert.Equal("top.disabled awake.disabled asleep.disabled", TakeCalls());
        // ActiveSelf is the object's own switch, which the parent leaves alone, while IsActive
        // also depends on the objects above it.
        Assert.True(asleep.ActiveSelf);
        Assert.False(asleep.IsActive);
        // DestroyNow works inside the call, without a frame. Everything was disabled already, so
        // no second "disabled" comes.
        top.DestroyNow();
        Assert.Equal("top.destroyed awake.destroyed asleep.destroyed", TakeCalls());
    }

    [Fact]
    public void A_child_can_leave_its_parent_before_both_join_a_scene()
    {
        var parent = new SceneObject("parent") { LocalPosition = new(3f, 0f, 0f) };
        var child = new SceneObject("child");
        parent.Add(child);
        parent.SetActive(false);

        // The child sits at 0 inside a parent at 3, so keeping its place means an X of 3 without
        // the parent. Only the parent was switched off, so the child is active again once it is
        // alone.
        child.SetParent(null, keepPlace: true);
        Assert.Empty(parent.Children);
        Assert.True(child.IsActive);
        Assert.Equal(3f, child.Position.X);
    }

    [Fact]
    public void One_that_sleeps_again_before_its_start_starts_when_it_returns()
    {
        var target = _host.Scene.AddNew("a");
        // The object is awake in the scene already, so created and enabled run here, and the start
        // is still owed when it falls asleep.
        target.AddComponent(new Recorder("a", _calls));
        target.SetActive(false);
        _host.Run(1, 0.01f);
        Assert.Equal("a.created a.enabled a.disabled", TakeCalls());
        target.SetActive(true);
        _host.Run(1, 0.01f);
        Assert.Equal("a.enabled a.start a.frame a.late", TakeCalls());
    }

    [Fact]
    public void A_throwing_hook_is_logged_and_the_frame_goes_on()
    {
        var target = _host.Scene.AddNew("a");
        target.AddComponent(new Recorder("bad", _calls)
        {
            Then = (_, hook) =>
            {
                // Recorder notes a hook before it calls Then, so the throwing hooks still appear
                // in the list below. The two throws make the two logged errors.
                if (hook is "created" or "frame") throw new InvalidOperationException("spilt honey");
            },
        });
        target.AddComponent(new Recorder("good", _calls));
        _host.Run(1, 0.01f);
        Assert.Equal("bad.created bad.enabled good.created good.enabled bad.start good.start bad.frame good.frame bad.late good.late", TakeCalls());
        Assert.Equal(2, _host.Errors.Count(error => error.Contains("spilt honey")));
    }

    [Fact]
    public void Frames_run_by_order_and_then_by_time_of_arrival()
    {
        foreach (var (name, order) in new[] { ("c", 5), ("a", -5), ("d", 5), ("b", 0) })
            _host.Scene.AddNew(name).AddComponent(new Recorder(name, _calls, order));
        // The first frame also holds the starts, so its calls are thrown away. In the second, a
        // (-5) and b (0) come first, then c before d, as both have 5 and c joined earlier.
        _host.Run(1, 0.01f);
        _calls.Clear();
        _host.Run(1, 0.01f);
        Assert.Equal("a.frame b.frame c.frame d.frame a.late b.late c.late d.late", TakeCalls());
    }

    [Fact]
    public void Who_leaves_during_a_frame_is_skipped_and_who_joins_waits_for_the_next()
    {
        var second = _host.Scene.AddNew("second");
        var first = new SceneObject("first");
        // Order -1 puts this frame hook before that of "second", which joined earlier with order
        // 0. The starts keep the order of arrival all the same.
        first.AddComponent(new Recorder("first", _calls, -1)
        {
            Then = (_, hook) =>
            {
                // Once "second" is gone this does nothing, so "third" is added only once.
                if (hook != "frame" || !second.Exists()) return;
                second.DestroyNow();
                _host.Scene.AddNew("third").AddComponent(new Recorder("third", _calls));
            },
        });
        second.AddComponent(new Recorder("second", _calls));
        _host.Scene.Add(first);
        _calls.Clear();
        _host.Run(1, 0.01f);
        // "second" loses its frame hook, as it was destroyed before its turn. "third" is created
        // inside the running hook and still gets start and late in this frame, but no frame hook.
        Assert.Equal(
            "second.start first.start first.frame second.disabled second.destroyed third.created third.enabled third.start first.late third.late",
            TakeCalls());
    }

    [Fact]
    public void Loading_a_scene_replaces_the_others_but_keeps_what_survives()
    {
        _host.Runtime.Scenes.Register("one", scene => scene.AddNew("one").AddComponent(new Recorder("one", _calls)));
        _host.Runtime.Scenes.Register("two", scene => scene.AddNew("two").AddComponent(new Recorder("two", _calls)));
        _host.Runtime.Scenes.Load("one");
        _host.Run(1, 0.01f);
        var manager = _host.Scene.AddNew("manager");
        manager.AddComponent(new Recorder("manager", _calls));
        // Takes the manager out of the coming replacement, so below it has no disabled or
        // destroyed entry.
        manager.KeepAcrossScenes();
        _calls.Clear();

        var startedBefore = "";
        // The load happens during the next run. The callback copies the list at that moment, which
        // shows how far the new scene had come: started, but without a frame.
        _host.Runtime.Scenes.Load("two", completed: _ => startedBefore = string.Join(' ', _calls));
        // A name that was never registered gives an invalid handle and leaves the waiting load of
        // "two" in place.
        Assert.False(_host.Runtime.Scenes.Load("three").IsValid);
        _host.Run(1, 0.01f);
        Assert.Equal("manager.start one.frame manager.frame one.late manager.late one.disabled one.destroyed two.created two.enabled two.start", startedBefore);
        Assert.True(manager.Exists());
        Assert.Equal("two", _host.Runtime.Scenes.Last!.Name);
    }
}
