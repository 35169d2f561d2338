/*
 * Carries out the admin commands that change what a player owns and how far it has grown. Each
 * handler reads its arguments from Variable1 to Variable5, whose meaning differs from command to
 * command, and writes straight into the player's records, mostly without the price or condition of
 * normal play. Numbers are clamped where a level is stored. Loops that write to the collection
 * they walk go over a copy made with ToList.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

// What the player owns and how far it has grown.
internal static partial class DeveloperRequests
{
    private static void GiveRelics(Turn turn, ReqAdminCommand command)
    {
        // Given first, so that the loop below also sets the level of the new relics, along with
        // those owned before.
        GiveAll<TableRelic>(turn, eDefineMetaType.Relic, command.Variable1);
        var steps = turn.World.Group<ReinforceRelicDataGroup>();
        foreach (var relic in turn.Player.Relics.All.ToList())
        {
            var most = steps.GetMaxLevel(turn.World.Tables.Get<TableRelic>(relic.ID)?.Tier ?? 0);
            // Math.Max keeps the upper bound at 1 or more, as Math.Clamp throws when it lies below
            // the lower one. With 20 as the highest level, 50 becomes 20 and 0 becomes 1.
            turn.Player.Relics.Set(relic with { Level = (int)Math.Clamp(command.Variable2, 1, Math.Max(1, most)) });
        }
    }

    private static void GiveAncientRelics(Turn turn, ReqAdminCommand command)
    {
        GiveAll<TableAncientRelic>(turn, eDefineMetaType.AncientRelic, command.Variable1);
        var steps = turn.World.Group<AncientRelicLevelDataGroup>();
        foreach (var relic in turn.Player.AncientRelics.All.ToList())
        {
            // Steps down to the nearest level that has a row: asked for 200 where rows end at 120,
            // it stops at 120. Level 1 is taken without a row. The upper bound also limits the
            // number of steps.
            var level = (int)Math.Clamp(command.Variable2, 1, short.MaxValue);
            while (level > 1 && steps.FindTable(relic.ID, level) is null) level--;
            turn.Player.AncientRelics.Set(relic with { Level = level });
        }
    }

    /// <summary>Portraits, frames and emoticons belong to whoever has the item that stands for them.</summary>
    private static void GivePictures(Turn turn, eDefineItemType type, long amount)
    {
        foreach (var row in turn.World.Rows<TableItem>().Where(row => row.ItemType == type)) Give(turn, eDefineMetaType.Item, row.ID, amount);
    }

    private static void SetHeroLevels(Turn turn, ReqAdminCommand command)
    {
        // Sets the level instead of adding to it, so a hero can also fall.
        foreach (var hero in turn.Player.Heroes.All.ToList())
            turn.Player.Heroes.Set(hero with { Level = Math.Clamp(command.Variable1, 1, 300) });
    }

    /// <summary>Every hero rises by one grade.</summary>
    private static void RaiseGrades(Turn turn, ReqAdminCommand command)
    {
        foreach (var hero in turn.Player.Heroes.All.ToList())
        {
            // The highest grade depends on the hero's tier, with 0 for a hero without a row.
            // Heroes already there are left alone.
            var most = turn.World.Group<HeroGradeDataGroup>().GetMaxGrade(turn.World.Tables.Get<TableCharacter>(hero.ID)?.Tier ?? 0);
            if (hero.Grade < most) turn.Player.Heroes.Set(hero with { Grade = (short)(hero.Grade + 1) });
        }
    }

    private static void SetAccessories(Turn turn, ReqAdminCommand command)
    {
        if (turn.Player.Heroes.Find(command.Variable1) is not { } hero) throw new Refusal(eErrorCode.IlligalHeroAccessoryTID);
        // Variable1 names the hero, the other four name accessories. An ID without a row is
        // skipped, so fewer than four can be given.
        foreach (var id in (ReadOnlySpan<long>)[command.Variable2, command.Variable3, command.Variable4, command.Variable5])
        {
            if (turn.World.Tables.Get<TableAccessory>(id) is { } row) turn.Player.Accessories.Set(new Accessory(hero.ID, row.AccessoryType, row.Level));
        }
        turn.Send(Gear.ListAccessories(turn));
    }

    /// <summary>Raises health, attack and defence on every board by so many levels each.</summary>
    private static void RaiseTrainings(Turn turn, ReqAdminCommand command) => Train(turn, (stat, level) => level + stat switch
    {
        eDefineStatType.Health => command.Variable1,
        eDefineStatType.Attack => command.Variable2,
        eDefineStatType.Defense => command.Variable3,
        _ => 0,
    });

    /// <summary>
    /// Ignores both the stat and the present level: every row gets the same number, as far as its
    /// maximum allows.
    /// </summary>
    private static void SetTrainings(Turn turn, ReqAdminCommand command) => Train(turn, (_, _) => command.Variable1);

    /// <summary>
    /// Asks levelOf for the new level of each row on every board, then clamps it. The result is a
    /// long so that the cast to int comes after the clamp. From level 95 with a maximum of 100,
    /// adding 10 gives 100, and taking 200 away gives 0.
    /// </summary>
    private static void Train(Turn turn, Func<eDefineStatType, int, long> levelOf)
    {
        foreach (var board in turn.World.Rows<TableInfluence>())
        {
            foreach (var row in board.TableData)
            {
                // A stat that was never trained starts at 0 and gets its entry here.
                var level = turn.Player.Trainings.Find(Training.KeyOf(board.ID, row.StatusType))?.Level ?? 0;
                turn.Player.Trainings.Set(new Training(board.ID, row.StatusType, (int)Math.Clamp(levelOf(row.StatusType, level), 0, row.MaxLV), row.MaxLV));
            }
        }
        TellAll(turn);
    }

    private static void ResetMasteries(Turn turn, ReqAdminCommand command)
    {
        Clear(turn.Player.MasteryPresets);
        Clear(turn.Player.MasteryUses);
        turn.Player.Entity = turn.Player.Entity with { MasteryLevel = 0, MasteryPreset = 1 };
        TellAll(turn);
    }

    /// <summary>Gives the experience that the next level asks for.</summary>
    private static void RaiseLevel(Turn turn, ReqAdminCommand command)
    {
        var entity = turn.Player.Entity;
        // With a TotalEXP of 1000 and 940 in hand, 60 are given, and never less than 1. A level
        // without a row gives nothing.
        if (turn.World.Tables.Get<TableBrevansLevel>(entity.Level) is { } row)
            Give(turn, eDefineMetaType.Goods, (long)eDefineGoods.BrevansExp, Math.Max(1, row.TotalEXP - entity.Exp));
    }

    private static void ResetSummons(Turn turn, ReqAdminCommand command)
    {
        Clear(turn.Player.SummonLines);
        Clear(turn.Player.Banners);
        turn.Send(Summons.List(turn));
    }

    /// <summary>All missions begin anew, whenever their time would come.</summary>
    private static void ResetMissions(Turn turn, ReqAdminCommand command)
    {
        var reset = new NtfMissionReset();
        // Covers every period but None. Reset returns the types it touched; the client hears of
        // these first and then gets the new list.
        reset.Types.AddRange(turn.Quests.Reset(static period => period != eDefineRefreshTime.None));
        turn.Send(reset);
        turn.Send(Missions.List(turn));
    }

    /// <summary>Takes the rewards of all missions that are done, and the bonuses for their number.</summary>
    private static void ClaimMissions(Turn turn, ReqAdminCommand command)
    {
        foreach (var line in turn.Player.Quests.All.ToList())
        {
            // Guide and scenario quests are passed over, as are lines whose quest has no row.
            if (turn.World.Tables.Get<TableQuest>(line.QuestID) is { QuestType: not (eDefineQuestType.GuideQuest or eDefineQuestType.ScenarioQuest) })
                turn.Quests.Claim(line.QuestID);
        }
        // Comes after the quests, since the bonuses depend on how many are done.
        foreach (var bonus in turn.World.Rows<TableMissionCompleteBonus>()) Missions.Claim(turn, bonus.ID);
        turn.Send(Entrance.ListQuests(turn.Player));
        turn.Send(Missions.List(turn));
    }

    /// <summary>Gives one day of a calendar, as if the player had come so many times.</summary>
    private static void GiveAttendance(Turn turn, ReqAdminCommand command)
    {
        // An unknown calendar and an unknown day end in the same refusal.
        var day = turn.World.Group<AttendanceOrderDataGroup>().FindDatas(command.Variable1)?.Find(day => day.Order == command.Variable2)
            ?? throw new Refusal(eErrorCode.illigalAttendanceTID_Own);
        // The calendar jumps to this day, but only this day's reward is granted, not those before
        // it.
        turn.Player.Calendars.Set(new Ladder(command.Variable1, day.Order, turn.Now));
        turn.Rewards.Grant(day.AttendanceReward);
        turn.Answer(Attendance.List(turn));
        turn.Send(new NtfAttendanceReward { TID = command.Variable1, Step = (short)day.Order });
    }

    /// <summary>The same account begins with a new player of the same name.</summary>
    private static void BeginAnew(Turn turn, ReqAdminCommand command)
    {
        // Both are read before the old player is forgotten, as the new one takes over the name.
        var (old, name) = (turn.Player.ID, turn.Player.Entity.Name);
        turn.World.Forget(old);
        Entrance.Create(turn, turn.World.Store.AddPlayer(turn.Session.AccountID, name), name);
        turn.ForgetNews();
    }
}
