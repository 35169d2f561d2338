/*
 * Lists the bonuses that ProfileStats gives for the chosen filter, one row for each. A new filter
 * comes in through ReloadData, which stores it and reloads; Load then asks for the matching
 * entries, and the cell turns each kind of entry into icon, name and value.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Profile;

/// <summary>What all heroes gain from one source, or from all.</summary>
internal sealed class ProfileStatScroller : RowScroller<IProfileData, ProfileStatCell>
{
    /// <summary>
    /// Until a filter is given, this is the enum's zero value.
    /// </summary>
    private ProfileStatContentsType _statFilter;

    public ProfileStatScroller() : base(static () => new ProfileStatCell())
    {
        CellSize = ProfileStatCell.High;
        ListView.Gap = 10f;
        EmptyView = MakeEmpty("UI_Collection_NoBonus");
    }

    public void ReloadData(ProfileStatContentsType filter)
    {
        // Stored before the reload, because Load takes no argument and reads it from here.
        _statFilter = filter;
        // Another filter brings other rows, so the old position would mean nothing.
        ReloadData(keepPosition: false);
    }

    protected override IEnumerable<IProfileData> Load() => ProfileStats.Of(_statFilter);
}

internal sealed class ProfileStatCell : Control, IDataCell<IProfileData>
{
    public const float High = 68f;

    private readonly Image _icon = new() { Width = 46f, Height = 46f };
    private readonly Label _nameText = new() { Kind = TextKind.Body, Size = 28f, Grow = 1f };
    private readonly Label _valueText = new() { Size = 32f, Align = TextAlign.Right };

    public ProfileStatCell() : base("Stat")
    {
        Add(new Plate("well.row")
        {
            Padding = new Edges(12f, 0f, 16f, 0f), BlocksPointer = false,
            Children = [new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [_icon, _nameText, _valueText] }],
        });
    }

    /// <summary>
    /// A keyword entry wraps a stat, from which icon and value are taken, while its name also needs
    /// the keyword. A mastery has no stat type, so its icon is fixed and its value is written as a
    /// rate. An entry of another kind leaves the row blank, which also clears what a reused cell
    /// showed before.
    /// </summary>
    public void SetData(IProfileData data)
    {
        (_icon.Icon, _nameText.Text, _valueText.Text) = data switch
        {
            ProfileStatData stat => (HeroCards.StatIcon(stat.StatType), CharacterStatTypeHelper.GetStatNameText(stat.StatType, stat.CalculationType), ValueOf(stat)),
            ProfileKeywordData { StatData: var stat } keyword => (HeroCards.StatIcon(stat.StatType),
                CharacterStatTypeHelper.GetStatNameText(keyword.KeywordType, stat.StatType, stat.CalculationType), ValueOf(stat)),
            ProfileMasteryData mastery => ("traits", Texts.Find(mastery.TitleTID),
                CharacterStatTypeHelper.GetStatValueText(mastery.Value, eDefineCalculationType.Rate, plusSymbol: true)),
            _ => ("", "", ""),
        };
    }

    /// <summary>
    /// Shared by plain stats and those inside a keyword, so that both write the same value alike.
    /// </summary>
    private static string ValueOf(ProfileStatData stat) =>
        CharacterStatTypeHelper.GetStatValueText(stat.Value, stat.StatType, stat.CalculationType, plusSymbol: true);
}
