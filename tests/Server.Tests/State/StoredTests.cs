/*
 * Checks that each kind of record in a player's file comes through loading and saving unchanged.
 * Samples holds the stored JSON by kind. Reload creates a new player by reflection, lets the
 * collection of that kind load the sample, and serializes what it then holds. The first test
 * compares this with the sample, then renames one member at a time to prove that its value counts.
 * The second compares the kinds found on the player with those in Samples, so that a new kind
 * can't go without one.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Honeymoor.Server.Tests.State;

/// <summary>What lies in players' files is read for good. A member under another name would be gone for everybody, and so would a kind.</summary>
public sealed partial class StoredTests
{
    /// <summary>
    /// Found by its full name, so the lookup throws once the type is moved or renamed.
    /// </summary>
    private static readonly Type Player = typeof(GameServer).Assembly.GetType("Honeymoor.Server.State.Player", throwOnError: true)!;

    /// <summary>One record of each kind as the server writes it. Whoever adds a member adds it here, with a value that isn't its default.</summary>
    public static TheoryData<string, string> Samples => new()
    {
        {
            "Entity", """
            {"AccountID":3,"Name":"Lumo","CreateTime":"2026-12-01T09:30:00","ID":0,"PortraitID":1,"FrameID":2,"Level":31,"Exp":4400,"MapID":5,"Rank":12,
            "BeatenRank":11,"IsClimbing":true,"TutorialID":9,"RelicLevel":4,"PetID":1900101,"MasteryLevel":6,"MasteryPreset":2,"TowerFloor":17,"MazeFloor":8,
            "ArenaTopTier":3,"ArenaRewardTier":2,"NameTime":"2026-12-02T10:00:00","SeenTime":"2026-12-23T12:00:00","SeenOffset":"01:00:00","UncountedTime":"00:00:41",
            "AwayTime":"01:20:00","Day":"2026-12-23T00:00:00","PurchasePoint":250}
            """
        },
        { "Goods", """{"ID":1,"Amount":150,"Since":"2026-12-23T12:00:00"}""" },
        { "Item", """{"ID":2101,"Count":5}""" },
        { "Essence", """{"ID":1210201,"Count":40}""" },
        { "Rune", """{"ID":3101,"Count":2}""" },
        { "Hero", """{"ID":1100601,"Level":70,"Grade":2,"Stack":14,"CostumeID":110060101,"RuneID":3101}""" },
        { "Costume", """{"ID":110060102}""" },
        { "Pet", """{"ID":1900101,"Level":8,"Grade":1,"Stack":3}""" },
        { "Relic", """{"ID":4101,"Level":12,"Stack":6,"IsFixed":true}""" },
        { "AncientRelic", """{"ID":4201,"Level":3,"Stack":1,"IsFixed":true}""" },
        { "Accessory", """{"Hero":1100601,"Type":2,"Level":4,"ID":11006012}""" },
        { "Potential", """{"ID":1100601,"Lines":[{"Option":501,"IsFixed":true}]}""" },
        { "CostumeDraws", """{"ID":61,"Start":"2026-12-21T00:00:00","Packages":[7101,7102]}""" },
        { "Training", """{"Board":7008,"Stat":2,"Level":25,"Steps":100,"ID":700802}""" },
        { "Formation", """{"ID":1,"Selected":2,"List":[{"Name":"Bosses","Heroes":[{"Hero":1100601,"Slot":4}]}]}""" },
        { "SummonLine", """{"ID":1,"Level":3,"Count":120,"RewardedLevel":2}""" },
        { "Banner", """{"ID":62,"Count":30,"BonusID":6201}""" },
        { "Quest", """{"ID":11001,"QuestID":11004,"Count":7,"IsRewarded":true}""" },
        { "MissionBonus", """{"ID":12}""" },
        { "Purchase", """{"ID":8101,"Count":2,"Time":"2026-12-22T18:00:00"}""" },
        { "CoolTime", """{"ID":5,"EndTime":"2026-12-23T12:05:00"}""" },
        { "Buff", """{"ID":6,"EndTime":"2026-12-23T12:30:00"}""" },
        { "Offer", """{"ID":8201,"EndTime":"2026-12-24T00:00:00"}""" },
        { "Neighbour", """{"ID":7,"EndTime":"2026-12-24T12:00:00"}""" },
        { "Calendar", """{"ID":15201,"Step":4,"Time":"2026-12-23T09:00:00"}""" },
        { "Show", """{"ID":3,"Step":2,"Time":"2026-12-23T09:10:00"}""" },
        { "ShowFreeTime", """{"ID":3,"EndTime":"2027-01-20T00:00:00"}""" },
        { "Trait", """{"ID":9101}""" },
        { "MasteryPreset", """{"ID":2,"Name":"Arena","Choices":[{"Level":3,"Mastery":9203}]}""" },
        { "MasteryUse", """{"ID":4,"Preset":2}""" },
        { "Pass", """{"ID":8301,"FreeStep":9,"PaidStep":7,"IsPaid":true}""" },
        { "Dungeon", """{"ID":1,"Level":14,"FreeStep":13,"PaidStep":10,"OpenStep":20,"Clears":5,"Defeats":2}""" },
        {
            "Arena", """
            {"ID":1,"Wins":12,"Losses":5,"Score":1310.5,"Tokens":40,"Day":"2026-12-23T11:00:00","LastScore":1200.25,"LastSeason":51,"Match":1290.75}
            """
        },
        {
            "Rush", """
            {"ID":1,"Start":"2026-12-21T00:00:00","Phase":4,"Score":81000,"TotalScore":240000,"BestPhase":5,"BestScore":93000,"RewardID":9403}
            """
        },
        { "Ruin", """{"ID":1,"Score":52000,"Time":"2026-12-22T20:00:00"}""" },
        { "Letter", """{"ID":639340372843292622,"Kind":9,"PackageID":431515096,"Time":"2026-12-22T08:00:00","IsRead":true}""" },
        { "Notice", """{"ID":10,"Time":"2026-12-20T08:00:00","IsRead":true}""" },
        { "FestivalTask", """{"ID":1710101,"Start":"2026-12-21T00:00:00","Count":4,"IsRewarded":true}""" },
        { "ShopDays", """{"ID":8401,"Start":"2026-12-14T00:00:00","Days":3,"LastDay":"2026-12-22T00:00:00","Received":2}""" },
        { "ChatBlock", """{"ID":21,"Name":"Pebbin","PortraitID":4,"FrameID":2}""" },
        { "Maze", """{"ID":1,"Floor":6,"IsCleared":true,"Offers":[9501,9502],"Bought":[9501],"TraderID":31,"HeroID":1100701}""" },
        { "FoundedCrew", """{"ID":40,"Name":"Lanterns","JoinType":1,"Code":"moth","Time":"2026-12-05T19:00:00","Kicked":[1007]}""" },
        { "Exile", """{"ID":22,"EndTime":"2027-01-05T19:00:00"}""" },
        { "Membership", """{"ID":40,"EndTime":"2026-12-05T19:00:00"}""" },
        { "Wanted", """{"ID":51301201,"Level":5,"CalledLevel":6}""" },
        { "Research", """{"ID":1210201,"Level":4,"IsRewarded":true}""" },
        { "ResearchReward", """{"ID":102}""" },
        { "Wheel", """{"ID":1,"Step":3,"Time":"2026-12-23T09:20:00"}""" },
        { "DailyReward", """{"ID":2,"EndTime":"2026-12-24T00:00:00"}""" },
        { "Collection", """{"ID":9601}""" },
        { "Counter", """{"ID":14,"Count":5200}""" },
        { "Payment", """{"ID":8,"Number":2008,"Serial":311,"Monster":1210201,"Lines":[{"Type":1,"ID":2,"Amount":6,"IsNew":true}]}""" },
    };

    /// <summary>
    /// Equality comes first: a member that is no longer written is absent from the result, and one
    /// newly written is absent from the sample, so either fails. The renaming follows because
    /// equality alone can't tell a value that was read from a default that happens to be the same.
    /// </summary>
    [Theory]
    [MemberData(nameof(Samples))]
    public void Records_in_players_files_keep_every_member(string kind, string sample)
    {
        var now = Reload(kind, sample);
        // Compares the JSON as trees, so line breaks in the longer samples and the order of
        // members don't matter.
        Assert.True(JsonNode.DeepEquals(JsonNode.Parse(sample), now), $"""
            {kind}: what lies in players' files as
            {sample}
            becomes
            {now.ToJsonString()}
            Add new members to the sample. All others have to stay as they are, or players lose what they hold.
            """);
        // The ids of some kinds follow from other members.
        foreach (var member in Members.Matches(sample).Select(static match => match.Value).Where(static member => member != "\"ID\""))
        {
            // Turns {"ID":2101,"Count":5} into {"ID":2101,"Lost":5}: Count then keeps its default,
            // say 0, and differs from the 5 in now. Had the sample said 0, both would be equal and
            // the test would fail. The quotes are part of what is replaced, so "Score" leaves
            // "TotalScore" alone.
            Assert.False(JsonNode.DeepEquals(now, Reload(kind, sample.Replace(member, "\"Lost\""))),
                $"{kind}: nobody would notice the loss of {member}. Give it a value in the sample that isn't its default.");
        }
    }

    /// <summary>
    /// Looks for kinds on the player that have no sample. The opposite, a sample whose kind is
    /// gone, fails in Reload.
    /// </summary>
    [Fact]
    public void Every_kind_of_record_has_a_sample()
    {
        var missing = FindRecords().Keys.Except(Samples.Select(static sample => sample.Data.Item1)).ToList();
        Assert.True(missing.Count == 0, $"Add a sample of each of these kinds: {string.Join(", ", missing)}.");
    }

    /// <summary>
    /// Matches a quoted name with a colon right behind it, and leaves the colon out of the match.
    /// Values have a comma or bracket behind them instead. A space before the colon would hide a
    /// member from the test, so the samples are written without.
    /// </summary>
    [GeneratedRegex("\"\\w+\"(?=:)")]
    private static partial Regex Members { get; }

    /// <summary>What the server would write after it has read a record.</summary>
    private static JsonNode Reload(string kind, string json)
    {
        // Gives null for an unknown kind, so that the assertion can explain the loss where an
        // indexer would only throw.
        var records = FindRecords().GetValueOrDefault(kind);
        Assert.True(records is not null, $"No records are called {kind} any more: players lose all that they have.");
        // Load, All and Kind are sought by name at run time, so the compiler won't notice when one
        // of them is renamed.
        records.GetType().GetMethod("Load")!.Invoke(records, [json]);
        // Only the first record in All is looked at, so a sample holds just one.
        return JsonSerializer.SerializeToNode(records, records.GetType())!["All"]![0]!;
    }

    /// <summary>The records of a new player by the name of their kind.</summary>
    private static Dictionary<string, object> FindRecords()
    {
        // A new player for each call keeps what one sample has loaded out of the next comparison.
        var player = Activator.CreateInstance(Player, 1L);
        // Records`1 is the runtime name of a generic type with one type parameter, whatever its
        // argument. GetProperties gives public properties only, so a collection has to be public
        // to be seen. ToDictionary throws when two collections share a Kind.
        return Player.GetProperties().Where(static property => property.PropertyType.Name == "Records`1")
            .Select(property => property.GetValue(player)!)
            .ToDictionary(static records => (string)records.GetType().GetProperty("Kind")!.GetValue(records)!);
    }
}
