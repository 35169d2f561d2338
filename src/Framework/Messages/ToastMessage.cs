namespace Honeymoor.Framework;

/// <summary>
/// A line that drops in at the top, or where the latest popup wants it, stays long enough to be read and goes. A new one takes the
/// place of the last.
/// </summary>
public sealed class ToastMessage : BaseView
{
    private const float Side = 64f;
    private const float UsualTop = 190f;
    private const float LeastSeconds = 1.8f;
    private const float SecondsPerLetter = 0.06f;

    [ThreadStatic] private static ToastMessage? _instance;

    private readonly Notice _notice = new() { Name = "Notice", Anchor = Anchor.Top };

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
        var top = UIManager.Instance.LatestPopup?.ToastPlace is { IsActive: true } place ? place.CanvasBounds.Top - Control.CanvasBounds.Top : UsualTop;
        _notice.Margin = new Edges(Side, top, Side, 0f);
        _notice.Text.Text = text;
        (_notice.Icon, _notice.Kind) = (icon, kind);
        _notice.ShowForAWhile(MathF.Max(LeastSeconds, text.Length * SecondsPerLetter)).Then(Hide);
    }
}
