using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Masteries;

/// <summary>The levels of a plan with what each offers, the lowest first.</summary>
public sealed class MasteryScroller : RowScroller<int, MasterySkillCell>
{
    private readonly MasteryPopup _popup;

    public MasteryScroller(MasteryPopup popup) : base(static () => new MasterySkillCell())
    {
        _popup = popup;
        CellSize = 236f;
    }

    /// <summary>The mastery that is told of; 0 for none.</summary>
    public long SelectedTID { get; private set; }

    private static MasteryDataGroup? Levels => TableManager.Instance.Group<MasteryDataGroup>();

    private DataManager.MasteryData Plan => DataManager.Instance.GetMastery(_popup.PresetNum);

    public override void ReloadData(bool keepPosition)
    {
        if (!keepPosition) SelectedTID = 0;
        base.ReloadData(keepPosition);
    }

    public override void RefreshActiveCellViews() => ShowChanges();

    protected override IEnumerable<int> Load() => Levels?.GetLevels() ?? [];

    protected override void Show(MasterySkillCell cell, int data) => cell.SetData(data, Plan, SelectedTID, OnClickCell);

    /// <summary>Chooses a mastery, tells of it, or offers its level to whoever hasn't bought that yet.</summary>
    private void OnClickCell(TableMastery row)
    {
        if (row.RequireLevel > Plan.GetNextSelectableLevel() || (SelectedTID == row.ID && Plan.GetSelectedTID(row.RequireLevel) == row.ID)) return;
        if (row.RequireLevel > DataManager.Instance.BrevansData.MasteryLevel)
        {
            _popup.ShowUnlock(row);
            return;
        }
        if (Plan.GetSelectedTID(row.RequireLevel) != row.ID) DataManager.Instance.ChooseMastery(_popup.PresetNum, row);
        SelectedTID = row.ID;
        _popup.SetSkillText(row);
        ShowChanges();
    }
}
