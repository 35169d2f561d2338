using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Field.Popups;

/// <summary>A monster of a rank. Bosses carry a skull, called monsters a star, and whoever has a trick that a hint explains a lantern.</summary>
public sealed class RankControlMonsterCell : RewardCell
{
    private readonly Image _tag = new("skull") { Width = 46f, Height = 46f, Floats = true, Anchor = Anchor.TopRight, Offset = new(6f, -10f) };

    private readonly Image _tooltipTag = new("lantern") { Width = 42f, Height = 42f, Floats = true, Anchor = Anchor.TopLeft, Offset = new(-6f, -10f) };

    public RankControlMonsterCell()
    {
        NameFit = TextFit.TwoLines;
        Frame.Add(_tag);
        Frame.Add(_tooltipTag);
    }

    public TableRegionRank? MapRankTable { get; private set; }

    public void SetData(TableRegionRank row)
    {
        MapRankTable = row;
        SetDataWithoutCount(eDefineMetaType.Hero, row.MobID, showName: true);
        var monster = TableManager.Instance.Get<TableCharacter>(row.MobID);
        _tag.SetActive(monster is { IsBossMonster: true } or { IsEventMonster: true });
        _tooltipTag.SetActive(monster?.BossTooltip.Length > 0);
        _tag.Icon = monster is { IsBossMonster: true } ? "skull" : "star";
    }
}
