using System.ComponentModel;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Common;

/// <summary>Appends wire values to a buffer that grows with them and can be used again.</summary>
public sealed class MessageWriter
{
    // A single huge message must not hold its memory for the rest of a connection.
    private const int KeptCapacity = 1 << 20;

    private byte[] _buffer;
    private int _length;

    public MessageWriter(int capacity = 512) => _buffer = new byte[capacity];

    public int Length => _length;

    /// <summary>What was written since the last <see cref="Clear"/>. Valid until the next write.</summary>
    public ReadOnlyMemory<byte> Written => _buffer.AsMemory(0, _length);

    internal Span<byte> WrittenSpan => _buffer.AsSpan(0, _length);

    internal byte[] Buffer => _buffer;

    public void Clear()
    {
        _length = 0;
        if (_buffer.Length > KeptCapacity) _buffer = new byte[512];
    }

    public void WriteBool(bool value) => Wire.Put(ref Reserve(1), 0, value);

    public void WriteInt16(short value) => Wire.Put(ref Reserve(2), 0, value);

    public void WriteInt32(int value) => Wire.Put(ref Reserve(4), 0, value);

    public void WriteInt64(long value) => Wire.Put(ref Reserve(8), 0, value);

    public void WriteSingle(float value) => Wire.Put(ref Reserve(4), 0, value);

    public void WriteBytes(ReadOnlySpan<byte> bytes) =>
        bytes.CopyTo(MemoryMarshal.CreateSpan(ref Reserve(bytes.Length), bytes.Length));

    /// <summary>Writes a text as an Int16 count and its UTF-8 bytes. A missing one travels as empty.</summary>
    /// <exception cref="InvalidDataException">The text takes more than 32767 bytes.</exception>
    public void WriteText(string? text)
    {
        if (string.IsNullOrEmpty(text))
        {
            WriteInt16(0);
            return;
        }
        if (text.Length > short.MaxValue) throw TooLong("text", text.Length);
        var most = text.Length * 3;
        ref byte at = ref Reserve(2 + most);
        var bytes = Encoding.UTF8.GetBytes(text, MemoryMarshal.CreateSpan(ref Unsafe.Add(ref at, 2), most));
        if (bytes > short.MaxValue) throw TooLong("text", bytes);
        Wire.Put(ref at, 0, (short)bytes);
        _length -= most - bytes;
    }

    /// <summary>Writes the Int16 count that precedes the elements of a list or map.</summary>
    /// <exception cref="InvalidDataException">The count is above 32767.</exception>
    public void WriteCount(int count)
    {
        if (count > short.MaxValue) throw TooLong("list", count);
        WriteInt16((short)count);
    }

    /// <summary>
    /// Makes room for <paramref name="size"/> bytes and returns the first. All of them must be set before the next
    /// write. For generated code.
    /// </summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    public ref byte Reserve(int size)
    {
        var start = _length;
        if ((uint)size > (uint)(_buffer.Length - start)) Grow(size);
        _length = start + size;
        return ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(_buffer), start);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private void Grow(int size)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(size);
        var needed = (long)_length + size;
        if (needed > Array.MaxLength) throw TooLong("message", needed);
        Array.Resize(ref _buffer, (int)Math.Min(Array.MaxLength, Math.Max(needed, _buffer.Length * 2L)));
    }

    private static InvalidDataException TooLong(string what, long length) =>
        new(FormattableString.Invariant($"A {what} of length {length} is too long for the wire."));
}
