/*
 * Holds the lobby's state and answers its taps and events. SetData picks the dungeon and works out
 * the level limits, and ReloadData looks up the level's table and redraws everything from it.
 * Entering and quick matches both pass through AskForAccess, which acts only after the server's
 * answer. The chosen dungeon and level table are also written to the player's DungeonData. Event
 * handling redraws single areas, not the whole popup.
 */
using Honeymoor.Game.Features.Heroes.Formation;
using Honeymoor.Game.Field;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Modes.Dungeon.Common;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>
/// The owner of one dungeon at a level that the player chooses: what he can do, what he leaves, and who goes against him. From
/// here the party enters, or takes the rewards of a level that it has beaten before.
/// </summary>
public sealed partial class DungeonLobbyPopup : BasePopup, IDungeonLobby
{
    private const int FirstLevel = 1;

    /// <summary>Each dungeon has a page of its own, in the order of their types.</summary>
    private const long FirstHelpPage = 4011;

    private TableDungeon? _dungeonTable;
    private TableDungeonLevel? _dungeonLevelTable;
    private int _level = FirstLevel;
    /// <summary>
    /// The highest level open to the player, while _totalMaxLevel is the highest in the table. The
    /// last beaten level is one below this.
    /// </summary>
    private int _maxLevel = FirstLevel;
    private int _totalMaxLevel = FirstLevel;
    /// <summary>
    /// Made at the first tap on the formation button and then kept for later ones.
    /// </summary>
    private FormationPopup? _formationPopup;
    /// <summary>
    /// The latest quick match request. While it is owed, IsClearing keeps the player from entering.
    /// </summary>
    private OwedRequest? _clearing;
    private long _shownBoss;

    public DungeonLobbyPopup()
    {
        IsFullScreen = true;
        _steps = new StepRibbon(OnClickPrevLevel, OnClickNextLevel) { Floats = true, Anchor = Anchor.TopCenter, Pivot = new(0.5f, 0.5f), Offset = new(0f, -62f) };
        _ground = new FormationGround(_formationCells, slotHeight: 72f, figureScale: 0.58f, stagger: 92f);
        RegistChildPopup(_quickMatchPopup);
        RegistChildPopup(_quickResultPopup);
        RegistChildPopup(_firstRewardPopup);
        _quickMatchPopup.OnQuickMatch = RequestQuickMatch;
    }

    /// <summary>Shows the list of all dungeons in place of the lobby.</summary>
    public Action? OnList { get; init; }

    /// <summary>The party leaves for the dungeon, and what is open here can go.</summary>
    public Action? OnEnter { get; init; }

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    /// <summary>
    /// Dungeons whose price is not of the type Goods count as zero keys.
    /// </summary>
    private long Keys => _dungeonTable is { MetaType: eDefineMetaType.Goods } row ? Player.BrevansData.GetGoods(row.MetaID) : 0;

    /// <summary>Rewards are on their way. Whoever entered meanwhile would take them for those of the fight.</summary>
    private bool IsClearing => _clearing is { IsOwed: true } || Client.LastSendedPacketType == typeof(ReqDungeonClear);

    public void SetData(long dungeonID) => SetData(TableManager.Instance.Get<TableDungeon>(dungeonID));

    /// <summary>Begins at the highest level that the player may play.</summary>
    public void SetData(TableDungeon? row)
    {
        if (row is null) return;
        _dungeonTable = row;
        _totalMaxLevel = TableManager.Instance.Group<DungeonLevelDataGroup>()?.GetMaxLevel(row.ID) ?? FirstLevel;
        _maxLevel = Player.DungeonData.GetLevel(row.ID);
        // The inner Max keeps the upper bound from falling below the lower one, for which Clamp
        // would throw. With 11 reached of 10 levels the result is 10; with 0 reached it is 1.
        _level = Math.Clamp(_maxLevel, FirstLevel, Math.Max(FirstLevel, _totalMaxLevel));
        Player.DungeonData.TableData = row;
        ReloadData();
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        // SetData reloads by itself, so only a dungeon chosen earlier needs the call below. The
        // first daily dungeon is the choice when none was made.
        if (_dungeonTable is null) SetData(DungeonListScroller.Daily.FirstOrDefault());
        else ReloadData();
    }

    public override void ReloadData()
    {
        // A closed popup only keeps what SetData stored; OpenPopup draws it later.
        if (!IsActive || _dungeonTable is not { } row) return;
        // The table comes first, since the methods below read it.
        _dungeonLevelTable = TableManager.Instance.Group<DungeonLevelDataGroup>()?.GetLevelTable(row.ID, _level);
        Player.DungeonData.LevelTable = _dungeonLevelTable;
        // Pages are counted from DungeonOrder, which begins at 1: order 1 gives 4011, order 3
        // gives 4013.
        _help.SetHelpTID(FirstHelpPage + row.DungeonOrder - 1);
        ShowLevel(row);
        ShowBoss();
        RefreshFormation();
        RefreshEntryButtons();
        RefreshFirstReward();
        SetText();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        switch (data.Type)
        {
            case EventType.DungeonLobbyUpdate or EventType.FormationUpdate:
                RefreshFormation();
                break;
            case EventType.AdvRewared or EventType.GoodsUpdate:
                RefreshEntryButtons();
                break;
            case EventType.DungeonPassUpdate:
                RefreshFirstReward();
                break;
            // The result is shown here only while the lobby is open and the player stands in a
            // field map; otherwise this popup leaves the event alone.
            case EventType.DungeonReward when IsActive && WorldManager.Instance.MapTable is { MapType: eDefineMapType.Field }:
                Player.DungeonData.UnseenReward = null;
                _quickResultPopup.SetReward(GameEvents.DungeonReward.Read(data).First);
                _quickResultPopup.OpenPopup();
                RefreshEntryButtons();
                break;
        }
    }

    public void OnClickNextLevel()
    {
        // The end of the table is tested first, so a player at the very last level reads that
        // there are no more, not that this one must be beaten.
        if (_level >= _totalMaxLevel) ToastMessage.Show("UI_Dungeon_Level_Max");
        else if (_level >= _maxLevel) ToastMessage.Show("UI_Dungeon_Level_Info_1");
        else ChangeLevel(_level + 1);
    }

    public void OnClickPrevLevel()
    {
        if (_level > FirstLevel) ChangeLevel(_level - 1);
    }

    public void OnClickPrevDungeon() => StepTo(-1);

    public void OnClickNextDungeon() => StepTo(1);

    public void OnClickList() => OnList?.Invoke();

    public void OnClickFormationEdit()
    {
        if (_formationPopup is null)
        {
            _formationPopup = Control.Place(new FormationPopup(eDefinePresetType.PresetDungeon));
            RegistChildPopup(_formationPopup);
        }
        _formationPopup.PresetNum = Player.DungeonFormationNum;
        _formationPopup.OpenPopup();
    }

    public void OnClickFormationChange(int num)
    {
        Player.DungeonFormationNum = num;
        RefreshFormation();
    }

    public void OnClickFirstReward()
    {
        if (_dungeonTable is not { } row) return;
        _firstRewardPopup.OpenPopup();
        _firstRewardPopup.SetData(row.ID);
    }

    public void OnClickShowAdv()
    {
        if (_dungeonTable is { } row) PuppetShowOffer.Of(row.ADRewardGroupID).Watch();
    }

    public void OnClickQuickMatch()
    {
        // At level 1 nothing has been beaten yet. With level 5 open, the quick match is for level
        // 4.
        if (_maxLevel <= FirstLevel) ToastMessage.Show("UI_Dungeon_QuickMatch_Locked");
        else AskForAccess(row =>
        {
            _quickMatchPopup.SetData(row, _maxLevel - 1);
            _quickMatchPopup.OpenPopup();
        });
    }

    /// <summary>Enters the dungeon. The key is paid for when it is beaten.</summary>
    public override void OnClickConfirm()
    {
        if (IsClearing) return;
        if (Keys < 1) ToastMessage.Show("UI_Dungeon_NoKey");
        else AskForAccess(Enter);
    }

    protected override void OnDisabled()
    {
        _skills.Close();
        base.OnDisabled();
    }

    /// <summary>
    /// Does not test the level; the callers have checked the limits.
    /// </summary>
    private void ChangeLevel(int level)
    {
        _level = level;
        ReloadData();
        _steps.Jump();
    }

    private void StepTo(int step)
    {
        var rows = DungeonListScroller.Daily.ToArray();
        var place = Array.IndexOf(rows, _dungeonTable) + step;
        // Adding the length lets the row wrap at both ends: with five dungeons, a step back from
        // place 0 gives (-1 + 5) % 5 = 4. A locked dungeon is not skipped; its condition is shown
        // and the lobby stays.
        var next = rows[(place + rows.Length) % rows.Length];
        if (TableManager.Instance.Get<TableContentUnLock>(next.ContentUnLockID) is { } unlock && Player.CheckBlockCondition(unlock))
        {
            ContentConditionBlock.ShowLock(unlock);
            return;
        }
        SetData(next);
        SlideRoom(step);
    }

    /// <summary>Goes on when the server says that the dungeon is open, and the player is still here.</summary>
    private void AskForAccess(Action<TableDungeon> goOn)
    {
        if (_dungeonTable is not { } row) return;
        Client.AskAccess(ContentAccessData.GetTable(row.DungeonType), () =>
        {
            // The answer comes later, when the player may have closed the lobby or turned to
            // another dungeon, so the row asked about is compared with the present one.
            if (IsActive && _dungeonTable == row) goOn(row);
        });
    }

    private void Enter(TableDungeon row)
    {
        // The base call waits until here, so that a refused entry never reaches it.
        base.OnClickConfirm();
        OnEnter?.Invoke();
        (Player.DungeonData.TableData, Player.DungeonData.LevelTable) = (row, _dungeonLevelTable);
        Player.SwitchMap(row.DungeonMap);
        Runtime.Services.Find<IMarketing>()?.PlayDungeon(row.DungeonType);
        QuestManager.Instance.UpdateQuest(eDefineConditionType.ChallengeInstantDungeon, row.ID, 1);
    }

    /// <summary>
    /// The quest advances by the number of runs, and only if the request could be sent; false tells
    /// Owe that it was not.
    /// </summary>
    private void RequestQuickMatch(TableDungeon row, int level, int count) => _clearing = Client.Owe(() =>
    {
        if (!Client.ReqDungeonQuickClear(row.ID, level, count)) return false;
        QuestManager.Instance.UpdateQuest(eDefineConditionType.ChallengeInstantDungeon, row.ID, count);
        return true;
    });
}
