/*
 * Checks how a typesetter turns text, style and an optional width and height into a block of
 * lines: where it breaks, when it shrinks or cuts, what it makes of tags, and how places and
 * characters map to each other. The tests share one typesetter and two styles, a label of size 30
 * and a paragraph of size 26, and vary these with copies. Most look at the block alone; a few draw
 * it and compare pixels or count allocations.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Tests.Drawing.Lettering;

public sealed class TypesetterTests
{
    private static readonly Typesetter Type = Gallery.Look().Type;
    private static readonly TextStyle Label = new(30, SKColors.White);
    private static readonly TextStyle Paragraph = TextStyle.Paragraph(26, SKColors.White);

    /// <summary>
    /// Cuts each line's range out of the block's text, so a space dropped at a break shows up as
    /// missing from both neighbours.
    /// </summary>
    private static string[] Lines(TextBlock block) => [.. block.Lines.Select(l => block.Text.Substring(l.Start, l.Length))];

    [Fact]
    public void Scripts()
    {
        string[] titles = ["Ausrüstung 1.250", "장비 강화 Lv.5", "รับ\u200bรางวัล\u200bทั้งหมด", "استلام المكافأة", "装備を強化する", "Награда Ελλάδα"];
        string[] texts =
        [
            "Ausrüstungsverbesserung fehlgeschlagen: Es fehlen noch 1.250 Goldmünzen.",
            "장비 강화에 실패했습니다. 골드 1,250개가 더 필요합니다. 상점에서 구매할 수 있습니다.",
            "การ\u200bอัปเกรด\u200bอุปกรณ์\u200bล้มเหลว คุณ\u200bต้องการ\u200bทอง\u200bเพิ่ม\u200bอีก 1,250 เหรียญ",
            "فشلت ترقية المعدات. تحتاج إلى المزيد من الذهب 1,250 لإكمال الترقية الآن.",
            "装備の強化に失敗しました。あと1,250ゴールドが必要です。",
            "Не удалось улучшить снаряжение: не хватает 1250 золота.",
        ];
        // The picture is for the eye: nothing is asserted, so this test fails only if laying out
        // or drawing throws. The zero-width spaces in the Thai texts mark where a line may break.
        var title = new TextStyle(38, SKColors.White) { Outline = 4, Align = TextAlign.Center, Fit = TextFit.TwoLines };
        using var picture = Gallery.Draw(1080, 620, canvas =>
        {
            for (var i = 0; i < titles.Length; i++)
            {
                // Three boxes to a row: the fifth title, i = 4, stands in column 1 and row 1, at
                // (370, 320).
                float x = 20 + i % 3 * 350;
                float y = 20 + i / 3 * 300;
                using var box = new SKPaint { Color = new(0xFF33255E) };
                canvas.DrawRect(x, y, 330, 280, box);
                Type.Layout(titles[i], title, 330).DrawCentered(canvas, x + 165, y + 40);
                Type.Layout(texts[i], Paragraph, 300).Draw(canvas, x + 15, y + 85);
            }
        });
    }

    [Fact]
    public void A_long_label_shrinks_and_then_ends_with_an_ellipsis()
    {
        var natural = Type.Layout("Golden Spoon", Label);
        var shrunk = Type.Layout("Golden Spoon", Label, natural.Width * 0.85f);
        Assert.InRange(shrunk.Scale, 0.72f, 0.86f);
        Assert.False(shrunk.IsCut);

        // At 85 percent of the natural width shrinking is enough. Half the width would need a
        // scale of about 0.5, but a label stops at 0.72, so the rest is cut and the ellipsis must
        // fit inside the width too.
        var cut = Type.Layout("Golden Spoon", Label, natural.Width * 0.5f);
        Assert.True(cut.IsCut);
        Assert.Equal(0.72f, cut.Scale);
        Assert.True(cut.TextWidth <= natural.Width * 0.5f);
    }

    [Theory]
    [InlineData("Belohnung abholen", new[] { "Belohnung", "abholen" })]
    [InlineData("Geh zum großen Händler", new[] { "Geh zum", "großen Händler" })]
    [InlineData("รับรางวัล\u200bทั้งหมด", new[] { "รับรางวัล", "ทั้งหมด" })]
    public void A_button_breaks_into_two_balanced_lines(string text, string[] lines)
    {
        var button = Label with { Fit = TextFit.TwoLines };
        // The box is 70 percent as wide as the text on one line, so the text has to break or
        // shrink. The width comes from the measured text, which keeps the cases independent of the
        // font's exact size.
        var block = Type.Layout(text, button, Type.Layout(text, Label).Width * 0.7f);
        Assert.Equal(lines, Lines(block));
        Assert.InRange(block.Scale, 0.5f, 0.781f);
        Assert.True(block.TextWidth <= block.Width);
    }

    [Fact]
    public void A_button_with_one_long_word_shrinks()
    {
        // Without a place to break, the two-line style keeps one line and makes it smaller instead
        // of parting the word.
        var block = Type.Layout("Zurücksetzen", Label with { Fit = TextFit.TwoLines }, 150);
        Assert.Single(block.Lines);
        Assert.True(block.Scale < 1);
    }

    /// <summary>
    /// A blank line is kept as an empty one, and an empty text still has one line, so callers can
    /// ask for the first line. Korean breaks at its spaces, Japanese between characters.
    /// </summary>
    [Theory]
    [InlineData("one two three", 90, new[] { "one", "two", "three" })]
    [InlineData("one\ntwo\n\nthree", 900, new[] { "one", "two", "", "three" })]
    [InlineData("", 90, new[] { "" })]
    [InlineData("장비 강화에 실패했습니다", 160, new[] { "장비 강화에", "실패했습니다" })]
    [InlineData("装備を強化", 60, new[] { "装備", "を強", "化" })]
    public void Paragraphs_break_at_words(string text, float width, string[] lines) =>
        Assert.Equal(lines, Lines(Type.Layout(text, Paragraph, width)));

    [Fact]
    public void A_too_long_word_is_parted_and_leaves_no_scrap()
    {
        const string word = "Ausrüstungsverbesserungen";
        var whole = Type.Layout(word, Paragraph).Width;
        // Sweeps the width from a fifth of the word to nearly all of it in steps of 3, since a
        // lone last letter would turn up only at certain widths.
        for (var width = whole * 0.2f; width < whole; width += 3)
        {
            var block = Type.Layout(word, Paragraph, width);
            // Joining the lines must give the word back exactly: no letter lost and no hyphen
            // added.
            Assert.Equal(word, string.Concat(Lines(block)));
            Assert.True(block.TextWidth <= width, $"{block.TextWidth} > {width}");
            Assert.All(block.Lines, line => Assert.True(line.Length >= 2));
        }
    }

    [Fact]
    public void A_paragraph_in_a_low_box_shrinks_and_is_cut()
    {
        const string text = "The sleeping hill turns over once in a hundred years, and then the whole village has to move its beds.";
        var free = Type.Layout(text, Paragraph, 400);
        // A box a tenth too low is met by shrinking alone; at a height of 60 the text no longer
        // fits and is cut, yet what remains must stay within the box.
        var low = Type.Layout(text, Paragraph, 400, free.Height * 0.9f);
        Assert.False(low.IsCut);
        Assert.InRange(low.Height, 1, free.Height * 0.9f);

        var tiny = Type.Layout(text, Paragraph, 400, 60);
        Assert.True(tiny.IsCut);
        Assert.InRange(tiny.Height, 1, 60);
    }

    [Fact]
    public void Tags_colour_size_and_link_parts_of_a_text()
    {
        var rich = Paragraph with { Rich = true };
        // The width of 200 makes the linked name wrap, so one link yields several areas, and the
        // middle of each must lead back to 42. The last "<3" opens no tag and has to stay in the
        // text.
        var block = Type.Layout("Ask <link=42><color=#FF0000>Bram the Guardian</color></link> or <size=52>wait</size> <3", rich, 200);
        Assert.Equal("Ask Bram the Guardian or wait <3", block.Text);
        Assert.True(block.Links.Count >= 2);
        Assert.All(block.Links, link => Assert.Equal("42", block.LinkAt(link.Area.MidX, link.Area.MidY)));
        Assert.Null(block.LinkAt(2, 2));
        // Size 52 is twice the paragraph's 26, so the line with the large word is about twice as
        // high; 1.9 leaves room for rounding.
        Assert.True(block.Lines.Max(l => l.Area.Height) > block.Lines.Min(l => l.Area.Height) * 1.9f);

        using var picture = Gallery.Draw(220, 260, canvas => block.Draw(canvas, 10, 10), SKColors.Black);
        // Pure red can come only from the colour tag, because the other letters are white and the
        // ground is black.
        Assert.Contains(picture.Pixels, p => p is { Red: > 250, Green: 0, Blue: 0 });
    }

    /// <summary>
    /// An opening tag with a value that cannot be read, such as {0} or -3, stays visible, while
    /// closing tags vanish even without a partner.
    /// </summary>
    [Theory]
    [InlineData("<color=#{0}>5</color>", "<color=#{0}>5")]
    [InlineData("a < b > c", "a < b > c")]
    [InlineData("<b>x</b></i>", "x")]
    [InlineData("<size=-3>x", "<size=-3>x")]
    public void What_is_no_tag_stays_text(string text, string shown) =>
        Assert.Equal(shown, Type.Layout(text, Label with { Rich = true }).Text);

    [Fact]
    public void Names_of_players_cannot_bring_tags()
    {
        // The name passes through Markup.Plain before it is joined to real tags, so its size tag
        // arrives as letters while the bold around it still works.
        var block = Type.Layout("<b>" + Markup.Plain("<size=900>Eve") + "</b>", Label with { Rich = true });
        Assert.Single(block.Lines);
        Assert.Contains("size=900", block.Text);
    }

    [Fact]
    public void Texts_that_run_left_stand_at_the_right()
    {
        var block = Type.Layout("استلام المكافأة", Paragraph, 500);
        Assert.Equal(500, block.Lines[0].Area.Right, 0.1);
        Assert.Equal(500, block.CursorAt(0).X, 1);
        // Character 5 lies further left than character 2, as the cursor moves from right to left
        // through this text.
        Assert.True(block.CursorAt(5).X < block.CursorAt(2).X);
    }

    [Fact]
    public void A_cursor_finds_its_character_again()
    {
        var block = Type.Layout("Tap here and write", Paragraph, 120);
        for (var i = 0; i < block.Text.Length; i++)
        {
            // Spaces are skipped, since one at a line break need not have a place of its own. For
            // the others a point just right of and below the cursor must find the same character.
            if (block.Text[i] == ' ') continue;
            var place = block.CursorAt(i);
            Assert.Equal(i, block.CharacterAt(place.X + 0.1f, place.Y + 5));
        }
    }

    [Fact]
    public void A_freed_text_that_is_still_shown_looks_as_before()
    {
        var block = Type.Layout("Freed <b>12</b>", Label with { Outline = 3, Drop = 2, LowerColor = SKColors.Gold, Rich = true });
        var before = Draw();
        block.Dispose();
        Assert.Equal(before, Draw());

        byte[] Draw()
        {
            using var surface = SKSurface.Create(new SKImageInfo(300, 60));
            block.Draw(surface.Canvas, 10, 10);
            using var pixels = surface.PeekPixels();
            // Guards the comparison: two empty pictures would be equal as well, so each must hold
            // at least one painted byte.
            Assert.True(pixels.GetPixelSpan<byte>().ContainsAnyExcept((byte)0));
            return pixels.GetPixelSpan<byte>().ToArray();
        }
    }

    [Fact]
    public void An_unchanged_text_costs_no_allocation()
    {
        using var surface = SKSurface.Create(new SKImageInfo(400, 100));
        var style = Label with { Outline = 3 };
        void Frame()
        {
            for (var i = 0; i < 20; i++) Type.Layout("12,845 Gold", style, 300).Draw(surface.Canvas, 10, 10);
        }
        // The first frame may allocate while the text is laid out and painted; only the second is
        // counted, and its 20 rounds must find everything ready.
        Frame();
        Assert.Equal(0, Allocations.Of(() => Frame()));
    }
}
