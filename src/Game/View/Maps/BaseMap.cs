using System.Numerics;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;
using Shared;

namespace Honeymoor.Game.View.Maps;

/// <summary>
/// The root of a loaded map: its cameras and its land, and the party that fights on it. Its scene hands it the row, lets it
/// show its land, starts it, and takes everything back before it goes.
/// </summary>
public abstract partial class BaseMap : Component, IEventListener
{
    private Routine? _waitingForHeroes;
    private bool _hasBegun;

    /// <summary>The row of the map, set by the scene.</summary>
    public TableMap? Table { get; set; }

    /// <summary>How strongly the world falls away to the sides, and how many units of it stay flat.</summary>
    public float CurvedSize { get; init; } = 1.2f;

    public float CurvedOffset { get; init; } = 20f;

    public IReadOnlyList<CameraAsset> CameraDataList { get; set; } = [];

    public int CameraDataCount => CameraDataList.Count;

    /// <summary>The camera that the player has chosen, or the last that the map has.</summary>
    public CameraAsset? ChosenCamera => CameraDataCount == 0 ? null : GetCameraData(Math.Min(DataManager.Instance.CameraNum, CameraDataCount - 1));

    /// <summary>The land that moves with the leader.</summary>
    public GroundView? Background { get; set; }

    /// <summary>Between these two places of the leader the land moves from one of its ends to the other.</summary>
    public Vector3 MinPivotPosition { get; set; }

    public Vector3 MaxPivotPosition { get; set; }

    public Vector3 MinBackgroundPosition { get; set; }

    public Vector3 MaxBackgroundPosition { get; set; }

    protected static WorldManager World => WorldManager.Instance;

    protected static CharacterManager Characters => CharacterManager.Instance;

    public (float Size, float Offset) GetCurvedValue() => (CurvedSize, CurvedOffset);

    public CameraAsset GetCameraData(int num) => CameraDataList[num];

    /// <summary>Shows the land through the camera of the scene.</summary>
    public void SetBackground()
    {
        if (Background is null || CameraManager.Instance.MainCamera is not { } camera || !camera.Exists()) return;
        Background.Object.SetParent(camera.Object, keepPlace: true);
        Background.Object.LocalPosition = (MinBackgroundPosition + MaxBackgroundPosition) / 2f;
        Background.ShowThrough(camera);
    }

    /// <summary>Moves the far land a little as the leader walks.</summary>
    public void SetBackgroundPosition(Vector3 position)
    {
        if (Background is null) return;
        var x = Share(position.X, MinPivotPosition.X, MaxPivotPosition.X);
        var z = Share(position.Z, MinPivotPosition.Z, MaxPivotPosition.Z);
        var (min, max) = (MinBackgroundPosition, MaxBackgroundPosition);
        Background.Object.LocalPosition = new Vector3(float.Lerp(min.X, max.X, x), float.Lerp(min.Y, max.Y, z), float.Lerp(min.Z, max.Z, z));

        static float Share(float at, float from, float to) => from == to ? 0f : Math.Clamp((at - from) / (to - from), 0f, 1f);
    }

    /// <summary>Begins the map, also for another rank of it.</summary>
    public virtual void InitializeMap()
    {
        _hasBegun = true;
        World.MapCleared = false;
        World.MapClearRequested = false;
        World.StopBossTimer();
        World.BossRemainTime = World.GetBossBattleTime();
        World.ResetEventMonsterSummonData();
        World.ClearQuestSpawnPoint();
        World.ClearAllSpawnPoint();
        Characters.ClearAllCharacter();
        CameraManager.Instance.StopSequence();
        CameraManager.Instance.ResetFollowTarget();
        World.SetSemiPause(Table is { MapType: eDefineMapType.Dungeon or eDefineMapType.Tower });
    }

    /// <summary>Gives everything back that the map has taken from pools.</summary>
    public virtual void ReturnResources()
    {
        World.ClearQuestSpawnPoint();
        World.ClearAllSpawnPoint();
        Characters.ClearAllCharacter();
        if (Background is null || Background.Object.Parent == Object) return;
        Background.Hide();
        Background.Object.SetParent(Object);
        Background.Object.SiblingIndex = 0;
    }

    public virtual void SetPause(bool pause) { }

    /// <summary>Brings the party of a formation, or of the one chosen for the kind of this map.</summary>
    /// <param name="reset">The party begins anew at its spawn point.</param>
    public void SpawnHero(bool reset, eDefinePresetType presetType = eDefinePresetType.None, int presetNum = 0)
    {
        if (Characters.MySpawnPoint is not { } spawnPoint || !spawnPoint.Exists()) return;
        if (presetType == eDefinePresetType.None) (presetType, presetNum) = GetPreset(presetNum);
        spawnPoint.SpawnHero(reset, presetType, presetNum);
        foreach (var hero in Characters.MyHeroList)
        {
            if (hero.HeroStatus == eHeroStatus.Death) continue;
            Context.ApplyPassiveSkill(hero.SimulationCharacter, reset);
            Context.ApplyAuraSkill(hero.SimulationCharacter);
            hero.SetInvincibility(false);
        }
        // Every hero may carry the aura of any other, so all of them have theirs first.
        foreach (var hero in Characters.MyHeroList)
        {
            if (hero.HeroStatus != eHeroStatus.Death) hero.ShowAuraEffect();
        }
        if (Table is not { MapType: eDefineMapType.Dungeon or eDefineMapType.Tower }) return;
        _waitingForHeroes?.Stop();
        _waitingForHeroes = StartRoutine(WaitToHeroSpawned(spawnPoint));
    }

    public void SpawnPet()
    {
        if (Characters.MySpawnPoint is { } spawnPoint && spawnPoint.Exists()) spawnPoint.SpawnPet();
    }

    public static void OnReviveAllMyHero()
    {
        foreach (var hero in DataManager.Instance.HeroDataList) hero.SetStatus(eHeroStatus.Alive);
    }

    protected override void OnStart() => EventManager.Instance.AddListener(this, EventManager.MapOrder);

    protected override void OnEnabled()
    {
        if (HasStarted) EventManager.Instance.ActiveListener(this, true);
    }

    protected override void OnDisabled() => EventManager.InstanceOrNone?.ActiveListener(this, false);

    protected override void OnDestroyed()
    {
        EventManager.InstanceOrNone?.RemoveListener(this);
        if (Background.Exists() && Background.Object.Parent != Object) Background.Object.Destroy();
    }

    protected override void OnFrame()
    {
        if (ChosenCamera is { } view) _ = Background?.PrepareAsync(view);
        if (Background is not null && Characters.MyLeader is { } leader) SetBackgroundPosition(leader.Object.Position);
    }

    /// <summary>The world holds still until the party stands and has shown itself.</summary>
    private static IEnumerator<Wait> WaitToHeroSpawned(SpawnPoint spawnPoint)
    {
        while ((spawnPoint.Exists() && spawnPoint.Waiting) || CameraManager.Instance.SequencePlaying) yield return Wait.NextFrame;
        if (spawnPoint.Exists() && spawnPoint.UnitType == eDefineUnitType.Hero && spawnPoint.GetAnyAliveCharacter() is not null) spawnPoint.AddSemiPaused();
        else World.SetSemiPause(false);
    }

    private (eDefinePresetType Type, int Num) GetPreset(int presetNum)
    {
        var player = DataManager.Instance;
        return Table?.MapType switch
        {
            eDefineMapType.Field => (eDefinePresetType.PresetField, player.FormationNum),
            eDefineMapType.Dungeon => (eDefinePresetType.PresetDungeon, player.DungeonFormationNum),
            eDefineMapType.Tower => (eDefinePresetType.PresetTower, player.TowerFormationNum),
            eDefineMapType.BossRush => (eDefinePresetType.PresetBossRush, player.BossRushFormationNum),
            eDefineMapType.Labyrinth => (eDefinePresetType.PresetLabyrinth, 0),
            _ => (eDefinePresetType.None, presetNum),
        };
    }
}
