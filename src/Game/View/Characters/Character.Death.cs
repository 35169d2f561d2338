/*
 * Carries out what follows when the death animation of a character has ended, which is when
 * DieCharacter is called. The kind of map is asked first and the kind of character after it, and
 * together they choose one path. Heroes are only hidden and stay bound to their combatant, while
 * monsters give their reward and are then returned. Loot is recorded under a serial from the
 * shared drop pool, and the world's flags and counters tell of cleared maps and event kills.
 */
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Pools;
using Shared.StaticData;

namespace Orv;

/// <summary>What a death means: loot, quests, the end of a boss or of a hero.</summary>
public sealed partial class Character
{
    /// <summary>Gold pieces that fly from a monster of the gold dungeon.</summary>
    private const int DungeonGoldCount = 10;

    private static readonly RewardResultPacket DungeonGold = new()
    {
        Rewards = [new RewardResultPacket.Reward { Type = eDefineMetaType.Goods, TID = (long)eDefineGoods.Gold, Amount = 1 }],
    };

    /// <summary>The death has been seen to its end. Who will revive just lies there.</summary>
    public void DieCharacter()
    {
        if (SimulationCharacter is { HasRevivalState: true }) return;
        // The order matters: a simulation map comes before all else, so deaths there bring no
        // loot, quests or kills. A labyrinth has its own rules for heroes and monsters alike.
        if (World.IsSimulationMap) LeaveFight();
        else if (World.MapTable is { MapType: eDefineMapType.Labyrinth }) DieInLabyrinth();
        else if (IsMonster) DieAsMonster();
        else if (IsMyHero) DieAsHero(keepsStatus: Player.BrevansData.MapType is eDefineMapType.Dungeon or eDefineMapType.Special or eDefineMapType.Tower);
    }

    public void ReviveCharacter()
    {
        if (IsMyHero) HeroData?.SetStatus(eHeroStatus.Alive);
        EnableBehavior();
        PlayEffect(Constants.Effect_Revival);
        // Leaving Die makes the figure decide anew, and an animation that ends later is no longer
        // taken for a death.
        ActionType = CharacterActionType.None;
    }

    /// <summary>Notes where loot will come from, under a new serial.</summary>
    public int RecordDrop()
    {
        var drops = ResourceManager.Instance.DropItemPool;
        // The serial is raised before use: after 7 this drop gets 8. The position is filed under
        // it, the radius only under the row's id.
        var serial = ++drops.DropItemSerial;
        drops.EnqueueRadius(Table!.ID, GetRadius());
        drops.EnqueuePosition(serial, Table.ID, Position);
        return serial;
    }

    /// <summary>Lies in its place no more, but stays with its party.</summary>
    private void LeaveFight()
    {
        ResetSkeleton();
        ResetBehaviorTree();
        ResetTarget();
        ReturnEffectResources();
        // Comes last, when the figure, its behaviour, target and effects have been put back for
        // the next use.
        Object.SetActive(false);
    }

    private void DieInLabyrinth()
    {
        World.LabyrinthBattleCheckReserved = true;
        if (IsMyHero)
        {
            DieAsHero(keepsStatus: true);
            return;
        }
        // Noted before the character is returned, while its position is still that of the death.
        World.LabyrinthBoxSpawnPosition = Position;
        ReturnCharacterResource();
    }

    private void DieAsHero(bool keepsStatus)
    {
        if (!keepsStatus) HeroData?.SetStatus(eHeroStatus.Death);
        GameEvents.HeroDeath.Raise(Table!.ID);
        LeaveFight();
        ShowTeamAuraEffect();
    }

    private void DieAsMonster()
    {
        if (IsBossMonster)
        {
            if (!IsAnyBossAlive())
            {
                // Set before the cheering, because Begin shows a hero's victory animation only on
                // a cleared map. Without a boss spawn point no boss counts as alive, so the map is
                // cleared too.
                World.MapCleared = true;
                Characters.Cheer();
            }
            GiveKillReward();
        }
        else if (IsEventMonster && World.EventSummonState == WorldManager.EEventSummonState.Playing)
        {
            CountEventMonster();
        }
        else if (IsNormalMonster && !World.BossRemainTimerEnabled)
        {
            // While the boss timer runs, a normal monster gives no loot and no quest progress, but
            // still counts for the kill log below.
            GiveKillReward();
        }
        Runtime.Services.Find<IKillLog>()?.AddKill();
        ReturnCharacterResource();
    }

    private static bool IsAnyBossAlive() =>
        World.GetSpawnPoint(eDefineUnitType.BossMonster)?.Exists(static point => point.IsCharacterAlive(eDefineUnitType.BossMonster)) == true;

    private static void CountEventMonster()
    {
        if (Tables.Group<EventSummonLevelDataGroup>()?.FindData(World.EventMonsterSummonTID, World.EventMonsterSummonLevel) is not { } level) return;
        // If 30 kills are needed, the 30th reserves the clearing. The state is then no longer
        // Playing, so later deaths aren't counted here.
        if (++World.EventMonsterKillCount >= level.EventSummonKillCount) World.EventSummonState = WorldManager.EEventSummonState.ClearReserved;
    }

    private void GiveKillReward()
    {
        var tID = Table!.ID;
        // Also true without a map row. In dungeons and towers only the gold dungeon drops
        // something, and there the looting starts at once instead of waiting in DyingCharacters.
        if (World.MapTable is not { MapType: eDefineMapType.Dungeon or eDefineMapType.Tower })
        {
            Characters.DyingCharacters.Add((RecordDrop(), tID));
        }
        else if (Player.DungeonData.CurrentDungeonType == eDefineDungeonType.Dungeon_Gold)
        {
            ResourceManager.Instance.DropItemPool.StartLooting(RecordDrop(), tID, DungeonGold, DungeonGoldCount);
        }
        QuestManager.Instance.UpdateQuest(eDefineConditionType.KillSpecificMonster, tID, 1);
        QuestManager.Instance.UpdateQuest(eDefineConditionType.KillTypeMonster, (long)UnitType, 1);
    }
}
