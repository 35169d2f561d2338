namespace Honeymoor.Server.State;

/// <summary>Everything that the server remembers of a player.</summary>
internal sealed class Player
{
    private readonly IRecords[] _all;

    public Player(long id)
    {
        ID = id;
        _all =
        [
            Entities, Goods, Items, Essences, Runes, Heroes, Costumes, Pets, Relics, AncientRelics, Accessories,
            Potentials, CostumeDraws, Trainings, Formations, SummonLines, Banners, Quests, MissionBonuses, Purchases,
            CoolTimes, Buffs, Offers, Neighbours, Calendars, Shows, ShowFreeTimes, Traits, Passes, Dungeons, Arena, Rushes, Ruins, Letters,
            MasteryPresets, MasteryUses,
            FestivalTasks, ShopDays, Blocks, Mazes, FoundedCrews, Memberships, Wanted, Research, ResearchRewards,
            DailyRewards, Wheels, Collections, Counters, Payments,
        ];
    }

    public long ID { get; }

    public Entity Entity
    {
        get => Entities.Find(0) ?? throw new InvalidOperationException($"Player {ID} has no entity.");
        set => Entities.Set(value);
    }

    public Records<Entity> Entities { get; } = new("Entity");
    public Records<Balance> Goods { get; } = new("Goods");
    public Records<Pile> Items { get; } = new("Item");
    public Records<Pile> Essences { get; } = new("Essence");
    public Records<Pile> Runes { get; } = new("Rune");
    public Records<Hero> Heroes { get; } = new("Hero");
    public Records<Mark> Costumes { get; } = new("Costume");
    public Records<Pet> Pets { get; } = new("Pet");
    public Records<Relic> Relics { get; } = new("Relic");
    public Records<Relic> AncientRelics { get; } = new("AncientRelic");
    public Records<Accessory> Accessories { get; } = new("Accessory");
    public Records<Potential> Potentials { get; } = new("Potential");
    public Records<CostumeDraws> CostumeDraws { get; } = new("CostumeDraws");
    public Records<Training> Trainings { get; } = new("Training");
    public Records<Formations> Formations { get; } = new("Formation");
    public Records<SummonLine> SummonLines { get; } = new("SummonLine");
    public Records<Banner> Banners { get; } = new("Banner");
    public Records<QuestLine> Quests { get; } = new("Quest");

    /// <summary>Claimed bonuses for a number of missions.</summary>
    public Records<Mark> MissionBonuses { get; } = new("MissionBonus");

    public Records<Purchase> Purchases { get; } = new("Purchase");

    /// <summary>By category of items.</summary>
    public Records<Lasting> CoolTimes { get; } = new("CoolTime");

    /// <summary>Buffs of the whole party.</summary>
    public Records<Lasting> Buffs { get; } = new("Buff");

    /// <summary>Surprise offers, also those that are over.</summary>
    public Records<Lasting> Offers { get; } = new("Offer");

    /// <summary>Until when neighbours have nothing.</summary>
    public Records<Lasting> Neighbours { get; } = new("Neighbour");

    /// <summary>Attendance boards.</summary>
    public Records<Ladder> Calendars { get; } = new("Calendar");

    /// <summary>Rewards for puppet shows.</summary>
    public Records<Ladder> Shows { get; } = new("Show");

    /// <summary>Times in which rewards come without the show.</summary>
    public Records<Lasting> ShowFreeTimes { get; } = new("ShowFreeTime");

    public Records<Mark> Traits { get; } = new("Trait");
    public Records<MasteryPreset> MasteryPresets { get; } = new("MasteryPreset");
    public Records<MasteryUse> MasteryUses { get; } = new("MasteryUse");
    public Records<Pass> Passes { get; } = new("Pass");

    public Records<Dungeon> Dungeons { get; } = new("Dungeon");
    public Records<ArenaRecord> Arena { get; } = new("Arena");
    public Records<RushRecord> Rushes { get; } = new("Rush");
    public Records<RuinRecord> Ruins { get; } = new("Ruin");
    public Records<Letter> Letters { get; } = new("Letter");
    public Records<FestivalTask> FestivalTasks { get; } = new("FestivalTask");
    public Records<ShopDays> ShopDays { get; } = new("ShopDays");
    public Records<ChatBlock> Blocks { get; } = new("ChatBlock");
    public Records<MazeRun> Mazes { get; } = new("Maze");
    public Records<FoundedCrew> FoundedCrews { get; } = new("FoundedCrew");

    /// <summary>Crews that the player joined, each with the time.</summary>
    public Records<Lasting> Memberships { get; } = new("Membership");

    public Records<Wanted> Wanted { get; } = new("Wanted");
    public Records<Research> Research { get; } = new("Research");

    /// <summary>Rewards taken for the research of a region, by region and step.</summary>
    public Records<Mark> ResearchRewards { get; } = new("ResearchReward");

    /// <summary>Spins of the wheel.</summary>
    public Records<Ladder> Wheels { get; } = new("Wheel");

    /// <summary>Rewards that are given once a day, by what gives them.</summary>
    public Records<Lasting> DailyRewards { get; } = new("DailyReward");

    public Records<Mark> Collections { get; } = new("Collection");

    /// <summary>By kind of lifetime counter.</summary>
    public Records<Pile> Counters { get; } = new("Counter");

    /// <summary>The latest falls that were paid for.</summary>
    public Records<Payment> Payments { get; } = new("Payment");

    public void Load(string kind, string json) => Array.Find(_all, records => records.Kind == kind)?.Load(json);

    /// <summary>What the running request changed.</summary>
    public IEnumerable<(string Kind, long ID, string? Json)> Changes() =>
        _all.SelectMany(records => records.Changes().Select(change => (records.Kind, change.ID, change.Json)));

    public void Commit()
    {
        foreach (var records in _all) records.Commit();
    }

    public void Undo()
    {
        foreach (var records in _all) records.Undo();
    }

    public void ForgetNews()
    {
        foreach (var records in _all) records.ForgetNews();
    }
}
