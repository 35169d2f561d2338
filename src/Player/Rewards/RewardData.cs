namespace Honeymoor.Game.Player;

/// <summary>Rewards of any kind in one bundle, equal ones added up, given out in the order in which screens show them.</summary>
public sealed class RewardData
{
    /// <summary>The largest amount that one line shows.</summary>
    public const int COMMON_SEPERATE_COUNT = 9999;

    /// <summary>Nobody reads more lines of one reward. The last one holds whatever is left.</summary>
    public const int MostLines = 100;

    private static readonly eDefineMetaType[] ShownTypes =
    [
        eDefineMetaType.Goods, eDefineMetaType.Hero, eDefineMetaType.MonsterEssence, eDefineMetaType.Item, eDefineMetaType.Relic, eDefineMetaType.AncientRelic,
        eDefineMetaType.Stat, eDefineMetaType.Rune, eDefineMetaType.Pass, eDefineMetaType.Buff, eDefineMetaType.ADRemove, eDefineMetaType.Pet,
        eDefineMetaType.CharacterCostume,
    ];

    /// <summary>Kinds and rewards keep the order in which they came.</summary>
    private readonly OrderedDictionary<eDefineMetaType, OrderedDictionary<long, IRewardDataElement>> _rewards = [];

    public RewardData(RewardResultPacket? packet = null) => Add(packet);

    /// <summary>The contents of a package; none without such a package.</summary>
    public static RewardData? CreateByPackageID(long packageTID)
    {
        if (TableManager.Instance.Get<TablePackage>(packageTID) is not { } package) return null;
        var bundle = new RewardData();
        bundle.Add(package);
        return bundle;
    }

    public void Add(eDefineMetaType metaType, long tID, long amount, bool isNew)
    {
        if (!_rewards.TryGetValue(metaType, out var elements)) _rewards.Add(metaType, elements = []);
        if (elements.TryGetValue(tID, out var element)) element.Add(amount);
        else elements.Add(tID, new CommonRewardDataElement(metaType, tID, amount, isNew));
    }

    public void Add(RewardResultPacket? packet)
    {
        foreach (var reward in packet?.Rewards ?? []) Add(reward.Type, reward.TID, reward.Amount, reward.IsNew);
    }

    public void Add(TablePackage package, long times = 1)
    {
        for (var slot = 0; slot < TablePackage.MaxMetaCount && package.GetMetaType(slot) != eDefineMetaType.None; slot++)
            Add(package.GetMetaType(slot), package.GetMetaID(slot), times * package.GetMetaValue(slot), isNew: false);
    }

    public long GetAmount(eDefineMetaType metaType, long tID) => _rewards.GetValueOrDefault(metaType)?.GetValueOrDefault(tID)?.GetAmount() ?? 0;

    public long GetGoods(eDefineGoods goodsType) => GetAmount(eDefineMetaType.Goods, (long)goodsType);

    public List<IRewardDataElement> GetList(eDefineMetaType metaType) => _rewards.TryGetValue(metaType, out var elements) ? [.. elements.Values] : [];

    /// <summary>What screens show, kind by kind. Within a kind the larger amount comes first, goods keep their own order.</summary>
    public List<IRewardDataElement> ToList()
    {
        var list = new List<IRewardDataElement>();
        foreach (var type in ShownTypes)
        {
            if (_rewards.GetValueOrDefault(type) is not { } elements) continue;
            list.AddRange(elements.Values.OrderBy(element => type == eDefineMetaType.Goods ? element.ListOrder : element.ListOrder - element.GetAmount()));
        }
        return list;
    }

    /// <summary>The same with large amounts in lines of at most <paramref name="count"/>. The bundle keeps its amounts.</summary>
    public List<IRewardDataElement> ToSeperateList(int count)
    {
        var lines = new List<IRewardDataElement>();
        foreach (var element in ToList())
        {
            var rest = element.GetAmount();
            if (element.MetaType == eDefineMetaType.Goods || rest <= count)
            {
                lines.Add(element);
                continue;
            }
            for (var line = 1; line < MostLines && rest > count; line++, rest -= count)
                lines.Add(new CommonRewardDataElement(element.MetaType, element.TID, count, element.IsNew));
            lines.Add(new CommonRewardDataElement(element.MetaType, element.TID, rest, element.IsNew));
        }
        return lines;
    }

    /// <summary>Shows as many rewards as there are cells, in the order in which they came, and hides the other cells.</summary>
    public void FillTo(IReadOnlyList<IRewardCell>? cells)
    {
        if (cells is not { Count: > 0 }) return;
        var used = 0;
        foreach (var element in _rewards.Values.SelectMany(static elements => elements.Values).Take(cells.Count))
        {
            cells[used].SetData(element.MetaType, element.TID, element.GetAmount());
            cells[used++].SetActive(true);
        }
        for (; used < cells.Count; used++) cells[used].SetActive(false);
    }

    public void Clear() => _rewards.Clear();
}
