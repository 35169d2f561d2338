using System.Runtime.CompilerServices;

namespace Honeymoor.Game.DevTools.Automation;

/// <summary>An object of the game as the agent sees it. Members are sent in this order.</summary>
public sealed class UlmUIObject
{
    private static readonly ConditionalWeakTable<SceneObject, StrongBox<int>> Ids = [];
    private static int _lastId;

    private UlmUIObject(SceneObject target)
    {
        Name = target.Name;
        Marker = MarkerOf(target);
        InstanceId = IdOf(target);
    }

    /// <summary>The types that say what it is.</summary>
    public List<string> Clazz { get; } = [];

    public string Name { get; }

    /// <summary>"button", "text", "image", "texture".</summary>
    public List<string> Type { get; } = [];

    /// <summary>The middle of its area.</summary>
    public double[] Position { get; private set; } = new double[2];

    /// <summary>Left, top, width and height as parts of the screen.</summary>
    public double[] Rect { get; private set; } = new double[4];

    public string Marker { get; }

    public string Text { get; private set; } = "";

    public string Sprite { get; private set; } = "";

    public string Texture { get; private set; } = "";

    public int InstanceId { get; }

    public List<UlmUIObject> Children { get; } = [];

    public static bool IsUIObject(SceneObject target) => target is Pressable or ITextHolder or Image or Painting;

    /// <summary>A control with all that it shows, or any other object by its name.</summary>
    /// <param name="rect">The area of a control on the screen.</param>
    /// <param name="withAllComponents">Names every component first, not only those that say what it is.</param>
    public static UlmUIObject Of(SceneObject target, double[] rect, bool withAllComponents = false)
    {
        var seen = new UlmUIObject(target);
        if (withAllComponents) seen.Clazz.AddRange(ComponentsOf(target).Select(static component => component.GetType().FullName!));
        if (target is not Control control || !IsUIObject(control)) return seen;
        (seen.Rect, seen.Position) = (rect, UIPositionHelper.GetUIScreenPosition(rect));
        seen.Clazz.Add(control.GetType().FullName!);
        if (control is Pressable) seen.Type.Add("button");
        switch (control)
        {
            case ITextHolder holder:
                seen.Type.Add("text");
                seen.Text = holder.Text;
                break;
            case Image image:
                seen.Type.Add("image");
                seen.Sprite = image.Icon;
                break;
            case Painting painting:
                seen.Type.Add("texture");
                seen.Texture = painting.Picture;
                break;
        }
        return seen;
    }

    /// <summary>A control counts as the first of its own components.</summary>
    internal static IEnumerable<object> ComponentsOf(SceneObject target) => target is Control ? target.Components.Prepend<object>(target) : target.Components;

    internal static string MarkerOf(SceneObject target) => target.GetComponent<UlmMarker>()?.Marker ?? "";

    /// <summary>A number that the object keeps as long as it lives, and that no other one gets.</summary>
    internal static int IdOf(SceneObject target) => Ids.GetValue(target, static _ => new StrongBox<int>(Interlocked.Increment(ref _lastId))).Value;
}

/// <summary>An object that was found by its components.</summary>
public sealed record UlmCustomUIObject(List<string> Clazz, string Name, double[] Position, double[] Rect, string Marker)
{
    /// <summary>For each type a member with its value.</summary>
    public required Dictionary<string, Dictionary<string, string>> Properties { get; init; }

    public required int InstanceId { get; init; }
}
