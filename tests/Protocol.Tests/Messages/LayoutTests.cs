/*
 * Compares what records write with bytes spelled out by hand, so that a change of order or width
 * shows even if reading and writing change together. Samples pairs hexadecimal text with a record;
 * its spaces only help the eye and are removed before comparing. Records are saved straight into a
 * writer, so no name, length prefix or flipped bits appear. A second test goes the other way, for
 * a field that is wider on the wire than in memory.
 */
namespace Honeymoor.Protocol.Tests.Messages;

/// <summary>The bytes that other programs on the wire expect.</summary>
public sealed class LayoutTests
{
    /// <summary>
    /// Numbers lie low byte first, so 1 is 01 followed by seven zeros.
    /// </summary>
    private const string Id1 = "0100000000000000";
    private const string Id2 = "0200000000000000";
    private const string NoId = "0000000000000000";

    /// <summary>
    /// Texts, lists and maps begin with a 16-bit count, so p1 is 0200 7031; a null text is written
    /// like an empty one. An amount of 500 is F401 and six zero bytes, a Value of 1500 is DC050000.
    /// Enums differ in width: ChaosRuinsClearCount takes two bytes, eDefineMetaType.Goods four and
    /// an admin command eight, so -1 is eight times FF. UnlockedStep2 is set to 9 but appears
    /// nowhere in the bytes. A Guid has its first three groups reversed, as in Guid.ToByteArray.
    /// </summary>
    public static TheoryData<string, IRecord> Samples => new()
    {
        // Whatever the field holds, a login carries this build's version.
        {
            "0200 7031" + "0100 74" + "0000" + "0A00" + "0000 0100 0800",
            new ReqLoginWithKorvath { PID = "p1", token = "t", LanguageID = 10, Version = new() { Major = 9 } }
        },
        {
            "0700 5265714D61696C" + "0C000000",
            new AnsNak { Type = "ReqMail", Error = eErrorCode.IlligalPacketVersion }
        },
        // A derived message begins with the fields of its base.
        { "05000000" + "0000" + Id2, new ReqKeepAlive { Key = 5, BattlePower = 2 } },
        { "05000000" + "0100" + "07000000" + Id1, new ReqDrop { Key = 5, Drops = [(7, 1)] } },
        // A text counts bytes, not letters.
        { "0600 C3A4C3B6C3BC", new ReqChangeName { Name = "äöü" } },
        { "0000", new ReqChangeName { Name = null! } },
        // Lists inside tuples inside a list.
        {
            "01000000" + "0200" + "0100" + "0300" + "0100 41" + "0200" + Id1 + "0000" + Id2 + "0400",
            new ReqSavePreset { Type = 1, PresetNumber = 2, Presets = [(3, "A", [(1, 0), (2, 4)])] }
        },
        {
            "0100" + "0100" + "01000000" + Id2 + "F401000000000000" + "00",
            new GachaRewardResultPacket
            {
                RewardPacks = [[new() { Type = eDefineMetaType.Goods, TID = 2, Amount = 500 }]],
            }
        },
        // Maps, one of them empty.
        { "0100" + Id1 + "0100" + Id2 + NoId + "03000000" + "0000C03F" + "0000" + "00000040" + Id1, Report() },
        // Widths that differ from those in memory.
        {
            "01000000" + "0400" + "0700000000000000",
            new AnsAccCounts { AccCounts = [(eDefineAccuCountDataType.ChaosRuinsClearCount, 7)] }
        },
        { "0100" + Id1, new NtfMissionReset { Types = [eDefineQuestType.DailyMission] } },
        {
            "01000000" + "0100" + Id1 + "FF00",
            new MissionCompleteDataPacket { Type = eDefineQuestType.DailyMission, Completes = [(1, 255)] }
        },
        {
            Id1 + Id2 + "01000000" + "00000000" + "DC050000" + "0100",
            new ReqBuyInShop { ShopID = 1, ProductID = 2, MetaType = eDefineMetaType.Goods, Value = 1500, BuyCount = 1 }
        },
        {
            "0000" + NoId + "00000000" + "0200" + Id1,
            new AnsPlayRouletteResult { RouletteType = eDefineRouletteType.Gold, ResultRouletteRewardID = 1 }
        },
        { Id1 + "C8000000", new AnsChaosRuinsSeason { TID = 1, State = 200 } },
        {
            "FFFFFFFFFFFFFFFF" + Id1 + NoId + NoId + NoId + NoId,
            new AnsAdminCommand { Type = (eAdminCommandType)(-1), Variable1 = 1 }
        },
        // What is sent when nothing was set.
        {
            NoId + NoId + NoId + NoId + NoId + NoId + NoId + NoId + "0000000000000080" + "0000000000000080",
            new BossRushDataPacket()
        },
        { "0100" + NoId + "0000" + "01000000" + "0000" + NoId, new AnsBossRushRankerDetail { Formations = [new()] } },
        { NoId + "0100" + "0000" + "0000", new ReqDungeonPassReward { Data = new() { Step1 = 1, UnlockedStep2 = 9 } } },
        {
            "33221100554477668899AABBCCDDEEFF",
            new ReqReadMail { ID = new Guid("00112233-4455-6677-8899-aabbccddeeff") }
        },
    };

    [Theory]
    [MemberData(nameof(Samples), DisableDiscoveryEnumeration = true)]
    public void Fields_lie_as_expected(string bytes, IRecord record)
    {
        var writer = new MessageWriter();
        record.Save(writer);

        Assert.Equal(bytes.Replace(" ", ""), Convert.ToHexString(writer.Written.Span));
    }

    /// <summary>
    /// 300 is 2C010000; its low byte 2C is 44, and the 256 above it is lost. 200 fits and stays.
    /// </summary>
    [Theory]
    [InlineData("2C010000", 44)]
    [InlineData("C8000000", 200)]
    public void A_byte_keeps_the_low_bits_of_what_it_reads(string bytes, byte expected)
    {
        var season = new AnsChaosRuinsSeason();
        // NoId fills the eight bytes of TID, which come before State.
        season.Load(new MessageReader(Convert.FromHexString(NoId + bytes)));

        Assert.Equal(expected, season.State);
    }

    /// <summary>
    /// HitReport can only be filled after construction here, as its map is added to in place. The
    /// single hit becomes Id2, NoId, 03000000 and 0000C03F, which is 1.5 as a float; the 0000
    /// behind it is the empty map.
    /// </summary>
    private static BattleReportPacket Report()
    {
        var report = new BattleReportPacket { Duration = 2, BattlePower = 1 };
        report.HitReport.HitReport.Add(1, [(2, 0, 3, 1.5f)]);
        return report;
    }
}
