using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>What the whole party has eaten, and for how long it still works.</summary>
internal static class Buffs
{
    public static AnsBuffs List(Turn turn) => new() { Buffs = [.. Running(turn).Select(buff => (buff.ID, buff.EndTime))] };

    /// <summary>Begins a buff so many times over; one that runs lasts longer by that.</summary>
    /// <exception cref="Refusal">There is no such buff.</exception>
    public static void Begin(Turn turn, long id, long times)
    {
        if (turn.World.Tables.Get<TableBuff>(id) is not { } row) throw new Refusal(eErrorCode.IlligalItemTID);
        var start = Running(turn).FirstOrDefault(buff => buff.ID == id)?.EndTime ?? turn.Now;
        turn.Player.Buffs.Set(new Lasting(id, start.AddSeconds(row.DurationSec * times)));
    }

    /// <summary>What the running buffs add to rewards of a kind, as a share.</summary>
    public static double Share(Turn turn, eDefineMasteryType type) => Running(turn)
        .SelectMany(buff => turn.World.Tables.Get<TableBuff>(buff.ID)?.Mastery ?? [])
        .Where(bonus => bonus.AddMasteryType == type).Sum(bonus => (double)bonus.AddMasteryValue);

    private static IEnumerable<Lasting> Running(Turn turn) => turn.Player.Buffs.All.Where(buff => buff.EndTime > turn.Now);
}
