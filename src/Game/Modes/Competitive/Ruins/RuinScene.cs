/*
 * Replays the recorded commands of a ruins run and adds up the damage to the ruler as it goes.
 * CreateBattle resets the counters and listens for hits, and OnCommand learns from the commands
 * who the ruler is, which buff starts and which monsters join. Each hit on him goes through
 * CountDamage to the damage level and the gauge. At the end ShowResult takes score and reward from
 * ChaosRuinData, where they were stored, and not from the replay's own sum.
 */
using Honeymoor.Game.Field.Popups;
using Orv;
using Shared;
using Shared.Command;
using Shared.Observer;
using Combatant = Shared.Actor.Character;
using RuinData = Orv.ChaosRuinData;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

/// <summary>Shows a run against the ruler of the ruins, fought by the server or for practice. He can't fall; what counts is the damage to him.</summary>
public sealed class RuinScene : BossScene
{
    private readonly Control _popups = new("Popups");
    private readonly RuinWidget _widget;
    private readonly BossAppearAnimator _bossAppearAnim = new();
    private readonly ChaosRuinResultPopup _resultPopup = new();
    private ChaosRuinLevels _levels = new(null, 0);
    /// <summary>
    /// Known once ChaosRuinBossSpawnedCommand has been handled. Counting damage, hiding his health
    /// display and finding his figure all compare with it, so that command has to come before them.
    /// </summary>
    private long _bossSerialKey;

    public RuinScene()
    {
        _widget = new RuinWidget(_popups) { Scene = this };
    }

    protected override BossWidget BossHud => _widget;

    protected override IReadOnlyList<BasePopup> Results => [_resultPopup];

    protected override TeamType WinTeam => EnemyTeam;

    protected override string ReportName => "ChaosRuins";

    private static RuinData Fight => Player.ChaosRuinData;

    protected override Control CreateLayout()
    {
        _popups.Place(_resultPopup);
        // The popups come last among the children, so that the result lies over the widget and the
        // entrance.
        return new Control("Ruins") { Children = [_widget.AsControl(), _bossAppearAnim.AsControl(), _popups] };
    }

    protected override Context CreateBattle(TableMap row)
    {
        // From 0, so that the first hit shows level 1.
        _levels = new ChaosRuinLevels(TableManager.Instance.Rows<TableChaosRuinsLevel>().FirstOrDefault(), required: 0);
        (Fight.DamageLevel, Fight.TotalAccureDamage, Fight.LevelData) = (0, 0f, _levels.Band);
        // The list holds the commands of the run to be shown; after practice, ChaosRuinPractice
        // has filled it.
        var battle = CreateReplay(AreaOf(row), Fight.CommandList);
        battle.OnDamaged += (target, _, damage, _, _) =>
        {
            // Hits on helpers or on the party's own heroes don't count.
            if (target?.Serial == _bossSerialKey) CountDamage(damage);
        };
        return battle;
    }

    /// <summary>The gauge above stands for the ruler's health.</summary>
    protected override Character? CreateCharacter(Combatant combatant)
    {
        var view = base.CreateCharacter(combatant);
        if (combatant.Serial == _bossSerialKey) view?.HideHud();
        return view;
    }

    protected override void OnCommand(ICommand command)
    {
        switch (command)
        {
            case ChaosRuinBossSpawnedCommand boss:
                _bossSerialKey = boss.Serial;
                break;
            case ChaosRuinBuffCommand buff:
                _widget.OnBuffActivate(buff.BuffID);
                break;
            // Monsters that stand there from the start get their figures with all others.
            case SpawnedMonsterCommand { Serial: var serial } when !Hud.SkipProcessing && Battle?.GetCharacter(serial) is { } monster:
                // While processing is skipped no figure is made here, and the same goes for a
                // serial that the battle doesn't know.
                Appear(CreateCharacter(monster));
                break;
        }
    }

    protected override void OnGathered()
    {
        base.OnGathered();
        _widget.Prepare(Fight.TableData);
    }

    protected override IEnumerator<Wait> Present()
    {
        // Without a season row or a ruler the base presentation is left out as well, not just the
        // entrance.
        if (Fight.TableData is not { MonsterInfo: [var ruler, ..] } row) yield break;
        _bossAppearAnim.SetData(ruler.MonsterID, row.NameTID);
        _bossAppearAnim.PlayAnimation();
        yield return Wait.For(base.Present());
        // The base presentation may end before the entrance does, so both are waited for.
        yield return Wait.Until(() => !_bossAppearAnim.IsShown);
    }

    protected override void OnBegun()
    {
        base.OnBegun();
        // The gauge begins only if the ruler's figure is there to be handed over.
        if (FindCharacter(_bossSerialKey) is { } ruler) _widget.Begin(ruler);
    }

    protected override void ShowResult()
    {
        _widget.ShowScore(Fight.Score);
        // The ruler can't fall. Whoever stands to the end has held out against him, which is as good as a victory.
        _resultPopup.SoundTID = IsPartyStanding ? UISoundPlay.Victory : UISoundPlay.Reward;
        // An empty reward makes the popup show its practice note.
        _resultPopup.SetData(Fight.HighestScore, Fight.Score, Fight.Reward);
        _resultPopup.OpenPopup();
    }

    private void CountDamage(float damage)
    {
        Fight.TotalAccureDamage += damage;
        // Follow gets the running total, not the single hit. Level and band are copied to the
        // shared data only when it returns true.
        if (_levels.Follow(Fight.TotalAccureDamage))
        {
            (Fight.DamageLevel, Fight.LevelData) = (_levels.Level, _levels.Band);
            // Skipping leaves out only the effect; total, level and gauge are still brought up to
            // date, so they are right at the end.
            if (!Hud.SkipProcessing) FindCharacter(_bossSerialKey)?.PlayEffect(Constants.ChaosRuinsLevelUpMonsterEffectID);
        }
        _widget.SetTotalAccureDamage(Fight.TotalAccureDamage);
    }
}
