/*
 * Lays out a fixed set of party cells in one row and fills them from the formation of one preset.
 * The constructor makes the cells; ReloadData, which UpdateEvent calls on hero, formation, map
 * rank and language events among others, only changes what they hold and how many are visible.
 * Heroes come first, then free places, then locked ones.
 */
using Honeymoor.Game.Features.Heroes.Formation;

namespace Honeymoor.Game.Field.Hud;

/// <summary>The party in a row: the heroes of the formation in use, places still free, and those that open later.</summary>
public sealed class PartyPanel : BasePanel
{
    private const int CellCount = 10;

    /// <summary>A small party shows this many places, so that its portraits don't grow out of shape.</summary>
    private const int LeastShown = 7;

    private readonly Row _row = new("Party") { Gap = 12f, Even = true };

    public PartyPanel() : this(eDefinePresetType.PresetField) { }

    public PartyPanel(eDefinePresetType presetType)
    {
        PresetType = presetType;
        CellList = [.. Enumerable.Range(0, CellCount).Select(static _ => PartyCell.Create())];
        foreach (var cell in CellList) _row.Add(cell.Object);
    }

    public eDefinePresetType PresetType { get; }

    /// <summary>Taps choose whom to let grow.</summary>
    public bool IsForGrowth
    {
        // Runs after the constructor's body, so the cells are already there to take the value.
        init
        {
            foreach (var cell in CellList) cell.IsForGrowth = value;
        }
    }

    public IReadOnlyList<PartyCell> CellList { get; }

    private static DataManager Player => DataManager.Instance;

    public override void ReloadData()
    {
        var capacity = Player.MaxTeamCapacity;
        var next = 0;
        foreach (var heroTID in Player.GetFormationData(PresetType, FormationKind.ChosenNum(PresetType)).HeroDict.Keys)
        {
            if (next >= Math.Min(capacity, CellList.Count)) break;
            Fill(next++, Player.FindHeroData(heroTID), isLocked: false);
        }
        for (; next < CellList.Count; next++) Fill(next, null, isLocked: next >= capacity);
        // With a capacity of 4 and two heroes, cells 0 and 1 hold them, 2 and 3 are free, 4 to 9
        // are locked, and max(7, 5) leaves 7 visible. With a capacity of 8 there are 9, so the
        // next place to open can be seen.
        for (var i = 0; i < CellList.Count; i++) CellList[i].Object.SetActive(i < Math.Max(LeastShown, capacity + 1));
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.HeroUpdate or EventType.FormationUpdate or EventType.OpenAccountSlotOpenPopup or EventType.MapRankUpdateComplete
            or EventType.MapInitialized or EventType.Language)
            ReloadData();
    }

    protected override Control CreateLayout() => _row;

    private void Fill(int index, HeroData? hero, bool isLocked)
    {
        // Only the first locked place names a rank: with a capacity of 4 that is index 4, which
        // opens when the capacity becomes 5.
        CellList[index].SetLock(isLocked, isLocked && index == Player.MaxTeamCapacity ? RankThatOpens(index + 1) : "");
        CellList[index].SetData(hero);
    }

    private static string RankThatOpens(int capacity)
    {
        foreach (var row in TableManager.Instance.Rows<TableTeamSlotOpen>())
        {
            if (row.TeamCapacity == capacity) return Texts.Format("UI_Hud_Rank", row.UnLockFieldRank);
        }
        return "";
    }
}
