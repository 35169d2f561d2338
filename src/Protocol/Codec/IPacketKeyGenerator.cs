namespace Common;

/// <summary>The sequence of keys of one connection's secure messages. Both sides draw from it in step.</summary>
public interface IPacketKeyGenerator
{
    /// <summary>The next key; never negative.</summary>
    int Next();
}
