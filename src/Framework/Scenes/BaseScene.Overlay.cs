namespace Honeymoor.Framework;

public abstract partial class BaseScene
{
    private const int OverlayOrder = 100;
    private const float AnnouncementSpeed = 150f;

    private Control? _announceContainer;
    private RollingText? _announceText;
    private Routine? _announcing;

    /// <summary>Lies over the scene and all its popups.</summary>
    public Control Overlay { get; private set; } = null!;

    /// <summary>What every scene has ready: announcements, waits, the question before leaving, message boxes and toasts, the last on top.</summary>
    protected virtual Control CreateOverlay()
    {
        Overlay = new Control("Overlay");
        Overlay.With(new Canvas(OverlayOrder));
        _announceText = new RollingText { Speed = AnnouncementSpeed, RollsOut = true, Loops = false };
        _announceContainer = new Plate("plate.menu")
        {
            Name = "Announcement", Anchor = Anchor.Top, Margin = new Edges(24f, 150f, 24f, 0f), Padding = new Edges(28f, 8f), Children = [_announceText],
        };
        _announceContainer.SetActive(false);
        Overlay.Add(_announceContainer);
        // A layer of their own: the popup that opened last lies on top, but never over a toast.
        var popups = new Control("Popups");
        Overlay.Add(popups);
        loadingPopup = popups.Place<LoadingPopup>();
        NetworkConnectionPopup = popups.Place<NetworkWait>().Control;
        ExitPopup = popups.Place<ExitPopup>();
        popups.Place(new SystemMessagePopup(SystemMessagePopup.ButtonType.OneButton));
        popups.Place(new SystemMessagePopup(SystemMessagePopup.ButtonType.TwoButton));
        Overlay.Place<ToastMessage>();
        return Overlay;
    }

    /// <summary>Starts the present announcement anew, if there is one.</summary>
    public void OnExposeAnnounce()
    {
        _announcing?.Stop();
        if (_announceContainer is null || Runtime.Services.Find<IPlayerState>() is not { } player) return;
        _announceContainer.SetActive(false);
        _announcing = StartRoutine(Announce(player, _announceContainer, _announceText!));
    }

    private static IEnumerator<Wait> Announce(IPlayerState player, Control bar, RollingText text)
    {
        var announcement = player.AnnounceData;
        while (player.CurrentServerTime < announcement.EndTime)
        {
            if (player.CurrentServerTime >= announcement.NextExposeTime)
            {
                bar.SetActive(true);
                text.SetText(announcement.Message);
                // Only a laid-out bar knows where its text comes in.
                bar.LayOutNow();
                text.ResetRolling();
                if (text.IsRollingable) yield return Wait.Until(() => !text.IsRolling);
                yield return ResourceManager.GetWaitForSeconds(TableManager.Instance.TableConstant?.RollingNoticeShortTextTime ?? 0f);
                announcement.NextExposeTime = player.CurrentServerTime.AddSeconds(announcement.IntervalSec);
                bar.SetActive(false);
            }
            yield return Wait.NextFrame;
        }
    }
}
