/*
 * Lists the costumes of the hero given to SetData and marks the one in CurrentCostumeID. SetData
 * loads the rows, while Select and the update events only call ShowChanges.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Costumes;

/// <summary>All costumes of one hero side by side: the everyday clothes, then what the player has, then the rest.</summary>
public sealed class HeroCostumeScroller : RowScroller<TableCharacterCostume, HeroCostumeCell>
{
    private HeroData? _hero;

    public HeroCostumeScroller() : base(static () => new HeroCostumeCell())
    {
        (ListView.IsHorizontal, ListView.Gap, CellSize) = (true, 12f, 510f);
        ListView.Padding = new Edges(24f, 0f);
    }

    public event Action<TableCharacterCostume>? Selected;

    public event Action<TableCharacterCostume>? Bought;

    public long CurrentCostumeID { get; private set; }

    public void SetData(HeroData hero)
    {
        (_hero, CurrentCostumeID) = (hero, CostumeFacts.WornBy(hero));
        ReloadData();
    }

    public void Select(long costumeID)
    {
        CurrentCostumeID = costumeID;
        if (_hero is not null) ShowChanges();
    }

    public override void RefreshActiveCellViews()
    {
        if (_hero is not null) ShowChanges();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // Cells depend on more than their row: goods colour the price, and the other two can
        // change a costume's state.
        if (data.Type is EventType.HeroUpdate or EventType.GoodsUpdate or EventType.CostumeUpdate) RefreshActiveCellViews();
    }

    protected override IEnumerable<TableCharacterCostume> Load()
    {
        if (_hero is not { CharacterTable: { } character }) return [];
        // False sorts before true, hence the descending keys. With costumes 1 to 5, 5 the default
        // and 3 owned, the order is 5, 3, 1, 2, 4.
        return (TableManager.Instance.Group<CharacterCostumeDataGroup>()?.GetCostumeList(character.ID) ?? [])
            .OrderByDescending(row => row.ID == character.DefaultCostumeID)
            .ThenByDescending(static row => DataManager.Instance.GetCostumeData(row.ID) is not null)
            .ThenBy(static row => row.ID);
    }

    /// <summary>
    /// Cells get the handlers as they are now, so subscribe before SetData.
    /// </summary>
    protected override void Show(HeroCostumeCell cell, TableCharacterCostume data) =>
        cell.SetData(_hero!, data, CurrentCostumeID == data.ID, Selected, Bought);
}
