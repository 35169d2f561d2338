/*
 * Answers the agent's questions by walking the active objects of the loaded scenes and the
 * persistent one anew each time. Roots gives the starting points; SeeTree keeps the nesting for
 * the hierarchy, while Live flattens it for the searches. The searches by name, text, sprite and
 * texture go through Find to FindIn, which tests a control, measures it and then checks the area.
 * Only the physical screen size outlasts a call, and it decides what the controls are measured
 * against.
 */
namespace Honeymoor.Game.DevTools.Automation;

/// <summary>Finds what the agent asks for among the objects that are active now. Nothing is kept, and nothing changed.</summary>
public sealed partial class UlmUIHelper(Runtime runtime)
{
    /// <summary>
    /// Stays (0, 0) until SetPhysicalSize is called; the game's own pixel size is used then.
    /// </summary>
    private (int Width, int Height) _physical;

    /// <summary>
    /// One equal side is enough to take the physical size. With 1080 x 2400 physical and 1080 x
    /// 2300 for the game, the widths agree and the height is given as 2400. With 540 x 1150 for the
    /// game neither side agrees, and its own size stands.
    /// </summary>
    public int ScreenWidth => IsWholeScreen ? _physical.Width : runtime.Screen.PixelWidth;

    public int ScreenHeight => IsWholeScreen ? _physical.Height : runtime.Screen.PixelHeight;

    /// <summary>A phone may keep a strip of its screen from the game, which those who look at it from outside don't know.</summary>
    private bool IsWholeScreen => runtime.Screen.PixelWidth == _physical.Width || runtime.Screen.PixelHeight == _physical.Height;

    /// <summary>To be told where the game may have less than the whole screen.</summary>
    public void SetPhysicalSize(int width, int height)
    {
        // Both sides are taken together or not at all, so a zero or negative one leaves the
        // earlier size in place.
        if (width > 0 && height > 0) _physical = (width, height);
    }

    /// <summary>
    /// Empty as long as there is no last scene.
    /// </summary>
    public string GetScene() => runtime.Scenes.Last?.Name ?? "";

    public IReadOnlyCollection<string> GetSceneList() => runtime.Scenes.Names;

    public List<UlmUIObject> GetUIHierachy() => [.. Roots().Select(root => SeeTree(root, withAllComponents: false))];

    public List<UlmUIObject> GetUIHierachyAllComponents() => [.. Roots().Select(root => SeeTree(root, withAllComponents: true))];

    /// <summary>Markers are found wherever they are.</summary>
    public List<UlmUIObject> GetGameObjectListByMarker(string? marker) => string.IsNullOrEmpty(marker) ? []
        : [.. Live().Where(target => UlmUIObject.IsUIObject(target) && UlmUIObject.MarkerOf(target) == marker).Select(target => UlmUIObject.Of(target, Measure(target)))];

    public List<UlmUIObject> GetGameObjectListByName(string? name, double[]? area) => Find<Control>(name, area, static control => control.Name);

    public List<UlmUIObject> GetGameObjectListByText(string? text, double[]? area) => Find<ITextHolder>(text, area, static holder => holder.Text);

    public List<UlmUIObject> GetGameObjectListBySprite(string? sprite, double[]? area) => Find<Image>(sprite, area, static image => image.Icon);

    public List<UlmUIObject> GetGameObjectListByTexture(string? texture, double[]? area) => Find<Painting>(texture, area, static painting => painting.Picture);

    public List<UlmUIObject> GetGameObjectListByPosition(double[]? area) => FindIn(area, static _ => true);

    private double[] Measure(SceneObject target) =>
        target is Control control ? UIPositionHelper.GetUIScreenRect(control, ScreenWidth, ScreenHeight) : new double[4];

    /// <summary>
    /// Objects that aren't UI are kept, with an empty area, because controls may hang below them.
    /// An inactive child is dropped with its whole branch.
    /// </summary>
    private UlmUIObject SeeTree(SceneObject target, bool withAllComponents)
    {
        var seen = UlmUIObject.Of(target, UlmUIObject.IsUIObject(target) ? Measure(target) : [], withAllComponents);
        seen.Children.AddRange(target.Children.Where(static child => child.ActiveSelf).Select(child => SeeTree(child, withAllComponents)));
        return seen;
    }

    /// <summary>
    /// Parents come before their children: A with the children B and D, and C below B, gives A, B,
    /// C, D.
    /// </summary>
    private static IEnumerable<SceneObject> WithChildren(SceneObject target) => target.Children.Where(static child => child.ActiveSelf).SelectMany(WithChildren).Prepend(target);

    /// <summary>
    /// An empty text finds nothing, rather than all controls whose value is empty. Otherwise the
    /// match is exact, and T may be an interface such as ITextHolder.
    /// </summary>
    private List<UlmUIObject> Find<T>(string? wanted, double[]? area, Func<T, string> read) where T : class =>
        string.IsNullOrEmpty(wanted) ? [] : FindIn(area, control => control is T found && read(found) == wanted);

    private List<UlmUIObject> FindIn(double[]? area, Func<Control, bool> fits)
    {
        List<UlmUIObject> found = [];
        foreach (var control in Live().OfType<Control>())
        {
            // The cheap tests come first, so only controls that fit are measured.
            if (!UlmUIObject.IsUIObject(control) || !fits(control)) continue;
            var rect = Measure(control);
            if (UIPositionHelper.IsInRect(rect, area)) found.Add(UlmUIObject.Of(control, rect));
        }
        return found;
    }

    /// <summary>
    /// ActiveSelf speaks for one object only. Since the walks start at active roots and stop at
    /// inactive children, whatever they reach has active parents all the way up.
    /// </summary>
    private IEnumerable<SceneObject> Roots() =>
        runtime.Scenes.Loaded.Append(runtime.Scenes.Persistent).SelectMany(static scene => scene.Roots).Where(static root => root.ActiveSelf);

    private IEnumerable<SceneObject> Live() => Roots().SelectMany(WithChildren);
}
