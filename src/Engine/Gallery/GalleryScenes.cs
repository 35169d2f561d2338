using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Engine.Ui.Lists;

namespace Honeymoor.Engine.Gallery;

/// <summary>
/// Scenes that show every control, figure and clip. They open in a window, beginning with <see cref="Menu"/>, or are drawn
/// without one. Their names are "Gallery/" with the page and the language, such as "Gallery/Buttons/German".
/// </summary>
public static class GalleryScenes
{
    /// <summary>The scene from which all others are opened; their back buttons lead here.</summary>
    public const string Menu = "Gallery";

    private static readonly string[] ClipNames = ["Idle", "Move", "Appear", "Attack", "Skill", "Stiff", "Death", "Win"];

    private static readonly (string Name, Func<GalleryTexts, Runtime, Control> Build)[] SpokenPages =
    [
        ("Buttons", static (texts, _) => KitPages.Buttons(texts)),
        ("Controls", static (texts, _) => KitPages.Controls(texts)),
        ("Lists", static (texts, _) => ListPage.Build(texts)),
        ("Heroes", static (texts, _) => FigurePages.Heroes(texts)),
        ("Hud", static (texts, _) => HudPage.Build(texts)),
        ("Hero", static (texts, _) => HeroPages.Detail(texts)),
        ("Summon", static (texts, _) => HeroPages.Summon(texts)),
        ("Dialog", static (texts, _) => DialogPage.Build(texts)),
    ];

    private static readonly (string Name, Func<GalleryTexts, Runtime, Control> Build)[] SilentPages =
    [
        ("Cast", static (_, runtime) => FigurePages.Cast(Looks.Of(runtime).Figures.All)),
        ("Effects", static (_, runtime) => EffectPage.Build(Looks.Of(runtime))),
        ("Clips", static (_, runtime) => FigurePages.Clips(Looks.Of(runtime).Figures.All, ClipNames)),
    ];

    /// <summary>All scenes but the menu.</summary>
    public static IEnumerable<string> Names => All.Select(static scene => scene.Name);

    private static IEnumerable<(string Name, GalleryTexts Texts, Func<GalleryTexts, Runtime, Control> Build)> All =>
        SpokenPages.SelectMany(static page => GalleryTexts.Every, static (page, texts) => ($"{Menu}/{page.Name}/{texts.Language}", texts, page.Build))
            .Concat(SilentPages.Select(static page => ($"{Menu}/{page.Name}", GalleryTexts.Every[0], page.Build)));

    /// <param name="others">Scenes of others that the menu leads to as well.</param>
    public static void Register(SceneDirectory scenes, params IReadOnlyList<string> others)
    {
        scenes.Register(Menu, scene => Show(scene, BuildMenu(scene.Runtime, others)));
        foreach (var (name, texts, build) in All) scenes.Register(name, scene => Show(scene, build(texts, scene.Runtime)));
    }

    private static void Show(Scene scene, Control root)
    {
        var wayBack = root switch
        {
            Page page => page.BackButton,
            Dialog dialog => dialog.CloseButton,
            _ => null,
        };
        wayBack?.Clicked += () => scene.Runtime.Scenes.Load(Menu);
        root.AddComponent(new Canvas());
        scene.Add(root);
    }

    private static Page BuildMenu(Runtime runtime, IReadOnlyList<string> others) => new(Menu)
    {
        Content =
        [
            new ScrollView
            {
                Grow = 1f,
                Content = new Grid
                {
                    Columns = 2, ColumnGap = 24f, RowGap = 20f,
                    Children = [.. Names.Concat(others).Select(name =>
                        new Button(name.Replace($"{Menu}/", "", StringComparison.Ordinal), ButtonKind.Violet) { OnClick = () => runtime.Scenes.Load(name) })],
                },
            },
        ],
    };
}
