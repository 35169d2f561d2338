namespace Honeymoor.Server.State;

/// <summary>Everything that the server remembers of a player.</summary>
internal sealed class Player(long id, RecordBook book)
{
    /// <summary>The kind of the record without which there is no player.</summary>
    public const string OwnKind = "Entity";

    public Player(long id) : this(id, new RecordBook()) { }

    public long ID => id;

    /// <summary>All of it, for the store.</summary>
    public RecordBook Book => book;

    public Entity Entity
    {
        get => Entities.Find(0) ?? throw new InvalidOperationException($"Player {id} has no entity.");
        set => Entities.Set(value);
    }

    public Records<Entity> Entities { get; } = book.Add<Entity>(OwnKind);
    public Records<Balance> Goods { get; } = book.Add<Balance>("Goods");
    public Records<Pile> Items { get; } = book.Add<Pile>("Item");
    public Records<Pile> Essences { get; } = book.Add<Pile>("Essence");
    public Records<Pile> Runes { get; } = book.Add<Pile>("Rune");
    public Records<Hero> Heroes { get; } = book.Add<Hero>("Hero");
    public Records<Mark> Costumes { get; } = book.Add<Mark>("Costume");
    public Records<Pet> Pets { get; } = book.Add<Pet>("Pet");
    public Records<Relic> Relics { get; } = book.Add<Relic>("Relic");
    public Records<Relic> AncientRelics { get; } = book.Add<Relic>("AncientRelic");
    public Records<Accessory> Accessories { get; } = book.Add<Accessory>("Accessory");
    public Records<Potential> Potentials { get; } = book.Add<Potential>("Potential");
    public Records<CostumeDraws> CostumeDraws { get; } = book.Add<CostumeDraws>("CostumeDraws");
    public Records<Training> Trainings { get; } = book.Add<Training>("Training");
    public Records<Formations> Formations { get; } = book.Add<Formations>("Formation");
    public Records<SummonLine> SummonLines { get; } = book.Add<SummonLine>("SummonLine");
    public Records<Banner> Banners { get; } = book.Add<Banner>("Banner");
    public Records<QuestLine> Quests { get; } = book.Add<QuestLine>("Quest");

    /// <summary>Claimed bonuses for a number of missions.</summary>
    public Records<Mark> MissionBonuses { get; } = book.Add<Mark>("MissionBonus");

    public Records<Purchase> Purchases { get; } = book.Add<Purchase>("Purchase");

    /// <summary>By category of items.</summary>
    public Records<Lasting> CoolTimes { get; } = book.Add<Lasting>("CoolTime");

    /// <summary>Buffs of the whole party.</summary>
    public Records<Lasting> Buffs { get; } = book.Add<Lasting>("Buff");

    /// <summary>Surprise offers, also those that are over.</summary>
    public Records<Lasting> Offers { get; } = book.Add<Lasting>("Offer");

    /// <summary>Until when neighbours have nothing.</summary>
    public Records<Lasting> Neighbours { get; } = book.Add<Lasting>("Neighbour");

    /// <summary>Attendance boards.</summary>
    public Records<Ladder> Calendars { get; } = book.Add<Ladder>("Calendar");

    /// <summary>Rewards for puppet shows.</summary>
    public Records<Ladder> Shows { get; } = book.Add<Ladder>("Show");

    /// <summary>Times in which rewards come without the show.</summary>
    public Records<Lasting> ShowFreeTimes { get; } = book.Add<Lasting>("ShowFreeTime");

    public Records<Mark> Traits { get; } = book.Add<Mark>("Trait");
    public Records<MasteryPreset> MasteryPresets { get; } = book.Add<MasteryPreset>("MasteryPreset");
    public Records<MasteryUse> MasteryUses { get; } = book.Add<MasteryUse>("MasteryUse");
    public Records<Pass> Passes { get; } = book.Add<Pass>("Pass");

    public Records<Dungeon> Dungeons { get; } = book.Add<Dungeon>("Dungeon");
    public Records<ArenaRecord> Arena { get; } = book.Add<ArenaRecord>("Arena");
    public Records<RushRecord> Rushes { get; } = book.Add<RushRecord>("Rush");
    public Records<RuinRecord> Ruins { get; } = book.Add<RuinRecord>("Ruin");
    public Records<Letter> Letters { get; } = book.Add<Letter>("Letter");

    /// <summary>What has hung on the notice board so far.</summary>
    public Records<Notice> Notices { get; } = book.Add<Notice>("Notice");

    public Records<FestivalTask> FestivalTasks { get; } = book.Add<FestivalTask>("FestivalTask");
    public Records<ShopDays> ShopDays { get; } = book.Add<ShopDays>("ShopDays");
    public Records<ChatBlock> Blocks { get; } = book.Add<ChatBlock>("ChatBlock");
    public Records<MazeRun> Mazes { get; } = book.Add<MazeRun>("Maze");
    public Records<FoundedCrew> FoundedCrews { get; } = book.Add<FoundedCrew>("FoundedCrew");

    /// <summary>Players who were sent away from the own crew, each with the time from which on they may come back.</summary>
    public Records<Lasting> Exiles { get; } = book.Add<Lasting>("Exile");

    /// <summary>Crews that the player joined, each with the time.</summary>
    public Records<Lasting> Memberships { get; } = book.Add<Lasting>("Membership");

    public Records<Wanted> Wanted { get; } = book.Add<Wanted>("Wanted");
    public Records<Research> Research { get; } = book.Add<Research>("Research");

    /// <summary>Rewards taken for the research of a region, by region and step.</summary>
    public Records<Mark> ResearchRewards { get; } = book.Add<Mark>("ResearchReward");

    /// <summary>Spins of the wheel.</summary>
    public Records<Ladder> Wheels { get; } = book.Add<Ladder>("Wheel");

    /// <summary>Rewards that are given once a day, by what gives them.</summary>
    public Records<Lasting> DailyRewards { get; } = book.Add<Lasting>("DailyReward");

    public Records<Mark> Collections { get; } = book.Add<Mark>("Collection");

    /// <summary>By kind of lifetime counter.</summary>
    public Records<Pile> Counters { get; } = book.Add<Pile>("Counter");

    /// <summary>The latest falls that were paid for.</summary>
    public Records<Payment> Payments { get; } = book.Add<Payment>("Payment");
}
