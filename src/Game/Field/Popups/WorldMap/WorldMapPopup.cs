namespace Honeymoor.Game.Field.Popups;

/// <summary>All areas of the field on one large map that is dragged and zoomed. A tap on one that was reached leads there.</summary>
public sealed partial class WorldMapPopup : BasePopup
{
    public WorldMapPopup()
    {
        IsFullScreen = true;
    }

    /// <summary>The party is on its way to another map.</summary>
    public event Action? Left;

    /// <summary>Brings the present area to the middle.</summary>
    public void OnClickLocation()
    {
        if (_points.Find(static point => point.MapID == DataManager.Instance.MapID) is not { } here) return;
        _worldMap.LayOutNow();
        // The path is no wider than the screen, so its middle shows all of it.
        _worldMap.SetPosition(0f, here.Bounds.MidY - _paper.Bounds.Height / 2f);
    }

    public override void ReloadData()
    {
        foreach (var point in _points) point.ReloadData();
    }

    public override void SetText()
    {
        base.SetText();
        nameText?.Text = Texts.Find(WorldManager.Instance.MapTable?.MapNameTID ?? "");
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.BrevansUpdate) ReloadData();
    }

    protected override void OnStart()
    {
        // The close button lies over the dark that closes the popup below.
        OnClosed += Interaction.Of(Runtime).GiveTimeToNotice;
        base.OnStart();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ReloadData();
        OnClickLocation();
    }

    internal void Leave()
    {
        ClosePopup();
        Left?.Invoke();
    }

    private void OnClickPoint(long mapID)
    {
        if (DataManager.Instance.FindMapData(mapID) is null)
        {
            ToastMessage.Show("UI_Common_Warning_Message_9");
            return;
        }
        if (TableManager.Instance.Get<TableMap>(mapID) is { StartRank: > 0 }) _idleField.SetPopupEnabled(true, mapID, this);
        else _scenario.SetPopupEnabled(true, mapID, this);
    }

    /// <summary>Those without ranks first.</summary>
    private static IEnumerable<TableMap> FieldMaps() =>
        TableManager.Instance.GetGroup<TableMap>()!.GetList().Where(static map => map.MapType == eDefineMapType.Field).OrderBy(static map => map.StartRank);
}
