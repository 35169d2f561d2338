namespace Network;

/// <summary>How the party gets to see a fight that the server has fought, and the monsters that it has called.</summary>
public sealed partial class Client
{
    /// <summary>Leads to the latest fight that came while the party was in another one.</summary>
    private Action? _unseenFight;

    /// <summary>Whoever was called and paid for, and hasn't come yet.</summary>
    private (long TID, short Level)? _expectedMonster;

    /// <summary>Shows a fight at once. A party that has begun another one meanwhile ends that first.</summary>
    private void ShowFight(eDefineMapType type, Action show)
    {
        if (World is { IsElsewhere: true, MapTable: { } map } && map.MapType != type) _unseenFight = show;
        else show();
    }

    /// <summary>A called monster comes as soon as the party is on the field.</summary>
    private void CallUp(long tID, short level)
    {
        _expectedMonster = (tID, level);
        ShowUnseenFight();
    }

    /// <summary>Behind a lost connection the rank begins anew. A called monster that was being fought was paid for, and comes back.</summary>
    private void KeepCalledMonster()
    {
        if (World is { IsCalledMonsterFought: true } world) CallUp(world.EventMonsterSummonTID, world.EventMonsterSummonLevel);
    }

    private void ShowUnseenFight()
    {
        // After a victory or a defeat the rank begins anew, and whoever had come before would be sent away.
        if (IsReconnectFlow || World is { IsElsewhere: true } or { IsOnTheWay: true } or { IsRankEnding: true } or { Pause: true }) return;
        if (_unseenFight is { } show)
        {
            _unseenFight = null;
            show();
        }
        // An area may begin with a story, and outside all regions nobody can come.
        else if (_expectedMonster is var (tID, level) && World is not { Leader: null } && Player.IsInRegion)
        {
            _expectedMonster = null;
            World?.EventMonsterSummonTID = tID;
            World?.EventMonsterSummonLevel = level;
            GameEvents.EventMonsterSpawn.Raise(tID, level);
        }
    }
}
