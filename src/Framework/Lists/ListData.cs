namespace Honeymoor.Framework;

/// <summary>One entry of a list, whatever it shows.</summary>
public interface ICellData;

/// <summary>What several lists and popups show together: all entries, and those that a filter has left.</summary>
public interface IPopupData
{
    IReadOnlyList<ICellData> AllList { get; }

    IReadOnlyList<ICellData> FilteredList { get; }
}

/// <summary>Entries that answer a tap.</summary>
public interface IHasOnClickCell
{
    Action<ICellData>? OnClickCell { get; }
}
