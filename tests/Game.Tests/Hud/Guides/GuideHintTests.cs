/*
 * Watches the guide ring on a button by comparing drawn pictures. The constructor puts the hint
 * into a button on a canvas; Run moves time on with drawing, and Breathes takes samples over one
 * breath to tell moving from resting. Breathes itself lets 1.2 seconds pass, which count towards
 * the ring's rest.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Tests.Hud.Guides;

public sealed class GuideHintTests : IDisposable
{
    /// <summary>
    /// 42 seconds are 35 breaths of 1.2 seconds.
    /// </summary>
    private const float BreathSeconds = 1.2f, SecondsToRest = 42f;

    private readonly TestGame _game = new();
    private readonly Control _screen = new("Screen");
    private readonly GuideHint _hint = new();

    public GuideHintTests()
    {
        _screen.AddComponent(new Canvas());
        _screen.Add(new Button("Go") { Anchor = Anchor.Center, Width = 300f, Height = 120f, Children = [_hint] });
        _game.Host.Scene.Add(_screen);
    }

    [Fact]
    public void The_ring_rests_in_sight_and_breathes_again_when_it_comes_back()
    {
        Assert.True(Breathes());
        Run(SecondsToRest);
        Assert.False(Breathes());
        var resting = Picture();
        _hint.Opacity = 0f;
        // If hiding the hint changes the picture, the resting ring was still being drawn.
        Assert.NotEqual(resting, Picture());
        _hint.Opacity = 1f;

        // Another step wants the same button.
        _hint.SetActive(false);
        _hint.SetActive(true);
        Assert.True(Breathes());
        Run(SecondsToRest);
        Assert.False(Breathes());

        // A page hides the screen for a while.
        _screen.Opacity = 0f;
        Run(5f);
        _screen.Opacity = 1f;
        Assert.True(Breathes());
    }

    /// <summary>Other images would have to make room for new ones of the ring, for as long as it breathes.</summary>
    [Fact]
    public void A_breath_paints_nothing_that_the_one_before_did_not()
    {
        // Two and a half breaths come first, so that everything a breath needs has been made
        // before allocations are counted.
        Run(3f);
        Assert.Equal(0, Allocations.Of(() => Run(BreathSeconds)));
    }

    public void Dispose() => _game.Dispose();

    private void Run(float seconds) => _game.Host.RunSeconds(seconds, draw: true);

    private bool Breathes()
    {
        var pictures = new HashSet<string>();
        for (var i = 0; i < 5; i++)
        {
            // Five pictures, 0.24 seconds apart, spread over the whole breath. One differing
            // picture is enough.
            Run(BreathSeconds / 5f);
            pictures.Add(Picture());
        }
        return pictures.Count > 1;
    }

    private string Picture()
    {
        using var picture = _game.Host.TakePicture();
        using var pixels = picture.PeekPixels();
        // A hash of the pixels is kept in place of the pixels, as equal pictures give equal
        // hashes.
        return Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(pixels.GetPixelSpan()));
    }
}
