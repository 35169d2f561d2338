namespace Honeymoor.Framework;

/// <summary>A line that drops in at the top, stays long enough to be read and goes. A new one takes the place of the last.</summary>
public sealed class ToastMessage : BaseView
{
    [ThreadStatic] private static ToastMessage? _instance;

    private readonly Notice _notice = new() { Name = "Notice", Anchor = Anchor.Top, Margin = new Edges(64f, 190f, 64f, 0f) };

    /// <summary>Shows the text of an id.</summary>
    /// <param name="isDone">Something succeeded; else something is missing or went wrong.</param>
    public static void Show(string tID, bool isDone = false) => ShowText(Texts.Find(tID), isDone);

    public static void ShowText(string text, bool isDone = false) =>
        _instance.OrNone()?.ShowNotice(text, isDone ? "check" : "info", isDone ? NoticeKind.Done : NoticeKind.Warning);

    /// <summary>Says what opens something that is still closed. Nothing went wrong, so it stays calm.</summary>
    public static void ShowLocked(string text) => _instance.OrNone()?.ShowNotice(text, "lock", NoticeKind.Calm);

    public static void Hide() => _instance.OrNone()?.Object.SetActive(false);

    protected override Control CreateLayout() => _notice;

    protected override void OnCreated()
    {
        if (_instance.Exists())
        {
            Object.Destroy();
            return;
        }
        _instance = this;
        Control.TakesInput = false;
        Object.SetActive(false);
    }

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
        base.OnDestroyed();
    }

    private void ShowNotice(string text, string icon, NoticeKind kind)
    {
        Object.SetActive(true);
        _notice.Text.Text = text;
        (_notice.Icon, _notice.Kind) = (icon, kind);
        _notice.ShowForAWhile().Then(Hide);
    }
}
