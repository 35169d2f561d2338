namespace Honeymoor.Game.Player;

/// <summary>The archive of arena fights by player, the oldest first. Its members are named as in the file.</summary>
public sealed class ArenaSaveData
{
    /// <summary>The version of the game that made the fights: another one may fight differently.</summary>
    public string Version = "";

    public Dictionary<long, Dictionary<eDefineArenaType, List<ArenaData>>> BrevansArenaDataListDict = [];

    public Dictionary<eDefineArenaType, List<ArenaData>> GetArenaData()
    {
        var player = DataManager.Instance.BrevansID;
        if (!BrevansArenaDataListDict.TryGetValue(player, out var lists)) BrevansArenaDataListDict.Add(player, lists = []);
        foreach (var type in Enum.GetValues<eDefineArenaType>()) lists.TryAdd(type, []);
        return lists;
    }

    public List<ArenaData> GetArenaData(eDefineArenaType type) => GetArenaData()[type];

    /// <summary>Keeps as many fights as the game's design allows; the oldest makes room.</summary>
    public void AddArenaData(eDefineArenaType type, ArenaData data)
    {
        var list = GetArenaData(type);
        var most = Math.Max(1, TableManager.Instance.Constants.ArenaArchiveResultMaxStack);
        if (list.Count >= most) list.RemoveRange(0, list.Count - most + 1);
        list.Add(data);
    }

    /// <summary>The lists as they are now. Fights themselves never change.</summary>
    public ArenaSaveData Copy() => new()
    {
        Version = Version,
        BrevansArenaDataListDict = BrevansArenaDataListDict.ToDictionary(
            static player => player.Key, static player => player.Value.ToDictionary(static type => type.Key, static type => type.Value.ToList())),
    };

    public void Clear() => BrevansArenaDataListDict.Clear();
}
