using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Framework;

/// <summary>Says how long it is until a moment on the server's clock, and writes only when that has changed. Without a moment it is out of sight.</summary>
public sealed class RemainTimeText : Component
{
    private string _formatTID = "";
    private bool _countsSeconds;
    private DateTime? _end;
    private long _shown = -1;

    /// <summary>A small text that counts down.</summary>
    public static Label On(out RemainTimeText timer, TextKind kind = TextKind.Small, TextAlign align = TextAlign.Center)
    {
        var label = new Label { Kind = kind, Align = align, Fit = TextFit.Shrink };
        timer = label.AddComponent<RemainTimeText>();
        label.SetActive(false);
        return label;
    }

    /// <summary>Fills a text with days, hours and minutes.</summary>
    public void CountMinutes(string formatTID, DateTime? end) => Count(formatTID, end, countsSeconds: false);

    /// <summary>Fills a text with all hours, minutes and seconds, two digits each.</summary>
    public void CountSeconds(string formatTID, DateTime? end) => Count(formatTID, end, countsSeconds: true);

    protected override void OnFrame() => Show();

    private void Count(string formatTID, DateTime? end, bool countsSeconds)
    {
        (_formatTID, _end, _countsSeconds, _shown) = (formatTID, end, countsSeconds, -1);
        Object.SetActive(end is not null);
        if (Object.IsAttached) Show();
    }

    private void Show()
    {
        if (_end is not { } end || Runtime.Services.Find<IPlayerState>() is not { } player) return;
        var left = end - player.CurrentServerTime;
        if (left < TimeSpan.Zero) left = TimeSpan.Zero;
        var units = (long)(_countsSeconds ? left.TotalSeconds : left.TotalMinutes);
        if (units == _shown) return;
        _shown = units;
        ((ITextHolder)Object).Text = _countsSeconds
            ? Texts.Format(_formatTID, Two((int)left.TotalHours), Two(left.Minutes), Two(left.Seconds))
            : Texts.Format(_formatTID, left.Days, left.Hours, left.Minutes);

        static string Two(int number) => number.ToString("00", CultureInfo.InvariantCulture);
    }
}
