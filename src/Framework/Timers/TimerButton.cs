namespace Honeymoor.Framework;

/// <summary>Base of buttons that can be pressed again only after a while, and show how long that is.</summary>
public abstract class TimerButton : BaseView
{
    protected SceneObject? onView;
    protected SceneObject? offView;
    protected ITextHolder? timerText;

    protected List<Image> Icons { get; } = [];

    public bool IsButtonEnabled { get; private set; } = true;

    /// <summary>Shows 59:59 below an hour and hours with minutes from there on; nothing when the time is over.</summary>
    public void SetTimer(long seconds)
    {
        timerText?.Text = seconds < 1 ? "" : FormattableString.Invariant(seconds < 3600
            ? $"{seconds / 60:00}:{seconds % 60:00}"
            : (FormattableString)$"{seconds / 3600:00}:{seconds % 3600 / 60:00}");
        SetButtonEnable(seconds < 1);
    }

    public virtual void SetButtonEnable(bool enable)
    {
        IsButtonEnabled = enable;
        onView?.SetActive(enable);
        offView?.SetActive(!enable);
    }

    public virtual void OnClickButton() { }

    /// <summary>Puts the picture of an asset path on all icons of the button.</summary>
    public void SetIcon(string path)
    {
        foreach (var icon in Icons) UIAssetHelper.LoadImageFromPath(icon, path);
    }
}
