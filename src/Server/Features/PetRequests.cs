/*
 * Answers requests about a player's pets: listing, levels, grades, surplus and which pet walks
 * along. The handlers fetch the pet through Find and its tier through TierOf, check the limits in
 * the level and grade tables, store a changed copy in turn.Player.Pets and answer. The pet that
 * walks along is kept as one id on the player's Entity, not on the pet.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Pets eat treats, grow with their copies and walk along one at a time.</summary>
internal static class PetRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqPets>((turn, _) => turn.Send(Entrance.ListPets(turn.Player)));
        table.Add<ReqPetLevelUp>(LevelUp);
        table.Add<ReqPetUpgrade>(Upgrade);
        table.Add<ReqPetConversion>(Convert);
        table.Add<ReqPetEquip>(Equip);
    }

    private static void LevelUp(Turn turn, ReqPetLevelUp request)
    {
        var pet = Find(turn, request.TID);
        var tier = TierOf(turn, pet.ID);
        var levels = turn.World.Group<PetLevelDataGroup>();
        // The row of the present level holds the price of the next one; a missing row is refused
        // like the tier's highest level.
        if (pet.Level >= levels.GetMaxLevel(tier) || levels.FindTable(tier, pet.Level) is not { } row)
            throw new Refusal(eErrorCode.IlligalPetTierMaxLevel);
        // The grade sets a lower ceiling of its own: with a MaxLevel of 20, a pet at level 20
        // needs a better grade first. Without a grade row the comparison with null is false, and
        // only the tier's limit holds.
        if (pet.Level >= turn.World.Group<PetGradeDataGroup>().FindTable(tier, pet.Grade)?.MaxLevel)
            throw new Refusal(eErrorCode.IlligalPetGradeMaxLevel);
        turn.Purse.Pay(eDefineGoods.PetExp, row.PetCostExp, eErrorCode.IlligalPetLevelUpExpCost);
        pet = pet with { Level = pet.Level + 1 };
        turn.Player.Pets.Set(pet);
        turn.Count(eDefineAccuCountDataType.PetLevelUp, 1);
        turn.Answer(new AnsPetLevelUp { TID = pet.ID, Level = pet.Level });
    }

    private static void Upgrade(Turn turn, ReqPetUpgrade request)
    {
        var answer = new AnsPetUpgrade();
        var grades = turn.World.Group<PetGradeDataGroup>();
        // A repeated id counts once, so a pet gains one grade per request.
        foreach (var id in request.TIDs.Distinct())
        {
            var pet = Find(turn, id);
            var tier = TierOf(turn, id);
            if (pet.Grade >= grades.GetMaxGrade(tier) || grades.FindTable(tier, pet.Grade) is not { } row)
                throw new Refusal(eErrorCode.IlligalPetMaxGrade);
            if (pet.Stack < row.PetCostGrade) throw new Refusal(eErrorCode.IlligalPetUpgradeCost);
            // With a stack of 7 and a PetCostGrade of 5, a pet of grade 2 goes to grade 3 and
            // keeps 2.
            pet = pet with { Grade = pet.Grade + 1, Stack = pet.Stack - row.PetCostGrade };
            turn.Player.Pets.Set(pet);
            answer.Results.Add((id, (short)pet.Grade));
            // Compares the new grade, so it runs only on the step that reaches the maximum.
            if (pet.Grade == grades.GetMaxGrade(tier)) Boasts.OfPet(turn, id, pet.Grade);
        }
        if (answer.Results.Count == 0) throw new Refusal(eErrorCode.IlligalPetUpgradeList);
        turn.Answer(answer);
    }

    private static void Convert(Turn turn, ReqPetConversion request)
    {
        var answer = new AnsPetConversion();
        // All pets are looked up before the first is converted, so an unknown id refuses the
        // request with nothing changed.
        foreach (var pet in request.TIDs.Distinct().Select(id => Find(turn, id)).ToList())
        {
            var isGrown = pet.Grade >= turn.World.Group<PetGradeDataGroup>().GetMaxGrade(TierOf(turn, pet.ID));
            // The stack is emptied only when Surplus.Convert succeeds; pets below their highest
            // grade are skipped.
            if (isGrown && Surplus.Convert(turn, answer.Reward, turn.World.Tables.Get<TablePet>(pet.ID)?.ConversionPackageID ?? 0, pet.Stack))
                turn.Player.Pets.Set(pet with { Stack = 0 });
        }
        // Refuses when no pet brought a reward, be it an empty list or pets that aren't ready.
        if (answer.Reward.Rewards.Count == 0) throw new Refusal(eErrorCode.IlligalPetConversionList);
        turn.Answer(answer);
    }

    private static void Equip(Turn turn, ReqPetEquip request)
    {
        // Taking a pet off stores 0 and ignores the TID. Putting one on requires owning it and
        // replaces the one before.
        var id = request.isEquip ? Find(turn, request.TID).ID : 0;
        turn.Player.Entity = turn.Player.Entity with { PetID = id };
        turn.Send(new AnsPetEquip { TID = id });
    }

    private static Pet Find(Turn turn, long id) => turn.Player.Pets.Find(id) ?? throw new Refusal(eErrorCode.IlligalPetTID);

    /// <summary>
    /// A pet missing from the table counts as Tier_0, so callers needn't handle null.
    /// </summary>
    private static eDefineTier TierOf(Turn turn, long id) => turn.World.Tables.Get<TablePet>(id)?.Tier ?? eDefineTier.Tier_0;
}
