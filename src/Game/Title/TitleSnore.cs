/*
 * Moves three letters along one slanted path in an endless loop. Each frame the Rise component
 * hands the clock's real time to Place, which works out position, size, tilt and opacity from that
 * time alone, so no progress is stored between frames.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Title;

/// <summary>The letters that rise from whoever sleeps, each behind the one before.</summary>
public sealed class TitleSnore : Control
{
    private const float Seconds = 4f;

    /// <summary>Where the way begins and ends, from the middle.</summary>
    private static readonly (float X, float Y) Start = (-95f, 110f), End = (95f, -110f);

    private readonly Label[] _letters = [.. Enumerable.Range(0, 3).Select(static _ => new Label
    {
        Text = "z", Size = 98f, Color = "cream", Outline = 9.8f, Align = TextAlign.Center, Anchor = Anchor.Center, TakesInput = false,
    })];

    public TitleSnore() : base("Snore")
    {
        (Width, Height, TakesInput) = (300f, 320f, false);
        foreach (var letter in _letters) Add(letter);
        AddComponent(new Rise(this));
    }

    private void Place(float seconds)
    {
        for (var i = 0; i < _letters.Length; i++)
        {
            // The letters run a third of a round apart and the remainder starts each one over: at
            // 1 s letter 1 stands at 0.25 + 0.333 = 0.583.
            var way = (seconds / Seconds + i / (float)_letters.Length) % 1f;
            var letter = _letters[i];
            letter.LocalPosition = new(Start.X + (End.X - Start.X) * way, Start.Y + (End.Y - Start.Y) * way, 0f);
            letter.LocalScale = new(new System.Numerics.Vector2(0.5f + way * 0.6f), 1f);
            letter.LocalTurn = 12f * MathF.Sin((way * 2f + i) * MathF.PI);
            // Full between 1/6 and 5/6 of the way; both ends are 0, which hides the jump back.
            letter.Opacity = Math.Min(1f, Math.Min(way, 1f - way) * 6f);
        }
    }

    private sealed class Rise(TitleSnore snore) : Component
    {
        protected override void OnFrame() => snore.Place((float)Clock.RealTime);
    }
}
