/*
 * Asks for consent to enter a map whose StartRank is not above 0, then sends the party there with
 * rank 0 and closes the world map as well.
 */
namespace Honeymoor.Game.Field.Popups;

/// <summary>A map that tells a story and has no ranks.</summary>
public sealed class ScenarioPopup : BasePopup
{
    private readonly MapPicture _picture = new();
    private TableMap? _mapTable;
    private WorldMapPopup? _worldMapPopup;

    public ScenarioPopup()
    {
        nameTID = "UI_IdleField_Title";
        descTID = "UI_Scenario_Desc";
        confirmTID = "UI_RankControl_Go";
    }

    /// <summary>
    /// Disabling drops the map, so a confirm after that returns early; the closing SetText puts the
    /// new map's picture in place.
    /// </summary>
    public void SetPopupEnabled(bool enabled, long id, WorldMapPopup popup)
    {
        (_mapTable, _worldMapPopup) = (enabled ? TableManager.Instance.Get<TableMap>(id) : null, popup);
        SetPopupEnabled(enabled);
        SetText();
    }

    public override void SetText()
    {
        base.SetText();
        if (_mapTable is { } map) _picture.Show(map);
    }

    public override void OnClickConfirm()
    {
        if (_mapTable is not { } map) return;
        Travel.To(map.ID, rank: 0);
        base.OnClickConfirm();
        _worldMapPopup?.Leave();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [_picture, Description()], Buttons = [ConfirmButton()] });
}
