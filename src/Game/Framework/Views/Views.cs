using Honeymoor.Engine.Ui;

namespace Honeymoor.Game.Framework;

public static class Views
{
    /// <summary>Makes a view and puts it on a control. Popups sleep there until they are opened.</summary>
    public static T Place<T>(this SceneObject parent) where T : BaseView, new() => parent.Place(new T());

    public static T Place<T>(this SceneObject parent, T view) where T : BaseView
    {
        var root = new Control(view.GetType().Name);
        root.SetActive(!view.StartsAsleep);
        root.AddComponent(view);
        view.Build();
        parent.Add(root);
        return view;
    }
}
