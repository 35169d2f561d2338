using System.Text.Json.Serialization;

namespace Honeymoor.Server.State;

/// <summary>The player's own record.</summary>
internal sealed record Entity(long AccountID, string Name, DateTime CreateTime) : IStored
{
    /// <summary>A player has one.</summary>
    public long ID => 0;

    public long PortraitID { get; init; }
    public long FrameID { get; init; }
    public long Level { get; init; } = 1;
    public long Exp { get; init; }
    public long MapID { get; init; }
    public long Rank { get; init; } = 1;

    /// <summary>The highest rank whose boss was beaten.</summary>
    public long BeatenRank { get; init; }

    /// <summary>A rank was just beaten, and the game hasn't yet moved on to the next.</summary>
    public bool IsClimbing { get; init; }

    public long TutorialID { get; init; }
    public int RelicLevel { get; init; } = 1;

    public long PetID { get; init; }

    /// <summary>The highest level of masteries that was bought.</summary>
    public long MasteryLevel { get; init; }

    /// <summary>The selected preset of masteries.</summary>
    public long MasteryPreset { get; init; } = 1;

    /// <summary>The next floor of the tower to fight for.</summary>
    public int TowerFloor { get; init; } = 1;

    /// <summary>The deepest floor of the maze that was cleared.</summary>
    public int MazeFloor { get; init; }

    /// <summary>The highest tier of the arena that was ever reached.</summary>
    public int ArenaTopTier { get; init; }

    /// <summary>The highest tier whose reward was taken.</summary>
    public int ArenaRewardTier { get; init; }
    public DateTime NameTime { get; init; }

    /// <summary>The last sign of life.</summary>
    public DateTime SeenTime { get; init; } = CreateTime;

    /// <summary>How far the player's clock was ahead of UTC then. States from before this was kept have none.</summary>
    public TimeSpan? SeenOffset { get; init; }

    /// <summary>Time spent here that missions haven't counted.</summary>
    public TimeSpan UncountedTime { get; init; }

    /// <summary>Time spent away that hasn't been rewarded.</summary>
    public TimeSpan AwayTime { get; init; }

    /// <summary>The day whose missions and free goods the player has.</summary>
    public DateTime Day { get; init; } = CreateTime.Date;

    public long PurchasePoint { get; init; }

    /// <summary>What the game shows of the player and has to hear of at once.</summary>
    [JsonIgnore] public (long, long, long, long, int, int) Headline => (Level, Exp, MapID, Rank, RelicLevel, ArenaTopTier);

    public BrevansDataPacket ToPacket(long id) => new()
    {
        KID = id,
        AID = AccountID,
        Server = "1",
        Name = Name,
        TID = PortraitID,
        FrameTID = FrameID,
        Level = Level,
        Exp = Exp,
        MapTID = MapID,
        MapRank = Rank,
        MasteryLevel = MasteryLevel,
        AfkTime = SeenTime,
        TutorialTID = TutorialID,
        RelicPickUpLevel = RelicLevel,
        EquipedPetTID = PetID,
        TowerLevel = TowerFloor,
        ArenaTopTier = ArenaTopTier,
        ArenaRewardTier = ArenaRewardTier,
        NameChangeTime = NameTime,
        CreateTime = CreateTime,
        WorldID = 1,
    };
}
