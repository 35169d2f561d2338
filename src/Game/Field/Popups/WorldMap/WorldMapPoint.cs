using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Shapes;
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Field.Popups;

/// <summary>An area on the world map: its name below the lantern, with a lock before the player has been there. Where the party is, its leader stands.</summary>
public sealed class WorldMapPoint : Control, IClickTarget
{
    /// <summary>The part of its height at which the road passes.</summary>
    internal const float RoadAt = RoadY / High;

    private const float Wide = 360f, High = 250f, RoadY = 160f;
    private static readonly SKColor Ring = new(0xE6FFC23A);

    private readonly FigureView _leader = new() { Anchor = Anchor.TopCenter, Height = RoadY + 10f, FigureScale = 0.95f, FacesRight = true, Mood = "happy", TakesInput = false };
    private readonly FigureView _fox = new("lumo")
    {
        Anchor = Anchor.TopCenter, Height = RoadY + 10f, FigureScale = 0.85f, Offset = new(102f, 0f), TakesInput = false,
    };
    private readonly Image _lockView = new("lock") { Width = 34f, Height = 34f };
    private readonly Label _nameText = new() { Size = 32f, Align = TextAlign.Center };
    private readonly Plate _sign;
    private readonly TableMap? _map;

    public WorldMapPoint(long mapID) : base("Point")
    {
        (MapID, _map) = (mapID, TableManager.Instance.Get<TableMap>(mapID));
        (Width, Height, Ground) = (Wide, High, TextGround.Picture);
        _sign = new Plate("plate.menu")
        {
            Anchor = Anchor.BottomCenter, Height = 62f, Corner = 22f, Padding = new Edges(22f, 6f),
            Children = [new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [_lockView, _nameText] }],
        };
        // The way leads from lantern to lantern; other places have a sign of their own.
        if (!IsOnTheWay) Add(new Image("pie") { Width = 120f, Height = 120f, Anchor = Anchor.TopCenter, Offset = new(0f, RoadY - 90f), TakesInput = false });
        Add(_fox);
        Add(_leader);
        Add(_sign);
    }

    public long MapID { get; }

    /// <summary>The party hunts there. Other places lie beside the way.</summary>
    public bool IsOnTheWay => _map is { StartRank: > 0 };

    public Action<long>? Clicked { get; init; }

    /// <summary>The painted land of the area.</summary>
    internal string Picture => "land-" + System.IO.Path.GetFileName(_map?.Image);

    internal bool IsReached => DataManager.Instance.FindMapData(MapID) is not null;

    private bool IsHere => _leader.ActiveSelf;

    public void ReloadData()
    {
        var player = DataManager.Instance;
        var isHere = IsReached && player.MapID == MapID;
        _lockView.SetActive(!IsReached);
        _leader.SetActive(isHere);
        _fox.SetActive(isHere);
        _sign.Surface = isHere ? "plate.honey" : IsReached ? "plate.menu" : "plate.empty";
        (_nameText.Text, _nameText.Color) = (Texts.Find(_map?.MapNameTID ?? ""), isHere ? "#5A2A08" : IsReached ? "white" : "haze");
        if (isHere && player.FindHeroData(player.GetFormationData(eDefinePresetType.PresetField, player.FormationNum).LeaderID) is { CharacterTable: { } row } hero)
            (_leader.Id, _leader.Skin) = HeroCards.FigureOf(hero, row);
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        if (!IsHere) return;
        using var ring = Brush.Line(Ring, 9f);
        canvas.DrawOval(Bounds.Width / 2f, RoadY, 92f, 30f, ring);
    }

    void IClickTarget.OnClick(Pointer pointer) => Clicked?.Invoke(MapID);
}
