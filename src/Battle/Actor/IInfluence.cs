namespace Shared.Actor;

/// <summary>One account-wide bonus, kept by the player's state and applied to heroes on the field.</summary>
public interface IInfluence
{
    eDefineStatType StatType { get; }

    eDefineCalculationType CalculationType { get; }

    float ApplyStat { get; }

    /// <summary>Set by the battle; to be called when the bonus has grown.</summary>
    Action<IInfluence>? OnLevelChanged { get; set; }
}
