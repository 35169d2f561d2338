namespace Honeymoor.Engine;

/// <summary>Takes single components through their states; the only place that calls the hooks of coming and going.</summary>
internal static class ComponentLife
{
    /// <summary>Brings the component in line with its object and its own switch.</summary>
    public static void Refresh(Component component)
    {
        var owner = component.Object;
        var wanted = owner.IsActive && owner.IsAttached;
        if (component.State == ComponentState.New && wanted)
        {
            component.State = ComponentState.Disabled;
            Guarded(component, static c => c.OnCreated());
            // The hook may have switched off or destroyed what it belongs to.
            wanted = owner.IsActive && owner.IsAttached;
        }
        wanted &= component.Enabled;
        if (wanted && component.State == ComponentState.Disabled) Enable(component);
        else if (!wanted && component.State == ComponentState.Enabled) Disable(component);
    }

    public static void Destroy(Component component)
    {
        if (component.State == ComponentState.Destroyed) return;
        if (component.State == ComponentState.Enabled) Disable(component);
        var wasCreated = component.State != ComponentState.New;
        component.State = ComponentState.Destroyed;
        if (!wasCreated) return;
        component.Runtime.Routines.StopAllOf(component);
        Guarded(component, static c => c.OnDestroyed());
    }

    public static void Guarded(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception error)
        {
            component.Runtime.Log.Error($"{component.GetType().Name} on {component.Object.Path}", error);
        }
    }

    private static void Enable(Component component)
    {
        component.State = ComponentState.Enabled;
        component.Runtime.Hooks.Join(component);
        Guarded(component, static c => c.OnEnabled());
    }

    private static void Disable(Component component)
    {
        component.State = ComponentState.Disabled;
        component.Runtime.Hooks.Leave(component);
        Guarded(component, static c => c.OnDisabled());
    }
}
