using System.Diagnostics;

namespace Korvath.Service;

public interface IPlayerLinkedChannels
{
    bool TryGet(int channelCode, out PlayerLinkedChannel channel);

    bool TryGet(string channelKey, out PlayerLinkedChannel channel);
}

public interface IPlayerLinkedChannelsSetter
{
    /// <summary>One channel of a kind: a new one takes the place of the old, at the end.</summary>
    void SetOrAdd(PlayerLinkedChannel channel);

    void Clear();
}

/// <summary>The channels of a player in the order in which they were linked.</summary>
[DebuggerDisplay("{Length} channels")]
public sealed class PlayerLinkedChannels : IPlayerLinkedChannels, IPlayerLinkedChannelsSetter, IGetArrayData<PlayerLinkedChannel>
{
    private readonly List<PlayerLinkedChannel> _channels = [];

    public int Length => _channels.Count;

    public PlayerLinkedChannel this[int index] => _channels[index];

    public bool TryGet(int channelCode, out PlayerLinkedChannel channel) => TryGet(known => known.ChannelCode == channelCode, out channel);

    public bool TryGet(string channelKey, out PlayerLinkedChannel channel) => TryGet(known => known.ChannelKey == channelKey, out channel);

    public void SetOrAdd(PlayerLinkedChannel channel)
    {
        if (_channels.FindIndex(known => known.ChannelKey == channel.ChannelKey) is >= 0 and var known) _channels.RemoveAt(known);
        _channels.Add(new PlayerLinkedChannel(channel.ChannelKey, channel.ChannelCode, channel.ChannelId));
    }

    public void Clear() => _channels.Clear();

    internal PlayerLinkedChannels Copy()
    {
        var copy = new PlayerLinkedChannels();
        copy._channels.AddRange(_channels);
        return copy;
    }

    private bool TryGet(Predicate<PlayerLinkedChannel> isMeant, out PlayerLinkedChannel channel)
    {
        // Nothing found gives an empty record.
        channel = _channels.Find(isMeant);
        return channel.IsValid;
    }
}
