namespace Honeymoor.Game.Player;

/// <summary>A change that something the player has grown makes to the stats of all heroes.</summary>
/// <param name="LinkedID">A change of a stat, or a mechanism that brings one.</param>
public readonly record struct GrowthBonus(eDefineStateType Type, long LinkedID, float Amount)
{
    public static GrowthBonus Stat(long linkedID, float amount) => new(eDefineStateType.StatusDelta, linkedID, amount);
}

/// <summary>What each way to grow adds, in the order in which the player's state holds it.</summary>
public static class GrowthBonuses
{
    private static DataManager Player => DataManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    public static IEnumerable<GrowthBonus> Relics() => Of(Player.GetCurrentRelicDatas());

    public static IEnumerable<GrowthBonus> Of(IEnumerable<RelicData> relics)
    {
        foreach (var relic in relics)
        {
            switch (relic)
            {
                case NormalRelicData { LevelTable: { } level }:
                    foreach (var bonus in level.TableData) yield return new GrowthBonus(bonus.Type, bonus.LinkedID, bonus.Value);
                    break;
                case AncientRelicData { LevelTable: { } level }:
                    foreach (var bonus in level.TableData) yield return new GrowthBonus(bonus.Type, bonus.LinkedID, bonus.Value);
                    break;
            }
        }
    }

    public static IEnumerable<GrowthBonus> Masteries() =>
        Player.GetCurrentTraitMasteryList().SelectMany(static row => row.AccrueStatValues).Select(static total => GrowthBonus.Stat(total.Key, total.Total));

    /// <summary>The masteries that the player has planned for a content and that work there.</summary>
    public static IEnumerable<GrowthBonus> PlannedMasteries(eContentsType content)
    {
        foreach (var choice in Player.GetMastery(Player.GetMasteryPreset(content)).Levels.Values)
        {
            if (Tables.Get<TableMastery>(choice) is { Type: eDefineMasteryType.StatusDelta } row && row.IsAllowable(content))
                yield return GrowthBonus.Stat(row.LinkID, row.Value);
        }
    }

    public static IEnumerable<GrowthBonus> Research()
    {
        foreach (var record in Player.GetMonsterResearchList())
        {
            if (record.Level != 0 && Tables.Get<TableMonsterResearch>(record.TID) is { } row)
                yield return GrowthBonus.Stat(row.LinkedID, row.PerLevelValue * record.Level);
        }
    }

    /// <summary>Every costume in the wardrobe counts, whoever wears it.</summary>
    public static IEnumerable<GrowthBonus> Costumes() =>
        Player.GetCostumeList().SelectMany(static costume => costume.CostumeTable?.TableData ?? [])
            .Select(static bonus => GrowthBonus.Stat(bonus.LinkedID, bonus.Value));

    public static IEnumerable<GrowthBonus> Pets() => Player.PetDictionary.Values.SelectMany(Of);

    /// <summary>What a pet adds; one whom the player doesn't have yet, what it would add at first.</summary>
    public static IEnumerable<GrowthBonus> Of(PetData pet)
    {
        foreach (var bonus in pet.Table?.PetStat ?? [])
        {
            var amount = bonus.DefaultValue * (1f + (pet.GradeTable?.DefaultValueWeight ?? 0f));
            if (pet.Level >= 1) amount += bonus.PerLevelValue * (pet.Level - 1);
            yield return new GrowthBonus(bonus.DefineStateType, bonus.LinkedID, amount);
        }
    }

    /// <summary>What the season passes gave so far; their paid side counts once it is unlocked.</summary>
    public static IEnumerable<GrowthBonus> Passes()
    {
        foreach (var pass in Player.PassDataList)
        {
            foreach (var (id, value) in pass.FreeOrderData?.AccrueFreeStatValues ?? []) yield return GrowthBonus.Stat(id, value);
            if (!pass.Unlocked) continue;
            foreach (var (id, value) in pass.PassOrderData?.AccruePassStatValues ?? []) yield return GrowthBonus.Stat(id, value);
        }
    }

    public static IEnumerable<GrowthBonus> Collections()
    {
        var stats = new List<(long StatusDeltaID, float Value)>();
        var mechanisms = new List<long>();
        Player.GetCollectionTotalAccrueStatInformation(stats, mechanisms);
        foreach (var (id, value) in stats) yield return GrowthBonus.Stat(id, value);
        foreach (var id in mechanisms) yield return new GrowthBonus(eDefineStateType.Mechanism, id, 0f);
    }

    /// <summary>The lines that a hero's own potential was rolled to.</summary>
    public static IEnumerable<GrowthBonus> Potentials(long heroTID)
    {
        foreach (var (tID, _) in Player.Potentials.GetValueOrDefault(heroTID) ?? [])
        {
            if (Tables.Get<TableHeroPotentialPower>(tID) is { } row && OwnValue(row.OptionID) is { } value) yield return GrowthBonus.Stat(row.OptionID, value);
        }
    }

    public static IEnumerable<GrowthBonus> Accessories(long heroTID)
    {
        foreach (var tID in Player.GetAccessoryList(heroTID) ?? [])
        {
            if (Tables.Get<TableAccessory>(tID) is { } row && OwnValue(row.StateID) is { } value) yield return GrowthBonus.Stat(row.StateID, value);
        }
    }

    /// <summary>What the rune that a hero carries adds to stats at all times; its other tricks wait for a fight.</summary>
    public static IEnumerable<GrowthBonus> Rune(long heroTID)
    {
        foreach (var effect in Tables.Get<TableRune>(Player.FindHeroData(heroTID)?.RuneID ?? 0)?.RuneEffect ?? [])
        {
            if (effect.Type == eDefineStateType.StatusDelta && OwnValue(effect.ID) is { } value) yield return GrowthBonus.Stat(effect.ID, value);
        }
    }

    /// <summary>What is a hero's own: potentials, accessories and rune.</summary>
    public static IEnumerable<GrowthBonus> OfHero(long heroTID) => Potentials(heroTID).Concat(Accessories(heroTID)).Concat(Rune(heroTID));

    /// <summary>The value in the row of a stat change itself.</summary>
    public static float? OwnValue(long statusDeltaID) => Tables.Get<StatusDelta>(statusDeltaID)?.Value;
}
