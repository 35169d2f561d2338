namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>
/// The screen over a match of the arena: both players with the health of their parties, the clock, and a cell for each hero.
/// A match can be skipped; one that is shown again runs at the speed that the player chooses.
/// </summary>
public sealed partial class ArenaWidget : SimulationWidget
{
    /// <summary>Seconds on the clock as a match begins.</summary>
    private static float MaxTimer => TableManager.Instance.Constants.ArenaBattleTime;

    /// <summary>Of the game's clock, in the order of the buttons.</summary>
    private static readonly float[] Speeds = [0.5f, 1f, 2f];

    private readonly Control _popupLayer;
    private float _currTimer;
    private int _shownSecond = -1;
    private int _speedNum;

    public ArenaWidget(Control popupLayer) : base(popupLayer)
    {
        _popupLayer = popupLayer;
    }

    /// <summary>A match that is over is shown again.</summary>
    public static bool IsReplaying => Player.ArenaReplaying || Player.ArenaInstanceReplaying;

    protected override bool IsSkippable => !IsReplaying;

    private static DataManager Player => DataManager.Instance;

    private static bool IsRanked => Player.ArenaType == eDefineArenaType.Arena;

    /// <summary>Gets ready for the match in the player's state.</summary>
    public void SetUserInfo(ArenaData fight)
    {
        _mine.Show(ArenaSide.Mine(fight), IsRanked);
        _enemy.Show(ArenaSide.Enemy(fight), IsRanked);
        _currTimer = MaxTimer;
        ShowTimer();
        _skipButton.SetActive(!IsReplaying);
        _replayPanel.SetActive(IsReplaying);
        SetSpeed(Array.IndexOf(Speeds, 1f));
        _tray?.IsOpen = true;
        _quitPopup.ClosePopup();
        _myCells.Clear();
        _enemyCells.Clear();
        SetMapName();
    }

    /// <summary>Gives each fighter a cell of their side.</summary>
    public void SetHeroHudCells(IEnumerable<Orv.Character> fighters)
    {
        foreach (var side in fighters.ToLookup(static fighter => fighter.IsSameTeam(SimulationScene.MyTeam))) (side.Key ? _myCells : _enemyCells).SetData(side);
        UpdateFighters(isNew: true);
    }

    /// <summary>One tick has passed.</summary>
    public void UpdateFighters(bool isNew = false)
    {
        if (!isNew) _currTimer -= Shared.Context.UPDATE_INTERVAL;
        ShowTimer();
        _mine.ResetHealth();
        _enemy.ResetHealth();
        if (Scene?.Battle is not { } battle) return;
        foreach (var combatant in battle.Characters) (combatant.Team == SimulationScene.MyTeam ? _mine : _enemy).AddHealth(combatant.Stat);
        _mine.ShowHealth(isNew);
        _enemy.ShowHealth(isNew);
        _myCells.Refresh();
        _enemyCells.Refresh();
    }

    public void OnClickSpeedUp() => ChangeSpeed(1);

    public void OnClickSpeedDown() => ChangeSpeed(-1);

    public void OnClickQuit()
    {
        if (IsReplaying) _quitPopup.OpenPopup();
    }

    /// <summary>Closes what is open. Else a match is skipped, and one that is shown again may be left.</summary>
    public override bool EscapeWidget()
    {
        if (!base.EscapeWidget()) return false;
        if (IsReplaying) OnClickQuit();
        else OnClickSkip();
        return false;
    }

    public override void SetMapName()
    {
        if (IsRanked) base.SetMapName();
        else mapNameText?.Text = Texts.Find("UI_Crewchat_UserInfo_Match");
    }

    private void ShowTimer()
    {
        const int minute = 60;
        var second = Math.Max(0, (int)MathF.Ceiling(_currTimer));
        if (second == _shownSecond) return;
        _shownSecond = second;
        _timeText.Text = string.Create(Texts.Culture, $"{second / minute}:{second % minute:D2}");
    }

    private void ChangeSpeed(int by)
    {
        if (IsReplaying && Scene is { State: SimulationScene.Phase.Running }) SetSpeed(Math.Clamp(_speedNum + by, 0, Speeds.Length - 1));
    }

    private void SetSpeed(int num)
    {
        _speedNum = num;
        Clock.Scale = Speeds[num];
        _speedText.Text = string.Create(Texts.Culture, $"x{Speeds[num]}");
    }
}
