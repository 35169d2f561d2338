using System.ComponentModel;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Common;

/// <summary>
/// Reads wire values from a block of bytes. What lies past its end, or out of a value's range, fails with
/// <see cref="InvalidDataException"/>.
/// </summary>
public sealed class MessageReader
{
    private byte[] _buffer = [];
    private char[] _letters = [];
    private int _position;
    private int _end;

    public MessageReader(ArraySegment<byte> bytes) => Reset(bytes);

    public int Remaining => _end - _position;

    public void Reset(ArraySegment<byte> bytes)
    {
        _buffer = bytes.Array ?? [];
        _position = bytes.Offset;
        _end = bytes.Offset + bytes.Count;
    }

    public bool ReadBool() => Wire.Get<byte>(ref Take(1), 0) != 0;

    public short ReadInt16() => Wire.Get<short>(ref Take(2), 0);

    public int ReadInt32() => Wire.Get<int>(ref Take(4), 0);

    public long ReadInt64() => Wire.Get<long>(ref Take(8), 0);

    public float ReadSingle() => Wire.Get<float>(ref Take(4), 0);

    /// <summary>The next bytes, valid as long as the block that is read.</summary>
    public ReadOnlySpan<byte> ReadBytes(int count) => MemoryMarshal.CreateReadOnlySpan(ref Take(count), count);

    /// <summary>Reads a text of up to 32767 UTF-8 bytes. It is never null.</summary>
    public string ReadText()
    {
        int bytes = ReadInt16();
        if (bytes == 0) return "";
        var encoded = ReadBytes(bytes);
        if (_letters.Length < bytes) _letters = new char[Math.Max(bytes, 256)];
        return new string(_letters, 0, Encoding.UTF8.GetChars(encoded, _letters));
    }

    /// <summary>
    /// Reads the Int16 count of a list whose elements take at least <paramref name="elementSize"/> bytes each.
    /// A count below 1 is an empty list; more elements than the bytes left can hold fail at once.
    /// </summary>
    public int ReadCount(int elementSize) => CheckCount(ReadInt16(), elementSize);

    /// <summary>As <see cref="ReadCount"/>, for an Int32 count.</summary>
    public int ReadWideCount(int elementSize) => CheckCount(ReadInt32(), elementSize);

    /// <summary>Steps over <paramref name="size"/> bytes and returns the first. For generated code.</summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    public ref byte Take(int size)
    {
        var start = _position;
        if ((uint)size > (uint)(_end - start)) ThrowEnd(size);
        _position = start + size;
        return ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(_buffer), start);
    }

    private int CheckCount(int count, int elementSize)
    {
        if (count <= 0) return 0;
        if ((long)count * elementSize > Remaining)
            throw new InvalidDataException(
                FormattableString.Invariant($"{count} elements don't fit into the {Remaining} bytes left."));
        return count;
    }

    private void ThrowEnd(int size) => throw new InvalidDataException(
        FormattableString.Invariant($"{size} bytes wanted, {Remaining} left."));
}
