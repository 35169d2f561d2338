/*
 * Replays a special dungeon fight from the command list in the player's dungeon data, with the
 * widget, the boss entrance and a popup layer over it. CreateBattle clears the winner and prepares
 * the widget, Present waits until the entrance is gone, OnBegun starts the clock, and OnOver
 * stores the winner that ShowResult reads. The widget calls back into EnterNextLevel, and OnFrame
 * watches that request and leaves the dungeon if it came to nothing.
 */
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Service;
using Network;
using Shared;

namespace Honeymoor.Game.Modes.Dungeon.Special;

/// <summary>Shows a fight of the special dungeon, which the server has fought. The next level is shown in the same place.</summary>
public sealed class SpecialDungeonScene : SimulationScene
{
    private readonly Control _popups = new("Popups");
    private readonly SpecialDungeonWidget _widget;
    private readonly BossAppearAnimator _bossAppearAnim = new();

    private TeamType _winTeam = TeamType.None;

    /// <summary>The way to the next level, until its fight is there.</summary>
    private OwedRequest? _nextLevel;

    public SpecialDungeonScene()
    {
        _widget = new SpecialDungeonWidget(_popups) { Scene = this, EnterNextLevel = EnterNextLevel };
    }

    protected override SimulationWidget Hud => _widget;

    protected override TeamType WinTeam => _winTeam;

    protected override string ReportName => "SpecialDungeon";

    private static DungeonData Fight => Player.DungeonData;

    /// <summary>What lies on top closes first, else the rest of the fight is skipped.</summary>
    public override bool EscapeScene()
    {
        // The fight is skipped only if CloseLastUI closed nothing and EscapeWidget then returns
        // true, so one press can't do both.
        if (!ZED5Manager.Instance.CloseLastUI() && _widget.EscapeWidget()) _widget.OnClickSkip();
        return false;
    }

    public override void ExitMap()
    {
        // Forgotten before the map goes, or OnFrame could still call LeaveDungeon for a request
        // made here.
        _nextLevel = null;
        base.ExitMap();
    }

    protected override Control CreateLayout() => new("Rehearsal") { Children = [_widget.AsControl(), _bossAppearAnim.AsControl(), _popups] };

    protected override Context CreateBattle(TableMap row)
    {
        _winTeam = TeamType.None;
        _widget.Begin();
        return CreateReplay(AreaOf(row), Fight.CommandList);
    }

    protected override IEnumerator<Wait> Present()
    {
        _bossAppearAnim.SetDungeonData(Fight.CurrentDungeonID, Fight.CurrentDungeonLevel);
        _bossAppearAnim.PlayAnimation();
        yield return Wait.Until(() => !_bossAppearAnim.IsShown);
    }

    protected override void OnBegun()
    {
        _widget.BeginTimer();
        ShowTimer();
    }

    protected override void OnTicked()
    {
        if (State == Phase.Running) ShowTimer();
    }

    protected override void OnOver()
    {
        _winTeam = Battle!.GetWinTeam();
        _widget.SetTimerEnabled(false);
    }

    /// <summary>Whoever still stands has run out of time.</summary>
    protected override void ShowResult()
    {
        if (_winTeam == MyTeam) _widget.ShowClearPopup();
        else _widget.ShowGameOverPopup(CountStanding(isMine: true) > 0);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Returns while there is no request or it is still owed, and also while the client is on
        // its way into a dungeon.
        if (_nextLevel is not { IsOwed: false } || NetworkManager.Instance.Client.IsEnteringDungeon) return;
        // The next level was refused, or couldn't be asked for.
        _nextLevel = null;
        Player.LeaveDungeon();
    }

    private void EnterNextLevel()
    {
        var client = NetworkManager.Instance.Client;
        // The lambda reads the dungeon and the formation when the request is made, not when it is
        // queued.
        _nextLevel = client.Owe(() => client.ReqDungeonEnter(Fight.CurrentDungeonID, Player.DungeonFormationNum));
    }

    private void ShowTimer()
    {
        var seconds = Fight.TableData?.DungeonBattleTime ?? 0;
        // The share of time that is left: 30 played of 90 gives 1 - 30 / 90, about 0.67. A missing
        // or zero battle time gives 0 instead of a division by zero.
        _widget.UpdateTimer(seconds > 0 ? 1f - Battle!.Tick * Context.UPDATE_INTERVAL / seconds : 0f, CountStanding(isMine: false));
    }

    private int CountStanding(bool isMine)
    {
        var count = 0;
        foreach (var fighter in Battle!.Characters)
        {
            // Read as (Team == MyTeam) == isMine, so false counts the living fighters who aren't
            // on MyTeam.
            if (fighter.Team == MyTeam == isMine && !fighter.IsDead) count++;
        }
        return count;
    }
}
