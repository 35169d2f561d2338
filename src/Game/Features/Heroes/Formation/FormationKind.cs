namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>How the formations of one mode are edited.</summary>
/// <param name="PresetCount">The least number of formations to choose from.</param>
/// <param name="ClosedEvent">Tells the mode's lobby that the editor has closed.</param>
/// <param name="StoreNum">Remembers the chosen formation as soon as the player changes to it; the field waits until it is saved.</param>
internal sealed record FormationKind(int PresetCount = 5, EventType? ClosedEvent = null, Action<DataManager, int>? StoreNum = null, bool ShowsLeader = true)
{
    private static readonly FormationKind Other = new();
    private static readonly FormationKind Field = new(PresetCount: 3);
    private static readonly FormationKind Arena = new(ClosedEvent: EventType.ArenaLobbyUpdate,
        StoreNum: static (player, num) => player.ArenaFormationNum = num, ShowsLeader: false);
    private static readonly FormationKind Dungeon = new(ClosedEvent: EventType.DungeonLobbyUpdate,
        StoreNum: static (player, num) => player.DungeonFormationNum = num);
    private static readonly FormationKind Tower = new(ClosedEvent: EventType.TowerLobbyUpdate,
        StoreNum: static (player, num) => player.TowerFormationNum = num, ShowsLeader: false);
    private static readonly FormationKind Ruin = new(ClosedEvent: EventType.ChaosRuinLobbyUpdate,
        StoreNum: static (player, num) => player.ChaosRuinFormationNum = num, ShowsLeader: false);
    private static readonly FormationKind BossRush = new(ClosedEvent: EventType.BossRushLobbyUpdate,
        StoreNum: static (player, num) => player.BossRushFormationNum = num, ShowsLeader: false);

    public static FormationKind Of(eDefinePresetType type) => type switch
    {
        eDefinePresetType.PresetField => Field,
        eDefinePresetType.PresetArena or eDefinePresetType.PresetArenaOther => Arena,
        eDefinePresetType.PresetDungeon or eDefinePresetType.PresetSpecialDungeon => Dungeon,
        eDefinePresetType.PresetTower => Tower,
        eDefinePresetType.PresetRuin => Ruin,
        eDefinePresetType.PresetBossRush => BossRush,
        _ => Other,
    };

    /// <summary>The number of the formation that goes to fight.</summary>
    public static int ChosenNum(eDefinePresetType type)
    {
        var player = DataManager.Instance;
        return type switch
        {
            eDefinePresetType.PresetField => player.FormationNum,
            eDefinePresetType.PresetDungeon or eDefinePresetType.PresetSpecialDungeon => player.DungeonFormationNum,
            eDefinePresetType.PresetTower => player.TowerFormationNum,
            eDefinePresetType.PresetRuin => player.ChaosRuinFormationNum,
            eDefinePresetType.PresetBossRush => player.BossRushFormationNum,
            _ => 0,
        };
    }
}
