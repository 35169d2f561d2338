/*
 * Checks the binary form of command logs, both plain and archived, and that damaged input ends in
 * an InvalidDataException. A plain log is a 16-bit count followed by the name and body of each
 * command; an archived one is a 32-bit block length and a deflate stream that starts with a 32-bit
 * count. EveryKind supplies the sample commands, while Save, Load and Archive at the end turn logs
 * into bytes and back.
 */
using System.IO.Compression;
using Shared.Actor;
using Shared.Command;

namespace Honeymoor.Battle.Tests.Command;

public sealed class CommandArchiveHelperTests
{
    /// <summary>
    /// Shared by the tests of this class, so saving must not drain the queue; the round trip reads
    /// it again after saving it.
    /// </summary>
    private static readonly Queue<ICommand> EveryKind = new(
    [
        new InitCharacterCommand
        {
            // Neighbouring fields hold different numbers, so that two swapped fields would change
            // the bytes.
            Tick = 1, Serial = 2, TID = 3, Level = 4, Grade = 5, RuneTID = 6, CostumeTID = 7, Team = TeamType.Team2,
            Position = new Vector3(8.5f, 0, -9), Direction = -Vector3.UnitX,
            StatCalibrate = { (eDefineStatType.Health, 4), (eDefineStatType.Attack, 0.5f) },
            AccrueStatusDeltaList = { (12, 0.1f), (11, 0.2f) },
            MechanismList = { (13, 1) },
        },
        new SpawnedMonsterCommand
        {
            Tick = 2, Serial = 3, SpawnTID = 4, TeamType = TeamType.Team2, Level = 5, Grade = 6, PositionX = 7, PositionZ = 8,
            AccrueStatusDeltaList = { (eDefineStatType.Defense, 9) }, BuffGeneratorSerial = 10, AttachBuffList = { 11, 12 },
        },
        new BossSpawnCommand { Tick = 3 },
        new DeadCharacter { Tick = 4, Serial = 5 },
        new SetTarget { Tick = 5, Serial = 6, TargetSerial = 7, SkillType = eDefineSkillType.Skill_Active, SkillNum = 8 },
        new MoveToTarget { Tick = 6, Serial = 7, TargetSerial = 8 },
        new Idle { Tick = 7, Serial = 8 },
        new UseSkill { Tick = 8, Serial = 9, SkillType = eDefineSkillType.Attack_Critical, SkillNum = -1 },
        new HitProjectile
        {
            Tick = 9, Serial = 10, OwnerSerial = 11, SkillTID = 12, ProjectileTID = 13, ProjectileDepth = 1,
            TargetDamages = { new(14, 15.5f, HitType.Critical | HitType.Lethal), new(16, 0, HitType.Miss) },
            StateTargetSerials = { (eDefineStateType.AddBuff, 17, 18) },
        },
        new ChaosRuinBossSpawnedCommand { Tick = 10, Serial = 11, SpawnTID = 12, PositionX = 13, PositionZ = 14 },
        new ChaosRuinBuffCommand { Tick = 11, BossSerial = 12, TargetUnit = eDefineUnitType.Hero, TargetKeywordID = 13, BuffID = 14 },
        new ChaosRuinModifyDamageLevelCommand { Tick = 12, BossSerial = 13, TID = 14, Level = 15 },
    ]);

    /// <summary>The bytes that the lists take from their peers; the sizes tell the width of every field.</summary>
    [Theory]
    [InlineData(nameof(InitCharacterCommand), 8 + 8 + 8 + 8 + 4 + 8 + 8 + 2 + 8 + 8 + (2 + 2 * 8) + (4 + 2 * 12) + (4 + 12))]
    [InlineData(nameof(SpawnedMonsterCommand), 8 + 8 + 8 + 4 + 8 + 4 + 8 + (4 + 8) + 8 + (4 + 2 * 8))]
    [InlineData(nameof(BossSpawnCommand), 8)]
    [InlineData(nameof(DeadCharacter), 16)]
    [InlineData(nameof(SetTarget), 8 + 8 + 8 + 4 + 4)]
    [InlineData(nameof(MoveToTarget), 24)]
    [InlineData(nameof(Idle), 16)]
    [InlineData(nameof(UseSkill), 22)]
    [InlineData(nameof(HitProjectile), 8 * 5 + (2 + 2 * 14) + (2 + 20) + 2)]
    [InlineData(nameof(ChaosRuinBossSpawnedCommand), 8 * 3 + 4 * 2)]
    [InlineData(nameof(ChaosRuinBuffCommand), 8 + 8 + 4 + 8 + 8)]
    [InlineData(nameof(ChaosRuinModifyDamageLevelCommand), 8 * 4)]
    public void A_command_has_its_size(string name, int size)
    {
        // Only the body of one command is measured, without the count and name that a log puts
        // before it. HitProjectile has 40 + 30 + 22 + 2 = 94 bytes. Widths belong to the command,
        // not to the field: SkillType takes 4 bytes in SetTarget but 2 in UseSkill.
        var writer = new MessageWriter();

        EveryKind.Single(command => command.CommandName == name).Save(writer);

        Assert.Equal(size, writer.Length);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_log_comes_back_as_it_was(bool archived)
    {
        var bytes = Save(archived, EveryKind);

        var received = Load(archived, bytes);

        Assert.Equal(EveryKind.Select(command => command.GetType()), received.Select(command => command.GetType()));
        // The commands are compared through their plain bytes, in the archived case too, which
        // covers every field that is written.
        Assert.Equal(Save(false, EveryKind), Save(false, received));
        // A log without commands has to survive the trip as well.
        Assert.Empty(Load(archived, Save(archived, [])));
    }

    [Fact]
    public void A_plain_use_of_a_skill_is_spelt_on_the_wire()
    {
        // The tick 0x0102 shows the byte order: it appears as 02 01, low byte first. Before it
        // come the count 1 and the length 8 of the name, two bytes each, then the name; after it
        // the serial in 8 bytes, the skill type in 2 and the skill number in 4.
        var use = new UseSkill { Tick = 0x0102, Serial = 3, SkillType = eDefineSkillType.Skill_Active, SkillNum = 1 };

        Assert.Equal(
            "0100" + "0800" + "557365536B696C6C" + "0201000000000000" + "0300000000000000" + "0300" + "01000000",
            Convert.ToHexString(Save(false, new Queue<ICommand>([use]))));
    }

    /// <summary>Other writers finish the stream; ours stops at a flush.</summary>
    [Theory]
    [InlineData(CompressionLevel.Optimal)]
    [InlineData(CompressionLevel.NoCompression)]
    public void A_finished_block_reads_like_an_unfinished_one(CompressionLevel level)
    {
        // Written by hand in the layout of an archive: count, name, body. The body of this command
        // is just its tick, so one 64-bit number completes it.
        var payload = new MessageWriter();
        payload.WriteInt32(1);
        payload.WriteText(nameof(BossSpawnCommand));
        payload.WriteInt64(42);

        var received = Load(true, Archive(payload, level));

        Assert.Equal(42, Assert.IsType<BossSpawnCommand>(Assert.Single(received)).Tick);
    }

    [Fact]
    public void Foreign_bytes_are_refused()
    {
        var log = Save(true, EveryKind);
        // Context is a real class but no command, so a name must not be accepted merely because a
        // type bears it.
        var unknown = new MessageWriter();
        unknown.WriteInt32(1);
        unknown.WriteText("Context");
        unknown.WriteInt64(1);
        // Promises int.MaxValue commands and brings none.
        var endless = new MessageWriter();
        endless.WriteInt32(int.MaxValue);
        // In order: no length at all, a length with nothing behind it, a last byte missing, a
        // length that fits a stream cut in the middle, bytes that are no deflate data, an unknown
        // name, and a count without commands. The fourth skips the old 4-byte length and writes a
        // matching one, so only the stream itself can give it away.
        byte[][] archived =
        [
            [],
            [0xFF, 0xFF, 0xFF, 0x7F],
            log[..^1],
            [.. BitConverter.GetBytes(log.Length / 2), .. log.AsSpan(4, log.Length / 2)],
            [.. BitConverter.GetBytes(8), 0xDE, 0xAD, 0xBE, 0xEF, 0xDE, 0xAD, 0xBE, 0xEF],
            Archive(unknown, CompressionLevel.Fastest),
            Archive(endless, CompressionLevel.Fastest),
        ];

        Assert.All(archived, bytes => Assert.Throws<InvalidDataException>(() => Load(true, bytes)));
        // The count reads as 32767, low byte first, with a single byte to follow.
        Assert.Throws<InvalidDataException>(() => Load(false, [0xFF, 0x7F, 0x00]));
    }

    /// <summary>The count of a plain log has 16 bits.</summary>
    [Fact]
    public void A_long_log_travels_only_archived()
    {
        // 32768 commands are one more than a signed 16-bit count can hold; the 32-bit count of an
        // archive has room for them.
        var log = new Queue<ICommand>(Enumerable.Repeat(new Idle(), short.MaxValue + 1));

        Assert.Throws<InvalidDataException>(() => Save(false, log));
        Assert.Equal(log.Count, Load(true, Save(true, log)).Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_result_carries_its_log(bool archived)
    {
        var result = new NtfBossRushResult { RewardID = 1, Archived = archived, Rank = 2 };
        EveryKind.ToList().ForEach(result.Commands.Enqueue);
        var writer = new MessageWriter();
        result.Save(writer);
        var reader = new MessageReader(writer.Written.ToArray());

        // Archived is not set here, so Load has to learn from the bytes which form the log has.
        var received = new NtfBossRushResult();
        received.Load(reader);

        // Nothing may remain unread: a leftover would mean that writer and reader disagree on the
        // layout.
        Assert.Equal((0, 1, 2, EveryKind.Count), (reader.Remaining, received.RewardID, received.Rank, received.Commands.Count));
    }

    private static byte[] Save(bool archived, Queue<ICommand> log)
    {
        var writer = new MessageWriter();
        CommandArchiveHelper.Save(archived, writer, log);
        return writer.Written.ToArray();
    }

    private static Queue<ICommand> Load(bool archived, byte[] bytes)
    {
        var log = new Queue<ICommand>();
        CommandArchiveHelper.Load(archived, new MessageReader(bytes), log);
        return log;
    }

    /// <summary>
    /// Builds the archive without CommandArchiveHelper, so the reader is tested against a stream
    /// that its own writer did not make.
    /// </summary>
    private static byte[] Archive(MessageWriter payload, CompressionLevel level)
    {
        var block = new MemoryStream();
        // Disposing the deflater writes the end of the stream, so the length may be taken only
        // afterwards. leaveOpen keeps the block readable until then.
        using (var deflater = new DeflateStream(block, level, leaveOpen: true)) deflater.Write(payload.Written.Span);
        return [.. BitConverter.GetBytes((int)block.Length), .. block.ToArray()];
    }
}
