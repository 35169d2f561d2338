namespace Honeymoor.Game.Features.Economy.Rewards;

/// <summary>Rewards side by side: the contents of a package, or a list of their own.</summary>
public sealed class RewardScroller : RowScroller<(eDefineMetaType Type, long ID, long Count), RewardCell>
{
    private IReadOnlyList<MailData.CustomMailRewardData> _customRewards = [];
    private TablePackage? _packageTable;
    private bool _usingCustomReward;

    public RewardScroller() : this(static () => new RewardCell()) { }

    public RewardScroller(Func<RewardCell> makeCell) : base(makeCell)
    {
        CellSize = 148f;
        ListView.IsHorizontal = true;
        ListView.ShowsBar = false;
        ListView.Height = 190f;
        ListView.Padding = new Edges(0f, 16f);
    }

    /// <summary>Short lists stand in the middle.</summary>
    public bool CenterArrange { get; init; }

    /// <summary>From this many rewards on, a list isn't short any more.</summary>
    public int LeftArrangeCount { get; init; } = 4;

    /// <summary>Side of the place that each reward has; none for the usual one.</summary>
    public float Reach
    {
        init
        {
            CellSize = value;
            (ListView.Height, ListView.Gap, ListView.Padding) = (value, 0f, 0f);
        }
    }

    /// <summary>Shows what lies in a letter.</summary>
    /// <returns>How many things that are.</returns>
    public int Show(MailData mail)
    {
        if (mail.UsingCustomReward) SetData(mail.CustomRewards);
        else SetData(mail.PackageTID);
        return _usingCustomReward ? _customRewards.Count : ReadPackage().Count;
    }

    public void SetData(long packageTID)
    {
        var package = TableManager.Instance.Get<TablePackage>(packageTID);
        if (!_usingCustomReward && package is not null && package == _packageTable)
        {
            ListView.JumpTo(0);
            return;
        }
        (_usingCustomReward, _packageTable) = (false, package);
        ReloadData();
    }

    public void SetData(IReadOnlyList<MailData.CustomMailRewardData> rewards)
    {
        (_usingCustomReward, _customRewards) = (true, [.. rewards]);
        ReloadData();
    }

    public override void ReloadData(bool keepPosition)
    {
        if (!Object.IsActive) return;
        base.ReloadData(keepPosition);
    }

    protected override IEnumerable<(eDefineMetaType Type, long ID, long Count)> Load()
    {
        List<(eDefineMetaType, long, long)> rewards =
            _usingCustomReward ? [.. _customRewards.Select(static reward => (reward.metaType, reward.metaID, reward.value))] : ReadPackage();
        ListView.Gather = CenterArrange && rewards.Count < LeftArrangeCount ? 0.5f : 0f;
        return rewards;
    }

    protected override void Show(RewardCell cell, (eDefineMetaType Type, long ID, long Count) data) => cell.SetData(data.Type, data.ID, data.Count);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // What was set while the list was out of sight.
        if (HasStarted) ReloadData();
    }

    protected override void OnStart()
    {
        base.OnStart();
        ReloadData();
    }

    private List<(eDefineMetaType, long, long)> ReadPackage()
    {
        var rewards = new List<(eDefineMetaType, long, long)>();
        for (var slot = 0; slot < TablePackage.MaxMetaCount && _packageTable?.GetMetaType(slot) is { } type and not eDefineMetaType.None; slot++)
            rewards.Add((type, _packageTable.GetMetaID(slot), _packageTable.GetMetaValue(slot)));
        return rewards;
    }
}
