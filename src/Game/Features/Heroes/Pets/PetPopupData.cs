namespace Honeymoor.Game.Features.Heroes.Pets;

/// <summary>All pets of the game, and those that the list shows. The page of a pet steps through them in the list's order.</summary>
public sealed class PetPopupData : IPopupData
{
    public PetPopupData()
    {
        AllList = [.. TableManager.Instance.Rows<TablePet>().Select(static row => new PetCellData(row.ID))];
        FilteredList = [.. AllList];
    }

    public IReadOnlyList<PetCellData> AllList { get; }

    public List<PetCellData> FilteredList { get; }

    IReadOnlyList<ICellData> IPopupData.AllList => AllList;

    IReadOnlyList<ICellData> IPopupData.FilteredList => FilteredList;

    /// <summary>The pet some steps away from another one; the list is a ring. None for a pet outside the list.</summary>
    public PetCellData? Neighbour(long tID, int step)
    {
        var index = FilteredList.FindIndex(pet => pet.Data.TID == tID);
        return index < 0 ? null : FilteredList[(index + step + FilteredList.Count) % FilteredList.Count];
    }
}
