using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>A season pass: a free track and a paid one, whose steps open with what the player achieves.</summary>
public sealed class PassData
{
    /// <summary>The server sent something since the reward was last worked out.</summary>
    private bool _dirty;

    public PassData(PassDataPacket? record = null)
    {
        if (record is not null) CopyTo(record);
    }

    public long TID { get; private set; }

    /// <summary>The last step taken on the free track.</summary>
    public int Step1 { get; private set; }

    /// <summary>The last step taken on the paid track.</summary>
    public int Step2 { get; private set; }

    /// <summary>The paid track is open.</summary>
    public bool Unlocked
    {
        get;
        set
        {
            _dirty |= field != value;
            field = value;
        }
    }

    /// <summary>How far the player is in what the pass counts.</summary>
    public int ConditionCheckCount { get; private set; }

    public bool IsCollectedConditionCheckCount { get; private set; }

    /// <summary>A step of either track waits to be taken.</summary>
    public bool IsRewardPossible { get; private set; }

    public TablePass? TableData { get; private set; }

    public TablePassOrder? FreeOrderData { get; private set; }

    public TablePassOrder? PassOrderData { get; private set; }

    /// <summary>The highest step whose value the player has reached; 0 for none.</summary>
    public int ReachedStep => Orders.Where(order => order.ConditionValue <= ConditionCheckCount).Select(static order => order.Order).DefaultIfEmpty().Max();

    private List<TablePassOrder> Orders => TableManager.Instance.Group<PassOrderDataGroup>()?.GetOrderList(TID) ?? [];

    /// <summary>Whether a row that is open has something left up to a step.</summary>
    public bool HasRewardUpTo(int step) => Step1 < step || (Unlocked && Step2 < step);

    /// <summary>Takes over a record of the server.</summary>
    public void CopyTo(PassDataPacket record)
    {
        _dirty |= Step1 != record.Step1 || Step2 != record.Step2;
        TID = record.TID;
        Step1 = record.Step1;
        Step2 = record.Step2;
        Unlocked = record.Unlock == 1;
        TableData = TableManager.Instance.Get<TablePass>(TID);
        var orders = Orders;
        FreeOrderData = orders.Find(order => order.Order == Step1);
        PassOrderData = orders.Find(order => order.Order == Step2);
    }

    /// <summary>Works out whether a step waits to be taken; to be called before it is asked for.</summary>
    public void RefreshConditionCount()
    {
        var count = FindProgress() ?? ConditionCheckCount;
        IsCollectedConditionCheckCount = true;
        if (count == ConditionCheckCount && !_dirty) return;
        ConditionCheckCount = count;
        var reached = Orders.TakeWhile(order => order.ConditionValue <= count).LastOrDefault()?.Order ?? 0;
        IsRewardPossible = HasRewardUpTo(reached);
        _dirty = false;
    }

    private int? FindProgress()
    {
        var player = DataManager.Instance;
        return TableData?.ConditionType switch
        {
            eDefineConditionType.LevelUpRank => (int)player.MaxMapRank,
            eDefineConditionType.LevelUpBrevans => (int)player.BrevansData.Level,
            eDefineConditionType.AllHeroSum => (int)player.HeroDataList.Sum(static hero => hero.Level),
            eDefineConditionType.PromoteHero => player.HeroDataList.Sum(static hero => hero.Grade),
            _ => null,
        };
    }
}
