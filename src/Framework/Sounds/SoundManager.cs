using System.Globalization;
using System.Numerics;
using Shared.StaticData.Infos;

namespace Honeymoor.Framework;

/// <summary>
/// Plays the sounds of the sound table by their id, the row's number as text. A sound is loaded when it is first played.
/// What can't be found stays silent.
/// </summary>
public sealed class SoundManager : PersistentManager<SoundManager>, IPressObserver
{
    /// <summary>Music leaves the scene before it a breath.</summary>
    private const float MusicDelay = 1f;

    /// <summary>Effects come half from their place, so that none is lost beside the screen.</summary>
    private const float EffectBlend = 0.5f;

    private AudioPlayer Player => Runtime.Services.Get<AudioPlayer>();

    public void SetMusicVolume(float volume) => Player.Category(nameof(SoundType.BGM)).Volume = volume;

    public void SetEffectVolume(float volume) => Player.Category(nameof(SoundType.SFX)).Volume = volume;

    public void SetUIVolume(float volume) => Player.Category(nameof(SoundType.UI)).Volume = volume;

    public void MuteSound(bool mute) => Player.Volume = mute ? 0f : 1f;

    public bool IsPlaying(string id) => Player.IsPlaying(id);

    public PlayingSound? PlayMusic(string id) => LoadData(id) ? Player.PlayMusic(id, delay: MusicDelay) : null;

    public void StopMusic(float fadeOut = 0.5f) => Player.StopMusic(fadeOut);

    /// <summary>Plays an effect of the world.</summary>
    /// <param name="position">The parent's own when none is given.</param>
    /// <param name="checkLeaderPosition">Stays silent when it is far from the player's leader, except where the whole battle is in view.</param>
    /// <returns>False when it stays silent.</returns>
    public bool PlayEffect(string id, SceneObject? parent = null, Vector3? position = null, bool checkLeaderPosition = false) =>
        (!checkLeaderPosition || IsNearLeader(parent?.Position ?? position)) && LoadData(id) && Player.PlayOnce(id, parent, position, EffectBlend);

    /// <summary>Plays a sound of the interface, by default in place of the same sound that still plays.</summary>
    public PlayingSound? PlayUISound(string id, bool stopPreviousSound = true, SceneObject? parent = null)
    {
        if (!LoadData(id)) return null;
        if (UIManager.InstanceOrNone is { IsDebugSound: true }) Runtime.Log.Info($"UI sound {id}");
        if (stopPreviousSound)
        {
            foreach (var sound in Player.Playing)
            {
                if (sound.Item.Id == id) sound.Stop();
            }
        }
        return Player.Play(id, parent);
    }

    /// <summary>Stops all effects, or those below an object.</summary>
    public void StopEffect(SceneObject? parent = null) => Player.Stop(Player.Category(nameof(SoundType.SFX)), parent);

    public void PauseEffect(bool pause, SceneObject? parent = null) => PauseSound(pause, SoundType.SFX, parent);

    public void PauseSound(bool pause, SoundType soundType, SceneObject? parent = null)
    {
        if (CategoryOf(soundType) is { } category) Player.Pause(pause, category, parent);
    }

    /// <summary>Makes a sound of the table ready to play. False when the table, or the assets, lack it.</summary>
    public bool LoadData(string id)
    {
        if (Player.Find(id) is not null) return true;
        if (!long.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var tID) || TableManager.Instance.Get<TableSound>(tID) is not { } row)
            return false;
        return Core.LoadAsset<AudioClip>(row.Sound) is { } clip && AddClip(id, row.Type, clip, row.Volume, row.Loop);
    }

    /// <summary>Adds a sound that isn't in the table. One whose id is taken changes nothing.</summary>
    public bool AddClip(string id, SoundType type, AudioClip clip, float volume, bool loop) =>
        CategoryOf(type) is { } category && Player.Add(new AudioItem(id, category, clip, Math.Clamp(volume, 0f, 1f), loop));

    /// <summary>Taps sound the same everywhere; a control with a sound of its own makes that one.</summary>
    void IPressObserver.OnPressed(Pressable pressed)
    {
        if (pressed.GetComponent<UISoundPlay>() is { IsClick: true } && pressed.IsEnabled) return;
        var id = pressed switch
        {
            { IsEnabled: false } => UISoundPlay.Refuse,
            Tab => UISoundPlay.Tab,
            RoundButton { Icon: "x" or "back" } => UISoundPlay.Close,
            _ => UISoundPlay.Tap,
        };
        UISoundPlay.Play(id);
    }

    /// <summary>Forgets all sounds, as before their assets change.</summary>
    public void ClearData()
    {
        foreach (var item in Player.Items.ToArray()) Player.Remove(item.Id);
    }

    protected override void OnBecameInstance() => Runtime.Services.Add<IPressObserver>(this);

    private AudioCategory? CategoryOf(SoundType type) => type switch
    {
        SoundType.BGM => Player.Category(nameof(SoundType.BGM)),
        SoundType.SFX => Player.Category(nameof(SoundType.SFX)),
        SoundType.UI => Player.Category(nameof(SoundType.UI)),
        _ => null,
    };

    private bool IsNearLeader(Vector3? position)
    {
        if (Runtime.Services.Find<IGameWorld>() is not { IsSimulationMap: false } world) return true;
        return world.Leader is { } leader
            && Vector3.DistanceSquared(position ?? leader.Position, leader.Position) <= TableManager.Instance.TableConstant?.SqrSfxDistance;
    }
}
