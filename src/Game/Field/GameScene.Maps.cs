using Honeymoor.Game.Features.Economy.ItemLog;
using Honeymoor.Game.Modes.Dungeon.Dungeons;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Maps;
using Shared.StaticData;

namespace Honeymoor.Game.Field;

/// <summary>Entering and leaving maps.</summary>
public partial class GameScene
{
    private const int PromotionLocation = 1, EnteredStep = 7;

    private Routine? _spawningBoss;

    public override void EnterMap()
    {
        Runtime.Services.Get<ItemLogData>().Init();
        base.EnterMap();
    }

    public override void ExitMap()
    {
        if (MapObject is not null) World.EventMonsterSummonTID = 0;
        StopDungeonBossSpawnRoutine();
        base.ExitMap();
    }

    /// <summary>Begins the game on the map that has been entered.</summary>
    public virtual void OnInitalizeGame()
    {
        if (MapObject is not { } map) return;
        if (IsDungeon)
        {
            OnInitalizeDungeonGame(map);
            return;
        }
        if (DungeonWidget is { Object.ActiveSelf: true } dungeon)
        {
            Widget?.HasDamageMeter = dungeon.HasDamageMeter;
            dungeon.Object.SetActive(false);
        }
        World.SetSemiPause(false);
        Widget?.Object.SetActive(true);
        Widget?.SetMapObject(map, isEntered: true);
        map.InitializeMap();
        CameraManager.Instance.SetCameraEnabled(true);
        // The boss fell just when the party left, and nobody has taken it to the next rank.
        if (!Player.RankUpCompleted && RankUpAnimator is not { IsShown: true }) PlayRankUpAnimator(enabled: true, fadeIn: true);
    }

    public void StartDungeonBossSpawnRoutine()
    {
        StopDungeonBossSpawnRoutine();
        _spawningBoss = StartRoutine(SpawnDungeonBoss());
    }

    public void StopDungeonBossSpawnRoutine() => _spawningBoss?.Stop();

    /// <summary>Opens the curtain before a map that is ready.</summary>
    protected override void Begin(BaseMap map, TableMap row)
    {
        if (map.ChosenCamera is { } camera) CameraManager.Instance.SetCameraData(camera);
        SoundManager.Instance.PlayMusic(row.BGM);
        SetLoadingPopupEnabled(false);
        Runtime.Services.Find<IServiceBridge>()?.SendFunnelGameLog(EnteredStep, 0);
        if (CheckEntryMapEvent())
        {
            Widget?.Object.SetActive(false);
            DungeonWidget?.Object.SetActive(false);
        }
        else OnInitalizeGame();
    }

    protected override void OnEntered()
    {
        StartRoutine(OnWebviewCall());
        _timeWithoutInput = 0f;
        CharacterManager.Instance.NeedUpdateBehaviorManager = true;
    }

    /// <summary>Plays what a map begins with, when the player sees it for the first time. True when there is something to play.</summary>
    private bool CheckEntryMapEvent()
    {
        if (MapObject is not FieldMap map) return false;
        var player = DataManager.Instance;
        if (TableManager.Instance.Group<MapDataGroup>()?.GetTableByRegionRank(player.MapRank) is { } row && row.ID == player.MapID
            && row.ID > player.LastestEntryMapID)
        {
            if (!map.CheckEntryEventCondition() && row.IntroCartoonID == 0) return false;
            // The strip takes its steps first, so that the game begins in the same frame in which it closes.
            if (TableManager.Instance.Get<TableCartoonEvent>(row.IntroCartoonID) is { } cartoon) CartoonEventPopup?.Play(cartoon);
            StartRoutine(OnPlayEntryEvent(map, row));
            return true;
        }
        map.OnEntryEventEnabled(false);
        return false;
    }

    private IEnumerator<Wait> OnPlayEntryEvent(FieldMap map, TableMap row)
    {
        while (CartoonEventPopup is { IsShown: true }) yield return Wait.NextFrame;
        // Not before: a fight that the server has fought may lead away from the pictures, and the way back begins with them.
        DataManager.Instance.LastestEntryMapID = Math.Max(DataManager.Instance.LastestEntryMapID, row.ID);
        if (!map.CheckEntryEventCondition())
        {
            OnInitalizeGame();
            yield break;
        }
        map.OnEntryEventEnabled(true);
        map.OnEntryEventComplete += BeginOnce;
        map.PlayEntryEvent();

        void BeginOnce()
        {
            map.OnEntryEventComplete -= BeginOnce;
            OnInitalizeGame();
        }
    }

    private void OnInitalizeDungeonGame(BaseMap map)
    {
        ResetSoundVolume();
        Bend.Enabled = false;
        World.SetSemiPause(true);
        Widget?.Object.SetActive(false);
        DungeonWidget ??= _dungeonLayer.Place(new DungeonWidget(_dungeonPopups) { BossAppearAnimator = BossAppearAnimator });
        DungeonWidget.CloseAllPopup();
        DungeonWidget.Object.SetActive(true);
        DungeonWidget.SetMapObject(map, isEntered: true);
        DungeonWidget.InitializeWidget();
        DungeonWidget.HasDamageMeter = Widget?.HasDamageMeter != false;
        World.ResetData();
        map.InitializeMap();
        // Setting up the map holds everybody; until the fight begins the party may at least appear and look around.
        World.SemiPausePlayEnabled = true;
        CameraManager.Instance.SetCameraEnabled(true);
        CameraManager.Instance.SetFollowEnabled(false);
        StartDungeonBossSpawnRoutine();
    }

    private IEnumerator<Wait> SpawnDungeonBoss()
    {
        const float pause = 0.1f;
        while (IsLoadingPopupEnabled()) yield return Wait.NextFrame;
        yield return ResourceManager.GetWaitForSeconds(pause);
        GameEvents.BossMonsterSpawn.Raise(0, DataManager.Instance.DungeonData.LevelTable?.DungeonBoss ?? 0L);
        World.BossRemainTimerStarted = true;
        yield return ResourceManager.GetWaitForSeconds(pause);
    }

    private IEnumerator<Wait> OnWebviewCall()
    {
        var isClosed = false;
        void Close() => isClosed = true;
        Service.ShowForumIntroWebView(closed: Close, failed: Close);
        while (!isClosed) yield return Wait.NextFrame;
        Service.ShowPromotionWebView(PromotionLocation);
    }
}
