using System.Globalization;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Modes.Dungeon.Common;
using Honeymoor.Game.Service;
using Honeymoor.Game.View.Characters;
using Network;
using Shared;
using Shared.Simulation;

namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>The fight for a floor of the tower. It is fought here and now, and only a victory is told to the server.</summary>
public sealed class TowerScene : SimulationScene
{
    private readonly Control _popups = new("Popups");
    private readonly TowerWidget _widget;
    private readonly BossAppearAnimator _startBanner = new();

    /// <summary>Until the answer is there, or the server has refused.</summary>
    private OwedRequest? _clear;
    private BattleReportPacket? _report;
    private IReadOnlyList<Opponent> _enemies = [];
    private TeamType _winTeam = TeamType.None;
    private int _nowTick;
    private int _maxTick;

    public TowerScene()
    {
        _widget = new TowerWidget(_popups) { Scene = this };
    }

    protected override SimulationWidget Hud => _widget;

    protected override TeamType WinTeam => _winTeam;

    protected override bool IsOver => _winTeam != TeamType.None || _nowTick >= _maxTick;

    private static TableTowerFloor? Floor => Player.TowerFloorTable;

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.TowerNextFloor:
                BeginBattle();
                break;
            case EventType.TowerReward:
                _clear = null;
                base.UpdateEvent(data);
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    /// <summary>Nothing while they fight. Else what lies on top closes first; without anything open the player is asked whether to leave.</summary>
    public override bool EscapeScene()
    {
        if (ZED5Manager.Instance.CloseLastUI() || State != Phase.Waiting) return false;
        if (_widget.EscapeWidget()) _widget.OnClickQuit();
        return false;
    }

    protected override Control CreateLayout() => new("Tower") { Children = [_widget.AsControl(), _startBanner.AsControl(), _popups] };

    protected override Context CreateBattle(TableMap row)
    {
        (_winTeam, _nowTick, _clear) = (TeamType.None, 0, null);
        _maxTick = (int)MathF.Ceiling((Floor?.BattleTime ?? 0) / Context.UPDATE_INTERVAL);
        _enemies = Floor is null ? [] : Opponent.Of(Floor);
        _widget.Begin();
        var simulator = new LocalSimulator(TableManager.Instance.Context, (ulong)CharacterManager.Instance.Random.NextInt64());
        simulator.Prepare(AreaOf(row));
        var bonuses = OwnParty.FindBonuses();
        foreach (var hero in OwnParty.LineUp(eDefinePresetType.PresetTower, Player.TowerFormationNum, slot => PlaceOf("MySpawnPoints", slot)))
            hero.Join(simulator.Context, MyTeam, bonuses);
        foreach (var enemy in _enemies)
        {
            var (x, z) = PlaceOf("EnemySpawnPoints", enemy.Slot);
            new HeroEntry(enemy.TID, enemy.Level, 0, 0, 0, null, x, z).Join(simulator.Context, EnemyTeam);
        }
        return simulator.Context;
    }

    protected override IEnumerator<Wait> Present()
    {
        if (Floor is not { } floor) yield break;
        _startBanner.SetTowerData(floor.Floor, _enemies.Count, floor.PortraitCharacter_1);
        _startBanner.PlayAnimation();
        yield return Wait.Until(() => !_startBanner.IsShown);
    }

    protected override void OnBegun()
    {
        _widget.UpdateTimer(1f, _enemies.Count);
        _widget.UpdateEnemyPower(_enemies);
        _widget.SetTimerEnabled(true);
        Decide();
    }

    protected override void OnTicked()
    {
        // The last tick only lets the last blows land.
        if (State != Phase.Running) return;
        _nowTick++;
        Decide();
        _widget.UpdateTimer(1f - (float)_nowTick / _maxTick, CountEnemies());
    }

    protected override void OnOver() => _widget.End();

    protected override void ShowResult()
    {
        if (Floor is not { } floor) return;
        if (_winTeam == MyTeam)
        {
            // Making it ends the recording.
            _report = Player.BattleReport.ToPacket();
            ReportVictory(floor);
            return;
        }
        var isTimeOver = _nowTick >= _maxTick;
        _widget.ShowGameOverPopup(isTimeOver);
        ZED5Manager.Instance.SendDungeonFailGameLog(0, floor.Floor, (int)(isTimeOver ? TowerEnd.TimeOut : TowerEnd.PartyFell));
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_clear is { IsUnderWay: false } clear && (!clear.IsLost || NetworkManager.Instance.Client.IsIdle)) SettleVictory(clear.IsLost);
    }

    /// <summary>
    /// The report of a victory has ended without an answer. Where only the connection got lost, the floor that the server has named
    /// since tells whether it has heard of it; the party climbs on in either case.
    /// </summary>
    /// <param name="isLost">Else the server has said no. What it thinks of the tower stands in the lobby.</param>
    private void SettleVictory(bool isLost)
    {
        _clear = null;
        if (!isLost || Floor is not { } floor) Player.ExitTower(mapLoadReserved: true);
        else if (TowerFloors.Current <= floor.Floor) ReportVictory(floor);
        else NetworkManager.Instance.Client.ClimbTower(TowerFloors.Current, RewardData.CreateByPackageID(floor.RewardPackageID) ?? new RewardData());
    }

    private void ReportVictory(TableTowerFloor floor)
    {
        var client = NetworkManager.Instance.Client;
        _clear = client.Owe(() => client.ReqTowerClear(floor.Floor, _report!), outlivesConnection: true);
    }

    /// <summary>Whoever would get up again counts as beaten, once nobody else stands there.</summary>
    private void Decide()
    {
        _winTeam = Battle!.GetWinTeam();
        if (_winTeam == TeamType.None && CountEnemies() == 0) _winTeam = MyTeam;
    }

    private int CountEnemies()
    {
        var count = 0;
        foreach (var fighter in Battle!.Characters)
        {
            if (fighter.Team != MyTeam && !fighter.IsDead) count++;
        }
        return count;
    }

    private (float X, float Z) PlaceOf(string side, int slot) =>
        MapObject?.Object.Find(string.Create(CultureInfo.InvariantCulture, $"{side}/SpawnPoint_{slot}")) is { } place ? (place.Position.X, place.Position.Z) : default;
}
