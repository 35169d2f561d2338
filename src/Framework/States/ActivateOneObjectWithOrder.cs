namespace Honeymoor.Framework;

/// <summary>A button that goes round through the states of one object, as a choice of speeds does.</summary>
public sealed class ActivateOneObjectWithOrder(ActivateOneObject states) : Component, IClickTarget
{
    /// <summary>Told with the type that was shown and the one that is.</summary>
    public event Action<ActivatableType, ActivatableType>? OnClick;

    /// <summary>Begins with the first state each time it comes into view.</summary>
    public bool ClearOnEnable { get; init; } = true;

    void IClickTarget.OnClick(Pointer pointer)
    {
        var before = states.Current?.Type ?? ActivatableType.None;
        states.SetActive((states.CurrentIndex + 1) % states.Count);
        OnClick?.Invoke(before, states.Current!.Type);
    }

    protected override void OnCreated() => ShowFirst();

    protected override void OnEnabled()
    {
        if (ClearOnEnable) ShowFirst();
    }

    private void ShowFirst()
    {
        states.Clear();
        states.SetActive(0);
    }
}
