using System.Buffers;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using Common;
using MemoryPack;
using MessagePack;

namespace Honeymoor.Bench.Codec;

/// <summary>
/// One message as the game writes and reads it, beside the same values in MemoryPack and MessagePack. A frame adds
/// length, name and complement to the body.
/// </summary>
[MemoryDiagnoser]
[GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory)]
[CategoriesColumn]
public abstract class CodecBenchmarks<TMessage, TTwin>
    where TMessage : IMessage, new()
    where TTwin : class
{
    private readonly TMessage message;
    private readonly TTwin twin;
    private readonly DefaultClientPacket codec = new(new DefaultTypeHeader(GameMessages.Table));
    private readonly MessageWriter writer = new();
    private readonly MessageReader reader = new([]);
    private readonly ArrayBufferWriter<byte> buffer = new(4096);
    private readonly byte[] body;
    private readonly byte[] frame;
    private readonly byte[] memoryPacked;
    private readonly byte[] messagePacked;

    protected CodecBenchmarks(TMessage message, TTwin twin)
    {
        this.message = message;
        this.twin = twin;
        message.Save(writer);
        body = writer.Written.ToArray();
        frame = codec.Encode(message).ToArray();
        memoryPacked = MemoryPackSerializer.Serialize(twin);
        messagePacked = MessagePackSerializer.Serialize(twin);
    }

    [Benchmark(Baseline = true), BenchmarkCategory("Write")]
    public int WriteMemoryPack()
    {
        buffer.ResetWrittenCount();
        MemoryPackSerializer.Serialize(buffer, twin);
        return buffer.WrittenCount;
    }

    [Benchmark, BenchmarkCategory("Write")]
    public int WriteMessagePack()
    {
        buffer.ResetWrittenCount();
        MessagePackSerializer.Serialize(buffer, twin);
        return buffer.WrittenCount;
    }

    [Benchmark, BenchmarkCategory("Write")]
    public int WriteBody()
    {
        writer.Clear();
        message.Save(writer);
        return writer.Length;
    }

    [Benchmark, BenchmarkCategory("Write")]
    public int WriteFrame() => codec.Encode(message).Length;

    [Benchmark(Baseline = true), BenchmarkCategory("Read")]
    public TTwin? ReadMemoryPack() => MemoryPackSerializer.Deserialize<TTwin>(memoryPacked);

    [Benchmark, BenchmarkCategory("Read")]
    public TTwin ReadMessagePack() => MessagePackSerializer.Deserialize<TTwin>(messagePacked);

    [Benchmark, BenchmarkCategory("Read")]
    public TMessage ReadBody()
    {
        reader.Reset(body);
        var read = new TMessage();
        read.Load(reader);
        return read;
    }

    [Benchmark, BenchmarkCategory("Read")]
    public void ReadFrame() => codec.Decode(frame);
}
