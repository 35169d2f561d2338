/*
 * Lists the groups of help topics, one cell for each, and moves to the group of the selected page.
 * SetData remembers group and topic and reloads; Show passes them to each cell it fills. Every
 * reload ends with a jump to the selection, as does the start.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Features.Settings.Help;

/// <summary>All topics by their groups. It opens at the one being read.</summary>
public sealed class HelpCategoryScroller : RowScroller<short, HelpCategoryCell>
{
    private short _selectedGroup;
    private short _selectedSubGroup;

    public HelpCategoryScroller() : base(static () => new HelpCategoryCell())
    {
        CellSize = HelpCategoryCell.TitleHeight;
    }

    private static HelpDataGroup Pages => TableManager.Instance.Group<HelpDataGroup>()!;

    public void SetData(TableHelp? row)
    {
        // Without a page the earlier selection and the list stay as they are.
        if (row is null) return;
        (_selectedGroup, _selectedSubGroup) = (row.Group, row.SubGroup);
        ReloadData();
    }

    public override void ReloadData(bool keepPosition)
    {
        base.ReloadData(keepPosition);
        JumpToSelected();
    }

    /// <summary>
    /// Cells differ in height: two topics give 124 + 2 * 80 + 50 = 334, a group without topics only
    /// its title's 124.
    /// </summary>
    public override float GetCellViewSize(int index) => CellSize + HelpCategoryCell.HeightOf(Pages.GetGroupList(DataList[index])?.Count ?? 0);

    protected override void OnStart()
    {
        base.OnStart();
        JumpToSelected();
    }

    protected override IEnumerable<short> Load() => Pages.GetGroupList();

    protected override void Show(HelpCategoryCell cell, short group)
    {
        cell.SetData(group);
        cell.SetSelectData(_selectedGroup, _selectedSubGroup);
    }

    private void JumpToSelected()
    {
        // Gives -1 if the selected group isn't in the list, and the list then stays where it is.
        var index = DataList.ToList().IndexOf(_selectedGroup);
        if (index < 0) return;
        // The list has just come into view and must know its size to find the place.
        ListView.LayOutNow();
        ListView.JumpTo(index);
    }
}
