/*
 * Holds the controls of a relic row and puts them together, while the other half of the class
 * decides which are visible and what the buttons do. The constructor calls CreateLayout once,
 * which wires the button events and returns the plate that everything sits on. Refresh calls
 * ShowRelic for the icon, the name and the bonus lines before it sets the counts, prices and
 * buttons.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Relics;

public sealed partial class RelicItemCell
{
    private const float RowHeight = 150f;
    /// <summary>
    /// The row height already has room for one bonus line, so only further ones add to it: one line
    /// gives 150, three give 150 + 2 * 34 = 218.
    /// </summary>
    private const float LineHeight = 34f;

    private readonly Plate _ground = new("well.row") { Padding = new Edges(16f, 12f) };
    private readonly RelicIcon _icon = new() { FrameSize = 124f };
    private readonly EffectView _successEffect = new("levelUp") { Anchor = Anchor.BottomCenter, Height = 20f };
    private readonly Label _nameText = new() { Size = 34f };
    private readonly Column _lines = new() { Gap = 2f };
    private readonly Gauge _countGauge = new() { Anchor = Anchor.Middle, Height = 30f };
    private readonly Label _countText = new()
    {
        Size = 26f, Align = TextAlign.Center, Anchor = Anchor.Center, Color = "white", Outline = 4f, OutlineColor = "night",
    };
    /// <summary>
    /// Set in the constructor because it contains the gauge and the text above, and a field
    /// initializer can't use other instance fields. It must be set before CreateLayout puts it in
    /// the column.
    /// </summary>
    private readonly Control _count;
    /// <summary>
    /// The hold time is the same constant as the pause between repeated tries in OnFrame, so a
    /// change to it moves both.
    /// </summary>
    private readonly Button _levelUpButton = new(kind: ButtonKind.Go) { Width = 280f, Height = 100f, HoldSeconds = TryLevelUpInterval };

    /// <summary>Stands on the rim, below the second amount of a price in two goods. The button's own icon belongs to the first.</summary>
    private readonly Image _otherGoods = new() { Width = 34f, Height = 34f, Anchor = Anchor.BottomRight, Offset = new(12f, 18f), Floats = true };

    private readonly Button _sellButton = new(kind: ButtonKind.Danger) { Width = 280f, Height = 100f, Icon = "shard" };
    private readonly TierLabel _maxLevel = new(tier: 5) { Width = 240f };
    private readonly RoundButton _fixButton = new("unlock") { Width = 76f };
    private readonly RoundButton _reserveButton = new("lock-next") { Width = 76f };

    /// <summary>Whoever does more has a higher row.</summary>
    internal static float HeightOf(RelicData relic) => RowHeight + LineHeight * Math.Max(0, RelicTexts.CountLines(relic) - 1);

    private Plate CreateLayout()
    {
        _levelUpButton.Clicked += () => TryLevelUp();
        _levelUpButton.Held += OnHeld;
        // As a child of the button it disappears together with it.
        _levelUpButton.Add(_otherGoods);
        _sellButton.Clicked += OnClickDecomposition;
        _fixButton.Clicked += OnClickAncientLockItem;
        _reserveButton.Clicked += OnClickAncientReserveLockItem;
        _ground.Add(new Row
        {
            Gap = 18f, ChildAnchor = Anchor.Middle,
            Children =
            [
                new Control { Width = 124f, Height = 124f, Children = [_icon, _successEffect] },
                new Column { Grow = 1f, Gap = 4f, Children = [_nameText, _lines, _count] },
                _fixButton, _reserveButton, _levelUpButton, _sellButton, _maxLevel,
            ],
        });
        return _ground;
    }

    private void ShowRelic(RelicData relic)
    {
        _icon.Show(relic);
        // Only one of the two casts can succeed, so the name comes from the table of whichever
        // kind this is; with no row the lookup gets an empty key.
        _nameText.Text = Texts.Find((relic as NormalRelicData)?.Table?.NameTID ?? (relic as AncientRelicData)?.Table?.NameTID ?? "");
        _nameText.Color = relic.Level > 0 ? (Tint?)null : "soft";
        _maxLevel.Text = Texts.Find("UI_Relic_MaxLevel");
        var shown = 0;
        foreach (var (stat, text) in RelicTexts.Describe(relic))
        {
            // Lines are added only when a relic needs more than the cell has had so far. The cast
            // holds because nothing else is put in this column.
            if (shown == _lines.Children.Count) _lines.Add(new BonusLine());
            ((BonusLine)_lines.Children[shown++]).Show(HeroCards.StatIcon(stat), text, relic.Level > 0);
        }
        // Lines left from a relic with more bonuses are hidden and kept for reuse: after three
        // lines, a relic with one hides the other two.
        for (var i = 0; i < _lines.Children.Count; i++) _lines.Children[i].SetActive(i < shown);
    }

    private sealed class BonusLine : Control
    {
        private readonly Image _icon = new() { Width = 32f, Height = 32f };
        private readonly Label _text = new() { Kind = TextKind.Body, Size = 27f, Grow = 1f };

        public BonusLine()
        {
            Add(new Row { Gap = 8f, ChildAnchor = Anchor.Middle, Children = [_icon, _text] });
        }

        public void Show(string icon, string text, bool isOwned)
        {
            (_icon.Icon, _icon.IsGrey, _text.Text, _text.Color) = (icon, !isOwned, text, isOwned ? "gain" : "soft");
        }
    }
}
