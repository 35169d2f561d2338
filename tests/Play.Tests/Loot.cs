/*
 * Adds up the gold announced by drop events and compares it with the player's balance. Create it
 * before the first drop, and let nothing else pay or spend gold until the check.
 */
namespace Honeymoor.Play.Tests;

/// <summary>What the game was told to have brought home, against the totals of the server.</summary>
internal sealed class Loot : IEventListener
{
    /// <summary>
    /// Field initializers run before the constructor's body, so the balance is read before
    /// listening begins.
    /// </summary>
    private readonly long _before = Gold;
    private long _gold;

    public Loot() => EventManager.Instance.AddListener(this);

    public int Falls { get; private set; }

    private static long Gold => Player.BrevansData.GetGoods(eDefineGoods.Gold);

    public void UpdateEvent(EventData data)
    {
        if (data.Type != EventType.FakeDropUpdate || data.ArgList is not [RewardResultPacket reward]) return;
        Falls++;
        _gold += reward.Rewards.Where(static line => line is { Type: eDefineMetaType.Goods, TID: (long)eDefineGoods.Gold }).Sum(static line => line.Amount);
    }

    public void AssertAllIsThere(int falls)
    {
        Assert.Equal(falls, Falls);
        Assert.True(_gold > 0);
        Assert.Equal(_before + _gold, Gold);
    }
}
