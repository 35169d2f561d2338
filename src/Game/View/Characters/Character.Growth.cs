using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Pools;
using Shared.StaticData;

namespace Orv;

/// <summary>
/// What the player's growth outside a hero gives to each of the player's heroes: for every source, states on the
/// combatant. All but the last three sources are the account's own and alike for all heroes.
/// </summary>
public sealed partial class Character
{
    private readonly GrowthStates _mastery = new(), _relics = new(), _research = new(), _npcs = new(), _costumes = new();
    private readonly GrowthStates _pets = new(), _passes = new(), _collections = new(), _potentials = new(), _accessories = new(), _rune = new();

    private static DataManager Player => DataManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    /// <summary>What the player has learnt, and planned for the place where the hero fights. Servers that run fights add the plans themselves.</summary>
    public void UpdateMastery()
    {
        if (Renew(_mastery) is not { } states) return;
        states.AddEach(GrowthBonuses.Masteries());
        var content = World.MapTable?.MapType switch
        {
            eDefineMapType.Field => eContentsType.Field,
            eDefineMapType.Labyrinth => eContentsType.Labyrinth,
            _ => eContentsType.None,
        };
        if (content != eContentsType.None) states.AddEach(GrowthBonuses.PlannedMasteries(content));
    }

    public void UpdateRelic() => Renew(_relics)?.AddSummed(GrowthBonuses.Relics());

    public void UpdateMonsterResearch() => Renew(_research)?.AddEach(GrowthBonuses.Research());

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

    public void UpdateCostume() => Renew(_costumes)?.AddSummed(GrowthBonuses.Costumes());

    /// <summary>Pets shorten no cool times.</summary>
    public void UpdatePet() => Renew(_pets)?.AddSummed(GrowthBonuses.Pets().Where(static bonus => bonus.Type != eDefineStateType.SkillCooldown));

    public void UpdatePassReward() => Renew(_passes)?.AddSummed(GrowthBonuses.Passes());

    public void UpdateCollection() => Renew(_collections)?.AddEach(GrowthBonuses.Collections());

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

    /// <summary>The rune that the hero carries works wherever he fights.</summary>
    public void UpdateRune()
    {
        if (Renew(_rune) is not { } states || Tables.Get<TableRune>(Player.FindHeroData(Table!.ID)?.RuneID ?? 0) is not { } rune) return;
        foreach (var effect in rune.RuneEffect) states.AddState(effect.Type, effect.ID);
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

    private static void AddOption(GrowthStates states, long? statusDeltaID)
    {
        if (statusDeltaID is { } id && Tables.Get<StatusDelta>(id) is not null) states.AddState(eDefineStateType.StatusDelta, id);
    }

    private GrowthStates? Renew(GrowthStates states) => IsMyHero ? states.Renew(SimulationCharacter!) : null;

    private void ClearGrowth()
    {
        foreach (var states in (ReadOnlySpan<GrowthStates>)[_mastery, _relics, _research, _npcs, _costumes, _pets, _passes, _collections, _potentials,
            _accessories, _rune])
        {
            states.Clear();
        }
    }
}
