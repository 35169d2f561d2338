/*
 * Compares the game's own message format with MemoryPack and MessagePack on equal values. A
 * derived class hands over a message and its twin, and the constructor encodes both once, so that
 * the reading benchmarks start from finished bytes. The writing benchmarks encode again on each
 * call into buffers that they reuse. Writing and reading are separate categories, each with
 * MemoryPack as its baseline.
 */
using System.Buffers;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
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
    private readonly TMessage _message;
    private readonly TTwin _twin;
    private readonly DefaultClientPacket _codec = new(new DefaultTypeHeader(GameMessages.Table));
    private readonly MessageWriter _writer = new();
    /// <summary>
    /// Starts on nothing; ReadBody points it at the body before each load.
    /// </summary>
    private readonly MessageReader _reader = new([]);
    /// <summary>
    /// Grows if a message needs more than 4,096 bytes, and keeps that size afterwards.
    /// </summary>
    private readonly ArrayBufferWriter<byte> _buffer = new(4096);
    private readonly byte[] _body;
    private readonly byte[] _frame;
    private readonly byte[] _memoryPacked;
    private readonly byte[] _messagePacked;

    /// <summary>
    /// Save must come before Written is copied. The copy is needed because WriteBody clears and
    /// refills the same writer later.
    /// </summary>
    protected CodecBenchmarks(TMessage message, TTwin twin)
    {
        this._message = message;
        this._twin = twin;
        message.Save(_writer);
        _body = _writer.Written.ToArray();
        _frame = _codec.Encode(message).ToArray();
        _memoryPacked = MemoryPackSerializer.Serialize(twin);
        _messagePacked = MessagePackSerializer.Serialize(twin);
    }

    [Benchmark(Baseline = true), BenchmarkCategory("Write")]
    public int WriteMemoryPack()
    {
        // Without this each call would append to the last one, and the buffer would grow for as
        // long as the benchmark runs.
        _buffer.ResetWrittenCount();
        MemoryPackSerializer.Serialize(_buffer, _twin);
        return _buffer.WrittenCount;
    }

    [Benchmark, BenchmarkCategory("Write")]
    public int WriteMessagePack()
    {
        _buffer.ResetWrittenCount();
        MessagePackSerializer.Serialize(_buffer, _twin);
        return _buffer.WrittenCount;
    }

    [Benchmark, BenchmarkCategory("Write")]
    public int WriteBody()
    {
        // The constructor left a body in the writer, so even the first call has to clear it.
        _writer.Clear();
        _message.Save(_writer);
        return _writer.Length;
    }

    [Benchmark, BenchmarkCategory("Write")]
    public int WriteFrame() => _codec.Encode(_message).Length;

    [Benchmark(Baseline = true), BenchmarkCategory("Read")]
    public TTwin? ReadMemoryPack() => MemoryPackSerializer.Deserialize<TTwin>(_memoryPacked);

    [Benchmark, BenchmarkCategory("Read")]
    public TTwin ReadMessagePack() => MessagePackSerializer.Deserialize<TTwin>(_messagePacked);

    [Benchmark, BenchmarkCategory("Read")]
    public TMessage ReadBody()
    {
        _reader.Reset(_body);
        // A new message for each call, as the other two serializers also create their result,
        // which keeps the allocations comparable.
        var read = new TMessage();
        read.Load(_reader);
        return read;
    }

    [Benchmark, BenchmarkCategory("Read")]
    public void ReadFrame() => _codec.Decode(_frame);
}
