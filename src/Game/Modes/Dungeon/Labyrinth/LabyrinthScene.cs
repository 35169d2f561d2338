using Honeymoor.Game.Field;
using Honeymoor.Game.Service;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Maps;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.Labyrinth;

/// <summary>
/// A run through the labyrinth: a room, its monsters and the clock, then a box, perhaps a trader, and the way on. The heroes
/// fight by themselves, as on the field; the scene leads from one step to the next.
/// </summary>
public sealed class LabyrinthScene : BattleScene
{
    /// <summary>Who shows the way to the next floor.</summary>
    private const long PortalTID = 1753012;

    /// <summary>In seconds.</summary>
    private const float PauseAfterRefusal = 2f;

    private readonly Control _popups = new("Popups");
    private readonly CustomJoystick _joystick = new();
    private readonly LabyrinthWidget _widget;

    /// <summary>
    /// What the server still has to answer. A lost connection takes the answer with it, and a full disk refuses it for a moment, so it
    /// is asked for again.
    /// </summary>
    private Func<bool>? _openRequest;
    private bool _isRequestSent;
    private double _nextRequestTime;

    public LabyrinthScene()
    {
        _widget = new LabyrinthWidget(_popups)
        {
            EnterNextFloor = () => Ask(Client.ReqLabyrinthNextFloor), GoHome = () => Ask(Client.ReqLabyrinthReturn),
        };
    }

    public enum EPhase
    {
        Loading,
        Initialize,
        SpawnCharacters,
        Battle,
        StageClear,
        WaitSpawnBox,
        TimeOut,
    }

    public EPhase CurrentPhase { get; private set; }

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    private bool IsGoingHome => _openRequest == Client.ReqLabyrinthReturn || _openRequest == Leave;

    private LabyrinthMap? Map => MapObject as LabyrinthMap;

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.NPCSpawn:
                // The report of a cleared floor was answered.
                EndRequest();
                GameEvents.LabyrinthSpawnPortal.Raise(PortalTID);
                break;
            case EventType.Labyrinth_ChangeFloor:
                EndRequest();
                CurrentPhase = EPhase.Initialize;
                break;
            case EventType.Labyrinth_Return:
                Player.LabyrinthFloor = 0;
                Ask(Leave);
                break;
            case EventType.Labyrinth_BuyItem:
                Hire(GameEvents.LabyrinthBuyItem.Read(data));
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    public override void PauseScene()
    {
        base.PauseScene();
        Map?.SetPause(World.Pause);
    }

    /// <summary>What lies on top closes first; without anything open the player is asked whether to give up.</summary>
    public override bool EscapeScene()
    {
        if (!ZED5Manager.Instance.CloseLastUI() && _widget.EscapeWidget()) _widget.OnClickGiveUp();
        return false;
    }

    /// <summary>The ring that steers the party lies below all controls, so it takes only what they leave.</summary>
    protected override Control CreateLayout() => new("Labyrinth") { Children = [_joystick, _widget.AsControl(), _popups] };

    protected override void OnCreated()
    {
        Player.SimulationPlaying = false;
        base.OnCreated();
    }

    protected override void OnStart()
    {
        World.Joystick = _joystick;
        base.OnStart();
    }

    protected override void Begin(BaseMap map, TableMap row)
    {
        SoundManager.Instance.PlayMusic(row.BGM);
        ResetSoundVolume();
        World.ResetData();
        _widget.SetMapObject(map, isEntered: true);
        CameraManager.Instance.SetCameraEnabled(true);
        CameraManager.Instance.SetFollowEnabled(true);
        // Whoever came here by a new connection doesn't know where; the server names the floor.
        if (Player.LabyrinthFloor > 0) CurrentPhase = EPhase.Initialize;
        else Ask(Client.ReqLabyrinthNextFloor);
    }

    protected override void OnEntered() => CharacterManager.Instance.NeedUpdateBehaviorManager = true;

    protected override void OnFrame()
    {
        base.OnFrame();
        SendOpenRequest();
        if (Map is not { } map) return;
        switch (CurrentPhase)
        {
            case EPhase.Initialize:
                map.InitializeMap();
                SetLoadingPopupEnabled(false);
                World.SetSemiPause(false);
                _widget.BeginFloor();
                CurrentPhase = EPhase.SpawnCharacters;
                break;
            case EPhase.SpawnCharacters:
                map.SpawnHero(reset: true, eDefinePresetType.PresetLabyrinth);
                LabyrinthMap.SpawnMonsters();
                map.SetPause(World.Pause);
                CurrentPhase = EPhase.Battle;
                World.LabyrinthRemainTimerEnabled = true;
                _widget.UpdateMonsterCount();
                break;
            case EPhase.Battle:
                CheckBattle();
                break;
            case EPhase.StageClear:
                World.LabyrinthRemainTimerEnabled = false;
                // Whoever has asked for the way home leaves the box behind.
                if (_openRequest is not null) break;
                CurrentPhase = EPhase.WaitSpawnBox;
                Ask(Client.ReqLabyrinthClear);
                break;
        }
    }

    protected override void OnFixedStep()
    {
        if (!World.LabyrinthRemainTimerEnabled || World.Pause) return;
        World.LabyrinthRemainTime -= Clock.FixedStep;
        if (World.LabyrinthRemainTime > 0f) return;
        World.LabyrinthRemainTime = 0f;
        World.LabyrinthRemainTimerEnabled = false;
        CurrentPhase = EPhase.TimeOut;
        EventManager.Instance.DispatchEvent(EventType.Labyrinth_TimeOut);
    }

    /// <summary>Somebody has fallen: the floor is cleared when all monsters have come and none is left.</summary>
    private void CheckBattle()
    {
        if (!World.LabyrinthBattleCheckReserved || IsSpawning(eDefineUnitType.NormalMonster) || IsSpawning(eDefineUnitType.BossMonster)) return;
        World.LabyrinthBattleCheckReserved = false;
        if (!CharacterManager.Instance.MonsterList.Exists(static monster => monster.Exists() && monster.IsAlive())) CurrentPhase = EPhase.StageClear;
        _widget.UpdateMonsterCount();
    }

    private static bool IsSpawning(eDefineUnitType type) => World.GetSpawnPoint(type)?.Exists(static point => !point.SpawnComplete) == true;

    /// <summary>Nobody asks for the same a second time, and whoever is on the way home asks for nothing more.</summary>
    private void Ask(Func<bool> request)
    {
        if (_openRequest == request || (IsGoingHome && request != Leave)) return;
        (_openRequest, _isRequestSent, _nextRequestTime) = (request, false, 0);
        SendOpenRequest();
    }

    /// <summary>A floor was answered. The way home may have been asked for since, and is still to be answered.</summary>
    private void EndRequest()
    {
        if (!IsGoingHome) _openRequest = null;
    }

    private void SendOpenRequest()
    {
        if (_openRequest is not { } request) return;
        if (Client.IsReconnectFlow || !Client.IsConnect) _isRequestSent = false;
        else if (_isRequestSent && Client.ErrorCode != eErrorCode.Succeed) (_isRequestSent, _nextRequestTime) = (false, Clock.Time + PauseAfterRefusal);
        else if (!_isRequestSent && Client.IsIdle && Clock.Time >= _nextRequestTime)
        {
            Client.ErrorCode = eErrorCode.Succeed;
            _isRequestSent = request();
        }
    }

    /// <summary>Back to the field; the labyrinth is left once the request has gone out.</summary>
    private bool Leave()
    {
        if (TableManager.Instance.Group<MapDataGroup>()?.GetTableByRegionRank(Player.MapRank) is not { } field) return true;
        var isThere = Player.MapID == field.ID;
        if (!isThere && !Client.ReqEnterMap(field.ID, Player.MapRank)) return false;
        CameraManager.Instance.SetCameraData(null);
        FrameworkEvents.Loading.Raise(true);
        EventManager.Instance.DispatchEvent(EventType.ExitMap);
        // The server had moved the player before: the connection was lost since, or a step on the field was still to be answered.
        if (isThere) World.LoadMap();
        else World.AwaitMap();
        return true;
    }

    /// <summary>A hero whom the trader has found joins the party at its lowest free place.</summary>
    private static void Hire(long wareID)
    {
        if (TableManager.Instance.Get<TableLabyrinthTraderItem>(wareID) is not { TraderItemType: eDefineMetaType.LabyrinthHero }) return;
        var heroID = Player.LabyrinthTradeItems.Find(ware => ware.Item1 == wareID).Item2;
        var party = Player.GetFormationData(eDefinePresetType.PresetLabyrinth, 0);
        if (Player.FindHeroData(heroID) is null || party.HeroDict.ContainsKey(heroID)) return;
        var constants = TableManager.Instance.Constants;
        for (var slot = 0; slot < constants.FormationRowCount * constants.FormationColCount; slot++)
        {
            if (party.HeroDict.ContainsValue(slot)) continue;
            party.HeroDict.Add(heroID, slot);
            LabyrinthEntry.SaveParty(party);
            EventManager.Instance.DispatchEvent(EventType.HeroSpawn);
            return;
        }
    }
}
