namespace Shared.StaticData;

public sealed partial class StaticDataContext
{
    /// <summary>The asset's tables, post-processed. May run on any thread.</summary>
    public static StaticDataContext Of(StaticInfoAsset asset)
    {
        var context = new StaticDataContext();
        context.Load2(asset);
        context.PostProcess();
        return context;
    }

    /// <summary>Puts the asset in the place of everything loaded. When it can't be post-processed, everything stays as it was.</summary>
    public void Replace(StaticInfoAsset asset) => Replace(Of(asset));

    /// <summary>Takes the tables and constants of another context in the place of everything loaded.</summary>
    public void Replace(StaticDataContext other) =>
        (TableConstant, _groups, _groupsByClass, _warnings) = (other.TableConstant, other._groups, other._groupsByClass, other._warnings);

    /// <summary>Takes over the constants and every table of the asset. None of these tables may be loaded yet.</summary>
    public void Load2(StaticInfoAsset asset)
    {
        TableConstant = asset.TableConstant;
        AddTables(asset);
    }

    /// <summary>Adds the asset's tables beside those that are loaded, as the game server does with its own.</summary>
    public void AddTables(StaticInfoAsset asset)
    {
        foreach (var (table, rows) in asset.Lists)
        {
            var group = table.NewGroup();
            group.InitData(rows);
            Register(table.RowType, group);
        }
    }

    /// <summary>
    /// Loads one table text. The last part of the file name, between points, that names a table selects it; a text
    /// that names none is ignored. A table that is loaded already gets the rows added.
    /// </summary>
    /// <exception cref="System.Text.Json.JsonException">The text doesn't hold the rows of the table.</exception>
    public void Load(string fileName, string jsonString)
    {
        if (LoadSpecificInfo(fileName, jsonString)) return;
        if (TableRegistry.FindByFileName(fileName) is not { } table) return;
        if (_groups.TryGetValue(table.RowType, out var loaded))
        {
            loaded.AppendFrom(jsonString);
            return;
        }
        var group = table.NewGroup();
        group.AppendFrom(jsonString);
        Register(table.RowType, group);
    }

    /// <summary>Replaces the constants when the file is theirs and holds a record.</summary>
    public bool LoadSpecificInfo(string fileName, string jsonString)
    {
        if (fileName != nameof(TableConstant) || TableJson.ReadRecord<TableConstant>(jsonString) is not { } constants) return false;
        TableConstant = constants;
        return true;
    }

    /// <summary>Builds the links and indexes of every table, once all are loaded.</summary>
    public void PostProcess()
    {
        _warnings.Clear();
        foreach (var group in _groups.Values) group.PostProcess(this);
    }

    private void Register(Type rowType, IDataGroup group)
    {
        _groups.Add(rowType, group);
        _groupsByClass.Add(group.GetType(), group);
    }
}
