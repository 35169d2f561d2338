/*
 * Builds the terms and birthday dialogs in code and registers each builder under the path its
 * dialog class names. Register has to run before any of those classes' Create methods, which ask
 * for a dialog by that path. Each builder lays out the controls, wraps them in a Dialog and adds
 * the component that handles its clicks. That component needs the finished dialog and the controls
 * need the component, so most click handlers capture a variable that is assigned last.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Engine.Ui.Lists;

namespace Korvath.Service.Internal;

/// <summary>How the questions to the player look.</summary>
internal static class TermsTemplates
{
    /// <summary>Above the game's message boxes, and below the pages and messages that the questions bring up themselves.</summary>
    private const int DrawOrder = 180;

    public static void Register(Assets assets)
    {
        // Path and builder have to match: the builder must add the component type that the class's
        // Create asks for.
        assets.Register(TermsOfServiceAgreeTermsDialog.RESOURCE_PATH, BuildTerms);
        assets.Register(TermsOfServiceAgreeIndividualTermsDialog.RESOURCE_PATH, BuildIndividualTerms);
        assets.Register(TermsOfServiceCoppaAgeDialog.RESOURCE_PATH, BuildCoppaAge);
        assets.Register(TermsOfServiceCoppaEmailDialog.RESOURCE_PATH, BuildCoppaEmail);
    }

    /// <summary>For dialogs that are nothing without a browser.</summary>
    public static IResult CreateWithPage<T>(IService service, string path, out T? dialog) where T : Component
    {
        // Set first, because the branch without a web view never assigns it.
        dialog = null;
        return service.GetWebView().IsWebViewSupported() ? UiTemplates.Create(path, out dialog) : ResultFactory.CreateResult(ErrorType.UNKNOWN, "install webview plugin");
    }

    private static Dialog BuildTerms()
    {
        // Null until the component is made below. The lambdas read the variable when clicked, not
        // when created, so they find the finished component.
        TermsOfServiceAgreeTermsDialog terms = null!;
        Toggle selectAll = new() { IsCheckBox = true, Anchor = Anchor.Center, OnClick = () => terms.OnClickSelectAll() };
        Row selectAllRow = new("All")
        {
            Gap = 26f, Padding = new Edges(26f, 0f),
            Children = [selectAll, new Control { Grow = 1f, Children = [Text("tos.popup.3", TextKind.Head), new TapArea(selectAll.Click)] }],
        };
        Column list = new("List") { Gap = 14f };
        // On a wide screen the buttons stand beside each other.
        Button[] confirms = [Button("tos.popup.4", ButtonKind.Go, () => terms.OnClickConfirm()), Button("tos.popup.4", ButtonKind.Go, () => terms.OnClickConfirm())];
        // A button has one parent, so each layout gets a pair of its own. Show makes just one
        // layout active, but both confirm buttons go to the component, which enables and disables
        // them together. Confirm stands last in the row and first in the column.
        Row horizontal = new("Horizontal") { Gap = 24f, Even = true, Children = [Button("tos.popup.5", ButtonKind.Plain, () => terms.OnClickCancel()), confirms[0]] };
        Column vertical = new("Vertical") { Gap = 20f, Children = [confirms[1], Button("tos.popup.5", ButtonKind.Plain, () => terms.OnClickCancel())] };
        var dialog = UiTemplates.Sleeping("Terms", new Dialog
        {
            Content = [Hint("tos.popup.2"), selectAllRow, new ScrollView { Grow = 1f, Content = list }, horizontal, vertical],
        }, list, DrawOrder);
        SetTitle(dialog, "tos.popup.1");
        dialog.AddComponent(terms = new TermsOfServiceAgreeTermsDialog(dialog, selectAll, list, horizontal, vertical, confirms));
        return dialog;
    }

    private static Dialog BuildIndividualTerms()
    {
        TermsOfServiceAgreeIndividualTermsDialog terms = null!;
        TermsPage page = new();
        // No SetTitle here: the title is the term's own, which the component writes through the
        // dialog's existing LocalizationText.
        var dialog = UiTemplates.Sleeping("Term", new Dialog
        {
            Content = [page],
            Buttons = [Button("tos.popup.5", ButtonKind.Plain, () => terms.OnClickCancel()), Button("tos.popup.4", ButtonKind.Go, () => terms.OnClickConfirm())],
        }, page, DrawOrder);
        dialog.AddComponent(terms = new TermsOfServiceAgreeIndividualTermsDialog(dialog, page));
        return dialog;
    }

    private static Dialog BuildCoppaAge()
    {
        TermsOfServiceCoppaAgeDialog age = null!;
        // Two digits for month and day, four for the year, as GetAge expects them.
        InputField month = Number(2), day = Number(2), year = Number(4);
        Row fields = new("Birthday")
        {
            Gap = 20f, Even = true,
            Children = [Named("coppa.birthday.month", month), Named("coppa.birthday.day", day), Named("coppa.birthday.year", year)],
        };
        var confirm = Button("c_btn_confirm", ButtonKind.Go, () => age.OnClickConfirm());
        Image busy = new("auto") { Width = 84f, Height = 84f, Anchor = Anchor.Center, Floats = true };
        busy.AddComponent(new WebViewProgressCircle());
        // Hidden until SetBusy shows it during a call to the server.
        busy.SetActive(false);
        var dialog = UiTemplates.Sleeping("Birthday", new Dialog
        {
            Content = [Hint("coppa.birthday.hint"), new Control { Children = [fields, busy] }, confirm],
        }, fields, DrawOrder);
        SetTitle(dialog, "coppa.birthday.title");
        // The three fields have the same type, so the compiler won't notice a swap; the order has
        // to be month, day, year as in the constructor.
        dialog.AddComponent(age = new TermsOfServiceCoppaAgeDialog(dialog, month, day, year, confirm, busy));
        AddWayOut(dialog, age);
        return dialog;
    }

    private static Dialog BuildCoppaEmail()
    {
        TermsPage page = new();
        var dialog = UiTemplates.Sleeping("Parents", new Dialog { Content = [page] }, page, DrawOrder);
        SetTitle(dialog, "coppa.parents.title");
        // Built before it is added, as no control here needs it earlier; the page gets its link
        // handler in this constructor.
        TermsOfServiceCoppaEmailDialog parents = new(dialog, page);
        dialog.AddComponent(parents);
        AddWayOut(dialog, parents);
        return dialog;
    }

    /// <summary>For dialogs without a button that refuses: not everybody looks for a key.</summary>
    private static void AddWayOut(Dialog dialog, ICloseUi closeUi)
    {
        dialog.CloseButton.SetActive(true);
        // Goes through the interface, so the birthday dialog's own Close decides, and a click
        // while the server is busy changes nothing.
        dialog.CloseButton.Clicked += () => closeUi.Close(null);
    }

    private static void SetTitle(Dialog dialog, string key)
    {
        // Takes out the existing text component before adding one with a fixed key, so that two
        // don't write to the same title. The dialog's title must already have one.
        dialog.Title.RemoveComponent(dialog.Title.GetComponent<LocalizationText>()!);
        dialog.Title.AddComponent(new LocalizationText { Key = key });
    }

    /// <summary>
    /// Limits length and characters only; whether the digits make a real date is checked on
    /// confirming.
    /// </summary>
    private static InputField Number(int digits) => new() { Limit = digits, Accepts = InputField.TakesDigits };

    private static Column Named(string key, InputField field) => new() { Gap = 10f, Children = [Text(key, TextKind.Body), field] };

    private static Label Hint(string key)
    {
        var hint = Text(key, TextKind.Body);
        (hint.Size, hint.Align) = (34f, TextAlign.Center);
        return hint;
    }

    private static Label Text(string key, TextKind kind)
    {
        Label label = new() { Kind = kind, Fit = TextFit.Wrap, Anchor = Anchor.Middle };
        // The text comes from the key through the component, so callers pass localization keys,
        // not finished text.
        label.AddComponent(new LocalizationText { Key = key, UseTextAlignment = true });
        return label;
    }

    private static Button Button(string key, ButtonKind kind, Action clicked)
    {
        // The caption comes from LocalizedButton, so the constructor gets only the kind.
        Button button = new(kind: kind) { OnClick = clicked };
        button.AddComponent(new LocalizedButton { Key = key });
        return button;
    }
}
