/*
 * Keeps a base size that Show sets and Burst animates, while the Breath component multiplies it by
 * a slow wave in each frame and writes the scale. Changes to the size therefore go through _size,
 * as a scale set directly would be overwritten.
 */
using System.Numerics;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Title;

/// <summary>The hill's snore bubble. It breathes, and shows by its size how far the game has got ready.</summary>
public sealed class TitleBubble : Control
{
    private const float Side = 420f;
    private const float BreathSeconds = 3f;

    private readonly Label _text = new()
    {
        Size = 64f, Color = "white", Outline = 7f, Align = TextAlign.Center, Fit = TextFit.TwoLines, Anchor = Anchor.Center, Width = 390f,
    };

    private float _size = 1f;

    public TitleBubble() : base("Bubble")
    {
        (Width, Height, TakesInput) = (Side, Side, false);
        Add(new Painting("title-bubble"));
        Add(_text);
        AddComponent(new Breath(this));
    }

    public void Show(float size, string text)
    {
        // A burst still running would go on writing size and opacity over the new values.
        this.StopTweens();
        (_size, _text.Text, Opacity) = (size, text, 1f);
    }

    /// <summary>It swells, and is gone.</summary>
    public void Burst()
    {
        const float seconds = 0.18f;
        this.Animate(_size, _size * 1.6f, seconds, size => _size = size);
        this.Animate(1f, 0f, seconds, opacity => Opacity = opacity);
    }

    private sealed class Breath(TitleBubble bubble) : Component
    {
        protected override void OnFrame()
        {
            // One breath takes three seconds and stays within 0.95 and 1.05, so a bubble of size
            // 0.4 swings between 0.38 and 0.42.
            var breath = 1f + 0.05f * MathF.Sin((float)(Clock.RealTime / BreathSeconds * Math.Tau));
            bubble.LocalScale = new Vector3(new Vector2(bubble._size * breath), 1f);
        }
    }
}
