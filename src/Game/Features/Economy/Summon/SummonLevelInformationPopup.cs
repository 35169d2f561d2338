/*
 * Lists the summon levels of one type, with a tab for heroes and one for pets and a button that
 * claims for the level reached. SetData and the tabs choose the type, and ReloadData derives
 * everything else from it: selected tab, rows, button and dots. It runs again after a change of
 * text and after a claimed reward, so it must be fit to run at any time.
 */
using Honeymoor.Game.Hud;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>The levels that summons reach, and the reward of each.</summary>
public sealed class SummonLevelInformationPopup : BaseScrollerPopup
{
    /// <summary>
    /// Heroes first, then pets. This order has to match the types, as a tab's index is the type's
    /// number minus 1.
    /// </summary>
    private readonly Tab[] _toggleButtons = [new(icon: "heroes"), new(icon: "pet")];
    private readonly TabBar _tabs = new();
    private readonly Button _allRewardButton = new(kind: ButtonKind.Primary);
    private List<TableGachaLevel> _dataList = [];

    public SummonLevelInformationPopup()
    {
        nameTID = "UI_SummonLevel_Title";
        CellSize = 148f;
    }

    public eDefineGachaType SelectedGachaType { get; private set; }

    /// <summary>
    /// Looked up at each use, so it follows the selected type and is null while there is no data
    /// for it.
    /// </summary>
    private GachaTypeData? Line => DataManager.Instance.GetGachaTypeData(SelectedGachaType);

    public void SetData(eDefineGachaType gachaType)
    {
        SelectedGachaType = gachaType;
        ReloadData();
    }

    public override void ReloadData()
    {
        // A change of text can call this before a type is chosen; there is no tab or list to show
        // then.
        if (SelectedGachaType == eDefineGachaType.None) return;
        _tabs.SelectSilently((int)SelectedGachaType - 1);
        _dataList = TableManager.Instance.Group<GachaLevelDataGroup>()?.GetLevelList(SelectedGachaType) ?? [];
        _allRewardButton.IsEnabled = SummonRules.HasLevelReward(SelectedGachaType);
        _toggleButtons[0].HasDot = SummonRules.HasLevelReward(eDefineGachaType.Gacha_Hero);
        // While pets are locked their tab shows no dot, since it couldn't be opened to claim
        // anything.
        _toggleButtons[1].HasDot = !SummonRules.IsPetLocked() && SummonRules.HasLevelReward(eDefineGachaType.Gacha_Pet);
        // Last, because the base asks for the number of cells and their content, which come from
        // the list loaded above.
        base.ReloadData();
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override int GetNumberOfCells() => _dataList.Count;

    public override ListCell GetCellView(int index)
    {
        var cell = (SummonLevelInformationCellView)Scroller.TakeCell(SummonLevelInformationCellView.Template);
        cell.SetData(_dataList[index]);
        return cell;
    }

    public void OnClickTab(eDefineGachaType gachaType)
    {
        if (gachaType == eDefineGachaType.Gacha_Pet && SummonRules.IsPetLocked())
        {
            // The bar has already moved to the tapped tab, so it is put back to the type still
            // shown before the lock is explained.
            _tabs.SelectSilently((int)SelectedGachaType - 1);
            if (TableManager.Instance.Get<TableContentUnLock>(ContentIDs.Pets) is { } row) ContentConditionBlock.ShowLock(row);
            return;
        }
        // A tap on the current tab does nothing and spares a reload.
        if (gachaType != SelectedGachaType) SetData(gachaType);
    }

    public void OnClickAllReward()
    {
        // Claims with the level reached, where a single cell claims with the level of its own row.
        if (Line is { } line) SummonRules.ClaimLevel(SelectedGachaType, line.Level);
    }

    public override void UpdateEvent(EventData data)
    {
        if (data.Type == EventType.GachaRewardResult) ReloadData();
        else base.UpdateEvent(data);
    }

    protected override Control CreateLayout()
    {
        _tabs.Add(Localized("UI_Hud_Hero", _toggleButtons[0]));
        _tabs.Add(Localized("UI_Hud_Pet", _toggleButtons[1]));
        // Reverses the sum in ReloadData: tab 0 is the type numbered 1.
        _tabs.Changed += index => OnClickTab((eDefineGachaType)(index + 1));
        _allRewardButton.Clicked += OnClickAllReward;
        Scroller.Grow = 1f;
        return Wire(new Dialog { SheetHeight = 1340f, Content = [_tabs, Scroller], Buttons = [Localized("UI_SummonLevel_All", _allRewardButton)] });
    }
}
