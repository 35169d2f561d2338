using Common;

namespace Honeymoor.Game.Framework;

/// <summary>The characters and drops on the present map as the server's messages need them. Their manager puts itself under this type into the services of the running game.</summary>
public interface IBattleView
{
    /// <summary>The heroes' health and level are shown anew.</summary>
    void RefreshHeroHud();

    /// <summary>Every hero on the map gets a buff of the whole account.</summary>
    void AddGlobalBuff(long buffTID, DateTime endTime);

    /// <summary>Every hero on the map feels the effect of a used item.</summary>
    void UseItem(long itemTID);

    /// <summary>Heals a hero completely. Whoever has fallen or isn't on the map stays as they are.</summary>
    void SetMaxHP(long heroTID);

    /// <summary>The drops of a dead monster, up to this serial, fly to the leader.</summary>
    /// <param name="repeatCount">How many times the reward is shown.</param>
    void StartLooting(int serial, long characterTID, RewardResultPacket reward, int repeatCount);
}
