/*
 * Draws one dish in one of three states and reports its order when it is tapped. SetData works out
 * the state from the number of dishes eaten. The layers are made once, in the constructor; a new
 * state only switches them, resizes the picture of the item and sends the cover to another place
 * through MoveCover.
 */
using System.Numerics;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Cook;

/// <summary>A dish of the day on its plate: eaten, next and steaming, or still below its cover.</summary>
public sealed class DailyCookStep : Pressable
{
    /// <summary>
    /// CookStage multiplies the width by the number of dishes to size its row, so a change here
    /// moves the whole table setting.
    /// </summary>
    public const float Wide = 174f, High = 284f;

    private const float CoverSeconds = 0.2f;

    private readonly Painting _place = new("cook-place") { TakesInput = false };
    private readonly Painting _glow, _selectedObj, _plate, _cover, _steam;
    private readonly Image _itemImage = new();
    private readonly Image _lockObj = new("lock") { Width = 52f, Height = 52f };
    private readonly Plate _completeObj = new("tag.go")
    {
        Width = 52f, Height = 50f, BlocksPointer = false, Children = [new Image("check") { Width = 38f, Height = 38f, Anchor = Anchor.Center }],
    };
    /// <summary>
    /// The state drawn last. It starts as Unknown, so the first SetData that finds a package builds
    /// the whole look.
    /// </summary>
    private Course _course;

    public DailyCookStep() : base("Step")
    {
        (Width, Height) = (Wide, High);
        _glow = _place.Lay("cook-glow");
        _selectedObj = _place.Lay("cook-ring");
        _plate = _place.Lay("cook-plate");
        _cover = _place.Lay("cook-cover", Vector2.Zero);
        _place.Put(_itemImage, 0f, 0f, new(0.5f, 0.5f));
        _steam = _place.Lay("cook-steam");
        _place.Put(_lockObj, 0f, 46f, new(0.5f, 0.5f));
        _place.Put(_completeObj, 0f, 50f, new(0.5f, 0.5f));
        Add(_place);
        // The row is read at the tap, so this one handler also serves rows set later; before the
        // first SetData it reports 0.
        Clicked += () => OnSelection?.Invoke(TableData?.Order ?? 0);
    }

    /// <summary>
    /// Unknown comes first because a field of this type starts at the value 0.
    /// </summary>
    private enum Course { Unknown, Eaten, Next, Later }

    /// <summary>Told with the number of the step.</summary>
    public Action<int>? OnSelection { get; set; }

    public TableADReward? TableData { get; private set; }

    /// <param name="done">Steps that the player has had today.</param>
    /// <param name="isFree">The player needn't watch anything, so nothing is left to do.</param>
    public void SetData(TableADReward tableData, int done, bool isFree, bool isSelected)
    {
        // Stored before the package is looked up, so a tap reports the new order even if the look
        // can't be refreshed.
        TableData = tableData;
        if (TableManager.Instance.Get<TablePackage>(tableData.PackageID) is not { } package) return;
        UIAssetHelper.LoadImageFromPath(_itemImage, RewardLook.Find(package.GetMetaType(0), package.GetMetaID(0))?.Picture);
        _selectedObj.SetActive(isSelected);
        // With two dishes eaten, orders 1 and 2 are Eaten, 3 is Next as 2 + 1 isn't below 3, and 4
        // is Later. For a free player all are Eaten.
        var course = isFree || done >= tableData.Order ? Course.Eaten : done + 1 < tableData.Order ? Course.Later : Course.Next;
        // The picture and the ring are refreshed each time, the rest only for a new state.
        // Selecting another dish therefore doesn't disturb a cover in flight.
        if (course == _course) return;
        // Must run before _course is overwritten: the old value tells whether the player has seen
        // another state, and only then does the cover fly.
        MoveCover(course, isSeen: _course != Course.Unknown && IsActive);
        _course = course;
        _plate.Picture = course == Course.Eaten ? "cook-plate-eaten" : "cook-plate";
        _glow.SetActive(course == Course.Next);
        _steam.SetActive(course == Course.Next);
        _completeObj.SetActive(course == Course.Eaten);
        _lockObj.SetActive(course == Course.Later);
        // Large on its plate, small beside the crumbs and on the cover.
        (_itemImage.Width, _itemImage.Offset) = course switch
        {
            Course.Next => (104f, new Vector2(0f, -40f)),
            Course.Eaten => (56f, new Vector2(34f, -16f)),
            _ => (58f, new Vector2(0f, -44f)),
        };
        // Keeps the picture square, whichever width the state has chosen.
        _itemImage.Height = _itemImage.Width;
    }

    /// <summary>A cover stands on its plate, leans beside its dish, or has flown away.</summary>
    private void MoveCover(Course course, bool isSeen)
    {
        // The last arm stands for Eaten, since SetData never passes Unknown.
        var (place, turn, scale, opacity) = course switch
        {
            Course.Later => (new Vector3(0f, -4f, 0f), 0f, 1f, 1f),
            Course.Next => (new Vector3(34f, -109f, 0f), 24f, 0.85f, 1f),
            _ => (new Vector3(90f, -330f, 0f), 110f, 0.85f, 0f),
        };
        // A flight still under way would go on changing the cover after its new place is set.
        _cover.StopTweens();
        if (!isSeen)
        {
            (_cover.LocalPosition, _cover.LocalTurn, _cover.LocalScale, _cover.Opacity) = (place, turn, new Vector3(scale, scale, 1f), opacity);
            return;
        }
        // The move starts the sequence and the other three tweens join it, so the cover moves,
        // turns, shrinks or grows, and fades within the same 0.2 seconds.
        var flight = _cover.StartSequence();
        flight.Next(_cover.MoveTo(place, CoverSeconds));
        flight.Together(_cover.TurnTo(turn, CoverSeconds));
        flight.Together(_cover.ScaleTo(scale, CoverSeconds));
        flight.Together(_cover.FadeTo(opacity, CoverSeconds).With(Ease.In));
        flight.InRealTime();
    }
}
