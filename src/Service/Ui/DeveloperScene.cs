using Honeymoor.Engine.Gallery;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service;

/// <summary>Scenes that are one page with its behaviour. Their back buttons lead to the gallery.</summary>
internal static class DeveloperScene
{
    public static void Register(SceneDirectory scenes, string name, Func<(Page Page, Component Behaviour)> build) => scenes.Register(name, scene =>
    {
        var (page, behaviour) = build();
        page.BackButton.Clicked += () => scene.Runtime.Scenes.Load(GalleryScenes.Menu);
        page.AddComponent(new Canvas());
        page.AddComponent(behaviour);
        scene.Add(page);
    });
}
