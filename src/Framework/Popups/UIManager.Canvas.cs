namespace Honeymoor.Framework;

public sealed partial class UIManager
{
    public const string RootCanvasName = "Canvas";

    private Control? _rootCanvas;

    /// <summary>The canvas of the present scene; none when it has no screen.</summary>
    public Control? RootCanvas
    {
        get
        {
            if (!_rootCanvas.Exists()) _rootCanvas = Runtime.Scenes.Last?.Roots.OfType<Control>().FirstOrDefault(static root => root.Name == RootCanvasName);
            return _rootCanvas;
        }
    }

    /// <summary>Forgets what belonged to the scene before.</summary>
    public void InitGetter() => _rootCanvas = null;
}
