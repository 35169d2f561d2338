namespace Honeymoor.Importer.Design;

/// <summary>The document of all modes besides the field. Its members carry the names that the document uses.</summary>
public sealed record ModeBook(
    IReadOnlyList<ModeBook.Dungeon> Dungeons,
    ModeBook.SpecialDungeonMode SpecialDungeon,
    ModeBook.TowerMode Tower,
    ModeBook.ArenaMode Arena,
    ModeBook.BossRushMode BossRush,
    ModeBook.ChaosRuinsMode ChaosRuins,
    ModeBook.LabyrinthMode Labyrinth,
    ModeBook.RequestMode Requests,
    ModeBook.WheelMode Wheel,
    ModeBook.AwayMode Away,
    ModeBook.HuntPace Hunt,
    IReadOnlyList<ModeBook.AttendanceDay> Attendance,
    IReadOnlyList<ModeBook.AttendanceDay> WelcomeBack)
{
    public sealed record Dungeon(long ID, string Key, string Name, string Text, string Ticket, int Time, int MaxLevel, DungeonBoss Boss,
        string FirstClear, DungeonTwist Twist, string Room);

    /// <summary>More damage for one style of heroes, or against one race of monsters.</summary>
    public sealed record DungeonTwist(eDefineKeyword Of, eDefineKeyword Against, float Damage);

    public sealed record DungeonBoss(
        string Figure, string Skin, string Name, string Line, eDefineKeyword Race, eDefineKeyword Style, float Health, float Attack, float Defense,
        float HealthGrowth, float AttackGrowth, float DefenseGrowth);

    public sealed record SpecialDungeonMode(long ID, string Name, string Text, int Levels);

    public sealed record TowerMode(
        string Name, string Text, int Floors, int Time, double TotalHealth, IReadOnlyList<TowerGrowth> Growth, double AttackOfOneEnemy);

    public sealed record TowerGrowth(int UpToFloor, double PerFloor);

    public sealed record ArenaMode(string Text, int Time, int Tiers, int ScorePerTier, int StartScore, string WinReward, string LoseReward, int TokensPerDay);

    public sealed record BossRushMode(string Name, string Text, int Time, IReadOnlyList<BossRushPhase> Phases);

    public sealed record BossRushPhase(int Phase, string Boss, double Health, double Attack, double Defense, long Score);

    public sealed record ChaosRuinsMode(string Name, int Time, IReadOnlyList<ChaosRuler> Rulers, float BossHealth, float BossAttack,
        ChaosRuinsHelper Helper, IReadOnlyList<ChaosRuinsBand> Levels);

    /// <summary>Who sits in the ruins for a week.</summary>
    public sealed record ChaosRuler(string Name, string Text, string Figure);

    /// <summary>Small company of the boss; one more comes to each of its places after every few seconds.</summary>
    public sealed record ChaosRuinsHelper(string Name, string Text, string Figure, float Health, float Attack, float Defense, float Every);

    public sealed record ChaosRuinsBand(
        int MinLevel, int MaxLevel, long RequireBossDamageValue, float AddLevelRequireBossDamageWeight, float BossAttackGainPerLevel);

    public sealed record LabyrinthMode(string Name, string Text, int Floors, IReadOnlyList<LabyrinthBand> Bands);

    public sealed record LabyrinthBand(
        int MinFloorCount, int MaxFloorCount, float Health, float Attack, float Defense, float HealthWeight, float AttackWeight, float DefenseWeight);

    public sealed record RequestMode(string Name, string Text, int Time, float Health, float HealthGrowth, float Attack, float AttackGrowth);

    /// <param name="Wheels">The slots of each wheel; the wheels take turns, a day each.</param>
    public sealed record WheelMode(string Price, IReadOnlyList<IReadOnlyList<WheelSlot>> Wheels);

    public sealed record WheelSlot(int Weight, string Reward);

    /// <summary>How many times the gold and hero experience that the sheet of ranks names hunting brings.</summary>
    public sealed record HuntPace(IReadOnlyList<HuntStep> Steps)
    {
        /// <summary>Grows or falls evenly from step to step, so that nobody gains much by one rank more before he goes to bed.</summary>
        public double At(int rank)
        {
            var next = Steps.FirstOrDefault(step => step.Rank > rank);
            var last = Steps.LastOrDefault(step => step.Rank <= rank);
            if (last is null || next is null) return (last ?? next)?.Times ?? 1;
            return last.Times * Math.Pow(next.Times / last.Times, (double)(rank - last.Rank) / (next.Rank - last.Rank));
        }
    }

    /// <param name="Rank">The first one of an area, since the rewards of an area grow evenly.</param>
    public sealed record HuntStep(int Rank, double Times);

    public sealed record AwayMode(double Share, int MinMinutes, int MaxMinutes);

    public sealed record AttendanceDay(int Day, string Reward);
}
