/*
 * Answers the console commands by which a developer changes the player's state at will. A request
 * goes through one handler, which checks the mode, looks the command type up in a dictionary of
 * delegates and runs the delegate it finds, before the answer is built from the same command
 * object. What a command's variables mean depends on its entry. Most gifts run through Give, which
 * looks the row up and grants it as a reward, while GiveAll repeats that over a table. Commands
 * that wipe records go through Clear, and some then call TellAll so the game learns of it.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>The commands of the developers' console. They exist in developer mode only.</summary>
internal static partial class DeveloperRequests
{
    /// <summary>
    /// Maps a command type to its action; a type without an entry is refused. The same variable
    /// plays different parts: for IncreaseGold the first one is the amount, while for UpdateGoods
    /// the first is the ID and the second the amount. AddCostume ignores the second and gives
    /// exactly one.
    /// </summary>
    private static readonly Dictionary<eAdminCommandType, Action<Turn, ReqAdminCommand>> Commands = new()
    {
        [eAdminCommandType.IncreaseGold] = (turn, command) => Give(turn, eDefineMetaType.Goods, (long)eDefineGoods.Gold, command.Variable1),
        [eAdminCommandType.IncreaseExp] = (turn, command) => Give(turn, eDefineMetaType.Goods, (long)eDefineGoods.BrevansExp, command.Variable1),
        [eAdminCommandType.IncreaseHeroExp] = (turn, command) => Give(turn, eDefineMetaType.Goods, (long)eDefineGoods.HeroExp, command.Variable1),
        [eAdminCommandType.IncreaseRuby] = (turn, command) => Give(turn, eDefineMetaType.Goods, (long)eDefineGoods.Ruby, command.Variable1),
        [eAdminCommandType.UpdateGoods] = (turn, command) => Give(turn, eDefineMetaType.Goods, command.Variable1, command.Variable2),
        [eAdminCommandType.AddItem] = (turn, command) => Give(turn, eDefineMetaType.Item, command.Variable1, command.Variable2),
        [eAdminCommandType.AddHero] = (turn, command) => Give(turn, eDefineMetaType.Hero, command.Variable1, command.Variable2),
        [eAdminCommandType.AddPet] = (turn, command) => Give(turn, eDefineMetaType.Pet, command.Variable1, command.Variable2),
        [eAdminCommandType.AddCostume] = (turn, command) => Give(turn, eDefineMetaType.CharacterCostume, command.Variable1, 1),
        [eAdminCommandType.AddMonsterEssence] = (turn, command) => Give(turn, eDefineMetaType.MonsterEssence, command.Variable1, command.Variable2),
        [eAdminCommandType.AllHeroes] = (turn, command) => GiveAll<TableCharacter>(turn, eDefineMetaType.Hero, command.Variable1, row => row.IsHero),
        [eAdminCommandType.AllItems] = (turn, command) => GiveAll<TableItem>(turn, eDefineMetaType.Item, command.Variable1),
        [eAdminCommandType.AllMonsterEssence] = (turn, command) => GiveAll<TableMonsterEssence>(turn, eDefineMetaType.MonsterEssence, command.Variable1),
        [eAdminCommandType.AllRune] = (turn, command) => GiveAll<TableRune>(turn, eDefineMetaType.Rune, command.Variable1),
        [eAdminCommandType.AllPet] = (turn, command) => GiveAll<TablePet>(turn, eDefineMetaType.Pet, command.Variable1),
        [eAdminCommandType.AllRelic] = GiveRelics,
        [eAdminCommandType.AllAncientRelic] = GiveAncientRelics,
        [eAdminCommandType.AllProfile] = (turn, command) => GivePictures(turn, eDefineItemType.Profile, command.Variable1),
        [eAdminCommandType.AllProfileFrame] = (turn, command) => GivePictures(turn, eDefineItemType.ProfileFrame, command.Variable1),
        [eAdminCommandType.AllEmoticon] = (turn, command) => GivePictures(turn, eDefineItemType.Emotionicon, command.Variable1),
        [eAdminCommandType.AllHeroLevel] = SetHeroLevels,
        [eAdminCommandType.HeroUpgrade] = RaiseGrades,
        [eAdminCommandType.HeroAccessoryLevel] = SetAccessories,
        [eAdminCommandType.InfluenceUpgrade] = RaiseTrainings,
        [eAdminCommandType.InfluenceInit] = SetTrainings,
        [eAdminCommandType.MasteryReset] = ResetMasteries,
        [eAdminCommandType.ExpRank] = RaiseLevel,
        [eAdminCommandType.SummonCountReset] = ResetSummons,
        [eAdminCommandType.MissionReset] = ResetMissions,
        [eAdminCommandType.MissionAllReward] = ClaimMissions,
        [eAdminCommandType.AttendanceReward] = GiveAttendance,
        [eAdminCommandType.AddFieldNpc] = SettleNeighbour,
        [eAdminCommandType.FieldNpcReset] = WakeNeighbours,
        [eAdminCommandType.BrevansInit] = BeginAnew,
        [eAdminCommandType.TimeWarp] = WarpTime,
        [eAdminCommandType.TimeWarpReset] = (turn, _) => turn.World.SetClock(turn, turn.Now - turn.World.Warp),
        [eAdminCommandType.ArenaMatchKID] = ChooseEnemy,
        [eAdminCommandType.ChaosRuinsSeasonInit] = (turn, _) =>
        {
            // Removing the records sends nothing to the game by itself, so the full state is sent
            // right after.
            Clear(turn.Player.Ruins);
            TellAll(turn);
        },
        [eAdminCommandType.BossrushSeasonInit] = (turn, _) =>
        {
            Clear(turn.Player.Rushes);
            TellAll(turn);
        },
        [eAdminCommandType.ViewSpecialDungeonClearRate] = ViewClears,
        [eAdminCommandType.ResetSpecialDungeonClearRate] = ResetClears,
        [eAdminCommandType.BoastingTest] = Boast,
        [eAdminCommandType.TestChat] = Chat,
        [eAdminCommandType.ServerInfo] = DescribeServer,
        [eAdminCommandType.SimulationTest] = Simulate,
        [eAdminCommandType.TestNak] = (_, _) => throw new Refusal(eErrorCode.Failed),
        // The game has no word to say to this one.
        [eAdminCommandType.TestNakSkip] = (_, _) => throw new Refusal(eErrorCode.IlligalQuestReward),
        [eAdminCommandType.TestNakDelay] = RefuseLater,
        [eAdminCommandType.FieldMapRank] = MoveToRank,
        [eAdminCommandType.UpdateQuest] = CountQuest,
        [eAdminCommandType.ClearItemCoolTime] = (turn, _) => Clear(turn.Player.CoolTimes),
        [eAdminCommandType.DailyReset] = (turn, _) =>
        {
            // Dates the player's day to yesterday first, so that Days.Pass finds a day that lies
            // behind the current one.
            turn.Player.Entity = turn.Player.Entity with { Day = turn.Now.Date.AddDays(-1) };
            Days.Pass(turn);
        },
        [eAdminCommandType.TutorialReset] = (turn, _) => turn.Player.Entity = turn.Player.Entity with { TutorialID = 0 },
        [eAdminCommandType.ArenaScoreChange] = (turn, command) =>
            turn.Player.Arena.Set(Arena.Find(turn, eDefineArenaType.Arena) with { Score = command.Variable1 }),
        [eAdminCommandType.AddMail] = (turn, command) =>
        {
            // The first variable is the number of letters, capped by the mail storage limit; zero
            // or less writes none. A positive second variable picks the parcel letter, anything
            // else the welcome letter.
            for (var i = 0; i < Math.Min(command.Variable1, turn.World.Constants.MailStorageLimitValue); i++)
                Letters.Write(turn, command.Variable2 > 0 ? Letters.Parcel : Letters.Welcome, command.Variable2);
            // Sent once after the loop, however many letters were written.
            turn.Send(new NtfNewMail());
        },
    };

    /// <summary>
    /// The command object is shared between the action and the answer, so an action can report a
    /// result by writing to it.
    /// </summary>
    public static void AddTo(RequestTable table) => table.Add<ReqAdminCommand>((turn, command) =>
    {
        // The mode is checked on each request and before the lookup. Both failures give the same
        // error code, so the game can't tell them apart.
        if (!turn.World.Options.IsDeveloperMode || !Commands.TryGetValue(command.Type, out var run)) throw new Refusal(eErrorCode.Failed);
        // Must run before the answer is built: MoveToRank replaces the first variable, and an
        // action that throws a Refusal leaves no answer behind.
        run(turn, command);
        turn.Answer(new AnsAdminCommand
        {
            Type = command.Type,
            Variable1 = command.Variable1,
            Variable2 = command.Variable2,
            Variable3 = command.Variable3,
            Variable4 = command.Variable4,
            Variable5 = command.Variable5,
        });
    });

    /// <summary>
    /// Grants an amount of one thing by its meta type and ID, the common path of the gift commands.
    /// </summary>
    private static void Give(Turn turn, eDefineMetaType type, long id, long amount)
    {
        // An ID typed by hand may not exist, so the row is looked up before anything is granted.
        if (turn.World.Tables.FindMetaRow(type, id) is null) throw new Refusal(eErrorCode.IlligalItemTID);
        // The packet that Grant fills is not kept here, as the command's answer has no field for a
        // reward.
        turn.Rewards.Grant(new RewardResultPacket(), type, id, amount);
    }

    /// <summary>
    /// Gives the same amount of each row in a table. Without a filter all rows count; AllHeroes
    /// passes one because the character table holds monsters too.
    /// </summary>
    private static void GiveAll<T>(Turn turn, eDefineMetaType type, long amount, Func<T, bool>? isMeant = null) where T : StaticInfoBase
    {
        // Each row goes through Give and its lookup, so a row that the lookup doesn't know ends
        // the loop with a refusal.
        foreach (var row in turn.World.Rows<T>().Where(row => isMeant?.Invoke(row) ?? true)) Give(turn, type, row.ID, amount);
    }

    /// <summary>Counts every rank below as beaten. The game goes to the map that the answer names.</summary>
    private static void MoveToRank(Turn turn, ReqAdminCommand command)
    {
        // The rank must belong to a map; otherwise nothing has been changed yet when the command
        // is refused.
        var map = turn.World.Group<MapDataGroup>().GetTableByRegionRank(command.Variable1) ?? throw new Refusal(eErrorCode.IlligalMapRank);
        // The rank asked for becomes the next one to beat: 101 sets the beaten rank to 100.
        // Progress never drops, so asking for 50 with 80 beaten leaves 80.
        turn.Player.Entity = turn.Player.Entity with { BeatenRank = Math.Max(turn.Player.Entity.BeatenRank, command.Variable1 - 1) };
        // Follows the change above, so that the list of maps is made from the raised rank.
        turn.Send(new AnsMaps { Maps = Climb.ReachedMaps(turn) });
        // Overwrites the rank with the map's ID, which the answer then copies as its first
        // variable.
        command.Variable1 = map.ID;
    }

    /// <summary>Brings the quest's line to that quest, wherever it was, and counts it so far.</summary>
    private static void CountQuest(Turn turn, ReqAdminCommand command)
    {
        // The line is looked for under the base quest's ID first and under the quest's own ID
        // second. An unknown quest and a player without such a line are refused alike.
        if (turn.World.Tables.Get<TableQuest>(command.Variable1) is not { } row
            || (turn.Player.Quests.Find(row.BaseQuestID) ?? turn.Player.Quests.Find(row.ID)) is not { } line)
            throw new Refusal(eErrorCode.IlligalQuestID_Own);
        // The line keeps its own ID and only points to another quest. A negative count becomes 0,
        // and the reward can be claimed again even if it was taken.
        turn.Player.Quests.Set(line with { QuestID = row.ID, Count = Math.Max(0, command.Variable2), IsRewarded = false });
        // The whole list is sent next, so the pending news of this line is dropped.
        turn.Player.Quests.ForgetNews(line.ID);
        turn.Send(Entrance.ListQuests(turn.Player));
    }

    /// <summary>For changes that no notification tells: everything is told, as after a lost connection.</summary>
    private static void TellAll(Turn turn) => Entrance.Enter(turn, isCompact: true);

    /// <summary>
    /// Empties any set of stored records one by one, by ID.
    /// </summary>
    private static void Clear<T>(Records<T> records) where T : class, IStored
    {
        // The list is copied first because removing rows while walking through the live collection
        // could break the loop.
        foreach (var row in records.All.ToList()) records.Remove(row.ID);
    }
}
