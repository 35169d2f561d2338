using System.Globalization;

namespace Honeymoor.Framework;

/// <summary>Plays a sound of the interface when its control is tapped, comes or goes.</summary>
public sealed class UISoundPlay(long soundTID, UISoundPlay.EPlayType playType = UISoundPlay.EPlayType.Click) : Component
{
    public const long Tap = 10001;
    public const long Open = 10002;
    public const long Close = 10003;
    public const long Tab = 10004;
    public const long Defeat = 10005;
    public const long Reward = 10006;
    public const long Victory = 10015;
    public const long Refuse = 10016;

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

    /// <summary>For what happens without a control of its own.</summary>
    /// <param name="soundTID">0 for silence.</param>
    public static PlayingSound? Play(long soundTID, bool stopPreviousSound = true) =>
        SoundManager.InstanceOrNone?.PlayUISound(soundTID.ToString(CultureInfo.InvariantCulture), stopPreviousSound);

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

    private void Play() => _sound = Play(soundTID, StopPreviousSound);
}
