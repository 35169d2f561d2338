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

    private const float MostForText = 900f;
    private const float MostForList = 1100f;
    private const float ToastWidth = 860f;

    public static void Register(Assets assets)
    {
        assets.Register(Popup, BuildPopup);
        assets.Register(Toast, BuildToast);
        assets.Register(Dropdown, BuildDropdown);
        assets.Register(WebViewDialogFactory.RESOURCE_PATH, WebViewParts.Build);
    }

    /// <summary>Makes a sleeping dialog in the scene on view; none when nothing is registered under its path.</summary>
    public static T? Create<T>(string path) where T : Component
    {
        var assets = ServiceHost.Current.Runtime.Services.Get<Assets>();
        return assets.Knows<Template>(path) ? assets.Instantiate(path).Result?.GetComponent<T>() : null;
    }

    private static Dialog BuildPopup()
    {
        var message = Paragraph();
        Row row = new("Horizontal") { Gap = 24f, Even = true };
        Column column = new("Vertical") { Gap = 28f };
        var dialog = Sleeping(new Dialog
        {
            Content = [new ScrollView { MostHeight = MostForText, Content = message }, row, column],
        });
        dialog.AddComponent(new Popup(dialog, message, row, column));
        return dialog;
    }

    private static Dialog BuildDropdown()
    {
        var message = Paragraph();
        Column list = new("List") { Gap = 24f };
        Button cancel = new(kind: ButtonKind.Plain), confirm = new(kind: ButtonKind.Go);
        Row buttons = new("Buttons") { Gap = 24f, Even = true, Children = [cancel, confirm] };
        var dialog = Sleeping(new Dialog
        {
            Content = [message, new ScrollView { MostHeight = MostForList, Content = list }, buttons],
        });
        dialog.AddComponent(new Dropdown(dialog, message, list, buttons, cancel, confirm));
        return dialog;
    }

    private static Control BuildToast()
    {
        Label message = new() { Kind = TextKind.Body, Color = "white", Size = 32f, Fit = TextFit.Wrap, Align = TextAlign.Center };
        message.AddComponent(new LocalizationText());
        Plate plate = new() { Corner = 30f, Padding = new Edges(36f, 22f), MostWidth = ToastWidth, Anchor = Anchor.Bottom, Children = [message] };
        plate.Anchor = Anchor.BottomCenter;
        Control root = new("Toast") { Children = [new SafeArea { Children = [new Control { Padding = new Edges(40f, 0f, 40f, 260f), Children = [plate] }] }] };
        root.SetActive(false);
        root.AddComponent(new Canvas(DrawOrder));
        root.AddComponent(new Toast(root, plate, message));
        return root;
    }

    private static Label Paragraph()
    {
        Label message = new() { Kind = TextKind.Body, Size = 38f, Fit = TextFit.Wrap, Align = TextAlign.Center };
        message.AddComponent(new LocalizationText());
        return message;
    }

    private static Dialog Sleeping(Dialog dialog)
    {
        // The SDK's dialogs end by their buttons and the back key alone.
        dialog.CloseButton.SetActive(false);
        dialog.Title.Fit = TextFit.TwoLines;
        dialog.Title.AddComponent(new LocalizationText());
        dialog.SetActive(false);
        dialog.AddComponent(new Canvas(DrawOrder));
        return dialog;
    }
}
