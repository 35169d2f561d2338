using Shared;
using Shared.Simulation;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>Who struck and who healed how much, side by side for both parties.</summary>
public sealed partial class ArenaStatisticsPopup : BasePopup
{
    public ArenaStatistics Statistics { get; } = new();

    private bool ShowsHealing => _tabs.Selected == 1;

    /// <summary>Counts a battle that is about to be shown.</summary>
    public void Begin(Context battle) => Statistics.Begin(battle);

    /// <summary>Runs a stored match once more, unseen, and counts it.</summary>
    public void SetData(ArenaData fight)
    {
        var battle = Replay.Create(TableManager.Instance.Context, ArenaScene.Area, fight.CommandList);
        battle.Start();
        Statistics.Begin(battle);
        battle.ApplyAuraAndPassiveSkills();
        while (battle.SavedCommands is { Count: > 0 }) battle.Update(Context.UPDATE_INTERVAL);
        // As a match that is shown, which ends with one more tick.
        battle.Update(Context.UPDATE_INTERVAL);
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        _tabs.SelectSilently(0);
        ReloadData();
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        var value = ShowsHealing ? (Func<ArenaStatisticsCellData, float>)(static entry => entry.TotalHeal) : static entry => entry.AttackDamage;
        var most = Statistics.Most(value);
        Show(_mine, SimulationScene.MyTeam, value, most);
        Show(_enemies, SimulationScene.EnemyTeam, value, most);
        ShowTitles();
    }

    public override void SetText()
    {
        base.SetText();
        ShowTitles();
    }

    private void ShowTitles()
    {
        _myTitle.Text = Texts.Find(ShowsHealing ? "UI_BattleRecordPopup_Text_3" : "UI_BattleRecordPopup_Text_1");
        _enemyTitle.Text = Texts.Find(ShowsHealing ? "UI_BattleRecordPopup_Text_4" : "UI_BattleRecordPopup_Text_2");
    }
}
