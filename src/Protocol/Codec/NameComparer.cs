using System.Runtime.InteropServices;

namespace Common;

/// <summary>Compares names by their UTF-8 bytes, so that a received one is found without making a text of it.</summary>
internal sealed class NameComparer : IEqualityComparer<byte[]>, IAlternateEqualityComparer<ReadOnlySpan<byte>, byte[]>
{
    public bool Equals(byte[]? left, byte[]? right) => left.AsSpan().SequenceEqual(right);

    public bool Equals(ReadOnlySpan<byte> name, byte[] other) => name.SequenceEqual(other);

    public int GetHashCode(byte[] name) => GetHashCode(name.AsSpan());

    public int GetHashCode(ReadOnlySpan<byte> name)
    {
        const ulong spread = 0x9E3779B97F4A7C15;
        var hash = (ulong)name.Length;
        var i = 0;
        foreach (var eight in MemoryMarshal.Cast<byte, ulong>(name))
        {
            hash = (hash ^ eight) * spread;
            i += sizeof(ulong);
        }
        for (; i < name.Length; i++) hash = (hash ^ name[i]) * spread;
        return (int)(hash >> 32);
    }

    public byte[] Create(ReadOnlySpan<byte> name) => name.ToArray();
}
