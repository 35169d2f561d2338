/*
 * Plays a small looping scene that reacts to the sound and effect settings. Rehearse only stores
 * the settings and sets the moods; Turner calls Play on each frame, which moves the notes, fades
 * the number and starts a swing when one is due. The number and the sparks don't come with the
 * start of the swing but with the "hit" event of Korr's animation, which Turner passes on to Hit.
 */
using System.Numerics;

namespace Honeymoor.Game.Features.Settings.Options;

/// <summary>
/// A rehearsal of what the settings do: Fenn plays as loud as the music, Korr hits the pot as loud as the effects, with a
/// number and sparks where they are on. Hushling would like to sleep.
/// </summary>
internal sealed class OptionStage : Control
{
    private const float SecondsBetweenHits = 1.7f;
    private const string Asleep = "closed";
    private const int Damage = 1280;

    private readonly Painting _scene = new("options-stage") { Corner = 32f, ClipCorner = 32f, ClipsChildren = true };
    private readonly FigureView _fenn = new("fenn") { FigureScale = 1.38f, FacesRight = true };
    private readonly FigureView _korr = new("korr") { FigureScale = 1.32f };
    private readonly FigureView _hushling = new("hushling") { FigureScale = 1.3f };
    private readonly Image[] _notes = [new("music") { Width = 66f, Height = 66f }, new("music") { Width = 48f, Height = 48f }];
    private readonly EffectView _sparks = new("hit") { EffectScale = 1.6f, Width = 1f, Height = 1f };
    private readonly Label _number = new() { Size = 44f, Color = "white", Outline = 5f, Opacity = 0f };

    private float _music;
    private float _effects;
    private bool _showsNumber;
    private bool _showsSparks;
    /// <summary>
    /// Seconds since the last swing. It runs on while the effects are silent, so turning them up
    /// can bring a swing in the next frame.
    /// </summary>
    private float _sinceSwing;

    public OptionStage() : base("Stage")
    {
        _scene.Put(_fenn, 336f, 662f);
        _scene.Put(_hushling, 536f, 672f);
        _scene.Put(_korr, 826f, 664f);
        _scene.Put(_notes[0], 468f, 452f, new(0.5f, 0.5f));
        _scene.Put(_notes[1], 236f, 442f, new(0.5f, 0.5f));
        _scene.Put(_sparks, 682f, 576f);
        _scene.Put(_number, 636f, 500f, new(0.5f, 1f));
        Add(_scene);
        AddComponent(new Turner(this));
    }

    public void Rehearse(float music, float effects, bool showsNumber, bool showsSparks)
    {
        (_music, _effects, _showsNumber, _showsSparks) = (music, effects, showsNumber, showsSparks);
        _fenn.Mood = music > 0f ? "happy" : Asleep;
        _korr.Mood = effects > 0f ? null : Asleep;
        // Sleeps only when both volumes are zero; effects at 0.3 without music are enough to keep
        // the eyes open.
        _hushling.Mood = music + effects > 0f ? null : Asleep;
    }

    private void Play(float delta, double time)
    {
        for (var i = 0; i < _notes.Length; i++)
        {
            // Swings between -1 and 1 about every 1.6 seconds (2π / 4). The second note is 2
            // radians ahead, so the two don't bob together.
            var beat = MathF.Sin((float)(time * 4d) + i * 2f);
            _notes[i].Opacity = _music > 0f ? 1f : 0f;
            // Full volume gives a base scale of 1.5, and the beat adds or takes up to 12 percent,
            // so the note peaks at 1.68.
            _notes[i].LocalScale = new Vector3(Vector2.One * (0.5f + _music) * (1f + 0.12f * beat), 1f);
            _notes[i].LocalPosition = new Vector3(0f, beat * 12f * _music, 0f);
        }
        // Fades from 1 to 0 in about 0.83 seconds, so the number is gone well within the 1.7
        // seconds between swings.
        _number.Opacity = Math.Clamp(_number.Opacity - delta * 1.2f, 0f, 1f);
        _sinceSwing += delta;
        if (_effects <= 0f || _sinceSwing < SecondsBetweenHits) return;
        _sinceSwing = 0f;
        _korr.PlayOnce("Attack");
    }

    private void Hit()
    {
        // Full opacity is set here just once per hit; Play takes it down again frame by frame.
        if (_showsNumber) (_number.Text, _number.Opacity) = (Damage.ToString("N0", Texts.Culture), 1f);
        if (_showsSparks) _sparks.Play();
    }

    private sealed class Turner(OptionStage stage) : Component
    {
        /// <summary>
        /// Subscribes once, at the start. If Korr has no player then, nothing is subscribed and no
        /// hit is shown.
        /// </summary>
        protected override void OnStart() => stage._korr.Player?.Happened += (_, happened) =>
        {
            if (happened.Name == "hit") stage.Hit();
        };

        protected override void OnFrame() => stage.Play(Clock.Delta, Clock.Time);
    }
}
