/*
 * Adds up the bonuses from the player's possessions into two sums, one by stat change and one by
 * mechanism. Of and OfHero each create an instance, let the Add methods fill it from the player's
 * records and the tables, and hand out the sums. Each bonus ends in Add, which merges equal IDs
 * and drops what the tables don't know. Of covers what counts for the whole team, OfHero what
 * belongs to one hero, so a fight needs both for the full picture.
 */
using Honeymoor.Server.State;
using Shared.Simulation;

namespace Honeymoor.Server.Rules;

/// <summary>
/// What the player's growth adds to the heroes in fights that the server runs. Training isn't among it: it counts on the
/// field only.
/// </summary>
internal sealed class Strength
{
    private readonly World _world;
    private readonly Player _player;
    /// <summary>
    /// Totals by the ID of a StatusDelta row. Only Add writes them.
    /// </summary>
    private readonly Dictionary<long, float> _changes = [];
    /// <summary>
    /// Totals by the ID of a Mechanism row, kept apart because the same number may stand for a row
    /// in either table.
    /// </summary>
    private readonly Dictionary<long, float> _mechanisms = [];

    /// <summary>
    /// Private, so that an instance starts with empty sums and serves a single call of Of or
    /// OfHero.
    /// </summary>
    private Strength(World world, Player player) => (_world, _player) = (world, player);

    /// <summary>The sum of relics, research, traits, albums, pets, costumes and passes, and of the masteries chosen for the content.</summary>
    public static SideBonuses Of(World world, Player player, eContentsType content = eContentsType.None)
    {
        var strength = new Strength(world, player);
        strength.AddResearch();
        strength.AddTraits();
        strength.AddRelics();
        strength.AddAlbums();
        strength.AddPets();
        strength.AddCostumes();
        strength.AddPasses();
        // Masteries are chosen per content, so without one there is no choice to read and they are
        // left out.
        if (content != eContentsType.None) strength.AddMasteries(content);
        return new SideBonuses { StatusDeltas = strength._changes, Mechanisms = strength._mechanisms };
    }

    /// <summary>What a hero's own potentials and accessories add.</summary>
    public static IReadOnlyDictionary<long, float> OfHero(World world, Player player, long heroID)
    {
        var strength = new Strength(world, player);
        // An option without a row gives ID 0. Where no StatusDelta has that ID, its value is 0 and
        // Add drops it.
        foreach (var line in player.Potentials.Find(heroID)?.Lines ?? [])
            strength.AddOwnValue(world.Tables.Get<TableHeroPotentialPower>(line.Option)?.OptionID ?? 0);
        foreach (var accessory in player.Accessories.All.Where(accessory => accessory.Hero == heroID))
            strength.AddOwnValue(world.Group<AccessoryDataGroup>().FindData(accessory.Type, accessory.Level)?.StateID ?? 0);
        // The mechanisms can be left out: AddOwnValue feeds stat changes only.
        return strength._changes;
    }

    /// <summary>
    /// For sources that name a stat change but no amount; the amount is then the one in the
    /// StatusDelta row.
    /// </summary>
    private void AddOwnValue(long changeID) => Add(eDefineStateType.StatusDelta, changeID, OwnValue(changeID));

    private float OwnValue(long changeID) => _world.Tables.Get<StatusDelta>(changeID)?.Value ?? 0;

    private void AddResearch()
    {
        foreach (var research in _player.Research.All)
        {
            // Grows in proportion to the level: 0.5 per level at level 4 adds 2.
            if (_world.Tables.Get<TableMonsterResearch>(research.ID) is { } row)
                Add(eDefineStateType.StatusDelta, row.LinkedID, row.PerLevelValue * research.Level);
        }
    }

    private void AddTraits()
    {
        foreach (var trait in _player.Traits.All)
        {
            // Traits of other types are passed over, since their LinkID isn't that of a stat
            // change.
            if (_world.Tables.Get<TableTraitMastery>(trait.ID) is { Type: eDefineMasteryType.StatusDelta } row)
                Add(eDefineStateType.StatusDelta, row.LinkID, row.Value);
        }
    }

    private void AddMasteries(eContentsType content)
    {
        foreach (var row in Masteries.Chosen(_world, _player, content).Where(row => row.Type == eDefineMasteryType.StatusDelta))
            Add(eDefineStateType.StatusDelta, row.LinkID, row.Value);
    }

    private void AddRelics()
    {
        foreach (var relic in _player.Relics.All)
        {
            // Only the row of the present level is read. Lower levels aren't added, so a row has
            // to hold the full value for its level.
            foreach (var bonus in _world.Group<RelicLevelDataGroup>().FindTable(relic.ID, relic.Level)?.TableData ?? [])
                AddGift(bonus.Type, bonus.LinkedID, bonus.Value);
        }
        foreach (var relic in _player.AncientRelics.All)
        {
            foreach (var bonus in _world.Group<AncientRelicLevelDataGroup>().FindTable(relic.ID, relic.Level)?.TableData ?? [])
                AddGift(bonus.Type, bonus.LinkedID, bonus.Value);
        }
    }

    private void AddAlbums()
    {
        foreach (var entry in _player.Collections.All)
        {
            if (_world.Tables.Get<TableCollectionData>(entry.ID) is { } row) AddGift(row.DefineStateType, row.LinkedID, row.Value);
        }
    }

    private void AddPets()
    {
        foreach (var pet in _player.Pets.All)
        {
            if (_world.Tables.Get<TablePet>(pet.ID) is not { } row) continue;
            // The grade raises the base value only. Without a row for the grade the weight stays
            // 1.
            var weight = 1 + (_world.Group<PetGradeDataGroup>().FindTable(row.Tier, pet.Grade)?.DefaultValueWeight ?? 0);
            // The first level adds nothing of its own. A base of 10 with weight 1.5 and 2 per
            // level gives 10 * 1.5 + 2 * 3 = 21 at level 4. Unlike in AddGift, a mechanism keeps
            // the value worked out here.
            foreach (var bonus in row.PetStat)
                Add(bonus.DefineStateType, bonus.LinkedID, bonus.DefaultValue * weight + bonus.PerLevelValue * (pet.Level - 1));
        }
    }

    private void AddCostumes()
    {
        foreach (var costume in _player.Costumes.All)
        {
            foreach (var bonus in _world.Tables.Get<TableCharacterCostume>(costume.ID)?.TableData ?? [])
                Add(eDefineStateType.StatusDelta, bonus.LinkedID, bonus.Value);
        }
    }

    private void AddPasses()
    {
        foreach (var pass in _player.Passes.All)
        {
            var steps = _world.Group<PassOrderDataGroup>().GetOrderList(pass.ID) ?? [];
            // Only the step reached is read, not those before it, so its values must already be
            // running totals. The free and the paid track advance separately, and a step that
            // isn't in the list adds nothing.
            foreach (var (id, total) in steps.Find(step => step.Order == pass.FreeStep)?.AccrueFreeStatValues ?? [])
                Add(eDefineStateType.StatusDelta, id, total);
            foreach (var (id, total) in steps.Find(step => step.Order == pass.PaidStep)?.AccruePassStatValues ?? [])
                Add(eDefineStateType.StatusDelta, id, total);
        }
    }

    /// <summary>What a relic or an album gives. A mechanism comes with the value of its own stat change.</summary>
    private void AddGift(eDefineStateType type, long id, float value) =>
        Add(type, id, type == eDefineStateType.Mechanism ? OwnValue(_world.Tables.Get<Mechanism>(id)?.StatusDelta ?? 0) : value);

    /// <summary>
    /// Bonuses with the same ID add up: 3 from a relic and 5 from a pet make 8. An unknown ID or
    /// another type is dropped without an error, so a gap in the tables shows only as a missing
    /// bonus.
    /// </summary>
    private void Add(eDefineStateType type, long id, float value)
    {
        if (value == 0) return;
        if (type == eDefineStateType.StatusDelta && _world.Tables.Has<StatusDelta>(id))
            _changes[id] = _changes.GetValueOrDefault(id) + value;
        else if (type == eDefineStateType.Mechanism && _world.Tables.Has<Mechanism>(id))
            _mechanisms[id] = _mechanisms.GetValueOrDefault(id) + value;
    }
}
