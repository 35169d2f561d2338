using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>
/// A floor of the tower in its lobby. Two brothers took turns at building it, one with bricks and one with planks, and neither
/// had a level. The chosen floor has its lights on, and whoever waits there looks out.
/// </summary>
public sealed class TowerStorey : Control
{
    /// <summary>Way from one floor to the next.</summary>
    public const float StoreyHeight = 182f;

    private const float PictureWidth = 752f, PictureHeight = 212f;

    /// <summary>The point of the pictures on which a floor stands.</summary>
    private const float FootX = 376f, FootY = 196f;

    private readonly Painting _walls = new("tower-brick") { Width = PictureWidth, Anchor = Anchor.TopLeft };
    private readonly TapArea _tapArea;
    private readonly RewardCell _reward = new() { FrameSize = 100f };
    private readonly Portrait[] _faces = [.. Enumerable.Range(0, 3).Select(static num => new Portrait { Width = 106f, Tier = num + 2, TakesInput = false })];
    private readonly Plate _sign = new() { Corner = 30f, Width = 172f, Height = 80f, Padding = new Edges(9f, 4f, 9f, 10f), BlocksPointer = false, TakesInput = false };
    private readonly Label _floorText = new() { Size = 34f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly RoundButton _completeMark = new("check", ButtonKind.Go) { Width = 52f, TakesInput = false };

    /// <param name="select">Told when the floor is touched.</param>
    public TowerStorey(Action<TableTowerFloor> select) : base("Storey")
    {
        (Width, Height) = (PictureWidth, PictureHeight);
        Pivot = new(FootX / PictureWidth, FootY / PictureHeight);
        _sign.Add(_floorText);
        Add(_walls);
        // Only the wall: floors overlap at their roofs.
        Put(_tapArea = new TapArea(() =>
        {
            if (FloorTable is { } floor) select(floor);
        }) { Width = 540f, Height = 120f }, -330f, -142f);
        Put(_sign, -322f, -122f);
        Put(_completeMark, -346f, -148f);
        for (var i = 0; i < _faces.Length; i++) Put(_faces[i], -132f + i * 115f, -136f);
        Put(_reward, 226f, -134f);
    }

    /// <summary>None for a floor that only keeps up those above it.</summary>
    public TableTowerFloor? FloorTable { get; private set; }

    /// <summary>Shows a floor. A number without a row is one that isn't built.</summary>
    public void SetData(int number, TableTowerFloor? floor, bool isOpen)
    {
        FloorTable = floor;
        var isBrick = number % 2 == 0;
        // Each floor always looks the same.
        var wobble = number * 37 % 10 / 10f;
        LocalTurn = (1.1f + wobble) * (isBrick ? -1f : 1f);
        _walls.Picture = (isBrick, isOpen) switch
        {
            (true, true) => "tower-brick-open",
            (true, false) => "tower-brick",
            (false, true) => "tower-plank-open",
            (false, false) => "tower-plank",
        };
        foreach (var part in (Control[])[_reward, _sign, _tapArea]) part.SetActive(floor is not null);
        var isDone = floor is not null && DataManager.Instance.IsCompletedFloor(floor.Floor);
        _completeMark.SetActive(isDone);
        _sign.Surface = isOpen ? "plate.honey" : isDone ? "plate.success" : "plate.plum";
        (_floorText.Color, _floorText.Outline) = isOpen ? ("#5A2A08", 0f) : ("white", 3f);
        ShowFaces(isOpen ? floor : null);
        if (floor is null) return;
        _floorText.Text = Texts.Format(isOpen ? "UI_Tower_Step_1" : "UI_Tower_Step_2", floor.Floor.ToString(CultureInfo.InvariantCulture));
        if (TableManager.Instance.Get<TablePackage>(floor.RewardPackageID) is { } package) _reward.SetData(package);
    }

    /// <summary>Floors lie a little to the left or right of each other.</summary>
    public static float ShiftOf(int number) => (number % 2 == 0 ? -16f : 16f) + number * 53 % 9 - 4f;

    private void ShowFaces(TableTowerFloor? floor)
    {
        ReadOnlySpan<long> faces = floor is null ? [0, 0, 0] : [floor.PortraitCharacter_1, floor.PortraitCharacter_2, floor.PortraitCharacter_3];
        for (var i = 0; i < _faces.Length; i++)
        {
            var row = TableManager.Instance.Get<TableCharacter>(faces[i]);
            _faces[i].SetActive(row is not null);
            if (row is not null) (_faces[i].FigureId, _faces[i].Skin) = (GameAssets.FigureIn(row.Template).Id, row.Skin);
        }
    }

    /// <param name="x">From the foot of the floor.</param>
    private void Put(Control part, float x, float y)
    {
        (part.Anchor, part.Pivot, part.Offset) = (Anchor.TopLeft, default, new(FootX + x, FootY + y));
        Add(part);
    }
}
