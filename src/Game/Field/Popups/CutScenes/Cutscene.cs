using System.Numerics;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Field.Popups;

/// <summary>
/// One picture of a cut scene with its caption, and what can happen to it. Places are units from the middle of the screen;
/// all movements keep real time.
/// </summary>
public sealed class Cutscene : Control
{
    private readonly Image _image = new() { Anchor = Anchor.Center };
    private readonly Label _text = new()
    {
        Kind = TextKind.Head, Align = TextAlign.Center, Fit = TextFit.Wrap, Outline = 5f, Anchor = Anchor.Top, Margin = new Edges(80f, 30f),
    };
    private readonly ImageLoader _loader;
    private float _light = 1f;

    public Cutscene() : base("Cutscene")
    {
        TakesInput = false;
        Anchor = Anchor.Center;
        _loader = new ImageLoader(_image);
        Add(_image);
        Add(_text);
    }

    /// <summary>How far the picture must go to be out of sight on the right.</summary>
    private float RightExit => (Bounds.Width * MathF.Abs(LocalScale.X) + Screen.Width) / 2f;

    /// <param name="scale">0 or less shows no picture.</param>
    public void SetImage(string path, float scale) => _loader.LoadAsync(scale > 0f ? path : "");

    public void SetText(string scriptText) => _text.Text = scriptText;

    public void SetPosition(float x, float y) => LocalPosition = new Vector3(x, y, 0f);

    public void SetScale(float x, float y)
    {
        LocalScale = new Vector3(x, y, 1f);
        _image.Detail = y;
    }

    public void ResetTransform()
    {
        this.StopTweens();
        (Opacity, LocalPosition, LocalTurn) = (1f, Vector3.Zero, 0f);
        SetScale(1f, 1f);
        SetLight(1f);
    }

    public Tween PlayFade(float from, float to, float seconds)
    {
        // The tween begins with the next picture, and this one would show it whole.
        Opacity = from;
        return Start(this.Animate(from, to, seconds, value => Opacity = value));
    }

    /// <param name="light">From 0 for black to 1 for the picture's own colours.</param>
    public Tween PlayShade(float light, float seconds) => Start(this.Animate(_light, light, seconds, SetLight));

    /// <summary>A mirrored picture stays mirrored.</summary>
    public Tween PlayScale(float scale, float seconds)
    {
        // One painting serves the whole way.
        _image.Detail = MathF.Max(_image.Detail, scale);
        return Start(this.ScaleTo(new Vector3(scale * MathF.Sign(LocalScale.X), scale, 1f), seconds)).Then(() => _image.Detail = scale);
    }

    public Tween PlayMove(float x, float y, float seconds) => Start(this.MoveTo(new Vector3(x, y, 0f), seconds));

    public Tween PlayExit(bool toRight, float seconds) => PlayMove(toRight ? RightExit : -RightExit, LocalPosition.Y, seconds);

    public Tween PlayEnter(bool fromRight, float x, float y, float seconds)
    {
        SetPosition(fromRight ? RightExit : -RightExit, y);
        return PlayMove(x, y, seconds);
    }

    /// <summary>Trembles about its place, less and less.</summary>
    /// <param name="vibrato">Swings a second.</param>
    /// <param name="randomness">How far the way of a swing may turn from the one before, in degrees.</param>
    public Tween PlayShake(float seconds, float strength, int vibrato, float randomness)
    {
        var place = LocalPosition;
        return Start(this.Animate(0f, 1f, seconds, Swing).With(Ease.Linear));

        void Swing(float at)
        {
            var phase = at * seconds * Math.Max(1, vibrato);
            // Each swing turns by its own part of the allowed angle.
            var way = MathF.Floor(phase) * (180f + randomness * MathF.Sin(MathF.Floor(phase) * 12.9898f)) * (MathF.PI / 180f);
            var reach = strength * (1f - at) * MathF.Sin(phase % 1f * MathF.PI);
            LocalPosition = place + new Vector3(MathF.Cos(way) * reach, MathF.Sin(way) * reach, 0f);
        }
    }

    private static Tween Start(Tween tween) => tween.InRealTime();

    private void SetLight(float light)
    {
        _light = light;
        var grey = (byte)(Math.Clamp(light, 0f, 1f) * 255f);
        _image.Color = new SKColor(grey, grey, grey);
    }
}
