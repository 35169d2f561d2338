namespace Honeymoor.Framework;

public static class Views
{
    /// <summary>Makes a view and puts it on a control. Popups sleep there until they are opened.</summary>
    public static T Place<T>(this SceneObject parent) where T : BaseView, new() => parent.Place(new T());

    public static T Place<T>(this SceneObject parent, T view) where T : BaseView
    {
        parent.Add(view.AsControl());
        return view;
    }

    /// <summary>The control of a new view, for the children of a layout.</summary>
    public static Control AsControl(this BaseView view)
    {
        var root = new Control(view.GetType().Name);
        root.SetActive(!view.StartsAsleep);
        root.AddComponent(view);
        view.Build();
        return root;
    }
}
