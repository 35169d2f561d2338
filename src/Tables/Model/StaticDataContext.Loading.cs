namespace Shared.StaticData;

public sealed partial class StaticDataContext
{
    /// <summary>
    /// Puts the asset in the place of everything loaded and post-processes it. When that fails, the old tables and
    /// constants are back and the error goes on to the caller.
    /// </summary>
    public void Replace(StaticInfoAsset asset)
    {
        var oldGroups = _groups.ToArray();
        var oldConstants = TableConstant;
        try
        {
            Clear();
            Load2(asset);
            PostProcess();
        }
        catch
        {
            Clear();
            TableConstant = oldConstants;
            foreach (var (rowType, group) in oldGroups)
                Register(rowType, group);
            throw;
        }
    }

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
        if (LoadSpecificInfo(fileName, jsonString))
            return;
        if (TableRegistry.FindByFileName(fileName) is not { } table)
            return;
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
        if (fileName != nameof(TableConstant) || TableJson.ReadRecord<TableConstant>(jsonString) is not { } constants)
            return false;
        TableConstant = constants;
        return true;
    }

    /// <summary>Builds the links and indexes of every table, once all are loaded.</summary>
    public void PostProcess()
    {
        _warnings.Clear();
        foreach (var group in _groups.Values)
            group.PostProcess(this);
    }

    private void Register(Type rowType, IDataGroup group)
    {
        _groups.Add(rowType, group);
        _groupsByClass.Add(group.GetType(), group);
    }

    private void Clear()
    {
        _groups.Clear();
        _groupsByClass.Clear();
    }
}
