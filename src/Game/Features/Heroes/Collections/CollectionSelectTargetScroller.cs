/*
 * Shows the targets of an album as a horizontal row of icons and holds which one is chosen.
 * SetData loads the row and picks a first target, Select changes it by tap or from outside, and
 * both tell their listeners through OnSelectTarget. The cells take their mark from
 * SelectedTargetTID, so each change of it is followed by ShowChanges.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Collections;

/// <summary>The heroes or pets of an album, one of them chosen.</summary>
public sealed class CollectionSelectTargetScroller : RowScroller<TableCollectionImage, RewardCell>
{
    private const float IconSize = 136f;

    private TableCollection? _album;

    public CollectionSelectTargetScroller() : base(static () => new RewardCell { FrameSize = IconSize })
    {
        ListView.IsHorizontal = true;
        CellSize = IconSize + 8f;
    }

    /// <summary>Told about every other choice.</summary>
    public event Action<long>? OnSelectTarget;

    public long SelectedTargetTID { get; private set; }

    /// <summary>Begins with the first one that the player has.</summary>
    public void SetData(TableCollection album)
    {
        _album = album;
        ReloadData();
        // Needs the loaded DataList, hence after the reload. If none is owned the first row is
        // taken, and an empty album gives 0.
        SelectedTargetTID = (DataList.FirstOrDefault(row => Album.IsOwned(album, row.TargetID)) ?? DataList.FirstOrDefault())?.TargetID ?? 0;
        // Raised even if the target is the same as before, because the album behind it may be
        // another.
        OnSelectTarget?.Invoke(SelectedTargetTID);
        ShowChanges();
    }

    public void Select(long targetTID)
    {
        // A second tap on the chosen one does nothing, so its entrance isn't played again.
        if (targetTID == SelectedTargetTID) return;
        SelectedTargetTID = targetTID;
        OnSelectTarget?.Invoke(targetTID);
        ShowChanges();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.HeroUpdate or EventType.PetUpdate or EventType.CollectionRewarded) ShowChanges();
    }

    protected override IEnumerable<TableCollectionImage> Load() =>
        TableManager.Instance.Group<CollectionImageDataGroup>()?.GetImageList(_album?.ID ?? 0) ?? [];

    protected override void Show(RewardCell cell, TableCollectionImage data)
    {
        if (_album is null) return;
        var isPet = _album.DefineCollectionType == eDefineCollectionType.Collection_Pet;
        cell.SetDataWithoutCount(isPet ? eDefineMetaType.Pet : eDefineMetaType.Hero, data.TargetID);
        // Assigned anew at every Show, so a reused cell picks the target it shows now and not an
        // earlier one.
        cell.OnPick = () => Select(data.TargetID);
        cell.IsGrey = !Album.IsOwned(_album, data.TargetID);
        cell.IsSelected = data.TargetID == SelectedTargetTID;
        cell.ShowBadge(Album.IsClaimable(_album.ID, data.TargetID));
    }
}
