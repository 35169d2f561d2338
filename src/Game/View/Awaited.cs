// The parts of the battle's view that its characters stand on and that are still on their way. Whoever brings one of them deletes it here.
using System.Numerics;
using Common;
using Honeymoor.Game.View;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Effects;
using Honeymoor.Game.View.Maps;
using Shared.Actor;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Field
{
    /// <summary>
    /// State of the running battle that tasks and view objects read through the shared instance.
    /// Nearly all of it is plain storage: setting a property here notifies nobody, so whoever
    /// changes one has to bring about the consequences as well.
    /// </summary>
    public sealed class WorldManager : PersistentManager<WorldManager>
    {
        public enum EEventSummonState { None, Playing, TimeOut, AllDeath, ClearReserved, Rewarded }

        /// <summary>
        /// None is allowed. Tests written as "is not Field", as in SearchAction and ChaseAction,
        /// then count as being off the field, while IsSimulationMap answers false.
        /// </summary>
        public TableMap? MapTable { get; set; }
        /// <summary>
        /// Storing the flag halts nothing that is already attached; effects and sounds follow only
        /// when BaseObject.SetPause is called. PauseConditional reads it afresh at each step.
        /// </summary>
        public bool Pause { get; set; }
        public bool SemiPause { get; set; }
        public bool SemiPausePlayEnabled { get; set; }
        /// <summary>
        /// While there is none, CheckJoystickInput answers false and the characters act on their
        /// own.
        /// </summary>
        public CustomJoystick? Joystick { get; set; }
        public bool FormationGaugeCancelled { get; set; }
        public bool MapCleared { get; set; }
        public bool BossRemainTimerEnabled { get; set; }
        public bool BossRemainTimerStarted { get; set; }
        public EEventSummonState EventSummonState { get; set; }
        public long EventMonsterSummonTID { get; set; }
        public short EventMonsterSummonLevel { get; set; }
        public int EventMonsterKillCount { get; set; }
        public bool EventMonsterSummonRemainTimeStarted { get; set; }
        public bool LabyrinthBattleCheckReserved { get; set; }
        public Vector3 LabyrinthBoxSpawnPosition { get; set; }
        /// <summary>
        /// Computed from MapTable at each call, so it changes together with the table and needs no
        /// reset of its own.
        /// </summary>
        public bool IsSimulationMap => MapTable is { MapType: eDefineMapType.Arena or eDefineMapType.Tower or eDefineMapType.RuinsOfChaos or eDefineMapType.BossRush };
        public bool IsAutoPlay => true;
        /// <summary>
        /// Created with the manager and without a setter, so a reference to it stays valid as long
        /// as the manager does.
        /// </summary>
        public WalkGround Floor { get; } = new();
        public SceneObject? WorldBendPivot { get; set; }
        /// <summary>
        /// The result is null for each unit type, so a caller has to handle null and not just an
        /// empty list.
        /// </summary>
        public List<SpawnPoint>? GetSpawnPoint(eDefineUnitType unitType) => null;
        public void RemoveSemiPaused(BaseObject target) { }
    }
}

namespace Honeymoor.Game.View.Maps
{
    public sealed class SpawnPoint : BaseObject
    {
        public eDefineUnitType UnitType { get; set; }
        /// <summary>
        /// Yields a tuple of zeros, so both distances and the cool time are 0 and must not be used
        /// as divisors.
        /// </summary>
        public (int Type, float MinDistance, float MaxDistance, float CoolTime) GetPatrolData() => default;
        public (float Distance, float Radius) GetReturnData() => default;
        public bool IsCharacterAlive(eDefineUnitType unitType) => false;
        public void ResetCharacter(Orv.Character character) { }
    }
}

namespace Honeymoor.Game.View.Effects
{
    public sealed class Effect : BaseObject
    {
        public void SetDirection(bool right) { }

        /// <summary>Hangs the effect on a bone of a figure; without a figure it stays where it was placed.</summary>
        public void FollowBone(Skeleton? skeleton, string boneName, bool flip) { }
    }

    public sealed class Missile : BaseObject
    {
        public void LaunchMissile(Orv.Character owner, Projectile projectile, Orv.Character? target) { }
    }

    public sealed class ProjectileFollower : BaseObject
    {
        public void Follow(Projectile? projectile) { }
    }

    public sealed class ProjectileIndicator : Component
    {
        public void Show(Projectile projectile) { }
    }

    public sealed class ProjectileDebugger : Component
    {
        public void Show(Projectile projectile) { }
    }
}

namespace Honeymoor.Game.View.Hud
{
    public sealed class CharacterHud : Component
    {
        public Orv.Character? Character { get; set; }
        /// <summary>
        /// Changes through SetDialogEnabled alone; anyone can read it, but no one outside can set
        /// it.
        /// </summary>
        public bool DialogEnabled { get; private set; }
        public void ResetHud() { }
        public void SetHealth(float hp, float maxHp) { }
        public void SetDamage(float damage, HitType hitType, bool right) { }
        /// <summary>
        /// Keeps only the flag; the id leaves no trace in this component.
        /// </summary>
        public void SetDialogEnabled(bool enabled, string id) => DialogEnabled = enabled;
        public void SetSortingOrder(int backOrder, int frontOrder) { }
        public void SetPause(bool pause) { }
        public void OnUseSkill() { }
    }
}

namespace Honeymoor.Game.View.Drops
{
    public sealed class DropItem : BaseObject;

    public sealed class DropItemPool : ResourcePool<DropItem>
    {
        public int DropItemSerial { get; set; }
        public void EnqueueRadius(long id, float radius) { }
        public void EnqueuePosition(int serial, long id, Vector3 position) { }
        public void StartLooting(int packetSerial, long tID, RewardResultPacket reward, int repeatCount) { }
    }
}
