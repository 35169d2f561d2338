using Honeymoor.Game.Features.Heroes;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>
/// The screen over the fight against the owner of a dungeon: it shows him to the player, lets the fight begin, and leads back
/// to the lobby when it is over.
/// </summary>
public sealed partial class DungeonWidget : HudWidget
{
    private const float BossPopupDelay = 0.3f;
    private const float BattleDelay = 0.5f;

    /// <summary>The camera has arrived where it shows the whole fight.</summary>
    private const int Fighting = 2;

    private int _cameraNum;
    private bool _quitEnabled;

    /// <param name="popupLayer">Where popups lie.</param>
    public DungeonWidget(Control popupLayer) : base(popupLayer) { }

    /// <summary>Introduces the boss.</summary>
    public BossAppearAnimator? BossAppearAnimator { get; init; }

    protected override IEnumerable<Action<HudWidget>> Features => [.. HudFeatures.Fight, HeroScreens.Join];

    private static DataManager Player => DataManager.Instance;

    private static WorldManager World => WorldManager.Instance;

    public override void InitializeWidget()
    {
        _quitEnabled = false;
        _bossGauges.Hide();
        // Every run begins by itself; whoever wants to steer says so then.
        if (!Player.DungeonAutoPlaying) OnClickAuto();
        SetAutoButton();
    }

    public override void SetMapName()
    {
        mapNameText?.Text = Texts.Find(Player.DungeonData.TableData?.DungeonBannerName ?? "");
        stageNameText?.Text = Texts.Format("UI_Dungeon_Level", Player.DungeonData.CurrentDungeonLevel);
    }

    public override void SetStartCamera()
    {
        SetCameraOn();
        ShowFrom(0);
    }

    public void OnClickAuto()
    {
        Player.DungeonAutoPlaying = !Player.DungeonAutoPlaying;
        SetAutoButton();
        Runtime.Services.Find<IFieldFight>()?.ResetHeroNextTarget();
    }

    /// <summary>Asks whether to leave, from the boss's introduction to his last blow.</summary>
    public void OnClickQuit()
    {
        if (_quitEnabled && !World.IsRankEnding && BossAppearAnimator is not { IsShown: true }) Hub.Own<DungeonQuitPopup>().OpenPopup();
    }

    protected override void AddReactions()
    {
        On(EventType.BossMonsterSpawnedComplete, _ =>
        {
            ShowFrom(1);
            StartRoutine(GoOnWhenCameraStands());
        });
        On(EventType.CameraSequenceComplete, _ => BeginFight());
        On(EventType.LeaderDeath, _ =>
        {
            if (!World.MapCleared) Lose(FightEnd.PartyFell);
        });
        On(EventType.BossMonsterTimeOut, _ => Lose(FightEnd.TimeOut));
        On(GameEvents.DungeonReward, ShowResult);
    }

    private void ShowFrom(int cameraNum)
    {
        _cameraNum = cameraNum;
        CameraManager.Instance.SetCameraData(MapCameras.DungeonEntry[cameraNum]);
    }

    /// <summary>A camera that is where it should be doesn't move, and tells nobody that it has arrived.</summary>
    private IEnumerator<Wait> GoOnWhenCameraStands()
    {
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        while (CameraManager.Instance.SequencePlaying) yield return Wait.NextFrame;
        BeginFight();
    }

    private void BeginFight()
    {
        if (_cameraNum != 1) return;
        ShowFrom(Fighting);
        StartRoutine(PlayBossAppearPopup());
        StartRoutine(PlayBattle());
    }

    private IEnumerator<Wait> PlayBossAppearPopup()
    {
        yield return ResourceManager.GetWaitForSeconds(BossPopupDelay);
        BossAppearAnimator?.SetData(Player.DungeonData.LevelTable?.DungeonBoss ?? 0, 0, Player.DungeonData.CurrentDungeonLevel);
        BossAppearAnimator?.PlayAnimation();
        _quitEnabled = true;
    }

    private IEnumerator<Wait> PlayBattle()
    {
        yield return ResourceManager.GetWaitForSeconds(BattleDelay);
        World.SetSemiPause(false);
        _bossGauges.ShowBosses();
        while (CameraManager.Instance.SequencePlaying) yield return Wait.NextFrame;
        CameraManager.Instance.SetFollowEnabled(true);
        SetCamera();
    }

    private void Lose(FightEnd end)
    {
        if (Hub.IsPopupEnabled(HudPopup.GameOverPopup)) return;
        CloseAllPopup();
        Hub.Get(HudPopup.GameOverPopup).OpenPopup(end == FightEnd.TimeOut);
        FightLogs.ReportLostDungeon(end);
    }

    private void ShowResult(RewardData reward, bool firstClear)
    {
        // A lost connection is leading the party home, where it will see what it has won.
        if (World.MapTable is { MapType: eDefineMapType.Field }) return;
        var popup = Hub.Own<DungeonResultPopup>();
        if (popup.IsActive) return;
        CloseAllPopup();
        popup.SetReward(reward, firstClear);
        popup.OpenPopup();
    }
}
