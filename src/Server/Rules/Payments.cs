using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>
/// Remembers the latest falls that were paid for, and saves them together with what they brought. A game whose connection
/// ended learns from them which of its reports arrived, so that none is paid twice and none is lost.
/// </summary>
internal static class Payments
{
    public static void Note(Turn turn, int serial, long monster, RewardResultPacket reward)
    {
        var payments = turn.Player.Payments;
        var number = payments.All.Select(payment => payment.Number).DefaultIfEmpty().Max() + 1;
        payments.Set(new Payment(number % AnsDrop.MostRepeated, number, serial, monster,
            [.. reward.Rewards.Select(line => new PaymentLine(line.Type, line.TID, line.Amount, line.IsNew))]));
    }

    public static AnsDrop Repeat(Player player) => new()
    {
        Drops = [.. player.Payments.All.OrderBy(payment => payment.Number).Select(payment => (payment.Serial, payment.Monster, false, ToReward(payment)))],
    };

    /// <summary>A game that was started anew counts its falls anew, too.</summary>
    public static void Forget(Player player)
    {
        foreach (var payment in player.Payments.All.ToList()) player.Payments.Remove(payment.ID);
    }

    private static RewardResultPacket ToReward(Payment payment) => new()
    {
        Rewards = [.. payment.Lines.Select(line =>
            new RewardResultPacket.Reward { Type = line.Type, TID = line.ID, Amount = line.Amount, IsNew = line.IsNew })],
    };
}
