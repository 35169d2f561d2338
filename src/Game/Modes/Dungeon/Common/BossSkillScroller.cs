using static Honeymoor.Game.Modes.Dungeon.Common.BossSkillCell;

namespace Honeymoor.Game.Modes.Dungeon.Common;

/// <summary>What a boss can do: his blows first, then his skills. A tap chooses one, another tap on it lets go of it.</summary>
public sealed class BossSkillScroller : RowScroller<BossSkillCellData, BossSkillCell>
{
    private const int Nothing = -1;

    /// <summary>From this many skills on, the list begins at its edge.</summary>
    private const int ManySkills = 5;

    private TableCharacter? _characterTable;

    public BossSkillScroller() : base(static () => new BossSkillCell())
    {
        CellSize = BossSkillCell.Size;
        ListView.IsHorizontal = true;
        ListView.ShowsBar = false;
        ListView.Gap = 18f;
        ListView.Height = BossSkillCell.Size + 28f;
        ListView.Padding = new Edges(10f, 14f);
    }

    public int SelectedDataNum { get; set; } = Nothing;

    /// <summary>Told about choosing and letting go alike.</summary>
    public Action<TableSkill>? OnSelectSkill { get; set; }

    /// <summary>So many of the first are blows.</summary>
    internal int BlowCount { get; private set; }

    public void SetData(TableCharacter? character)
    {
        _characterTable = character;
        ReloadData();
    }

    public void ResetSelectedData()
    {
        SelectedDataNum = Nothing;
        ShowSelection();
    }

    public void SelectData(int num)
    {
        SelectedDataNum = SelectedDataNum == num ? Nothing : num;
        OnSelectSkill?.Invoke(DataList[num].Table);
        ShowSelection();
    }

    /// <summary>Out of sight it keeps what it showed.</summary>
    public override void ReloadData(bool keepPosition)
    {
        if (Object.ActiveSelf) base.ReloadData(keepPosition: false);
    }

    protected override IEnumerable<BossSkillCellData> Load()
    {
        TableSkill?[] blows = [_characterTable?.BasicSkillTable, _characterTable?.CriticalSkillTable];
        var skills = blows.OfType<TableSkill>().ToList();
        BlowCount = skills.Count;
        skills.AddRange(_characterTable?.ActiveSkillTables ?? []);
        SetContainerPivot(skills.Count < ManySkills ? 0.5f : 0f);
        return skills.Select(static (skill, num) => new BossSkillCellData(num, skill));
    }

    protected override void Show(BossSkillCell cell, BossSkillCellData data) => cell.SetData(data, this);

    private void ShowSelection()
    {
        foreach (var row in ListView.Cells) Show(CellOf(row), DataList[row.Index]);
    }
}
