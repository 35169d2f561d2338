/*
 * Settles dungeon fights that the game reports, and the two reward tracks that belong to each
 * dungeon. A player has one run per dungeon, whose Level is the highest level open to a fight, so
 * the levels below it count as beaten. Clear takes the price, raises Level and grants the reward.
 * Claim then moves the free and the paid step up through the beaten levels, and the paid step may
 * not pass OpenStep, which Unlock raises for a price.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Dungeons that the game fights by itself and reports.</summary>
internal static class DungeonRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqDungeonClear>(Clear);
        table.Add<ReqDungeonPassReward>(Claim);
        table.Add<ReqDungeonPassUnlock>(Unlock);
        table.Add<ReqDungeonInfo>(Describe);
    }

    /// <summary>
    /// Also answers for a dungeon the player never entered, since Find then supplies a fresh run.
    /// </summary>
    private static void Describe(Turn turn, ReqDungeonInfo request)
    {
        var run = Find(turn, request.TID);
        turn.Send(new AnsDungeonInfo
        {
            Data = ToPacket(run), RetryTime = SpecialDungeonRequests.RetryTimeOf(turn, run.ID), ClearCount = run.Clears, FailedCount = run.Defeats,
        });
    }

    private static void Clear(Turn turn, ReqDungeonClear request)
    {
        // Special dungeons are refused here in the same way as unknown ones.
        if (turn.World.Tables.Get<TableDungeon>(request.TID) is not { DungeonType: not eDefineDungeonType.Dungeon_Special } dungeon)
            throw new Refusal(eErrorCode.IlligalDungeonTID);
        var run = Find(turn, dungeon.ID);
        // Only levels that were beaten before are cleared without a fight.
        var highest = request.IsQuickMatch ? run.Level - 1 : run.Level;
        // With a run at level 5, a fight may report levels 1 to 5 and a quick match 1 to 4. The
        // level must also have a row in the tables, which ends the climb at the last one.
        if (request.Level < 1 || request.Level > highest
            || turn.World.Group<DungeonLevelDataGroup>().GetLevelTable(dungeon.ID, request.Level) is not { } level)
            throw new Refusal(eErrorCode.IlligalDungeonUnlimitLevel);
        // Only a quick match can clear several times at once; a fight counts as one.
        if (request.Count < 1 || (request.Count > 1 && !request.IsQuickMatch)) throw new Refusal(eErrorCode.IlligalDungeonCount);
        // The price is multiplied as a long, so a large count doesn't overflow an int.
        turn.Purse.Pay(dungeon.MetaID, (long)dungeon.Value * request.Count, eErrorCode.IlligalDungeonPrice);

        // Beating the highest level opens the next: 5 at level 5 gives 6. Repeating level 3 leaves
        // it at 5.
        var next = Math.Max(run.Level, request.Level + 1);
        turn.Player.Dungeons.Set(run with { Level = next });
        var reward = turn.Rewards.Grant(level.DungeonReward, request.Count);
        turn.Quests.Count(eDefineConditionType.ChallengeInstantDungeon, dungeon.ID, request.Count);
        turn.Quests.Count(eDefineConditionType.DungeonClear, dungeon.ID, request.Count);
        turn.Answer(new AnsDungeonClear { TID = dungeon.ID, Level = next, Reward = reward, IsQuickMatch = request.IsQuickMatch });
    }

    /// <summary>Grants the rewards of cleared levels up to one, on either track.</summary>
    private static void Claim(Turn turn, ReqDungeonPassReward request)
    {
        var run = Find(turn, request.Data.TID);
        // A step lower than the one already claimed is raised to it, so a request can move one
        // track and leave the other alone.
        var free = Math.Max(run.FreeStep, (int)request.Data.Step1);
        var paid = Math.Max(run.PaidStep, (int)request.Data.Step2);
        // Level itself is not beaten yet: a run at level 5 can claim up to 4.
        if (free >= run.Level || paid >= run.Level) throw new Refusal(eErrorCode.IlligalDungeonRewardLevel);
        // The comparison includes the step already claimed, so an unchanged paid track never
        // blocks a claim on the free one.
        if (paid > Math.Max(run.PaidStep, run.OpenStep)) throw new Refusal(eErrorCode.IlligalDungeonUnlockPassLevel);
        var answer = new AnsDungeonPassReward();
        foreach (var level in turn.World.Group<DungeonLevelDataGroup>().GetLevelTables(run.ID) ?? [])
        {
            // Takes the levels after the old step up to the new one: from 2 to 4 grants levels 3
            // and 4.
            if (level.DungeonLevel > run.FreeStep && level.DungeonLevel <= free)
                turn.Rewards.Grant(answer.Reward, level.DungeonClearReward);
            if (level.DungeonLevel > run.PaidStep && level.DungeonLevel <= paid) turn.Rewards.Grant(answer.Reward, level.ProductPackageID);
        }
        // Neither track moved, so the loop granted nothing and there is nothing to answer.
        if (free == run.FreeStep && paid == run.PaidStep) throw new Refusal(eErrorCode.IlligalDungeonRewardLevel);
        run = run with { FreeStep = free, PaidStep = paid };
        turn.Player.Dungeons.Set(run);
        answer.Data = ToPacket(run);
        turn.Answer(answer);
    }

    /// <summary>Opens the second track up to a level; each level has its price.</summary>
    private static void Unlock(Turn turn, ReqDungeonPassUnlock request)
    {
        var run = Find(turn, request.DungeonTID);
        var levels = turn.World.Group<DungeonLevelDataGroup>();
        // The new step must lie above the open one and within the dungeon's levels.
        if (request.UnlockStep <= run.OpenStep || request.UnlockStep > levels.GetMaxLevel(run.ID))
            throw new Refusal(eErrorCode.IlligalDungeonUnlockPassLevel);
        foreach (var level in levels.GetLevelTables(run.ID) ?? [])
        {
            // Pays for newly opened levels only: going from 3 to 5 costs the prices of 4 and 5.
            if (level.DungeonLevel <= run.OpenStep || level.DungeonLevel > request.UnlockStep) continue;
            if (level.MetaType != eDefineMetaType.Goods) throw new Refusal(eErrorCode.IlligalDungeonUnlockPassLevel);
            turn.Purse.Pay((eDefineGoods)level.MetaID, level.Value, eErrorCode.IlligalDungeonPrice);
        }
        turn.Player.Dungeons.Set(run with { OpenStep = request.UnlockStep });
        turn.Answer(new AnsDungeonPassUnlock { DungeonTID = run.ID, UnlockStep = request.UnlockStep });
    }

    /// <summary>
    /// Checks the ID against the tables before looking at the player. A fresh run is not stored
    /// until a caller sets it.
    /// </summary>
    private static Dungeon Find(Turn turn, long id) => turn.World.Tables.Get<TableDungeon>(id) is null
        ? throw new Refusal(eErrorCode.IlligalDungeonTID)
        : turn.Player.Dungeons.Find(id) ?? new Dungeon(id);

    private static DungeonPassDataPacket ToPacket(Dungeon run) => new()
    {
        TID = run.ID,
        Step1 = (short)run.FreeStep,
        Step2 = (short)run.PaidStep,
        UnlockedStep2 = (short)run.OpenStep,
    };
}
