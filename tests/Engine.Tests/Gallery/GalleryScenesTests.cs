using Honeymoor.Engine.Gallery;
using Honeymoor.Engine.Ui;

namespace Honeymoor.Engine.Tests.Gallery;

public sealed class GalleryScenesTests
{
    public static TheoryData<string> Scenes => [.. GalleryScenes.Names];

    /// <summary>The pictures lie beside the test program, to be looked at after each change of the look.</summary>
    [Theory]
    [MemberData(nameof(Scenes))]
    public void Every_scene_draws_without_faults(string scene)
    {
        using var host = new HeadlessHost(1080, 1920);
        GalleryScenes.Register(host.Runtime.Scenes);
        host.Runtime.Scenes.Load(scene);
        host.Run(12, draw: true);
        host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", scene + ".png"));
        Assert.Empty(host.Errors);
        var canvas = host.Scene.Roots[0].GetComponent<Canvas>()!;
        Assert.Empty(LayoutInspector.FindFaults(canvas));

        // A slim phone has more height to fill.
        host.Resize(540, 1200);
        host.Run(2);
        Assert.Empty(LayoutInspector.FindFaults(canvas));
    }
}
