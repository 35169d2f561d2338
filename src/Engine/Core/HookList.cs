/*
 * Keeps components sorted by an order number and calls one hook on each. During a walk no index
 * may shift, so Remove leaves a null and Add fills a side list; Run settles both once the walk is
 * over.
 */
namespace Honeymoor.Engine;

/// <summary>
/// Components in the order in which one hook calls them. It may change while it is walked: who leaves is skipped at
/// once, who joins waits for the next walk.
/// </summary>
internal sealed class HookList(Func<Component, int> orderOf)
{
    private readonly List<Component?> _members = [];
    private readonly List<Component> _joining = [];
    private bool _walking;
    private bool _hasGaps;

    public void Add(Component component)
    {
        if (_walking) _joining.Add(component);
        else Insert(component);
    }

    public void Remove(Component component)
    {
        // Whoever joined during this walk is only in the side list, even if an earlier place of
        // theirs is already a gap.
        if (_joining.Remove(component)) return;
        var place = _members.IndexOf(component);
        if (place < 0) return;
        if (_walking)
        {
            _members[place] = null;
            _hasGaps = true;
        }
        else
        {
            _members.RemoveAt(place);
        }
    }

    public void Run(Action<Component> hook)
    {
        // A nested walk would close gaps and insert members under the outer one's index.
        if (_walking) throw new InvalidOperationException("A frame hook can't run the frame.");
        _walking = true;
        for (var i = 0; i < _members.Count; i++)
        {
            if (_members[i] is { } component) ComponentLife.Guarded(component, hook);
        }
        _walking = false;
        if (_hasGaps)
        {
            _members.RemoveAll(static member => member is null);
            _hasGaps = false;
        }
        foreach (var component in _joining) Insert(component);
        _joining.Clear();
    }

    private void Insert(Component component)
    {
        var order = orderOf(component);
        // Searches from the back, so equal orders keep their sequence: 0 joining 0, 0, 5 lands at
        // index 2. Gaps must be gone by now, as orderOf takes no null.
        var place = _members.Count;
        while (place > 0 && orderOf(_members[place - 1]!) > order) place--;
        _members.Insert(place, component);
    }
}
