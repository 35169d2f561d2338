/*
 * Brings in the waves of a boss battle and keeps the context's phase and health share up to date.
 * AddEnemy files entries by phase, and Update joins the next wave once Team1 counts as the winner.
 * The count starts at 1 and only the phase after it is looked up, so entries filed under phase 1
 * are never joined here.
 */
using Shared.Command;
using Shared.Simulation;

namespace Shared.Observer;

/// <summary>Lets the next wave of a boss battle enter as soon as the last one is down.</summary>
public sealed class BossSpawnObserver : IContextObserver
{
    private readonly Dictionary<int, List<HeroEntry>> _enemies = [];
    private Context? _context;
    private int _phase = 1;

    public void SetContext(Context context) => _context = context;

    public void AddEnemy(int phase, HeroEntry enemy)
    {
        if (!_enemies.TryGetValue(phase, out var wave))
        {
            wave = [];
            _enemies.Add(phase, wave);
        }
        wave.Add(enemy);
    }

    public IReadOnlyList<HeroEntry>? GetNextPhaseData() => _enemies.GetValueOrDefault(_phase + 1);

    public void Update(float dt)
    {
        if (_context is not { } context) return;
        if (context.GetWinTeam() != TeamType.Team1)
        {
            context.BossHpRatio = GetEnemyHpRatio(context);
        }
        else if (GetNextPhaseData() is { Count: > 0 } wave)
        {
            Spawn(context, wave);
            context.BossHpRatio = 1;
        }
        else
        {
            context.BossHpRatio = 0;
        }
        // Written last, so commands that Spawn runs still see the number of the earlier wave.
        context.Phase = _phase;
    }

    private void Spawn(Context context, IReadOnlyList<HeroEntry> wave)
    {
        foreach (var character in context.Characters)
        {
            character.DisableBehavior();
            character.Idle();
        }
        // Must come before the spawn command is queued, which would otherwise be cleared with the
        // leftovers.
        context.ClearCommands();
        context.AppendCommand(context.CreateCommand<BossSpawnCommand>());
        foreach (var enemy in wave) enemy.Join(context, TeamType.Team2);
        _phase++;
        context.RunCommands();
    }

    private static float GetEnemyHpRatio(Context context)
    {
        var total = 0f;
        var remaining = 0f;
        foreach (var character in context.Characters)
        {
            if (character.Team != TeamType.Team1)
            {
                total += character.Stat.MaxHealth;
                // The dead stay in the total: one dead and one at 50, each with a maximum of 100,
                // give 50 / 200 = 0.25.
                remaining += character.IsDead ? 0 : character.Stat.CurrentHealth;
            }
        }
        return total > 0 ? remaining / total : 0;
    }
}
