using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>The influence panels.</summary>
public sealed partial class DataManager
{
    public Dictionary<long, List<InfluenceData>> InfluenceDataList { get; } = [];

    /// <summary>Takes the server's levels and hands every panel of the game to the battle on the field, unknown ones at level 0.</summary>
    public void SetInfluenceData(IReadOnlyList<InfluenceDataPacket> records)
    {
        foreach (var record in records)
        {
            if (Tables.Get<TableInfluence>(record.TID) is not { } row) continue;
            InfluenceDataList[row.ID] = row.TableData.ConvertAll(element =>
                InfluenceData.Create(row.ID, element.StatusType, element.CalculationType, record.Levels.Find(level => level.Type == element.StatusType).Level));
        }
        var all = new List<InfluenceData>();
        foreach (var row in Tables.Rows<TableInfluence>()) all.AddRange(GetInfluenceList(row.ID) ?? []);
        SimulationManager.Instance.Context.ApplyInfluenceList(all);
    }

    /// <summary>The lines of a panel, made at level 0 when the server hasn't sent them; none without such a panel.</summary>
    public List<InfluenceData>? GetInfluenceList(long tID)
    {
        if (InfluenceDataList.TryGetValue(tID, out var held)) return held;
        if (Tables.Get<TableInfluence>(tID) is not { } row) return null;
        held = row.TableData.ConvertAll(element => InfluenceData.Create(tID, element.StatusType, element.CalculationType, 0));
        InfluenceDataList.Add(tID, held);
        return held;
    }

    /// <summary>A new list of all lines that are within their limits.</summary>
    public List<InfluenceData> GetInfluenceList() =>
        [.. InfluenceDataList.Values.SelectMany(static list => list).Where(static line => line.TableData is { } element && line.Level <= element.MaxLV)];

    public Dictionary<long, List<InfluenceData>> GetInfluenceListAll() => InfluenceDataList;

    /// <summary>The highest level, of all lines or of one stat.</summary>
    /// <param name="id">The panel; below 1 for any.</param>
    public int FindInfluenceMaxLevel(long id, eDefineStatType type)
    {
        var lines = id < 1 ? GetInfluenceList() : GetInfluenceList(id) ?? [];
        return type == eDefineStatType.None
            ? lines.Select(static line => line.Level).DefaultIfEmpty().Max()
            : lines.Find(line => line.StatType == type)?.Level ?? 0;
    }

    /// <summary>The place, in display order, of the first panel that isn't complete; the last one when all are.</summary>
    public int GetInfluenceCurrentProgressIndex()
    {
        var panels = Tables.Group<InfluenceDataGroup>()?.SortedList ?? [];
        var index = panels.FindIndex(panel => GetInfluenceList(panel.ID) is { } lines && lines.Exists(static line => !line.IsMaxLevel));
        return index >= 0 ? index : panels.Count - 1;
    }
}
