/*
 * Draws one place of the hall: shelf, lamp, rank, and the face, name and time of its holder. The
 * constructor fixes all sizes by rank, and the popup reads Height to find where a place lies. Show
 * takes the entry, or null for a free place, and sets IsTaken; Shine then uses that each frame to
 * work out the light from the time since opening.
 */
using System.Numerics;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>A place of the hall of lamps. Its lamp shines on whoever holds it; the lamp of a free place is dark.</summary>
internal sealed class HallOfFameRankCell : Control
{
    /// <summary>Middle of the lamps, from the left.</summary>
    public const float LampX = 96f;

    /// <summary>
    /// Lamps overlap as they light up, since each takes 0.12 seconds and the next starts after
    /// 0.06. The tenth starts at 0.2 + 9 * 0.06 = 0.74 and is full at 0.86.
    /// </summary>
    private const float LightGap = 0.06f, LightSeconds = 0.12f, FirstLight = 0.2f;

    private readonly Painting _light = new("hall-light");
    private readonly Painting _glow = new("hall-glow");
    private readonly Image _lamp = new("lantern");
    private readonly Label _rankText = new() { Align = TextAlign.Center, Fit = TextFit.Shrink, Outline = 5f, OutlineColor = "night", Anchor = Anchor.BottomLeft, Pivot = new(0.5f, 1f) };
    private readonly PlayerFace _face;
    private readonly Label _nameText = new() { Outline = 4f, OutlineColor = "night", Fit = TextFit.Shrink };
    private readonly Label _timeText = new() { Kind = TextKind.Body, Size = 26f, Color = "#FFE9C4" };

    public HallOfFameRankCell(int rank) : base("Place")
    {
        Rank = rank;
        // The first place is the largest, the next two are larger than all others.
        var (height, lamp, face, name) = rank switch { 1 => (186f, 146f, 150f, 44f), <= 3 => (154f, 121f, 112f, 36f), _ => (136f, 106f, 94f, 36f) };
        const float shelf = 18f, textLeft = 204f, lampBelowMiddle = 20f;
        Height = height;
        _face = new PlayerFace(face);
        // A large face reaches further to the lamp.
        if (rank == 1) _face.Margin = new Edges(-20f, 0f, 0f, 0f);
        _nameText.Size = name;
        // A long word mustn't cover the flame.
        (_rankText.Size, _rankText.Width) = (lamp * 0.3f, lamp);
        // With the pivot at half its width, the offset puts the middle of the text, not its left
        // edge, under the lamp.
        _rankText.Offset = new(LampX, 0f);
        Hang(_glow, lamp * 2.7f);
        Hang(_lamp, lamp);
        // Hang sets only the width; this makes the lamp square.
        _lamp.Height = lamp;
        foreach (var part in (Control[])
        [
            new Painting("hall-shelf") { Anchor = Anchor.Top }, _light, _glow, _lamp, _rankText,
            new Row
            {
                Gap = 22f, ChildAnchor = Anchor.Middle, Padding = new Edges(textLeft, shelf, 24f, 0f),
                Children = [_face, new Column { Grow = 1f, Children = [_nameText, _timeText] }],
            },
        ]) Add(part);

        // Centres a part on LampX, 20 below the middle of the cell, so lamp and glow share one
        // centre whatever their widths.
        void Hang(Control part, float width) =>
            (part.Width, part.Anchor, part.Pivot, part.Offset) = (width, Anchor.MiddleLeft, new Vector2(0.5f, 0.5f), new(LampX, lampBelowMiddle));
    }

    public int Rank { get; }

    /// <summary>
    /// Follows the last Show, so the popup must fill the cells before it looks for a free one.
    /// </summary>
    public bool IsTaken { get; private set; }

    public void Show(HallOfFameRankingDataElement? entry)
    {
        IsTaken = entry is not null;
        _rankText.Text = Texts.Format("UI_Arena_Profile_1", Rank);
        // On a free place both texts are lilac. On a taken one the name stays white, and the next
        // line recolours the rank.
        _rankText.Color = _nameText.Color = IsTaken ? "white" : "lilac";
        if (IsTaken) _rankText.Color = "butter";
        _nameText.Text = entry is null ? "-" : Markup.Plain(entry.Name);
        _timeText.Text = entry?.ClearTime is { } time
            ? Texts.Format("UI_HallOfFame_Time_1", time.Year, time.Month, time.Day, time.Hour, time.Minute, time.Second)
            : "";
        _timeText.SetActive(IsTaken);
        _face.SetActive(IsTaken);
        // A free place keeps its former picture, but the face is hidden.
        if (entry is not null) _face.Show(entry.ProfileTID, entry.ProfileFrameTID);
    }

    /// <param name="seconds">Since the hall was opened.</param>
    public void Shine(float seconds)
    {
        // The third lamp starts at 0.2 + 2 * 0.06 = 0.32, so at 0.38 seconds it is half lit.
        // Before its start the clamp gives exactly 0, which the comparisons below rely on.
        var lit = IsTaken ? Math.Clamp((seconds - FirstLight - LightGap * (Rank - 1)) / LightSeconds, 0f, 1f) : 0f;
        // Swings between 0.88 and 1, so the opacity never passes 1. Rank shifts both waves, which
        // keeps the lamps out of step.
        var flicker = 0.94f + 0.04f * MathF.Sin(seconds * 5.3f + Rank * 2f) + 0.02f * MathF.Sin(seconds * 13.7f + Rank);
        _light.Opacity = _glow.Opacity = lit * flicker;
        // A taken lamp that hasn't had its turn looks like that of a free place.
        _lamp.IsGrey = lit == 0f;
        _lamp.Opacity = lit == 0f ? 0.62f : 1f;
    }
}
