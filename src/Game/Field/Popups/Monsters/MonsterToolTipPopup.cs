/*
 * Describes one monster with its figure, name, keywords, boss hint and stats. Both SetData
 * overloads pass through Begin, which keeps the character, writes the texts and sets up the
 * figure; the stats follow only if Begin returns true. SetText reads everything from
 * _characterTable, so it can run again at any time without new data.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Details;
using Shared.StaticData;

namespace Honeymoor.Game.Field.Popups;

/// <summary>Explains a monster: how it looks, what it is, how strong, and the trick of a boss.</summary>
public sealed class MonsterToolTipPopup : BasePopup
{
    /// <summary>
    /// Begin divides this by the height of the figure's bounds times the scale of its skin. Bounds
    /// of 560 at a skin scale of 1 give a FigureScale of 0.5, so large and small monsters end up
    /// equally tall.
    /// </summary>
    private const float FigureHeight = 280f;
    private const int MostKeywords = 6;

    private readonly FigureView _figure = new() { Height = FigureHeight, Anchor = Anchor.BottomCenter };
    private readonly KeywordSign[] _types = [.. Enumerable.Range(0, MostKeywords).Select(static _ => new KeywordSign())];
    private readonly Label _bossTooltipText = new() { Kind = TextKind.Body, Align = TextAlign.Center, Fit = TextFit.Wrap, Size = 30f };
    private readonly HeroStatScroller _statScroller = new();
    private TableCharacter? _characterTable;

    /// <summary>A monster of a level, as requests call it.</summary>
    public void SetData(TableCharacter? character, long level)
    {
        if (!Begin(character)) return;
        _statScroller.SetFieldMonsterData(character!.ID, FindLevel(character, level), FindLevel(character, 0), character.BasicSkillTable, level);
    }

    /// <summary>A monster of the field, which grows with the rank.</summary>
    public void SetData(long mapRank, TableRegionRank? row)
    {
        // Without a row the lookup uses ID 0. If it finds no character, Begin returns false and
        // the stats are left alone.
        var character = TableManager.Instance.Get<TableCharacter>(row?.MobID ?? 0);
        if (!Begin(character)) return;
        // The level row is fixed at 1 here and the rank goes in as the last argument, where the
        // other overload passes the monster's level.
        _statScroller.SetFieldMonsterData(character!.ID, FindLevel(character, 1), FindLevel(character, 0), character.BasicSkillTable, mapRank);
    }

    public override void SetText()
    {
        nameTID = _characterTable?.NameTID ?? "";
        base.SetText();
        var next = 0;
        foreach (var keyword in _characterTable?.Keywords ?? [])
        {
            // The counter moves on only for a keyword that has a row, so no gap appears. With
            // three keywords of which the second has no row, signs 0 and 1 are filled and 2 to 5
            // hidden. Keywords beyond the sixth sign are dropped.
            if (next < MostKeywords && TableManager.Instance.Get<TableKeyword>((long)keyword) is { } row) _types[next++].Show(row);
        }
        for (; next < MostKeywords; next++) _types[next].SetActive(false);
        _bossTooltipText.Text = Texts.Find(_characterTable?.BossTooltip ?? "");
        // Most of the layout stays put, but a monster without a hint gives up the label
        // altogether.
        _bossTooltipText.SetActive(_bossTooltipText.Text.Length > 0);
    }

    protected override Control CreateLayout()
    {
        var stats = _statScroller.AsControl();
        stats.Height = 380f;
        return Wire(new Dialog
        {
            SheetWidth = 900f,
            Content = [_figure, new Row { Gap = 22f, Gather = 0.5f, Children = _types }, _bossTooltipText, stats],
        });
    }

    private static TableLevel? FindLevel(TableCharacter character, long level) =>
        TableManager.Instance.Group<LevelDataGroup>()?.FindTable(character.LevelLink, level);

    private bool Begin(TableCharacter? character)
    {
        // Must come before SetText, which reads it. A null character therefore empties the name,
        // the keywords and the hint before Begin gives up.
        _characterTable = character;
        SetText();
        if (character is null) return false;
        (_figure.Id, _figure.Skin) = (GameAssets.FigureIn(character.Template).Id, character.Skin);
        // Lords and caplings fill the same place.
        if (_figure.Player is { Figure: var figure }) _figure.FigureScale = FigureHeight / (figure.Bounds.Height * figure.ScaleOf(_figure.Skin));
        return true;
    }
}
