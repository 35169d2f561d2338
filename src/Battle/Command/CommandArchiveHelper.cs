using System.IO.Compression;

namespace Shared.Command;

/// <summary>Reads and writes the log of a battle: plain, or archived as one block of raw Deflate data.</summary>
public static class CommandArchiveHelper
{
    /// <summary>Bytes that an archived log may take when it is inflated: many times a long battle.</summary>
    private const int LargestLog = 1 << 24;

    /// <summary>A command's name and tick, the least that one takes.</summary>
    private const int SmallestCommand = sizeof(short) + sizeof(long);

    /// <summary>Appends the commands of a log to the result.</summary>
    /// <exception cref="InvalidDataException">The log is cut, too large, or names an unknown command; the commands
    /// before it are in the result.</exception>
    public static void Load(bool archived, MessageReader reader, Queue<ICommand> outResult)
    {
        if (!archived)
        {
            Load(reader, reader.ReadCount(SmallestCommand), outResult);
            return;
        }
        var payload = new MessageReader(Inflate(reader.ReadBytes(reader.ReadWideCount(1))));
        Load(payload, payload.ReadWideCount(SmallestCommand), outResult);
    }

    /// <exception cref="InvalidDataException">A plain log holds at most 32,767 commands.</exception>
    public static void Save(bool archived, MessageWriter writer, Queue<ICommand> commands)
    {
        if (!archived)
        {
            writer.WriteCount(commands.Count);
            Save(writer, commands);
            return;
        }
        var payload = new MessageWriter();
        payload.WriteInt32(commands.Count);
        Save(payload, commands);
        var block = Deflate(payload.Written.Span);
        writer.WriteInt32(block.Length);
        writer.WriteBytes(block);
    }

    /// <summary>An empty command of the name; these twelve are all there are.</summary>
    public static ICommand Create(string commandName) => commandName switch
    {
        nameof(InitCharacterCommand) => new InitCharacterCommand(),
        nameof(SpawnedMonsterCommand) => new SpawnedMonsterCommand(),
        nameof(BossSpawnCommand) => new BossSpawnCommand(),
        nameof(DeadCharacter) => new DeadCharacter(),
        nameof(SetTarget) => new SetTarget(),
        nameof(MoveToTarget) => new MoveToTarget(),
        nameof(Idle) => new Idle(),
        nameof(UseSkill) => new UseSkill(),
        nameof(HitProjectile) => new HitProjectile(),
        nameof(ChaosRuinBossSpawnedCommand) => new ChaosRuinBossSpawnedCommand(),
        nameof(ChaosRuinBuffCommand) => new ChaosRuinBuffCommand(),
        nameof(ChaosRuinModifyDamageLevelCommand) => new ChaosRuinModifyDamageLevelCommand(),
        _ => throw new InvalidDataException($"'{commandName}' is no command of a battle."),
    };

    private static void Load(MessageReader reader, int count, Queue<ICommand> outResult)
    {
        for (; count > 0; count--)
        {
            var command = Create(reader.ReadText());
            command.Load(reader);
            outResult.Enqueue(command);
        }
    }

    private static void Save(MessageWriter writer, Queue<ICommand> commands)
    {
        foreach (var command in commands)
        {
            writer.WriteText(command.CommandName);
            command.Save(writer);
        }
    }

    /// <summary>The block ends at a flush, without a final part of the stream; readers take it either way.</summary>
    private static ReadOnlySpan<byte> Deflate(ReadOnlySpan<byte> payload)
    {
        var block = new MemoryStream();
        using var deflater = new DeflateStream(block, CompressionLevel.Fastest, leaveOpen: true);
        deflater.Write(payload);
        deflater.Flush();
        return block.GetBuffer().AsSpan(0, (int)block.Length);
    }

    private static ArraySegment<byte> Inflate(ReadOnlySpan<byte> block)
    {
        using var inflater = new DeflateStream(new MemoryStream(block.ToArray()), CompressionMode.Decompress);
        var payload = new byte[Math.Max(512, block.Length * 4)];
        var length = 0;
        while (inflater.Read(payload, length, payload.Length - length) is var read and > 0)
        {
            length += read;
            if (length > LargestLog) throw new InvalidDataException("The log of a battle is too large.");
            if (length == payload.Length) Array.Resize(ref payload, length * 2);
        }
        return new ArraySegment<byte>(payload, 0, length);
    }
}
