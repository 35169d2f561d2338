using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>The mailbox.</summary>
internal static class Letters
{
    public const long Parcel = 2;
    public const long RuinsWeek = 5;
    public const long RushSeason = 6;
    public const long Welcome = 9;
    public const long Leftover = 13;

    /// <summary>Rows with this many days or more never expire.</summary>
    private const long Forever = 9999;

    private const int MostExpired = 100;

    /// <summary>Puts a letter into the box.</summary>
    /// <param name="kind">A <see cref="TableMail"/>, which holds its words.</param>
    /// <param name="packageID">What lies in it; 0 for nothing.</param>
    public static void Write(Turn turn, long kind, long packageID)
    {
        // No number comes twice: games keep emptied letters by it, and would take the next one for the same.
        var id = Math.Max(turn.Now.Ticks, turn.Player.Letters.All.Select(letter => letter.ID).DefaultIfEmpty().Max() + 1);
        turn.Player.Letters.Set(new Letter(id, kind, packageID, turn.Now));
    }

    /// <summary>The letters that haven't expired.</summary>
    public static AnsMail List(Turn turn) => new()
    {
        Mails = [.. turn.Player.Letters.All.Where(letter => !HasExpired(turn, letter)).Select(letter => ToPacket(turn, letter))],
    };

    /// <summary>Points to the box while a letter in it is unread.</summary>
    public static void Announce(Turn turn)
    {
        if (turn.Player.Letters.All.Any(letter => !letter.IsRead && !HasExpired(turn, letter))) turn.Send(new NtfNewMail());
    }

    public static Letter? Find(Turn turn, Guid id) => turn.Player.Letters.All.FirstOrDefault(letter => ToGuid(letter.ID) == id);

    /// <summary>Takes what lies in a letter, and the letter out of the box.</summary>
    public static bool Open(Turn turn, Letter letter, AnsRewardMail answer)
    {
        if (HasExpired(turn, letter)) return false;
        answer.IDs.Add(ToGuid(letter.ID));
        turn.Rewards.Grant(answer.Reward, letter.PackageID);
        turn.Player.Letters.Remove(letter.ID);
        return true;
    }

    /// <summary>
    /// Throws away the oldest expired letters. The others only hide: the machine's clock may be wrong today, and they come back
    /// when it is right again.
    /// </summary>
    public static void Tidy(Turn turn)
    {
        var expired = turn.Player.Letters.All.Where(letter => HasExpired(turn, letter)).OrderByDescending(static letter => letter.Time);
        foreach (var letter in expired.Skip(MostExpired).ToList()) turn.Player.Letters.Remove(letter.ID);
    }

    private static MailDataPacket ToPacket(Turn turn, Letter letter) => new()
    {
        ID = ToGuid(letter.ID),
        TID = letter.Kind,
        PackageTID = letter.PackageID,
        State = (byte)(letter.IsRead ? 1 : 0),
        CreateTime = letter.Time,
        LimitTime = EndOf(turn, letter),
    };

    /// <summary>When a letter or notice that was written at a time expires.</summary>
    public static DateTime EndOf(Turn turn, long kind, DateTime time)
    {
        var days = turn.World.Tables.Get<TableMail>(kind)?.ExpireDay ?? Forever;
        return days >= Forever ? DateTime.MaxValue : time.AddDays(days);
    }

    private static DateTime EndOf(Turn turn, Letter letter) => EndOf(turn, letter.Kind, letter.Time);

    private static bool HasExpired(Turn turn, Letter letter) => EndOf(turn, letter) <= turn.Now;

    public static Guid ToGuid(long id) => new(0, 0, 0, BitConverter.GetBytes(id));
}
