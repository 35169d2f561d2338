using Honeymoor.Game.Features.Heroes.Power;
using Shared.Simulation;

namespace Honeymoor.Game.Modes;

/// <summary>The player's heroes for battles that are fought here, with all that has made them strong.</summary>
internal static class OwnParty
{
    /// <summary>The heroes of a formation. Who has no place stays at home.</summary>
    /// <param name="findPlace">Where a slot of the formation stands.</param>
    public static IEnumerable<HeroEntry> LineUp(eDefinePresetType presetType, int presetNum, Func<int, (float X, float Z)?> findPlace)
    {
        var player = DataManager.Instance;
        foreach (var (id, slot) in player.GetFormationData(presetType, presetNum).HeroDict)
        {
            if (player.FindHeroData(id) is not { } hero || findPlace(slot) is not var (x, z)) continue;
            var own = new Dictionary<long, float>();
            StatHelper.AddPotential(id, own);
            StatHelper.AddAccessory(id, own);
            yield return new HeroEntry(id, (int)hero.Level, (short)hero.Grade, hero.RuneID, hero.CostumeID, own, x, z);
        }
    }

    /// <summary>What the whole party gets.</summary>
    public static SideBonuses FindBonuses()
    {
        var (changes, mechanisms) = (new Dictionary<long, float>(), new Dictionary<long, float>());
        StatHelper.AddEssence(changes);
        StatHelper.AddMastery(changes);
        StatHelper.AddRelic(changes, mechanisms);
        StatHelper.AddCollection(changes, mechanisms);
        StatHelper.AddPet(changes, mechanisms);
        StatHelper.AddCostume(changes);
        StatHelper.AddPass(changes);
        return new SideBonuses { StatusDeltas = changes, Mechanisms = mechanisms };
    }
}
