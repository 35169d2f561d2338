namespace Honeymoor.Game.Player;

/// <summary>One line of a bundle of rewards.</summary>
public interface IRewardDataElement
{
    eDefineMetaType MetaType { get; }

    long TID { get; }

    /// <summary>Sorts the lines of one kind, low ones first.</summary>
    long ListOrder { get; }

    /// <summary>The amount is beyond what a plain number holds.</summary>
    bool IsBigInteger { get; }

    /// <summary>The player hadn't had it before.</summary>
    bool IsNew { get; }

    void Add(long amount);

    long GetAmount();
}

/// <summary>A cell of the interface that shows one reward.</summary>
public interface IRewardCell
{
    void SetData(eDefineMetaType metaType, long tID, long amount);

    void SetActive(bool active);
}
