using Honeymoor.Game.Field;
using Orv;

namespace Honeymoor.Game.View.Maps;

/// <summary>Keeps the party in step with what the player changes on other screens.</summary>
public abstract partial class BaseMap
{
    public virtual void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.HeroDeath or EventType.HeroUpdate:
                SpawnHero(reset: false);
                SpawnPet();
                break;
            case EventType.HeroSpawn:
                SpawnHero(reset: true);
                SpawnPet();
                break;
            case EventType.HeroRevive:
                OnReviveAllMyHero();
                break;
            case EventType.CostumeEquip:
                UpdateCostume(GameEvents.CostumeEquip.Read(data));
                break;
            // A fight elsewhere has nothing to do with the player's rank and goes on. A new area begins only after its story.
            case EventType.MapRankUpdate when _hasBegun && Table is { MapType: eDefineMapType.Field }:
                BeginAnew();
                break;
            case EventType.WarpToBossMonster:
                OnWarpToBossMonster();
                break;
            case EventType.PetUpdate:
                SpawnPet();
                Refresh(static hero => hero.UpdatePet());
                break;
            case EventType.UpdatePotential:
                Refresh(static hero => hero.UpdatePotential());
                break;
            case EventType.CostumeUpdate:
                Refresh(static hero => hero.UpdateCostume());
                break;
            case EventType.MasterySkillUnlock or EventType.MasterySkillBundleUnlock or EventType.MasteryResetComplete or EventType.MasteryUpdate:
                Refresh(static hero => hero.UpdateMastery());
                break;
            case EventType.ApplyRelicStat:
                Refresh(static hero => hero.UpdateRelic());
                break;
            case EventType.MonsterLabUpdate or EventType.MonsterLabLevelUp:
                Refresh(static hero => hero.UpdateMonsterResearch());
                break;
            case EventType.PassRewarded:
                Refresh(static hero => hero.UpdatePassReward());
                break;
            case EventType.CollectionRewarded:
                Refresh(static hero => hero.UpdateCollection());
                break;
            case EventType.AccessoryUpdate or EventType.AccessoryLevelUp:
                Refresh(static hero => hero.UpdateAccessory());
                break;
            case EventType.Rune_Update:
                Refresh(static hero => hero.UpdateRune());
                break;
        }
    }

    /// <summary>Dresses the hero to whom a costume belongs.</summary>
    public static void UpdateCostume(long costumeTID)
    {
        if (TableManager.Instance.Get<TableCharacterCostume>(costumeTID) is { } costume)
            Characters.FindMyHero(costume.CharacterID)?.SetSkeletonSkin(costume.Skin);
    }

    /// <summary>The whole party, the fallen ones too, stands before the boss with full health and all skills at the start of their wait.</summary>
    public static void OnWarpToBossMonster()
    {
        foreach (var hero in Characters.MyHeroList)
        {
            if (!hero.IsAlive() && DataManager.Instance.FindHeroData(hero.Table?.ID ?? 0) is { } data)
            {
                data.SetStatus(eHeroStatus.Alive);
                // What strengthened the hero ended with him, also when he is still falling.
                SpawnPoint.UpdateStat(hero, data.Level, data.Grade);
            }
            hero.SetMaxHP();
            hero.SimulationCharacter?.ResetSkillCooltime(0f);
            WarpToBoss(hero);
            if (hero.IsAnimationActionRunning(CharacterActionType.Die)) hero.PlaySkeletonAnimation(CharacterActionType.Appear);
        }
        if (Characters.MyPet is { } pet) WarpToBoss(pet);
        if (Characters.MyLeader is { } leader) LineUp(leader);
        EventManager.Instance.DispatchEvent(EventType.HeroUpdate);
    }

    /// <summary>All have landed in one spot: the leader faces the boss, and the others take their places.</summary>
    private static void LineUp(Orv.Character leader)
    {
        if (Characters.FindNearestBoss(leader).Character is { } boss) leader.SetLastDirection(boss.Position);
        foreach (var hero in Characters.MyHeroList)
        {
            if (hero != leader) hero.SetFormationPosition(hero.FormationData);
        }
        Characters.MyPet?.SetPetPosition();
    }

    private static void WarpToBoss(Orv.Character character)
    {
        if (World.HeroWarpPosition is { } point && point.Exists() && Orv.Character.GetNavMeshSamplePosition(point.Position, float.MaxValue, out var found))
            character.WarpNavMesh(found);
    }

    /// <summary>
    /// Another rank or another party. A boss whom the old one has beaten on the same rank counts, and so does a called monster,
    /// also while they are still falling.
    /// </summary>
    private void BeginAnew()
    {
        var (player, context) = (DataManager.Instance, SimulationManager.Instance.Context);
        var isWon = (context.MapID, context.MapRank) == (player.MapID, player.MapRank) && IsVictoryOpen();
        EndFalls(eDefineUnitType.EventMonster);
        var (monster, level, state) = (World.EventMonsterSummonTID, World.EventMonsterSummonLevel, World.EventSummonState);
        InitializeMap();
        // The scene deals with both before the frame ends.
        World.MapCleared = isWon;
        if (state == WorldManager.EEventSummonState.ClearReserved)
            (World.EventMonsterSummonTID, World.EventMonsterSummonLevel, World.EventSummonState) = (monster, level, state);
    }

    private static bool IsVictoryOpen()
    {
        EndFalls(eDefineUnitType.BossMonster);
        return World is { MapCleared: true, MapClearRequested: false, BossRemainTime: > 0f };
    }

    private static void EndFalls(eDefineUnitType type)
    {
        foreach (var point in World.GetSpawnPoint(type) ?? [])
        {
            foreach (var fallen in point.CharacterList.Where(static monster => !monster.IsAlive()).ToArray()) fallen.DieCharacter();
        }
    }

    private static void Refresh(Action<Orv.Character> update)
    {
        Characters.MyHeroList.ForEach(update);
        Characters.RefreshHeroHud();
    }
}
