using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>Brings a player into play: a new one with the first hero, every other one as last saved.</summary>
internal static class Entrance
{
    public static void Create(Turn turn, long id, string name)
    {
        turn.Session.Player = turn.World.FindPlayer(id);
        var player = turn.Player;
        player.Entity = new Entity(turn.Session.AccountID, name, turn.Now)
        {
            PortraitID = Pictures.First,
            FrameID = turn.World.Constants.DefaultProfileFrameID,
        };
        Climb.MoveTo(turn, 1);
        turn.Rewards.Grant(turn.World.Constants.CreateGoodsID);
        player.Formations.Set(new Formations((long)eDefinePresetType.PresetField, 0, [FormationBook.FirstFormation]));
        Letters.Write(turn, Letters.Welcome, turn.World.Tables.Get<TableMail>(Letters.Welcome)?.PackageID ?? 0);
        NoticeBoard.HangUpNext(turn);
        turn.Purse.Regrow();
        turn.Purse.Refill(period => period != eDefineRefreshTime.None);
    }

    /// <summary>Tells the game everything, in the order in which it can use it.</summary>
    /// <param name="isCompact">The game is in play already and only lost its connection.</param>
    public static void Enter(Turn turn, bool isCompact)
    {
        var isNewDay = CatchUp(turn, isCompact);
        Letters.Tidy(turn);
        TellWhatTheMapNeeds(turn, isCompact);
        TellTheRest(turn);
        turn.ForgetNews();
        Attendance.Visit(turn);
        Days.Settle(turn);
        if (!isCompact || isNewDay) NoticeBoard.Announce(turn);
    }

    public static AnsHeroes ListHeroes(Player player) => new() { Heroes = [.. player.Heroes.All.Select(Packets.ToPacket)] };

    public static AnsPets ListPets(Player player) => new() { Pets = [.. player.Pets.All.Select(Packets.ToPacket)] };

    public static AnsQuest ListQuests(Player player) => new() { Quests = [.. player.Quests.All.Select(Packets.ToPacket)] };

    public static AnsItems ListItems(Turn turn) => new()
    {
        CoolTime = [.. turn.Player.CoolTimes.All.Where(time => time.EndTime > turn.Now).Select(time => ((int)time.ID, time.EndTime))],
        Items = [.. turn.Player.Items.All.Select(Packets.ToItemPacket)],
    };

    /// <summary>The game opens the map with the last of these, and there it needs living heroes with all that strengthens them.</summary>
    private static void TellWhatTheMapNeeds(Turn turn, bool isCompact)
    {
        var player = turn.Player;
        turn.Send(new AnsGoodsList { GoodsList = turn.Purse.ToPackets() });
        turn.Send(new AnsMaps { Maps = Climb.ReachedMaps(turn) });
        turn.Send(new AnsDungeon
        {
            Dungeons = [.. player.Dungeons.All.Select(dungeon =>
                (dungeon.ID, dungeon.Level, dungeon.FreeStep, dungeon.PaidStep, dungeon.OpenStep, turn.Now))],
        });
        turn.Send(ListHeroes(player));
        turn.Send(new AnsCostumes { Costumes = [.. player.Costumes.All.Select(costume => costume.ID)] });
        turn.Send(ListTrainings(player));
        turn.Send(FormationBook.List(player));
        turn.Send(ListItems(turn));
        turn.Send(new AnsMonsterEssences { Essence = [.. player.Essences.All.Select(Packets.ToEssencePacket)] });
        turn.Send(new AnsMonsterResearches
        {
            Researchs = [.. player.Research.All.Select(research =>
                new MonsterResearchDataPacket { TID = research.ID, Level = research.Level, Reward = research.IsRewarded })],
        });
        turn.Send(Traits.List(turn));
        turn.Send(Masteries.Describe<AnsMasterys>(player));
        turn.Send(Masteries.ListUses(player));
        turn.Send(new AnsRelics { Relics = [.. player.Relics.All.Select(Packets.ToPacket)] });
        turn.Send(new AnsAncientRelics { Relics = [.. player.AncientRelics.All.Select(Packets.ToAncientPacket)] });
        turn.Send(ListPets(player));
        turn.Send(Gear.ListAccessories(turn));
        turn.Send(Gear.ListPotentials(player));
        turn.Send(new AnsCollectionList { TIDs = [.. player.Collections.All.Select(entry => entry.ID)] });
        turn.Send(Passes.List(turn));
        turn.Send(Summons.List(turn));
        turn.Send(new AnsFieldNpcs { Npcs = Neighbours.List(turn) });
        turn.Send(Buffs.List(turn));
        if (isCompact) turn.Send(Payments.Repeat(player));
        else Payments.Forget(player);
        turn.Send(new AnsSelectBrevans { Brevans = player.Entity.ToPacket(player.ID), Compact = isCompact });
    }

    private static void TellTheRest(Turn turn)
    {
        var player = turn.Player;
        turn.Send(new AnsAdvRemoves { List = [.. player.ShowFreeTimes.All.Select(time => (time.ID, time.EndTime))] });
        turn.Send(Shops.List(turn));
        turn.Send(ListQuests(player));
        turn.Send(Missions.List(turn));
        turn.Send(Offers.List(turn));
        turn.Send(new AnsRunes { Runes = [.. player.Runes.All.Select(Packets.ToRunePacket)] });
        turn.Send(CostumeSummons.List(turn));
        turn.Send(ResearchRewards.List(turn));
        turn.Send(Shows.List(turn));
        turn.Send(Wheel.Describe(turn));
        turn.Send(new AnsChaosRuinsSeason { TID = Ruins.Row(turn).ID, State = Ruins.State(turn) });
        if (Rush.FindSeason(turn) is { } season) turn.Send(Rush.Describe(turn, season));
        turn.Send(Festivals.ListTasks(turn));
        turn.Send(Festivals.ListProducts(turn));
        turn.World.Gossip.CatchUp(turn, isEntering: true);
        turn.Send(new AnsChatList { ChatList = ChatLog.ListWorld(turn) });
        turn.Send(ChatLog.ListBlocks(player));
        foreach (var message in new Crews(turn).List()) turn.Send(message);
        turn.Send(Attendance.List(turn));
    }

    /// <summary>Lets the time pass in which the player wasn't there.</summary>
    /// <returns>Whether a new day began in it.</returns>
    private static bool CatchUp(Turn turn, bool isCompact)
    {
        turn.Purse.Regrow();
        FitTrainings(turn);
        var isNewDay = Days.Begin(turn) is not null;
        Shows.OpenKitchen(turn);
        // A game that starts anew has no way back into the maze.
        if (!isCompact) Maze.GoHome(turn);
        AwayReward.Gather(turn);
        turn.Quests.BeginNew();
        turn.Quests.CatchUp();
        // The connection may have ended between a victory and the way to the next rank, and a game that starts anew
        // starts where the party hunts.
        var isLost = !isCompact && turn.World.Tables.Get<TableMap>(turn.Player.Entity.MapID) is not { MapType: eDefineMapType.Field, MaxRank: > 0 };
        // Whoever is in the maze still has the rank from which they went in; at the Long Table there is none.
        if (turn.Player.Entity.IsClimbing || isLost)
            Climb.MoveTo(turn, turn.Player.Entity is { IsClimbing: false, Rank: > 0 and var rank } ? rank : Climb.HighestRank(turn));
        return isNewDay;
    }

    /// <summary>A board may have more and smaller steps than before: what was trained there is worth the same.</summary>
    private static void FitTrainings(Turn turn)
    {
        foreach (var line in turn.Player.Trainings.All.ToList())
        {
            var row = turn.World.Tables.Get<TableInfluence>(line.Board)?.TableData.Find(row => row.StatusType == line.Stat);
            if (row is { MaxLV: var steps } && steps != line.Steps)
                turn.Player.Trainings.Set(line with { Level = (line.Level * steps + line.Steps - 1) / line.Steps, Steps = steps });
        }
    }

    private static AnsInfluences ListTrainings(Player player) => new()
    {
        Influences = [.. player.Trainings.All.GroupBy(line => line.Board).Select(board =>
            new InfluenceDataPacket { TID = board.Key, Levels = [.. board.Select(line => (line.Stat, line.Level))] })],
    };
}
