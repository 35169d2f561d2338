using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>The costume summons that run now, and what the player has drawn from them. They open and close by the server's clock.</summary>
public sealed class GachaCostumeData
{
    public List<long> GachaCostumeList { get; } = [];

    /// <summary>Packages drawn, by banner.</summary>
    public Dictionary<long, HashSet<long>> RewardPackageDict { get; private set; } = [];

    /// <summary>The first banner; 0 for none.</summary>
    public long GachaCostumeTID => GachaCostumeList.FirstOrDefault();

    public bool IsGachaEnabled()
    {
        UpdateData();
        return GachaCostumeList.Count > 0;
    }

    public int GetGachaCount(long tID) => RewardPackageDict.GetValueOrDefault(tID)?.Count ?? 0;

    /// <summary>Whether a package can't be drawn any more. The summon begins anew each season, but a costume that the player owns stays won.</summary>
    public bool IsRewardCompleted(long gID, long pID) => RewardPackageDict.GetValueOrDefault(gID)?.Contains(pID) == true
        || TableManager.Instance.Get<TablePackage>(pID) is { MetaType_1: eDefineMetaType.CharacterCostume } package
        && DataManager.Instance.GetCostumeData(package.MetaID_1) is not null;

    /// <summary>Whether the next draw can bring something. When all that it holds was won, the summon is finished.</summary>
    public bool HasLeft(long tID)
    {
        var pool = TableManager.Instance.Group<GachaCostumeRewardDataGroup>()?.FindData(tID, GetGachaCount(tID));
        for (var i = 0; i < pool?.Count; i++)
        {
            if (!IsRewardCompleted(tID, pool[i].PackageID)) return true;
        }
        return false;
    }

    public void SetRewardPackage(Dictionary<long, HashSet<long>> packages)
    {
        RewardPackageDict = packages;
        GachaCostumeList.Clear();
        GachaCostumeList.AddRange(packages.Keys);
        UpdateData();
    }

    public void AddRewardPackage(long gID, long pID)
    {
        RewardPackageDict.GetValueOrDefault(gID)?.Add(pID);
        UpdateData();
    }

    /// <summary>Opens and closes banners whose time has come.</summary>
    public void UpdateData()
    {
        var now = DataManager.Instance.CurrentServerTime;
        var changed = false;
        var rows = TableManager.Instance.GetGroup<TableGachaCostume>()?.GetList();
        for (var i = 0; i < rows?.Count; i++)
        {
            var row = rows[i];
            var isOpen = row.IsOpen(now);
            if (isOpen == RewardPackageDict.ContainsKey(row.ID)) continue;
            changed = true;
            if (isOpen)
            {
                RewardPackageDict.Add(row.ID, []);
                GachaCostumeList.Add(row.ID);
            }
            else
            {
                RewardPackageDict.Remove(row.ID);
                GachaCostumeList.Remove(row.ID);
            }
        }
        if (changed) DataManager.Dispatch(EventType.GachaCostumeUpdate);
    }
}
