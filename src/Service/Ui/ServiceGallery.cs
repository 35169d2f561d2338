/*
 * Registers one scene for each pair of dialog and language, 9 times 5, under names that Names
 * lists as well. A scene holds a plain page whose BackKey opens the dialog at the start, and a
 * button that opens it again. The dialogs are stored as actions that take the words, so the
 * service is asked for only when a dialog opens. Leaving by the page's back button or by the back
 * key loads the gallery's menu.
 */
using Honeymoor.Engine.Gallery;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Immediate;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service;

/// <summary>Scenes that show the SDK's dialogs over a page, in scripts that are hard to set.</summary>
public static class ServiceGallery
{
    /// <summary>
    /// Static initialisers run from top to bottom, and Names reads this array and Dialogs, so both
    /// have to stay above it.
    /// </summary>
    private static readonly Words[] Languages =
    [
        new("English", "Connection lost",
            "The game couldn't reach the server. Your progress is safe. Do you want to try once more?",
            "Try again", "Cancel", "Open the help page", "Saved"),
        new("German", "Verbindung unterbrochen",
            "Das Spiel hat den Server nicht erreicht. Dein Fortschritt ist sicher. Möchtest du es noch einmal versuchen?",
            "Wiederholen", "Abbrechen", "Hilfeseite im Browser öffnen", "Einstellungen gespeichert"),
        new("Korean", "연결이 끊어졌어요",
            "서버에 연결하지 못했어요. 진행 상황은 안전하게 보관되어 있어요. 다시 시도할까요?",
            "다시 시도", "취소", "도움말 페이지 열기", "저장했어요"),
        new("Thai", "การเชื่อมต่อขาดหาย",
            "เกมไม่สามารถติดต่อเซิร์ฟเวอร์ได้ ความคืบหน้าของคุณปลอดภัย ต้องการลองอีกครั้งหรือไม่",
            "ลองอีกครั้ง", "ยกเลิก", "เปิดหน้าช่วยเหลือ", "บันทึกแล้ว"),
        new("Arabic", "انقطع الاتصال",
            "Honeymoor لم تتمكن من الوصول إلى الخادم. تقدمك محفوظ. هل تريد المحاولة مرة أخرى؟",
            "حاول مجددا", "إلغاء", "افتح صفحة المساعدة", "تم الحفظ") { IsLeftwards = true },
    ];

    /// <summary>
    /// Each name becomes part of a scene's name and has to be unique here. The buttons get null for
    /// a callback, since the scenes only show how a dialog looks.
    /// </summary>
    private static readonly (string Name, Action<Words> Open)[] Dialogs =
    [
        ("Message", static words => Ask(words).Show()),
        ("Choice", static words => Ask(words).SetButton(PopupButtonClickType.Negative, words.No, null).Show()),
        ("Choices", static words => Ask(words)
            .SetButton(PopupButtonClickType.Negative, words.No, null)
            .SetButton(PopupButtonClickType.Extra, words.Other, null)
            .SetButton(PopupButtonClickType.Extra, words.Other, null).Show()),
        ("Longest", static words => Ask(words with { Title = Repeat(words.Title), Message = Repeat(words.Message + "\n\n"), Yes = Repeat(words.Yes) })
            .SetButton(PopupButtonClickType.Negative, Repeat(words.No), null).Show()),
        ("List", static words => Ui.GetExtension().CreateDropdownBuilder().SetTitle(words.Title).SetMessage(words.Message)
            .SetItems([words.Yes, words.No, words.Other, words.Done], 1, null).SetActiveButtons(true).Show()),
        ("Channels", static words => ServiceFactory.GetService().GetChannelManager().GetExtension().CreateIdProviderListBuilder()
            .SetTitle(words.Title).SetMessage(words.Message).SetItems(ServiceFactory.GetService().GetIDProviders(), null).SetActiveButtons(true).Show()),
        ("Toast", static words => Ui.CreateToastBuilder().SetUseRtl(words.IsLeftwards).SetMessage(words.Done).SetDuration(ToastDuration.Long).Show()),
        ("Tool", ShowTool),
        ("Long toast", static words => Ui.CreateToastBuilder().SetUseRtl(words.IsLeftwards).SetMessage(words.Message).SetDuration(ToastDuration.Long).Show()),
    ];

    /// <summary>All scenes of the SDK in the gallery.</summary>
    public static IReadOnlyList<string> Names { get; } =
        [.. Dialogs.SelectMany(static dialog => Languages, static (dialog, words) => SceneOf(dialog.Name, words))];

    /// <summary>
    /// Fetched anew on each use, so that loading this class doesn't need a service yet.
    /// </summary>
    private static ICommonUi Ui => ServiceFactory.GetService().GetCommonUi();

    /// <summary>
    /// Walks the same pairs in the same order as Names, and both build the name through SceneOf, so
    /// the list and the registered scenes agree.
    /// </summary>
    public static void Register(SceneDirectory scenes)
    {
        foreach (var (name, open) in Dialogs)
        {
            // The loop variables are new on each pass, so every lambda keeps its own dialog and
            // words.
            foreach (var words in Languages) scenes.Register(SceneOf(name, words), scene => Show(scene, name, words, open));
        }
    }

    private static string SceneOf(string dialog, Words words) => $"{GalleryScenes.Menu}/{dialog}/{words.Language}";

    /// <summary>
    /// Five copies with a space between them, to strain the layout: "Cancel" becomes "Cancel Cancel
    /// Cancel Cancel Cancel".
    /// </summary>
    private static string Repeat(string text) => string.Join(' ', Enumerable.Repeat(text, 5));

    /// <summary>
    /// The common start of the popup scenes: title, message and one positive button. It returns the
    /// builder unshown, so that callers can add buttons before they call Show.
    /// </summary>
    private static IPopupBuilder Ask(Words words) => Ui.CreatePopupBuilder()
        .SetUseRtl(words.IsLeftwards).SetTitle(words.Title).SetMessage(words.Message).SetButton(PopupButtonClickType.Positive, words.Yes, null);

    /// <summary>
    /// The same action serves the button and BackKey, so a dialog that was closed can be opened
    /// again without leaving the scene.
    /// </summary>
    private static void Show(Scene scene, string name, Words words, Action<Words> open)
    {
        var page = new Page(name) { Foot = [new Button("Open", ButtonKind.Primary) { OnClick = () => open(words) }] };
        page.BackButton.Clicked += () => scene.Runtime.Scenes.Load(GalleryScenes.Menu);
        page.AddComponent(new Canvas());
        page.AddComponent(new BackKey(() => open(words)));
        scene.Add(page);
    }

    /// <summary>A popup of developers' tools.</summary>
    private static void ShowTool(Words words)
    {
        // Built by hand rather than by a builder of the service: the plate and the drawn contents
        // hang under one root, so that a single Destroy from either button ends the popup.
        var root = new Control("Tool") { Children = [new Plate()] };
        var contents = new GuiPopupContents();
        contents.SetMessage([words.Title, words.Message]);
        contents.SetSelectItems([words.Other, words.Done]);
        contents.SetOnClickNegative(words.No, root.Destroy);
        contents.SetOnClickPositive(words.Yes, root.Destroy);
        Control tool = new();
        tool.AddComponent(new Gui(contents.DrawContents));
        root.Add(tool);
        root.AddComponent(new Canvas(drawOrder: 300));
        // The words are all this method gets, so it takes the scene from the runtime. One has to
        // be loaded by then, which holds when BackKey or the page's button calls it.
        ServiceHost.Current.Runtime.Scenes.Last!.Add(root);
    }

    private sealed record Words(string Language, string Title, string Message, string Yes, string No, string Other, string Done)
    {
        /// <summary>
        /// Set for Arabic alone, and handed to SetUseRtl by Ask and the toasts.
        /// </summary>
        public bool IsLeftwards { get; init; }
    }

    /// <summary>Opens the dialog when the scene begins, and gives Escape to the uppermost one.</summary>
    private sealed class BackKey(Action open) : Component
    {
        protected override void OnStart() => open();

        protected override void OnFrame()
        {
            // The order matters: CloseLastUi runs only on a press, and when it returns true the
            // press is used up. Only a press that closes nothing leads back to the menu.
            if (!Runtime.Input.WasPressed(Key.Back) || ServiceFactory.GetService().CloseLastUi()) return;
            Runtime.Scenes.Load(GalleryScenes.Menu);
        }
    }
}
