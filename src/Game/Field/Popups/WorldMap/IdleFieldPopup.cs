/*
 * Lets the player choose a rank of one map and sends the party there. The world map opens it
 * through the three-argument SetPopupEnabled, which looks up the map and a starting rank. MapRank
 * then holds the choice that the label, the list and the confirm button share. A tap in the list
 * comes back through SetRank, and confirming hands map and rank to Travel.
 */
namespace Honeymoor.Game.Field.Popups;

/// <summary>One area of the field, and on which of its ranks the party shall hunt there.</summary>
public sealed class IdleFieldPopup : BasePopup
{
    private readonly MapPicture _picture = new();
    private readonly PlateButton _rankText = new(icon: "down") { Height = 96f };
    private readonly RankScroller _rankScroller;
    /// <summary>
    /// Null until CreateLayout has run; the methods that fold or unfold the list use it without a
    /// check.
    /// </summary>
    private Control _ranks = null!;

    private TableMap? _mapTable;
    private MapData? _mapData;
    private WorldMapPopup? _worldMapPopup;

    public IdleFieldPopup()
    {
        // Created here because a field initializer cannot refer to the instance method SetRank.
        _rankScroller = new RankScroller { Picked = SetRank };
        nameTID = "UI_IdleField_Title";
        descTID = "UI_IdleField_Desc";
        confirmTID = "UI_RankControl_Go";
    }

    public long MapRank { get; private set; } = 1;

    /// <param name="id">The map; it begins at the player's own rank there, else at the highest one.</param>
    public void SetPopupEnabled(bool enabled, long id, WorldMapPopup popup)
    {
        (_mapTable, _mapData, _worldMapPopup, MapRank) = (null, null, popup, 1);
        if (enabled)
        {
            var player = DataManager.Instance;
            (_mapTable, _mapData) = (TableManager.Instance.Get<TableMap>(id), player.FindMapData(id));
            // The party's current rank counts only on the map where it is now. With the party on
            // map 7 at rank 12 and a stored rank of 30 on map 9, opening 9 begins at 30.
            MapRank = id == player.MapID ? player.MapRank : _mapData?.Rank ?? 1;
        }
        SetPopupEnabled(enabled);
        _ranks.SetActive(false);
        ReloadData();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        SetText();
    }

    public override void SetText()
    {
        base.SetText();
        _rankText.Text = Texts.Format("UI_SleepMode_Rank_1", MapRank);
        if (_mapTable is { } map) _picture.Show(map);
    }

    /// <summary>Unfolds the ranks, or folds them.</summary>
    public void OnClickRank()
    {
        _ranks.SetActive(!_ranks.ActiveSelf);
        // Filled on unfolding only, so the list marks and scrolls to the MapRank of that moment.
        if (_ranks.ActiveSelf) _rankScroller.SetData(MapRank, _mapData);
    }

    public void SetRank(long rank)
    {
        MapRank = rank;
        ReloadData();
        _ranks.SetActive(false);
    }

    public override void OnClickConfirm()
    {
        if (_mapTable is not { } map) return;
        Travel.To(map.ID, MapRank);
        base.OnClickConfirm();
        _worldMapPopup?.Leave();
    }

    protected override Control CreateLayout()
    {
        _rankText.Clicked += OnClickRank;
        _ranks = _rankScroller.AsControl();
        _ranks.Height = 420f;
        _ranks.SetActive(false);
        return Wire(new Dialog
        {
            Content = [_picture, Description(), _rankText, _ranks],
            Buttons = [ConfirmButton()],
        });
    }
}
