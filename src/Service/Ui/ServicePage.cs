/*
 * Shows the service's state as rows of text and lets a developer start and reset it. Build sets
 * the page up once around three empty columns, and OnFrame fills them. Callbacks of the buttons
 * only write _result; OnFrame compares a summary of the state with _shown and rebuilds the rows
 * when it differs. So the labels aren't touched in frames where nothing has changed.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Engine.Ui.Lists;

namespace Korvath.Service;

/// <summary>A scene for developers: how the service stands, what it knows, and buttons to start and reset it.</summary>
public sealed partial class ServicePage : Component
{
    /// <summary>The name of the scene.</summary>
    public const string Scene = "Service";

    private readonly Column _state = new();
    private readonly Column _place = new();
    private readonly Column _constants = new();
    private readonly Button _start = new("Start", ButtonKind.Primary);
    private readonly Button _reset = new("Reset", ButtonKind.Danger);
    private string _result = "none yet";
    /// <summary>
    /// The summary last drawn. It starts empty, which no real summary is, so the first frame always
    /// fills the columns.
    /// </summary>
    private string _shown = "";

    private static IService Service => ServiceFactory.GetService();

    /// <summary>
    /// Build runs on the same instance that is returned as the component, so the columns on the
    /// page are those that OnFrame fills.
    /// </summary>
    public static void Register(SceneDirectory scenes) => DeveloperScene.Register(scenes, Scene, static () =>
    {
        var page = new ServicePage();
        return (page.Build(), page);
    });

    protected override void OnStart()
    {
        _start.Clicked += () => Service.Initialize(result => _result = $"{result.TotalCode}: {result.Message}");
        _reset.Clicked += () => Service.Reset(() => _result = "reset");
    }

    protected override void OnFrame()
    {
        // Here the back key only closes a dialog of the service; it doesn't leave the scene.
        if (Runtime.Input.WasPressed(Key.Back)) Service.CloseLastUi();
        var constants = ReadConstants();
        // What is compared here decides when the rows are redrawn. Constants count with their
        // values, as in "(a, 1),(b, 2)". Language, device and network are not part of it, so their
        // rows are read again only when something else changes.
        var state = $"{_result}{Service.IsInitializing()}{Service.IsInitialized()}{Service.GetPlayer().GetCountryName()}{string.Join(',', constants)}";
        if (state == _shown) return;
        _shown = state;
        // Started is tested before starting, so it wins if both hold.
        Fill(_state, ("State", Service.IsInitialized() ? "started" : Service.IsInitializing() ? "starting" : "not started"), ("Last result", _result));
        var (player, device, language) = (Service.GetPlayer(), Service.GetDeviceInfo(), Service.GetLocalization());
        Fill(_place,
            ("Location", Join(player.GetCountryName(), player.GetCountryCode(), player.GetClientIp())),
            ("Language", $"{language.GetLanguage()}, {language.GetLocaleCode()}: {language.GetLocalizedString("c_btn_cancel")}"),
            ("Device", $"{device.GetDeviceModel()}, {device.GetOsVersion()}"),
            ("Display", Join(device.GetResolution(), $"canvas {device.GetScreenSize().X} x {device.GetScreenSize().Y}")),
            ("Time zone", device.GetTimeZoneForDaylightSavingTime()),
            ("Network", device.GetNetworkKind()));
        // An empty list still gets one row, so the sheet doesn't look unfilled.
        Fill(_constants, constants.Length > 0 ? constants : [("none", "")]);
    }

    private Page Build() => new(Scene)
    {
        Content =
        [
            new ScrollView
            {
                Grow = 1f,
                Content = new Column
                {
                    Gap = 20f,
                    Children =
                    [
                        new Heading("State"), OnPaper(_state), new Heading("Pages"), Pages(), new Heading("Player and device"), OnPaper(_place), new Heading("Constants"), OnPaper(_constants),
                    ],
                },
            },
        ],
        Foot = [_reset, _start],
    };

    private static Plate OnPaper(Control lines) => new("sheet") { Corner = 26f, Padding = 30f, Children = [lines] };

    /// <summary>
    /// Reads the keys first and then each value. A key whose value is missing or null stays in the
    /// list with an empty text.
    /// </summary>
    private static (string Key, string Value)[] ReadConstants()
    {
        Service.GetVexa2().GetExtension().TryGetConstantKeys(out var keys);
        return Array.ConvertAll(keys, static key => (key, Service.GetVexa2().TryGetConstants(key, out string? value) ? value ?? "" : ""));
    }

    /// <summary>
    /// Leaves out null and empty parts, so no stray commas appear: "Japan", null and "JP" give
    /// "Japan, JP".
    /// </summary>
    private static string Join(params string?[] parts) => string.Join(", ", parts.Where(static part => !string.IsNullOrEmpty(part)));

    /// <summary>
    /// Replaces all rows rather than changing them, so the number of lines may differ from one call
    /// to the next.
    /// </summary>
    private static void Fill(Column into, params (string Name, string Value)[] lines)
    {
        // Loops over a copy, because destroying a row changes the list of children. The old rows
        // go at once, before the new ones are added.
        foreach (var old in into.Children.ToArray()) old.DestroyNow();
        foreach (var (name, value) in lines)
        {
            into.Add(new Row
            {
                Gap = 20f, Padding = new Edges(0f, 6f),
                Children =
                [
                    new Label(Markup.Plain(name)) { Kind = TextKind.Body, Width = 360f, Fit = TextFit.Shrink },
                    new Label(Markup.Plain(value)) { Grow = 1f, Fit = TextFit.Wrap, Size = 30f },
                ],
            });
        }
    }
}
