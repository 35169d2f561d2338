/*
 * Builds the control trees of the SDK's dialogs and toasts and makes them on demand. Register
 * stores a builder under each path, and Create later instantiates the one asked for and returns
 * the component that drives it. Each builder therefore has to put that component on the control it
 * returns. The dialogs share Sleeping, which hides them, binds them to the theme and keeps their
 * height within the screen, while the toast sets up its own canvas and safe area.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Engine.Ui.Lists;

namespace Korvath.Service.Internal;

/// <summary>How the SDK's dialogs look: parts of the game's kit on a canvas over everything else.</summary>
internal static class UiTemplates
{
    public const string Popup = "Service/CommonUI/Popup";
    public const string Toast = "Service/CommonUI/Toast";
    public const string Dropdown = "Service/CommonUI/Dropdown";

    /// <summary>Above the game's own message boxes and waits.</summary>
    private const int DrawOrder = 200;

    /// <summary>
    /// Has to run before the first Create, which finds nothing under a path that isn't registered
    /// yet.
    /// </summary>
    public static void Register(Assets assets)
    {
        assets.Register(Popup, BuildPopup);
        assets.Register(Toast, BuildToast);
        assets.Register(Dropdown, BuildDropdown);
        assets.Register(DeveloperParts.Path, DeveloperParts.Build);
        assets.Register(IDProviderListBuilder.RESOURCE_PATH, BuildProviderList);
        assets.Register(WebViewDialogFactory.RESOURCE_PATH, WebViewParts.Build);
        TermsTemplates.Register(assets);
    }

    /// <summary>Makes a sleeping dialog in the scene on view; none when nothing is registered under its path.</summary>
    public static T? Create<T>(string path) where T : Component
    {
        var assets = ServiceHost.Current.Runtime.Services.Get<Assets>();
        // Also null when the control that was made doesn't carry a T, so callers have to check for
        // null even for registered paths.
        return assets.Knows<Template>(path) ? assets.Instantiate(path).Result?.GetComponent<T>() : null;
    }

    /// <summary>As <see cref="Create{T}(string)"/>, and says what is missing.</summary>
    public static IResult Create<T>(string path, out T? dialog) where T : Component
    {
        // Set first, so that the early returns leave the caller with null. The failures share one
        // error code and differ only in their text.
        dialog = null;
        var assets = ServiceHost.Current.Runtime.Services.Get<Assets>();
        if (!assets.Knows<Template>(path)) return ResultFactory.CreateResult(ErrorType.UNKNOWN, "dialogObject is null");
        if (assets.Instantiate(path).Result is not { } made) return ResultFactory.CreateResult(ErrorType.UNKNOWN, "instantiatedDialogObject is null");
        dialog = made.GetComponent<T>();
        return dialog is null ? ResultFactory.CreateResult(ErrorType.UNKNOWN, "termsOfServiceDialog is null") : ResultFactory.CreateResult(0);
    }

    private static Dialog BuildPopup()
    {
        var message = Paragraph();
        Row row = new("Horizontal") { Gap = 24f, Even = true };
        Column column = new("Vertical") { Gap = 28f };
        // The name is the bare word Popup, not the path that the constant holds. The message is
        // passed again as the part whose size is watched, because it is what scrolls.
        var dialog = Sleeping(nameof(Popup), new Dialog
        {
            Content = [new ScrollView { Grow = 1f, Content = message }, row, column],
        }, message);
        dialog.AddComponent(new Popup(dialog, message, row, column));
        return dialog;
    }

    private static Dialog BuildDropdown()
    {
        var message = Paragraph();
        Column list = new("List") { Gap = 24f };
        Button cancel = new(kind: ButtonKind.Plain), confirm = new(kind: ButtonKind.Go);
        Row buttons = new("Buttons") { Gap = 24f, Even = true, Children = [cancel, confirm] };
        // The list scrolls and is watched for its size; the message and the buttons stand outside
        // the scroll view and stay in sight.
        var dialog = Sleeping(nameof(Dropdown), new Dialog
        {
            Content = [message, new ScrollView { Grow = 1f, Content = list }, buttons],
        }, list);
        dialog.AddComponent(new Dropdown(dialog, message, list, buttons, cancel, confirm));
        return dialog;
    }

    private static Dialog BuildProviderList()
    {
        var message = Paragraph();
        Column list = new("List") { Gap = 24f };
        Button cancel = new(kind: ButtonKind.Plain);
        Row buttons = new("Buttons") { Even = true, Children = [cancel] };
        var dialog = Sleeping(nameof(IDProviderList), new Dialog
        {
            Content = [message, new ScrollView { Grow = 1f, Content = list }, buttons],
        }, list);
        dialog.AddComponent(new IDProviderList(dialog, message, list, buttons, cancel));
        return dialog;
    }

    private static Control BuildToast()
    {
        Label message = new() { Kind = TextKind.Body, Size = 32f, Fit = TextFit.Wrap, Align = TextAlign.Center };
        // Toast.SetMessage relies on finding this component on the label.
        message.AddComponent(new LocalizationText());
        message.AddComponent(new ThemeColorBehaviour { Key = "toast.text", OnGetValue = color => message.Color = color });
        Plate plate = new() { Corner = 30f, Padding = new Edges(36f, 22f), Anchor = Anchor.BottomCenter, Children = [message] };
        // Only a limit: a short message may leave the plate narrower.
        plate.AddComponent(new ThemeFloatBehaviour { Key = "toast.width", OnGetValue = width => plate.MostWidth = width });
        // Two nested controls keep two distances apart: the outer one's margin follows the
        // notches, the inner one's padding follows the theme. Either can change without
        // overwriting the other.
        Control room = new("Room") { Children = [plate] };
        room.AddComponent(PaddingOf("toast", edges => room.Padding = new Edges(edges.Left, edges.Top, edges.Right, edges.Bottom)));
        Control safe = new("Safe area") { Children = [room] };
        safe.AddComponent(new SetSafeAreaLayoutGroup());
        Control root = new("Toast") { Children = [safe] };
        // Toast.Show wakes it, after the builder has set direction, duration and message.
        root.SetActive(false);
        root.AddComponent(new Canvas(DrawOrder));
        // Measures the screen at the start and whenever it changes, scales this root and passes
        // the unsafe edges down to the SetSafeAreaLayoutGroup above. Without it that group would
        // never get its margins.
        root.AddComponent(new SetSafeAreaLayoutSizes());
        root.AddComponent(new Toast(root, plate, message));
        return root;
    }

    private static Label Paragraph()
    {
        Label message = new() { Kind = TextKind.Body, Size = 38f, Fit = TextFit.Wrap, Align = TextAlign.Center };
        message.AddComponent(new LocalizationText());
        message.AddComponent(new ThemeColorBehaviour { Key = "text.body", OnGetValue = color => message.Color = color });
        return message;
    }

    /// <param name="contents">What may grow until it has to scroll.</param>
    /// <param name="drawOrder">Where it stands among the game's and the SDK's own.</param>
    public static Dialog Sleeping(string name, Dialog dialog, Control contents, int drawOrder = DrawOrder)
    {
        // The SDK's dialogs end by their buttons and the back key alone.
        dialog.CloseButton.SetActive(false);
        dialog.Title.Fit = TextFit.TwoLines;
        dialog.Title.AddComponent(new LocalizationText());
        dialog.SetActive(false);
        dialog.AddComponent(new Canvas(drawOrder));
        // The callback runs twice in each layout pass: first with infinity, so that the sheet can
        // be measured at its full wish, then with the height that the screen allows. Dialog and
        // sheet both have to get the value.
        var size = new SetSafeAreaFlexibleHeight(dialog.Sheet, height => dialog.Sheet.MostHeight = (dialog.MostSheetHeight = height).Value) { UiName = name };
        dialog.AddComponent(PaddingOf("dialog", edges => size.Padding = edges));
        // Width and height come from separate keys, so each callback replaces its own side and
        // keeps the other.
        dialog.AddComponent(new ThemeIntBehaviour { Key = "dialog.width", OnGetValue = width => size.SizeOfContents = size.SizeOfContents with { X = width } });
        // An upper limit, not a fixed height: with 900 here, contents that want 400 get 400 and
        // those that want 1200 get 900, if the screen has room, and scroll.
        dialog.AddComponent(new ThemeIntBehaviour { Key = "dialog.height", OnGetValue = height => size.SizeOfContents = size.SizeOfContents with { Y = height } });
        dialog.AddComponent(size);
        // This sets the layout going: it fires once at the start, then whenever the contents' size
        // or the screen changes. A new part that can grow outside these contents isn't watched by
        // it.
        contents.AddComponent(new RectTransformEvent { OnChange = size.OnScrollContentsChange });
        return dialog;
    }

    /// <summary>
    /// The name is the prefix of the theme keys: "dialog" reads "dialog.padding.left" and its three
    /// siblings. The edges go to the callback, since the dialogs hand them to the size component
    /// and the toast to a control's padding.
    /// </summary>
    private static ThemeRectOffsetBehaviour PaddingOf(string name, Action<EdgeOffsets> apply) => new()
    {
        LeftKey = $"{name}.padding.left",
        RightKey = $"{name}.padding.right",
        TopKey = $"{name}.padding.top",
        BottomKey = $"{name}.padding.bottom",
        OnGetValue = apply,
    };
}
