/*
 * Builds request packets from what was typed, or from fixed values, and hands them to the network
 * client. No command waits for an answer or looks at one; that is left to whatever receives it.
 * The chat commands use the client's own chat methods instead of a packet made here, and AutoChat
 * spreads its messages over time as a routine of the global manager.
 */
using System.Globalization;

namespace Honeymoor.Game.DevTools;

// Requests that the game makes too, sent whenever a developer likes.
public static partial class ConsoleCommand
{
    [CommandHandler]
    public static void MapClear() => Client.Send(new ReqClearMap());

    /// <summary>
    /// Row and stat are fixed, so this asks for the same upgrade on each call.
    /// </summary>
    [CommandHandler]
    public static void InfluenceUpgrade() => Client.Send(new ReqUpgradeInfluence { TID = 1000, Type = eDefineStatType.Attack });

    [CommandHandler]
    public static void ArenaTest() => Client.Send(new ReqArenaEnter { Type = eDefineArenaType.Arena, PresetNumber = 1, Count = 1 });

    [CommandHandler]
    public static void MyFieldRank() => Client.Send(new ReqFieldRank());

    [CommandHandler]
    public static void TestT() => Client.Send(new ReqResetTraitMastery());

    [CommandHandler]
    public static void Tests(int level) => Client.Send(new ReqTowerClear { Level = level });

    [CommandHandler]
    public static void TestAds() => Client.Send(new ReqDailyAdsCookReward());

    [CommandHandler]
    public static void PassReward(long tid, int step1, int step2) =>
        Client.Send(new ReqPassReward { Data = new PassDataPacket { TID = tid, Step1 = step1, Step2 = step2 } });

    [CommandHandler]
    public static void EventSummonClear(long tid, short level, short count) =>
        Client.Send(new ReqSummonMonsterReward { TID = tid, Level = level, Count = count });

    [CommandHandler]
    public static void DoGachaPickup(long tableGachaPriceID) => Client.Send(new ReqGachaPickUp { TID = tableGachaPriceID });

    /// <summary>
    /// The parameter is named like the enum: the name in brackets is the type, the one after it the
    /// typed number. The cast checks no range, so a number without a name in the enum is sent too.
    /// </summary>
    [CommandHandler]
    public static void GetGachaLevelReward(int eDefineGachaType, int gettingLevel) =>
        Client.Send(new ReqGachaLevelReward { GachaType = (eDefineGachaType)eDefineGachaType, Level = gettingLevel });

    [CommandHandler]
    public static void GetGachaBonusReward(long bonusID) => Client.Send(new ReqGachaBonusReward { TID = bonusID });

    [CommandHandler]
    public static void NewPotential(long heroTID) => Client.Send(new ReqHeroPotential { TID = heroTID });

    [CommandHandler]
    public static void SetPotentialSlot(long heroTID, short slotIndex, bool fix) =>
        Client.Send(new ReqHeroPotentialLockStatus { HeroTID = heroTID, SlotIndex = slotIndex, Fix = fix });

    /// <summary>
    /// The crew is made open to all who join; only its name can be chosen.
    /// </summary>
    [CommandHandler]
    public static void CreateCrewChat(string name) => Client.Send(new ReqCreateCrew { CrewName = name, JoinType = (byte)CrewJoinType.Open });

    [CommandHandler]
    public static void LeaveCrewChat(long id) => Client.Send(new ReqLeaveCrew { CrewID = id });

    [CommandHandler]
    public static void JoinCrewChat(long id, string joincode) => Client.Send(new ReqJoinCrew { CrewID = id, JoinCode = joincode });

    /// <summary>
    /// Sends the player's own id, read from the data manager at the moment of the call.
    /// </summary>
    [CommandHandler]
    public static void CrewChatMatchTest() => Client.Send(new ReqCrewMatch { KID = Player.BrevansID });

    [CommandHandler]
    public static void TestChatEmot(long tID) => Client.ReqChatEmot(tID);

    /// <summary>Counts down in the chat of the world.</summary>
    [CommandHandler]
    public static void AutoChat(float interval = 3f, int count = 5) => GlobalManager.Instance.StartRoutine(AutoChatInterval(interval, count));

    /// <summary>
    /// An iterator: calling it runs nothing until the routine is stepped, which is why AutoChat
    /// hands it to StartRoutine.
    /// </summary>
    private static IEnumerator<Wait> AutoChatInterval(float interval, int count)
    {
        // Lowers the count before testing it, so 5 sends 4, 3, 2, 1, 0, which is five messages. A
        // count of 0 or less sends none.
        while (--count >= 0)
        {
            // Waits before each message, the first included: with the defaults the first is sent
            // after 3 seconds and the last after 15.
            yield return Wait.RealSeconds(interval);
            // The client is looked up anew each round, so a message goes to the one in use after
            // the wait.
            Client.ReqChat(count.ToString(CultureInfo.InvariantCulture));
        }
    }
}
