/*
 * Shows one floor as a reward, a number plate and two marks, and can be filled again for another
 * floor. SetData keeps the row and fills in everything but the crew mark, which it only resets.
 * SetCurrentMark compares a number with the kept row, so it has to follow SetData.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>A floor as a window: its reward, its number, and whether it is done.</summary>
public sealed class TowerFloorCell : Control
{
    private readonly RewardCell _reward = new() { FrameSize = 112f, Anchor = Anchor.TopCenter };
    private readonly Image _completeMark = new("check") { Width = 50f, Height = 50f, Anchor = Anchor.TopLeft, Offset = new(4f, -12f), TakesInput = false };
    private readonly Image _currentMark = new("crew") { Width = 62f, Height = 62f, Anchor = Anchor.TopRight, Offset = new(4f, -26f), TakesInput = false };
    private readonly Label _floorText = new() { Size = 27f, Align = TextAlign.Center, Fit = TextFit.Shrink, Outline = 3f, Color = "white" };

    private TableTowerFloor? _floorTable;

    public TowerFloorCell() : base("Floor")
    {
        Add(new Column
        {
            Gap = 2f,
            Children = [_reward, new Plate { Height = 44f, Corner = 16f, Padding = new Edges(8f, 0f), Children = [_floorText] }],
        });
        Add(_completeMark);
        Add(_currentMark);
    }

    public void SetData(TableTowerFloor floor)
    {
        _floorTable = floor;
        // Without a package row the reward stays as it was before.
        if (TableManager.Instance.Get<TablePackage>(floor.RewardPackageID) is { } package) _reward.SetData(package);
        _completeMark.SetActive(DataManager.Instance.IsCompletedFloor(floor.Floor));
        _floorText.Text = Texts.Format("UI_Tower_Step_2", floor.Floor);
        // Clears the mark of the floor shown before; the owner then passes the number that counts.
        SetCurrentMark(0);
    }

    /// <summary>
    /// Before the first SetData there is no row, so no number matches and the mark is hidden.
    /// </summary>
    public void SetCurrentMark(int floor) => _currentMark.SetActive(_floorTable?.Floor == floor);
}
