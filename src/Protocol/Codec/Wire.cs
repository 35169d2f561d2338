using System.ComponentModel;
using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Common;

/// <summary>
/// Values at a place in a buffer whose room was checked before. Numbers travel as they lie in the memory of a
/// little-endian machine, the only kind the game runs on. For generated code.
/// </summary>
[EditorBrowsable(EditorBrowsableState.Never)]
public static class Wire
{
    public static void Put<T>(ref byte at, int offset, T value)
        where T : unmanaged => Unsafe.WriteUnaligned(ref Unsafe.Add(ref at, offset), value);

    public static void Put(ref byte at, int offset, bool value) =>
        Unsafe.Add(ref at, offset) = value ? (byte)1 : (byte)0;

    public static void Put(ref byte at, int offset, DateTime value) => Put(ref at, offset, value.Ticks);

    public static void Put(ref byte at, int offset, TimeSpan value) => Put(ref at, offset, value.Ticks);

    /// <summary>A point on the floor travels without its height.</summary>
    public static void Put(ref byte at, int offset, Vector3 value)
    {
        Put(ref at, offset, value.X);
        Put(ref at, offset + sizeof(float), value.Z);
    }

    public static T Get<T>(ref byte at, int offset) where T : unmanaged => Unsafe.ReadUnaligned<T>(ref Unsafe.Add(ref at, offset));

    public static bool GetBool(ref byte at, int offset) => Unsafe.Add(ref at, offset) != 0;

    public static DateTime GetDateTime(ref byte at, int offset)
    {
        var ticks = Get<long>(ref at, offset);
        if ((ulong)ticks > (ulong)DateTime.MaxValue.Ticks)
            throw new InvalidDataException(FormattableString.Invariant($"{ticks} ticks are no date."));
        return new DateTime(ticks);
    }

    public static TimeSpan GetTimeSpan(ref byte at, int offset) => new(Get<long>(ref at, offset));

    public static Vector3 GetFloorPoint(ref byte at, int offset) =>
        new(Get<float>(ref at, offset), 0, Get<float>(ref at, offset + sizeof(float)));

    /// <summary>Adds <paramref name="count"/> elements to a list and returns them, to be set at once.</summary>
    public static Span<T> Extend<T>(List<T> list, int count)
    {
        var start = list.Count;
        CollectionsMarshal.SetCount(list, start + count);
        return CollectionsMarshal.AsSpan(list)[start..];
    }

    /// <summary>Adds an entry to a map that was read. A key may occur once.</summary>
    public static void Add<TKey, TValue>(Dictionary<TKey, TValue> map, TKey key, TValue value) where TKey : notnull
    {
        if (!map.TryAdd(key, value)) throw new InvalidDataException(FormattableString.Invariant($"The key {key} occurs twice in a map."));
    }

    /// <summary>Copies <paramref name="source"/> with every bit turned over. Both may be the same memory.</summary>
    internal static void Complement(ReadOnlySpan<byte> source, Span<byte> target)
    {
        Debug.Assert(source.Length == target.Length, "Both sides hold the same number of bytes.");
        ref byte from = ref MemoryMarshal.GetReference(source);
        ref byte to = ref MemoryMarshal.GetReference(target);
        var i = 0;
        for (; i <= source.Length - Vector<byte>.Count; i += Vector<byte>.Count) Put(ref to, i, ~Get<Vector<byte>>(ref from, i));
        for (; i <= source.Length - sizeof(long); i += sizeof(long)) Put(ref to, i, ~Get<long>(ref from, i));
        for (; i < source.Length; i++) Put(ref to, i, (byte)~Get<byte>(ref from, i));
    }
}
