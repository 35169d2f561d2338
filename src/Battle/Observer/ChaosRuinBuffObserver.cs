/*
 * Queues a buff command at the first update with a positive step once the shared TotalTime has
 * reached StanbyTime, and later whenever the countdown in _tick falls below zero.
 */
using Shared.Command;

namespace Shared.Observer;

/// <summary>Throws one buff on the battle at its time, once or again and again.</summary>
public sealed class ChaosRuinBuffObserver : IContextObserver
{
    private Context? _context;
    private bool _done;
    private float _tick;

    public required TableChaosRuins.BuffInfo BuffInfo { get; init; }

    public required ChaosRuinData Data { get; init; }

    public void SetContext(Context context) => _context = context;

    public void Update(float dt)
    {
        if (_done || Data.TotalTime < BuffInfo.StanbyTime || _context is not { } context) return;
        _tick -= dt;
        if (_tick >= 0) return;
        var command = context.CreateCommand<ChaosRuinBuffCommand>();
        command.BossSerial = Data.BossSerialKey;
        command.TargetUnit = BuffInfo.BuffTarget;
        command.TargetKeywordID = BuffInfo.BuffTargetKeywordID;
        command.BuffID = BuffInfo.BuffID;
        context.AppendCommand(command);
        // Restarts from the full interval, so time overshot is not carried over. A negative
        // RepeatTime ends the observer after this one command.
        _tick = BuffInfo.RepeatTime;
        _done = BuffInfo.RepeatTime < 0;
    }
}
