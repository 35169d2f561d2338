namespace Honeymoor.Game.Modes.Dungeon.Common;

/// <summary>One skill of a boss. Those that are more than a blow stand in a finer frame.</summary>
public sealed class BossSkillCell : Control
{
    public const float Size = 96f;

    private const int BlowTier = 3, SkillTier = 4;

    private readonly Slot _skillImage = new() { Width = Size, Anchor = Anchor.Center };

    private BossSkillCellData _cellData;
    private BossSkillScroller? _skillScroller;

    public BossSkillCell() : base("Skill")
    {
        _skillImage.Clicked += () => _skillScroller?.SelectData(_cellData.ID);
        Add(_skillImage);
    }

    /// <param name="ID">Its place in the list.</param>
    public readonly record struct BossSkillCellData(int ID, TableSkill Table);

    public void SetData(BossSkillCellData data, BossSkillScroller scroller)
    {
        (_cellData, _skillScroller) = (data, scroller);
        _skillImage.Icon = System.IO.Path.GetFileName(data.Table.SkillIcon);
        _skillImage.Tier = data.ID < scroller.BlowCount ? BlowTier : SkillTier;
        _skillImage.IsSelected = data.ID == scroller.SelectedDataNum;
    }
}
