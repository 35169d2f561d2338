/*
 * Plays cutscenes from table rows that the tests add under one group, Story. Steps with the same
 * order run together, and the popup moves to the next order when they are done. The tests step
 * frames and look at the active pictures, the opacity, the log, or the pixels of a rendered frame.
 * For the pixels, a plain square named Sign replaces the artwork and records the scale of each
 * painting.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Tests.Player;
using SkiaSharp;

namespace Honeymoor.Game.Tests.Field.Popups;

public sealed class CutscenePopupTests : IDisposable
{
    private const long Story = 77;

    private readonly PlayerGame _game = new();
    private readonly CutscenePopup _popup;

    public CutscenePopupTests()
    {
        var canvas = new Control(UIManager.RootCanvasName).With(new Canvas());
        _game.Game.Host.Scene.Add(canvas);
        _popup = canvas.Place<CutscenePopup>();
    }

    private int Pictures => Count(_popup.Control);

    [Fact]
    public void Steps_of_one_order_begin_together_and_the_next_waits_for_them()
    {
        // Two pictures start together. After 52 frames the longer step still holds back the third;
        // after 67 it has begun, and the first two remain in view, which makes 3.
        AddStep(1, order: 1, seconds: 0.5f);
        AddStep(2, order: 1, seconds: 1f);
        AddStep(3, order: 2, seconds: 0.5f);
        Play();
        _game.RunFrame(2);
        Assert.Equal(2, Pictures);
        _game.RunFrame(50);
        Assert.Equal(2, Pictures);
        _game.RunFrame(15);
        Assert.Equal(3, Pictures);
        Assert.True(WorldManager.Instance.Pause);
        _game.RunFrame(60);
        Assert.False(_popup.IsActive);
        // The world is paused while the story runs, and closing must release it.
        Assert.False(WorldManager.Instance.Pause);
    }

    [Fact]
    public void What_fades_in_is_never_seen_whole_before()
    {
        AddStep(1, order: 1, seconds: 0.1f);
        AddStep(2, order: 2, seconds: 0.2f);
        Play();
        var seen = new List<float>();
        _game.Game.Until(() =>
        {
            // Samples only while both pictures are up, and Last is the one that fades in.
            if (Pictures == 2) seen.Add(_popup.Control.Below().OfType<Cutscene>().Last().Opacity);
            return !_popup.IsActive;
        });
        Assert.NotEmpty(seen);
        // A list that equals its sorted self never falls. One frame at full opacity before the
        // fade would put a 1 in front of smaller values and fail.
        Assert.Equal(seen.Order(), seen);
    }

    [Fact]
    public void Closing_in_the_middle_counts_the_story_once()
    {
        PlayerGame.Watch(900, Common.eDefineConditionType.CutSceneStart, Story);
        AddStep(1, order: 1, seconds: 5f);
        Play();
        _game.RunFrame(2);
        // Clears the log so that the progress seen below comes from closing. The second close must
        // not count the story again.
        _game.TakeLog();
        _popup.OnClickClose();
        _popup.ClosePopup();
        Assert.Single(_game.RunFrame(60), ">Quests 900:1");
    }

    /// <summary>One painting serves a whole step, however its size changes meanwhile. The picture stays where it is.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Pictures_are_painted_as_large_as_they_show(bool isMirrored)
    {
        var (runtime, scale) = (_game.Game.Runtime, _game.Game.Runtime.Screen.Scale);
        var sign = new Sign(runtime);
        // The factory returns the same instance each time, so its Painted list gathers the
        // paintings of the whole story.
        runtime.Services.Get<Assets>().Register<ISprite>(Core.AssetDirectory + "sign", () => sign, inBackground: false);
        // Each step starts at the scale where the one before it ended: 2, then 2 to 3, then 3 to
        // 1.4. The width therefore has no jumps.
        AddStep(1, CutsceneEffectType.Move, 2f, to: 100f);
        AddStep(2, CutsceneEffectType.Scale, 2f, to: 3f);
        AddStep(3, CutsceneEffectType.Scale, 3f, to: 1.4f);
        // It stays open at the end.
        _popup.OnClickAuto();
        Play();
        var widths = new HashSet<int>();
        for (var frame = 0; frame < 60; frame++)
        {
            _game.Game.Host.Run(1);
            using var picture = SKBitmap.FromImage(_game.Game.Host.TakePicture());
            // The middle of the square in pixels: 100 units right of the screen's centre, times
            // the pixels per unit.
            var (x, y) = ((int)((Screen.Width / 2f + 100f) * scale), picture.Height / 2);
            // Walks outwards from the middle until the colour ends. Right stops one pixel past the
            // square, so right - left is its width.
            var (left, right) = (x, x);
            while (picture.GetPixel(left - 1, y) == Sign.Color) left--;
            while (picture.GetPixel(right, y) == Sign.Color) right++;
            // A centred square from 400 to 600 around 500 sums to 1000. An odd width such as 400
            // to 601 is off by one, which the range allows.
            Assert.InRange(left + right, 2 * x - 1, 2 * x + 1);
            widths.Add(right - left);
        }
        // Dividing by the screen scale leaves the size in units. Each painting was made for the
        // scale at which a step ends, and 60 frames need only these three.
        Assert.Equal([2f, 3f, 1.4f], sign.Painted.Select(painted => MathF.Round(painted / scale, 3)));
        // What is seen does follow the effect: with one pixel per unit the widths reach from 140
        // to 300.
        Assert.Equal((Sign.Side * 1.4f * scale, Sign.Side * 3f * scale), (widths.Min(), widths.Max()));

        // The order doubles as the row's id. Three steps of 0.2 seconds make a story of 0.6.
        void AddStep(int order, CutsceneEffectType effect, float from, float to) => PlayerGame.Add(new TableCutScene
        {
            ID = order, GroupID = Story, Order = order, ImageLink = "sign", ImageScale = from, ImageReverse = isMirrored,
            ImageEffect = effect, EffectValue1 = to, EffectTime = 0.2f, LocationX = 100f,
        });
    }

    public void Dispose()
    {
        Assert.Empty(_game.Game.Host.Errors);
        _game.Dispose();
    }

    private static void AddStep(long id, int order, float seconds) => PlayerGame.Add(new TableCutScene
    {
        ID = id, GroupID = Story, Order = order, ImageLink = $"icons/{(id == 1 ? "gold" : id == 2 ? "ruby" : "key")}",
        ImageEffect = CutsceneEffectType.Fade, EffectValue2 = 1f, EffectTime = seconds,
    });

    /// <summary>
    /// Inactive branches count nothing, whatever lies in them, and a Cutscene counts as one without
    /// a look at its children.
    /// </summary>
    private static int Count(SceneObject parent) => parent.Children.Sum(static child => !child.ActiveSelf ? 0 : child is Cutscene ? 1 : Count(child));

    private void Play()
    {
        // The popup must be open before it gets its story.
        _popup.OpenPopup();
        _popup.SetData(Story);
    }

    /// <summary>A square that notes for how many pixels a unit it is painted.</summary>
    private sealed class Sign(Runtime runtime) : ISprite, IStill
    {
        public const float Side = 100f;

        public static SKColor Color { get; } = new(250, 30, 20);

        public List<float> Painted { get; } = [];

        public SKSize Size => new(Side, Side);

        /// <summary>
        /// Drawing goes through the runtime's image store, which calls Paint only when it needs a
        /// new painting; that is what makes the count in Painted meaningful.
        /// </summary>
        public void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey) =>
            Looks.Of(runtime).Images.Draw(canvas, this, area.Left, area.Top, new StillForm(area.Width, area.Height), tint);

        float IStill.Margin(StillForm form) => 0f;

        /// <summary>
        /// ScaleX of the canvas is the number of pixels per unit at this moment. Clear fills the
        /// whole surface with one colour, so the edges can be found by comparing pixels.
        /// </summary>
        void IStill.Paint(SKCanvas canvas, StillForm form)
        {
            Painted.Add(canvas.TotalMatrix.ScaleX);
            canvas.Clear(Color);
        }
    }
}
