/*
 * Tests where bars and numbers go above a crowd, so that they stay readable and leave faces free.
 * Some tests drive LabelLayout directly: Begin, then the faces, then bars and numbers, each of
 * which may fail to find a place. The others drive CrowdLabels as a game would: Say announces a
 * number, and Frame runs Begin, Add for each fighter and Arrange with the time that has passed.
 * Shown and Waiting then tell what became of the numbers.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Effects;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Tests.Drawing.Effects;

public sealed class LabelTests
{
    private static readonly Look Look = Gallery.Look();
    private static readonly LabelRules Rules = Look.Effects.Labels;

    /// <summary>
    /// A square of 52 around x, from 110 to 58 above the feet. For a fighter at (500, 900) it spans
    /// 474 to 526 across and 790 to 842 down.
    /// </summary>
    private static SKRect Face(float x, float y) => SKRect.Create(x - 26, y - 110, 52, 52);

    private static LabelledFighter Fighter(int key, float x, float y, string? gauge = "foe") =>
        new(key, x, y, new(x - 50, y - 160, x + 50, y), Face(x, y), gauge, 0.5f, 0.6f);

    /// <summary>
    /// Writes plain digits whatever the kind is, and returns 0 if they do not fit into the buffer.
    /// </summary>
    private static CrowdLabels Labels() =>
        new(Look.Effects, Look.Numbers, Look.Gauge,
            (_, value, letters) => value.TryFormat(letters, out var count, provider: CultureInfo.InvariantCulture) ? count : 0);

    private static void Frame(CrowdLabels labels, float seconds, params LabelledFighter[] fighters)
    {
        labels.Begin();
        foreach (var fighter in fighters) labels.Add(fighter);
        labels.Arrange(seconds);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(12)]
    [InlineData(40)]
    public void Nothing_covers_a_face_or_another_label(int count)
    {
        // The count is the seed, so a failing layout comes back on the next run.
        var random = new Random(count);
        var layout = new LabelLayout(Rules);
        for (var round = 0; round < 30; round++)
        {
            layout.Begin(count);
            // Lowest on the screen first: the fighters in front choose their places before those
            // behind.
            var spots = Enumerable.Range(0, count)
                .Select(_ => new SKPoint(200 + random.NextSingle() * 680, 650 + random.NextSingle() * 500))
                .OrderByDescending(p => p.Y).ToList();
            // All faces must be known before the first bar is placed, since a bar cannot avoid a
            // face that is added later.
            foreach (var p in spots) layout.AddFace(Face(p.X, p.Y));
            var taken = spots.Select(p => Face(p.X, p.Y)).ToList();
            // Random faces may cover each other. The check below therefore starts behind them, but
            // compares each label with all faces and all earlier labels.
            int faces = taken.Count;
            foreach (var p in spots)
            {
                var step = random.Next(4);
                // Finding no place is a valid answer in a dense crowd, so only labels that were
                // placed are checked.
                if (layout.TryPlaceBar(p.X, p.Y - 160, ref step, out var place)) taken.Add(place);
            }
            foreach (var p in spots)
            {
                if (layout.TryPlaceNumber(new(110, 46), p.X, p.Y - 160, Face(p.X, p.Y), overBars: false, out var place))
                {
                    taken.Add(place);
                    Assert.True(place.Left >= Rules.Field[0] - 0.01f && place.Right <= Rules.Field[2] + 0.01f);
                }
            }
            for (var i = faces; i < taken.Count; i++)
            {
                for (var other = 0; other < i; other++) Assert.False(taken[i].IntersectsWith(taken[other]), $"{taken[i]} covers {taken[other]}");
            }
        }
    }

    /// <summary>267 and 88 without a gap would be 26788.</summary>
    [Fact]
    public void Numbers_side_by_side_never_read_as_one()
    {
        var layout = new LabelLayout(Rules);
        layout.Begin(2);
        var places = new List<SKRect>();
        for (var i = 0; i < 20; i++)
        {
            // Twenty numbers, 84 and 56 wide in turn, ask for places just 7 apart, from 500 to
            // 633, and so compete for the same room.
            if (layout.TryPlaceNumber(new(i % 2 == 0 ? 84 : 56, 46), 500 + i * 7, 800, default, overBars: false, out var place)) places.Add(place);
        }

        Assert.True(places.Count > 4);
        foreach (var one in places)
        {
            // Looks for a neighbour to the right that shares some height and is less than 12 away.
            // With a right edge at 542, a neighbour starting at 550 fails and one at 554 passes.
            Assert.DoesNotContain(places, other => other != one && other.Top < one.Bottom && one.Top < other.Bottom
                && other.Left >= one.Right && other.Left - one.Right < 12);
        }
    }

    [Fact]
    public void A_bar_keeps_its_place_while_it_is_free()
    {
        var layout = new LabelLayout(Rules);
        layout.Begin(1);
        // The step is an index into BarSteps. It goes in as the wish and comes out as the choice,
        // so an unchanged 2 means that the bar did not jump.
        var step = 2;
        Assert.True(layout.TryPlaceBar(500, 800, ref step, out var place));
        Assert.Equal(2, step);
        Assert.Equal(800 - Rules.BarGap + Rules.BarSteps[2], place.Bottom);
    }

    [Fact]
    public void Only_a_critical_may_cover_bars()
    {
        var layout = new LabelLayout(Rules);
        layout.Begin(1);
        // Builds a column of bars. Attempts that fail do not matter, because their room is already
        // taken.
        for (var y = 300f; y < 1400; y += 12)
        {
            var step = 0;
            layout.TryPlaceBar(500, y, ref step, out _);
        }
        Assert.False(layout.TryPlaceNumber(new(60, 40), 500, 800, default, overBars: false, out _));
        Assert.True(layout.TryPlaceNumber(new(60, 40), 500, 800, default, overBars: true, out _));
    }

    [Fact]
    public void Numbers_stay_with_fighters_who_stand_low_on_a_tall_screen()
    {
        var labels = Labels();
        labels.Say(1, "hit", 267);
        labels.Begin();
        labels.Add(Fighter(1, 500, 1500));
        labels.Arrange(0.1f, lower: 600);
        // The feet are at 1500, so the number must end at most 250 above them and not below them.
        Assert.InRange(Assert.Single(labels.Shown).Bottom, 1250, 1500);
    }

    [Fact]
    public void A_number_without_a_place_waits_and_joins_the_next()
    {
        var labels = Labels();
        // Faces everywhere: no number fits.
        var wall = Enumerable.Range(0, 600).Select(i => Fighter(i, 120 + i % 30 * 30, 420 + i / 30 * 50, null)).ToArray();
        // The wall has 30 columns, 30 apart, and 20 rows, 50 apart. Faces of 52 by 52 overlap at
        // these distances and leave no gap. Fighter 7 is part of the wall, so his number has an
        // owner but no room.
        labels.Say(7, "hit", 100);
        Frame(labels, 0.1f, wall);
        labels.Say(7, "hit", 20);
        Frame(labels, 0.1f, wall);
        // Still one waiting after two hits: the second joined the first.
        Assert.Equal((0, 1), (labels.Shown.Count(), labels.Waiting));

        Frame(labels, 0.1f, Fighter(7, 500, 900));
        Assert.Equal((1, 0), (labels.Shown.Count(), labels.Waiting));

        labels.Say(7, "critical", 300);
        // Two seconds pass without a place. After that the critical is not shown even where there
        // is room, though it still counts as waiting. The next Say for the same fighter brings it
        // out.
        for (var i = 0; i < 20; i++) Frame(labels, 0.1f, wall);
        Frame(labels, 0.1f, Fighter(7, 500, 900));
        Assert.Equal((0, 1), (labels.Shown.Count(), labels.Waiting));
        labels.Say(7, "critical", 300);
        Frame(labels, 0.1f, Fighter(7, 500, 900));
        Assert.Equal((1, 0), (labels.Shown.Count(), labels.Waiting));
    }

    /// <summary>Somebody else stands far behind or right behind, comes nearer, or steps in from the side.</summary>
    [Theory]
    [InlineData(500, 560, 560, 60)]
    [InlineData(500, 700, 700, 5)]
    [InlineData(500, 690, 710, -20)]
    [InlineData(380, 700, 700, 0)]
    public void Numbers_rise_as_far_as_the_face_above_lets_them(float x, float from, float to, float least)
    {
        var motion = Look.Effects.NumberMotion;
        var labels = Labels();
        labels.Say(1, "hit", 267);
        var (start, last) = (0f, 0f);
        const float seconds = 1f / 60f;
        // Stops one frame before the number's time is over, because Assert.Single needs it to be
        // there in every round.
        for (var age = 0f; age < motion.Time - seconds; age += seconds)
        {
            // They take half of the number's time to get there.
            var part = Math.Min(1, age / motion.Time * 2);
            // The other fighter moves in a straight line to (500, to) and then stays. Starting at
            // x = 380, he is at 440 after a quarter of the number's time.
            var (across, deep) = (x + (500 - x) * part, from + (to - from) * part);
            Frame(labels, seconds, Fighter(1, 500, 900), Fighter(2, across, deep, null));
            var place = Assert.Single(labels.Shown);
            if (age == 0) start = last = place.Top;
            // In one frame the number may move up or down by no more than its usual speed allows,
            // so it never jumps out of the way.
            Assert.InRange(place.Top, last - motion.Rise / motion.Time * seconds - 0.01f, last + motion.Rise / motion.Time * seconds + 0.01f);
            last = place.Top;
            // Whoever comes from the side is on it before it can give way.
            if (x == 500 || age > motion.Time * 0.8f)
                Assert.False(place.IntersectsWith(Face(across, deep)), $"{place} covers a face after {age} seconds.");
        }
        // y grows downwards, so a positive difference is a rise. A least of -20 allows anything
        // from sinking by 20 to rising by 10.
        Assert.InRange(start - last, least, least + 30);
    }

    [Fact]
    public void Numbers_that_follow_each_other_never_cover_each_other()
    {
        var labels = Labels();
        var most = 0;
        for (var frame = 0; frame < 200; frame++)
        {
            // Every fifth frame speaks for fighters 1 and 2 in turn and changes lane and side as
            // well: frame 0 uses lane 0, frame 5 lane 2, frame 10 lane 1.
            if (frame % 5 == 0) labels.Say(1 + frame % 2, "hit", 88 + frame, lane: frame % 3, side: frame % 2 == 0 ? 1 : -1);
            Frame(labels, 1f / 60f, Fighter(1, 480, 900), Fighter(2, 560, 840), Fighter(3, 500, 700));
            var places = labels.Shown.ToArray();
            most = Math.Max(most, places.Length);
            for (var i = 0; i < places.Length; i++)
            {
                // A hair is what one moves in a frame.
                for (var other = 0; other < i; other++)
                    Assert.False(places[i].Inset(3).IntersectsWith(places[other]), $"{places[i]} covers {places[other]} in frame {frame}.");
            }
        }
        // Without several numbers at once, the comparisons above would prove nothing.
        Assert.True(most > 3);
        // With nothing new to say, twice the time of a number must be enough to empty both the
        // screen and the queue.
        for (var t = 0f; t < Look.Effects.NumberMotion.Time * 2; t += 0.1f) Frame(labels, 0.1f, Fighter(1, 480, 900), Fighter(2, 560, 840));
        Assert.Equal((0, 0), (labels.Shown.Count(), labels.Waiting));
    }
}
