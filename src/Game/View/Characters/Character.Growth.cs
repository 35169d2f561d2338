using Common;
using Honeymoor.Game.Player;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Pools;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Orv;

/// <summary>
/// What the player's growth outside a hero gives to each of the player's heroes: for every source, states on the
/// combatant. All but the last two sources are the account's own and alike for all heroes.
/// </summary>
public sealed partial class Character
{
    private readonly GrowthStates _mastery = new(), _relics = new(), _research = new(), _npcs = new(), _costumes = new();
    private readonly GrowthStates _pets = new(), _passes = new(), _collections = new(), _potentials = new(), _accessories = new();

    private static DataManager Player => DataManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    public void UpdateMastery()
    {
        if (Renew(_mastery) is not { } states) return;
        foreach (var trait in Player.GetCurrentTraitMasteryList())
        {
            foreach (var (id, value) in trait.AccrueStatValues)
            {
                if (id != 0) states.AddStat(id, value);
            }
        }
    }

    public void UpdateRelic()
    {
        if (Renew(_relics) is not { } states) return;
        foreach (var relic in Player.GetCurrentRelicDatas())
        {
            switch (relic)
            {
                case NormalRelicData { LevelTable: { } level }:
                    foreach (var bonus in level.TableData) AddRelicBonus(states, bonus.Type, bonus.LinkedID, bonus.Value);
                    break;
                case AncientRelicData { LevelTable: { } level }:
                    foreach (var bonus in level.TableData) AddRelicBonus(states, bonus.Type, bonus.LinkedID, bonus.Value);
                    break;
            }
        }
        states.AddSums();
    }

    public void UpdateMonsterResearch()
    {
        if (Renew(_research) is not { } states) return;
        foreach (var research in Player.GetMonsterResearchList())
        {
            if (research.Level != 0 && Tables.Get<TableMonsterResearch>(research.TID) is { } row)
                states.AddStat(row.LinkedID, row.PerLevelValue * research.Level);
        }
    }

    /// <summary>The services of people met on the field, which end where the field ends.</summary>
    public void UpdateFieldNPCBuff()
    {
        if (Renew(_npcs) is not { } states || Tables.Get<TableMap>(Player.MapID) is not { MapType: eDefineMapType.Field }) return;
        foreach (var npc in Player.GetNpcList())
        {
            if (npc.TableData is { PassiveType: eDefineMasteryType.SkillCoolTimeReduce } fast) states.AddCooldown(fast.PassiveValue);
            else if (npc.TableData is { PassiveType: eDefineMasteryType.StatusDelta } strong)
                states.AddState(eDefineStateType.StatusDelta, strong.PassiveValue);
        }
    }

    public void UpdateCostume()
    {
        if (Renew(_costumes) is not { } states) return;
        foreach (var costume in Player.GetCostumeList())
        {
            foreach (var bonus in costume.CostumeTable?.TableData ?? []) states.Sum(bonus.LinkedID, bonus.Value);
        }
        states.AddSums();
    }

    public void UpdatePet()
    {
        if (Renew(_pets) is not { } states) return;
        foreach (var pet in Player.PetDictionary.Values)
        {
            foreach (var bonus in pet.Table?.PetStat ?? [])
            {
                if (bonus.DefineStateType == eDefineStateType.Mechanism && bonus.LinkedID != 0) states.AddState(eDefineStateType.Mechanism, bonus.LinkedID);
                if (bonus.DefineStateType != eDefineStateType.StatusDelta) continue;
                var value = bonus.DefaultValue * ((pet.GradeTable?.DefaultValueWeight ?? 0f) + 1f);
                states.Sum(bonus.LinkedID, pet.Level >= 1 ? value + bonus.PerLevelValue * (pet.Level - 1) : value);
            }
        }
        states.AddSums();
    }

    public void UpdatePassReward()
    {
        if (Renew(_passes) is not { } states) return;
        foreach (var pass in Player.PassDataList)
        {
            foreach (var (id, value) in pass.FreeOrderData?.AccrueFreeStatValues ?? []) states.Sum(id, value);
            if (!pass.Unlocked) continue;
            foreach (var (id, value) in pass.PassOrderData?.AccruePassStatValues ?? []) states.Sum(id, value);
        }
        states.AddSums();
    }

    public void UpdateCollection()
    {
        if (Renew(_collections) is not { } states) return;
        List<(long StatusDeltaID, float Value)> stats = [];
        List<long> mechanisms = [];
        Player.GetCollectionTotalAccrueStatInformation(stats, mechanisms);
        foreach (var (id, value) in stats) states.AddStat(id, value);
        foreach (var id in mechanisms) states.AddState(eDefineStateType.Mechanism, id);
    }

    public void UpdatePotential()
    {
        if (Renew(_potentials) is not { } states || !Player.Potentials.TryGetValue(Table!.ID, out var lines)) return;
        foreach (var (tID, _) in lines) AddOption(states, Tables.Get<TableHeroPotentialPower>(tID)?.OptionID);
    }

    public void UpdateAccessory()
    {
        if (Renew(_accessories) is not { } states) return;
        foreach (var tID in Player.GetAccessoryList(Table!.ID) ?? []) AddOption(states, Tables.Get<TableAccessory>(tID)?.StateID);
    }

    /// <summary>Gives the running buffs of the party. Those that come from items act on the field only.</summary>
    public void InitGlobalBuff()
    {
        foreach (var (tID, endTime, _) in Player.GlobalBuffs)
        {
            if (World.MapTable is { MapType: eDefineMapType.Field } || Tables.Group<ItemDataGroup>()?.FindTableByBuff(tID) is null) AddBuff(tID, endTime);
        }
    }

    /// <param name="endTime">In the server's time.</param>
    public void AddBuff(long buffTID, DateTime endTime)
    {
        if (SimulationCharacter is not { } combatant || SimulationManager.Instance.Context.InstantiateBuff(buffTID, combatant, combatant) is not { } buff)
            return;
        buff.SetDuration((float)(endTime - Player.CurrentServerTime).TotalSeconds);
        combatant.AttachBuff(buff);
    }

    /// <summary>A potion acts at once.</summary>
    public void UseItem(long tID)
    {
        if (Tables.Get<TableItem>(tID) is not { } item) return;
        if (item.LinkInfo is IStateTable state) SimulationCharacter?.AttachState(state.StateType, item.LinkID);
        ResourceManager.Instance.EffectPool.PlayEffectByPath(item.EffectLink, Position, Object);
    }

    private static void AddRelicBonus(GrowthStates states, eDefineStateType type, long id, float value)
    {
        if (type == eDefineStateType.SkillCooldown) states.AddCooldown(value);
        else if (type == eDefineStateType.Mechanism && id != 0) states.AddState(type, id);
        else if (type == eDefineStateType.StatusDelta && id != 0) states.Sum(id, value);
    }

    private static void AddOption(GrowthStates states, long? statusDeltaID)
    {
        if (statusDeltaID is { } id && Tables.Get<StatusDelta>(id) is not null) states.AddState(eDefineStateType.StatusDelta, id);
    }

    private GrowthStates? Renew(GrowthStates states) => IsMyHero ? states.Renew(SimulationCharacter!) : null;

    private void ClearGrowth()
    {
        foreach (var states in (ReadOnlySpan<GrowthStates>)[_mastery, _relics, _research, _npcs, _costumes, _pets, _passes, _collections, _potentials,
            _accessories])
        {
            states.Clear();
        }
    }
}
