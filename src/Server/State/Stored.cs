namespace Honeymoor.Server.State;

/// <summary>An amount of one currency or ticket.</summary>
/// <param name="Since">When the next one of those that grow back began to grow.</param>
internal sealed record Balance(long ID, long Amount, DateTime Since) : IStored;

/// <summary>So many of one item, essence or rune.</summary>
internal sealed record Pile(long ID, long Count) : IStored;

/// <param name="Stack">Spare copies.</param>
internal sealed record Hero(long ID, long Level = 1, short Grade = 0, long Stack = 0, long CostumeID = 0, long RuneID = 0) : IStored;

internal sealed record Pet(long ID, long Level = 1, int Grade = 0, long Stack = 0) : IStored;

/// <param name="IsFixed">A reset spares it; only ancient relics can be reset.</param>
internal sealed record Relic(long ID, int Level = 1, long Stack = 0, bool IsFixed = false) : IStored;

/// <summary>The level of one accessory of one hero.</summary>
internal sealed record Accessory(long Hero, eDefineAccessoryType Type, int Level) : IStored
{
    public long ID => KeyOf(Hero, Type);

    public static long KeyOf(long hero, eDefineAccessoryType type) => hero * 10 + (long)type;
}

/// <summary>The potentials of a hero.</summary>
internal sealed record Potential(long ID, IReadOnlyList<PotentialLine> Lines) : IStored;

internal readonly record struct PotentialLine(long Option, bool IsFixed = false);

/// <summary>What was drawn from a costume summon since it opened.</summary>
internal sealed record CostumeDraws(long ID, DateTime Start, IReadOnlyList<long> Packages) : IStored;

/// <summary>The level of one stat on one training board.</summary>
/// <param name="Steps">The highest level at that time. Boards had 20 as long as it wasn't noted.</param>
internal sealed record Training(long Board, eDefineStatType Stat, int Level, int Steps = 20) : IStored
{
    public long ID => KeyOf(Board, Stat);

    public static long KeyOf(long board, eDefineStatType stat) => board * 100 + (long)stat;
}

/// <summary>What is chosen of the masteries, each of another level.</summary>
internal sealed record MasteryPreset(long ID, string Name, IReadOnlyList<MasteryChoice> Choices) : IStored;

internal readonly record struct MasteryChoice(long Level, long Mastery);

/// <summary>The preset of masteries that a content uses.</summary>
/// <param name="ID">An <see cref="eContentsType"/>.</param>
internal sealed record MasteryUse(long ID, long Preset) : IStored;

/// <summary>The formations of one mode.</summary>
/// <param name="ID">An <see cref="eDefinePresetType"/>.</param>
internal sealed record Formations(long ID, short Selected, IReadOnlyList<Formation> List) : IStored;

internal sealed record Formation(string Name, IReadOnlyList<Place> Heroes);

internal readonly record struct Place(long Hero, short Slot);

/// <summary>Where the player is on one line of quests.</summary>
/// <param name="ID">The quest that the line began with.</param>
/// <param name="QuestID">The quest that counts now.</param>
internal sealed record QuestLine(long ID, long QuestID, long Count, bool IsRewarded = false) : IStored;

/// <summary>The summons of one line and what they have led to.</summary>
/// <param name="ID">An <see cref="eDefineGachaType"/>.</param>
internal sealed record SummonLine(long ID, int Level = 1, long Count = 0, int RewardedLevel = 0) : IStored;

/// <param name="BonusID">The last milestone that was claimed.</param>
internal sealed record Banner(long ID, long Count = 0, long BonusID = 0) : IStored;

/// <summary>What the player bought of a product in the period that <paramref name="Time"/> lies in.</summary>
internal sealed record Purchase(long ID, int Count, DateTime Time) : IStored;

/// <summary>Something that is so until a time: a cool-down, a buff, a ticket.</summary>
internal sealed record Lasting(long ID, DateTime EndTime) : IStored;

/// <summary>How far a ladder was climbed, and when last.</summary>
internal sealed record Ladder(long ID, int Step, DateTime Time) : IStored;

/// <param name="Level">The next level to play.</param>
/// <param name="FreeStep">The last level whose reward was taken.</param>
/// <param name="PaidStep">The same on the track that is bought level by level.</param>
/// <param name="OpenStep">Up to where that track was bought.</param>
/// <param name="Clears">Fights won by the server; none where the game fights by itself.</param>
/// <param name="Defeats">The others.</param>
internal sealed record Dungeon(
    long ID, int Level = 1, int FreeStep = 0, int PaidStep = 0, int OpenStep = 0, int Clears = 0, int Defeats = 0) : IStored;

/// <summary>How the season in the arena goes.</summary>
/// <param name="ID">An <see cref="eDefineArenaType"/>.</param>
/// <param name="Tokens">Tokens earned on the day of <paramref name="Day"/>.</param>
/// <param name="Day">The latest time at which a match was fought.</param>
/// <param name="LastScore">The score at the end of the season before; 0 without one.</param>
/// <param name="LastSeason">The number of that season.</param>
/// <param name="Match">The score around which the next opponent is looked for, whatever the own one is; 0 before the first fight.</param>
internal sealed record ArenaRecord(
    long ID, int Wins = 0, int Losses = 0, double Score = 0, int Tokens = 0, DateTime Day = default, double LastScore = 0, long LastSeason = 0,
    double Match = 0) : IStored;

/// <summary>A season of the boss rush.</summary>
/// <param name="Start">When the season began.</param>
/// <param name="Phase">Lords beaten in the latest run.</param>
/// <param name="RewardID">The last reward for the total score that was taken, or sent when the season ended.</param>
internal sealed record RushRecord(long ID, DateTime Start, int Phase = 0, long Score = 0, long TotalScore = 0, int BestPhase = 0,
    long BestScore = 0, long RewardID = 0) : IStored;

/// <summary>The best score in the chaos ruins of the week that <paramref name="Time"/> lies in.</summary>
internal sealed record RuinRecord(long ID, long Score, DateTime Time) : IStored;

/// <param name="Kind">The row that holds its words.</param>
/// <param name="PackageID">What lies in it; 0 for nothing.</param>
internal sealed record Letter(long ID, long Kind, long PackageID, DateTime Time, bool IsRead = false) : IStored;

/// <summary>A mission of the festival that began at <paramref name="Start"/>.</summary>
internal sealed record FestivalTask(long ID, DateTime Start, int Count = 0, bool IsRewarded = false) : IStored;

/// <summary>Days on which the player bought something in a shop that rewards them.</summary>
/// <param name="Start">When the shop's period began.</param>
/// <param name="Received">The last day whose reward was taken.</param>
internal sealed record ShopDays(long ID, DateTime Start, short Days = 0, DateTime LastDay = default, short Received = 0) : IStored;

/// <summary>Somebody whom the player doesn't want to hear.</summary>
internal sealed record ChatBlock(long ID, string Name, long PortraitID, long FrameID) : IStored;

/// <summary>A way through the maze.</summary>
/// <param name="Offers">What the trader of the floor sells.</param>
/// <param name="TraderID">Who was met on the floor; 0 for nobody.</param>
/// <param name="HeroID">Who may be hired there; 0 for nobody.</param>
internal sealed record MazeRun(
    long ID, int Floor, bool IsCleared, IReadOnlyList<long> Offers, IReadOnlyList<long> Bought, long TraderID = 0, long HeroID = 0) : IStored;

/// <summary>A crew that the player founded and leads.</summary>
/// <param name="JoinType">A <see cref="CrewJoinType"/>.</param>
/// <param name="Kicked">Who was sent away for good, by the numbers they go by: neighbours, who never ask to come back.</param>
internal sealed record FoundedCrew(long ID, string Name, byte JoinType, string Code, DateTime Time, IReadOnlyList<long> Kicked) : IStored;

/// <summary>What a fallen monster brought.</summary>
/// <param name="Number">Counts the player's payments.</param>
/// <param name="Serial">The game's own number of the fall.</param>
internal sealed record Payment(long ID, long Number, int Serial, long Monster, IReadOnlyList<PaymentLine> Lines) : IStored;

internal readonly record struct PaymentLine(eDefineMetaType Type, long ID, long Amount, bool IsNew);

/// <summary>A monster that somebody wants gone.</summary>
/// <param name="Level">The highest level at which it was beaten.</param>
/// <param name="CalledLevel">The level at which it was called and not beaten yet; 0 for none.</param>
internal sealed record Wanted(long ID, short Level = 0, short CalledLevel = 0) : IStored;

/// <param name="IsRewarded">The reward for its highest level was taken.</param>
internal sealed record Research(long ID, int Level = 0, bool IsRewarded = false) : IStored;

/// <summary>Something that the player has or has done.</summary>
internal sealed record Mark(long ID) : IStored;

/// <param name="ID">The <see cref="TableMail"/> with its words.</param>
/// <param name="Time">When it was hung up.</param>
internal sealed record Notice(long ID, DateTime Time, bool IsRead = false) : IStored;

/// <summary>The rewards taken from both rows of a season pass.</summary>
internal sealed record Pass(long ID, int FreeStep = 0, int PaidStep = 0, bool IsPaid = false) : IStored;
