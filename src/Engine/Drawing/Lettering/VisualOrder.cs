using Topten.RichTextKit;

namespace Honeymoor.Engine.Drawing.Lettering;

/// <summary>A stretch of a line that runs in one direction.</summary>
internal readonly record struct DirectedRun(int Start, int End, bool Leftwards);

/// <summary>Orders the parts of lines that mix Arabic or Hebrew with other scripts.</summary>
internal static class VisualOrder
{
    private sealed class OneFace(SKTypeface face) : FontMapper
    {
        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => face;
    }

    public static bool HasLeftwards(ReadOnlySpan<char> text)
    {
        foreach (var c in text)
        {
            if (IsLeftwards(c)) return true;
        }
        return false;
    }

    /// <summary>The first letter decides where a paragraph begins.</summary>
    public static bool StartsLeftwards(ReadOnlySpan<char> paragraph)
    {
        foreach (var c in paragraph)
        {
            if (IsLeftwards(c) || char.IsLetter(c)) return IsLeftwards(c);
        }
        return false;
    }

    /// <summary>The stretches of a line from left to right.</summary>
    /// <param name="face">Any that can be read. The system's own default can't be on every machine.</param>
    public static IEnumerable<DirectedRun> Runs(string line, bool leftwards, SKTypeface face)
    {
        var block = new Topten.RichTextKit.TextBlock
        {
            FontMapper = new OneFace(face),
            BaseDirection = leftwards ? TextDirection.RTL : TextDirection.LTR,
        };
        block.AddText(line, new Style { FontSize = 20 });
        return block.FontRuns.OrderBy(run => run.XCoord)
            .Select(run => new DirectedRun(run.Start, Math.Min(line.Length, run.End), run.Direction == TextDirection.RTL))
            .Where(run => run.End > run.Start);
    }

    private static bool IsLeftwards(char c) => c is (>= '\u0590' and <= '\u08FF') or (>= '\uFB1D' and <= '\uFDFF') or (>= '\uFE70' and <= '\uFEFE');
}
