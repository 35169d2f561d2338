/*
 * Lets the player look along the ranks and travel to one. The strip leads: buttons and arrows only
 * move the scroller, which reports the rank it stands at to UpdateSelectMapRank, and there the
 * map, its texts, the monsters and the confirm button follow. OnClickConfirm is where the party is
 * sent off. Ranks count from 1 and the strip's entries from 0.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Field.Popups;

/// <summary>Chooses the rank that the party fights on, among all that it has reached, and tells who lives there.</summary>
public sealed partial class RankControlPopup : BasePopup
{
    /// <summary>
    /// Field maps that have both rank limits, ordered by StartRank. The arrows step through it by
    /// index.
    /// </summary>
    private readonly List<TableMap> _mapList = [];
    private TableMap? _mapTable;

    public RankControlPopup()
    {
        nameTID = "UI_RankControl_Title";
    }

    public long CurrentMapRank { get; private set; }

    public long CurrentMapID => _mapTable?.ID ?? 0;

    /// <summary>
    /// With current rank 12 and highest 20, ranks 1 to 11 and 13 to 20 can be confirmed, but
    /// neither 12 nor 21.
    /// </summary>
    public bool CanConfirm => CurrentMapRank != Player.MapRank && CurrentMapRank <= Player.MaxMapRank;

    private static DataManager Player => DataManager.Instance;

    private static MapDataGroup? Maps => TableManager.Instance.Context.Group<MapDataGroup>();

    /// <summary>
    /// It is -1 when the current map is not in the list.
    /// </summary>
    private int MapIndex => _mapList.FindIndex(map => map.ID == CurrentMapID);

    public override void OpenPopup()
    {
        // Cleared first, or a second opening would list the maps twice.
        _mapList.Clear();
        _mapList.AddRange(TableManager.Instance.GetGroup<TableMap>()!.GetList()
            .Where(static map => map is { MapType: eDefineMapType.Field, StartRank: > 0, MaxRank: > 0 }));
        _mapList.Sort(static (a, b) => a.StartRank.CompareTo(b.StartRank));
        base.OpenPopup();
        _replayToggle.SetSilently(Player.ForcedPlayDialogEvent);
        // Comes after base.OpenPopup because the scroller skips a reload while its object is
        // inactive.
        _scroller.SetData(this, Player.MapID);
    }

    /// <summary>The strip stands at another rank.</summary>
    public void UpdateSelectMapRank(long rank)
    {
        CurrentMapRank = rank;
        // A step within the same map skips this block, so the picture is not loaded again. If no
        // map is found for the rank, the last one stays.
        if (Maps?.GetTableByRegionRank(rank) is { } map && map != _mapTable)
        {
            // Set before the calls below, since SetText and MapIndex both read it.
            _mapTable = map;
            SetText();
            UIAssetHelper.LoadImageFromPath(_mapImage, map.Image);
            _prevMapButton.SetActive(MapIndex > 0);
            _nextMapButton.SetActive(MapIndex < _mapList.Count - 1);
        }
        ShowMonsters();
        _confirmButton.IsEnabled = CanConfirm;
    }

    public override void SetText()
    {
        base.SetText();
        // No map is known until the strip has reported a rank.
        if (_mapTable is null) return;
        _mapNameText.Text = Texts.Find(_mapTable.MapNameTID);
        _mapRankRangeText.Text = Texts.Format("UI_RankControl_StageLimit_1", _mapTable.StartRank, _mapTable.MaxRank);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // Also after a step to another map, which has no other news.
        if (data.Type != EventType.MapRankUpdateComplete) return;
        _scroller.RefreshActiveCellViews();
        _confirmButton.IsEnabled = CanConfirm;
    }

    public void OnClickFirst() => _scroller.Choose(0);

    /// <summary>The highest rank that was reached.</summary>
    public void OnClickLast() => _scroller.Choose((int)Player.MaxMapRank - 1);

    public void OnClickCurrent() => _scroller.SetData(this, Player.MapID);

    public void OnClickNextMap() => ShowMap(Math.Max(0, MapIndex) + 1);

    /// <summary>
    /// From the first map this asks for index -1, which ShowMap ignores.
    /// </summary>
    public void OnClickPrevMap() => ShowMap(MapIndex - 1);

    public override void OnClickConfirm() => OnClickConfirm(null);

    /// <param name="target">The mark on the button; a guide quest may wait for it.</param>
    public void OnClickConfirm(IGuideTarget? target)
    {
        // A locked rank neither travels nor moves the quest on, yet the base confirm runs in both
        // cases.
        if (CurrentMapRank <= Player.MaxMapRank)
        {
            Travel.To(CurrentMapID, CurrentMapRank);
            target?.UpdateQuest();
        }
        base.OnClickConfirm();
    }

    /// <summary>Explains a monster as it is at the chosen rank.</summary>
    public void OnClickMonster(int index)
    {
        SelectMonster(index);
        _monsterToolTipPopup.SetData(CurrentMapRank, _monsters[index].MapRankTable);
        _monsterToolTipPopup.OpenPopup();
    }

    /// <summary>Monsters that live at a rank, the boss first: of each group the one that stands there at that rank.</summary>
    public static List<TableRegionRank> FindMonsters(long mapID, long rank)
    {
        // Only the upper end of a band is compared, and the order does the rest. With bands ending
        // at 10, 20 and 30, rank 12 drops the first and finds 20 in front; rank 20 still belongs
        // to that band.
        var bands = TableManager.Instance.GetGroup<TableRegionRank>()!.GetList()
            .Where(row => row.MapID == mapID && row.RankMax >= rank && row.isViewRankList == 1).OrderBy(static row => row.RankMax).ToList();
        var monsters = new List<TableRegionRank>();
        if (bands.Find(static row => row is { UnitType: (short)eDefineUnitType.BossMonster, MobID: not 0 }) is { } boss) monsters.Add(boss);
        // The nearest band of a group is picked before MobID is tested. A group whose band here
        // has MobID 0 therefore shows nobody, and not the monster of a later band.
        monsters.AddRange(bands.Where(static row => row.UnitType == (short)eDefineUnitType.NormalMonster).GroupBy(static row => row.GroupID)
            .Select(static group => group.First()).Where(static row => row.MobID != 0));
        return monsters;
    }

    private void ShowMap(int index)
    {
        if (index >= 0 && index < _mapList.Count) _scroller.SetData(this, _mapList[index].ID);
    }

    /// <param name="index">-1 for none.</param>
    private void SelectMonster(int index)
    {
        for (var i = 0; i < _monsters.Length; i++) _monsters[i].IsSelected = i == index;
    }

    private void ShowMonsters()
    {
        var monsters = FindMonsters(CurrentMapID, CurrentMapRank);
        for (var i = 0; i < _monsters.Length; i++)
        {
            _monsters[i].SetActive(i < monsters.Count);
            if (i < monsters.Count) _monsters[i].SetData(monsters[i]);
        }
    }
}
