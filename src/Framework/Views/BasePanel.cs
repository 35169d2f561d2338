namespace Honeymoor.Framework;

/// <summary>Base of the parts of a scene that are always there: they read their data anew whenever they come into view.</summary>
public abstract class BasePanel : BaseView
{
    protected override void OnStart()
    {
        base.OnStart();
        ReloadData();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (HasStarted) ReloadData();
    }
}
