using System.Globalization;

namespace Honeymoor.Framework;

/// <summary>Plays a sound of the interface when its control is tapped, comes or goes.</summary>
public sealed class UISoundPlay(long soundTID, UISoundPlay.EPlayType playType = UISoundPlay.EPlayType.Click) : Component
{
    public const long Tap = 10001;
    public const long Open = 10002;
    public const long Close = 10003;
    public const long Tab = 10004;
    public const long Refuse = 10005;

    private PlayingSound? _sound;

    public enum EPlayType
    {
        None = 0,
        Enable = 1,
        Disable = 2,
        Click = 3,
    }

    /// <summary>The same sound begins anew in place of ringing twice.</summary>
    public bool StopPreviousSound { get; init; } = true;

    /// <summary>Silent the first time, when the whole screen comes into view.</summary>
    public bool IgnorePlayWhenAwake { get; init; }

    public bool StopSoundWhenObjectDisable { get; init; }

    internal bool IsClick => playType == EPlayType.Click;

    protected override void OnCreated()
    {
        if (playType == EPlayType.Click && Object is Pressable button) button.Clicked += Play;
    }

    protected override void OnEnabled()
    {
        if (playType == EPlayType.Enable && (HasStarted || !IgnorePlayWhenAwake)) Play();
    }

    protected override void OnDisabled()
    {
        if (playType == EPlayType.Disable) Play();
        else if (StopSoundWhenObjectDisable) _sound?.Stop();
    }

    private void Play() => _sound = SoundManager.InstanceOrNone?.PlayUISound(soundTID.ToString(CultureInfo.InvariantCulture), StopPreviousSound);
}
