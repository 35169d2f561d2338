/*
 * Builds the world map's controls: the paper with its points inside a controller for dragging and
 * zooming, the buttons and title above it, and the two popups that a tapped point can open. The
 * points stay in a shared list, which the other half of the class refreshes and searches for the
 * party's place.
 */
namespace Honeymoor.Game.Field.Popups;

public sealed partial class WorldMapPopup
{
    private readonly List<WorldMapPoint> _points = [];
    private readonly IdleFieldPopup _idleField = new();
    private readonly ScenarioPopup _scenario = new();
    private WorldMapPaper _paper = null!;
    private SizeController _worldMap = null!;

    /// <summary>
    /// Meant to run once: the points are appended, so a second run would double them.
    /// </summary>
    protected override Control CreateLayout()
    {
        var constant = TableManager.Instance.TableConstant ?? new();
        _points.AddRange(FieldMaps().Select(map => new WorldMapPoint(map.ID) { Clicked = OnClickPoint }));
        // The order from FieldMaps, by rising StartRank, becomes the order of the lands from the
        // foot upwards. StartRanks 0, 1 and 101 give a road over two lands, with the first map set
        // across from the lower one.
        _paper = new WorldMapPaper([.. _points.Where(static point => point.IsOnTheWay)], [.. _points.Where(static point => !point.IsOnTheWay)])
        {
            Width = constant.WorldMapWidth, Height = constant.WorldMapHeight,
        };
        _worldMap = new SizeController(_paper)
        {
            DeltaMove = constant.WorldMapDeltaMove, DeltaScale = constant.WorldMapDeltaScale, MaxScale = constant.WorldMapMaxScale,
        };
        // SetText writes the current map's name into this label through nameText.
        var title = new Label { Kind = TextKind.Ribbon, Align = Engine.Drawing.Lettering.TextAlign.Center, Outline = 5f, Color = "white" };
        var close = new RoundButton("x", ButtonKind.Danger) { OnClick = OnClickClose };
        (nameText, closeButton) = (title, close);
        RegistChildPopup(_idleField);
        RegistChildPopup(_scenario);
        return new Control
        {
            Children =
            [
                _worldMap,
                new SafeArea
                {
                    Children =
                    [
                        new Column { Anchor = Anchor.BottomRight, Margin = 30f, Gap = 30f, Children = [new RoundButton("aim") { OnClick = OnClickLocation }, close] },
                    ],
                },
                new SafeArea { TakesInput = false, Children = [new Ribbon(title) { Anchor = Anchor.TopCenter, Margin = 40f }] },
                _idleField.AsControl(), _scenario.AsControl(),
            ],
        };
    }
}
