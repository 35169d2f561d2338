using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Field.Popups;

/// <summary>An area on the world map: a look at it, or a lock before the player has been there.</summary>
public sealed class WorldMapPoint : Control, IClickTarget
{
    private const float Wide = 320f;

    private readonly Image _view = new() { Stretches = true };
    private readonly Image _lockView = new("lock") { Width = 90f, Anchor = Anchor.Center };
    private readonly Image _selectView = new("lantern") { Width = 90f, Anchor = Anchor.TopRight, Offset = new(26f, -40f), Floats = true };
    private readonly Label _nameText = new() { Size = 34f, Align = TextAlign.Center, Outline = 5f, Color = "white" };

    public WorldMapPoint(long mapID) : base("Point")
    {
        MapID = mapID;
        Width = Wide;
        Ground = TextGround.Picture;
        Add(new Column
        {
            Gap = 8f,
            Children =
            [
                new Plate("plate.menu")
                {
                    Height = 180f, Corner = 40f, Padding = 10f,
                    Children = [new Control { ClipsChildren = true, ClipCorner = 32f, Children = [_view] }, _lockView, _selectView],
                },
                _nameText,
            ],
        });
    }

    public long MapID { get; }

    public Action<long>? Clicked { get; init; }

    public void ReloadData()
    {
        var player = DataManager.Instance;
        var isOpen = player.FindMapData(MapID) is not null;
        _lockView.SetActive(!isOpen);
        _selectView.SetActive(isOpen && player.MapID == MapID);
        if (TableManager.Instance.Get<TableMap>(MapID) is not { } map) return;
        _nameText.Text = Texts.Find(map.MapNameTID);
        UIAssetHelper.LoadImageFromPath(_view, map.Image);
        _view.Color = isOpen ? "white" : "#6A6488";
    }

    void IClickTarget.OnClick(Pointer pointer) => Clicked?.Invoke(MapID);
}
