/*
 * Runs one test per screen name: it opens the screen alone in an empty scene, checks it in each
 * language and size, then reloads, closes and reopens it. Names come from the popups and panels
 * found by reflection, joined with the samples that ScreenSamples classes register. Open prefers a
 * sample and otherwise creates the type itself. Layout faults are gathered over all passes and
 * reported together, and errors of the host are checked at the end.
 */
using System.Reflection;
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;

namespace Honeymoor.Game.Tests.Screens;

/// <summary>Opens every popup and panel of the game in all its languages and on two kinds of screens, and looks for what a player would call broken.</summary>
public sealed class ScreenTests
{
    /// <summary>
    /// Both share a width, and the test tells them apart by height when it saves pictures.
    /// </summary>
    private static readonly (int Width, int Height)[] Sizes = [(540, 960), (540, 1200)];

    private static readonly (string Name, Action<TestGame> Use)[] Languages =
    [
        ("English", game => UseLanguage(game, PrefsManager.English)),
        ("German", game => UseLanguage(game, 15)),
        ("Korean", game => UseLanguage(game, 23)),
        ("Thai letters", game => UseLetters(game, OtherScripts.Thai)),
        ("Arabic letters", game => UseLetters(game, OtherScripts.Arabic)),
    ];

    /// <summary>
    /// Created once for all cases. Each samples class needs a public constructor without
    /// parameters, and two samples of the same name make ToDictionary throw, which fails all tests
    /// here.
    /// </summary>
    private static readonly Dictionary<string, Func<TestGame, Control, BaseView>> Samples = Concrete<ScreenSamples>(typeof(ScreenTests).Assembly)
        .SelectMany(type => ((ScreenSamples)Activator.CreateInstance(type)!).Screens).ToDictionary();

    /// <summary>
    /// Union drops doubles, so a screen with a plain sample is tested once. A sample with a state
    /// behind its name adds a case, as does a view that is neither popup nor panel. The ordinal
    /// order keeps the list stable.
    /// </summary>
    public static TheoryData<string> Screens =>
        [.. GameCode.Assemblies.SelectMany(Concrete<BaseView>).Where(type => type.IsAssignableTo(typeof(BasePopup)) || type.IsAssignableTo(typeof(BasePanel)))
            .Select(type => type.FullName!).Union(Samples.Keys).Order(StringComparer.Ordinal)];

    [Theory]
    [MemberData(nameof(Screens))]
    public void Every_screen_is_whole_in_every_language(string screen)
    {
        using var game = new TestGame().WithTables();
        var faults = new List<string>();
        var view = Open(game, screen);
        Assert.True(view.Object.IsActive, "It doesn't open.");
        faults.AddRange(UnboundFields(view));

        // Five languages in two sizes make ten passes over the same open view, so it must also
        // cope with texts and sizes that change while it is shown.
        foreach (var (language, use) in Languages)
        {
            use(game);
            foreach (var (width, height) in Sizes)
            {
                game.Host.Resize(width, height);
                // Long enough for every opening movement to end.
                game.Host.RunSeconds(0.6f, 0.05f);
                faults.AddRange(ScreenCheck.FindFaults(game).Concat(ScreenCheck.FindDeadButtons(view)).Select(fault => $"{language}, {width} x {height}: {fault}"));
                // Only the first size is saved, one picture per language. The folder is what
                // follows the last dot of the name, including a state if there is one.
                if (height == Sizes[0].Height)
                    game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", screen[(screen.LastIndexOf('.') + 1)..], language + ".png"));
            }
        }
        // This resizes the window itself, so it waits until the passes above are done.
        faults.AddRange(ScreenCheck.FindSeams(game));
        AssertNone(faults);

        view.ReloadData();
        if (view is BasePopup popup)
        {
            popup.ClosePopup();
            popup.OpenPopup();
            game.Host.Run(2);
            Assert.True(popup.IsActive, "It doesn't open again.");
            // Closed again so that the frames below also bring out errors that follow from
            // closing.
            popup.ClosePopup();
        }
        game.Host.Run(2);
        // Checked last, to include what reloading, closing and reopening have logged.
        AssertNone(game.Host.Errors);
    }

    /// <summary>The whole list, which an assertion about a collection would cut short.</summary>
    private static void AssertNone(IReadOnlyList<string> faults) => Assert.True(faults.Count == 0, string.Join('\n', faults));

    /// <summary>Opens a screen alone, with its sample data if it has some.</summary>
    internal static BaseView Open(TestGame game, string screen)
    {
        // The scene supplies the root canvas that is read below, after two frames for it to load.
        // It holds nothing else that could add faults.
        BaseScene.Register<EmptyScene>(game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        game.Host.Run(2);
        var canvas = UIManager.Instance.RootCanvas!;
        if (Samples.TryGetValue(screen, out var open)) return open(game, canvas);
        // GetType gives null in an assembly without that type, so the first hit counts; a name
        // found in none throws.
        var type = GameCode.Assemblies.Select(assembly => assembly.GetType(screen)).First(static type => type is not null)!;
        // Finds only a public constructor without parameters, the kind that Activator can call
        // below.
        Assert.True(type.GetConstructor([]) is not null, $"{type.Name} wants something to be made: add it to the ScreenSamples of its feature.");
        var view = canvas.Place((BaseView)Activator.CreateInstance(type)!);
        (view as BasePopup)?.OpenPopup();
        return view;
    }

    /// <summary>
    /// Setting the preference doesn't change the loaded texts; they are loaded and waited for
    /// before the event tells open screens to refresh.
    /// </summary>
    private static void UseLanguage(TestGame game, int language)
    {
        PrefsManager.SetLanguage(language);
        game.Wait(() => TableManager.Instance.LoadTextAsync());
        EventManager.Instance.DispatchEvent(EventType.Language);
    }

    private static void UseLetters(TestGame game, string letters)
    {
        // Letters are replaced in the table itself, so English is loaded anew each time. Otherwise
        // Arabic would be put over the Thai text, whose vowel signs don't count as letters and
        // would stay behind.
        UseLanguage(game, PrefsManager.English);
        OtherScripts.Use(letters);
    }

    /// <summary>Fields for controls that the layout forgot to fill.</summary>
    private static IEnumerable<string> UnboundFields(BaseView view)
    {
        var nullability = new NullabilityInfoContext();
        // Reflection on a class leaves out the private fields of its bases, so each level is asked
        // for its own, up to but without BaseView.
        for (var type = view.GetType(); type != typeof(BaseView); type = type!.BaseType)
        {
            foreach (var field in type!.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                var isControl = field.FieldType.IsAssignableTo(typeof(SceneObject)) || field.FieldType == typeof(ITextHolder)
                    || field.FieldType.IsAssignableTo(typeof(Component));
                // A field declared nullable may stay empty; only one that promises a value and
                // holds null is reported.
                if (isControl && field.GetValue(view) is null && nullability.Create(field).WriteState == NullabilityState.NotNull)
                    yield return $"{type.Name}.{field.Name} is not bound";
            }
        }
    }

    /// <summary>
    /// Leaves out abstract and open generic types, which can't be instantiated.
    /// </summary>
    private static IEnumerable<Type> Concrete<T>(Assembly assembly) =>
        assembly.GetTypes().Where(type => !type.IsAbstract && !type.IsGenericType && type.IsAssignableTo(typeof(T)));

    private sealed class EmptyScene : BaseScene;
}
