/*
 * Draws one dungeon of the list as a tappable banner. The constructor builds the controls once and
 * attaches this cell to them; SetData then stores a row, hands its unlock condition to the block
 * and calls Refresh. Refresh can run again alone when goods or rewards change, since it reads the
 * player's data afresh. The lock decides over the tap, the dot, the guide hint and the show hint
 * alike.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>A room with its owner, the keys that the player has for it, and what a show would bring.</summary>
public sealed class DungeonListCell : ListCell, IDataCell<TableDungeon>
{
    public const float RowHeight = 318f;

    /// <summary>So far an owner reaches out of his room.</summary>
    public const float Reach = 60f;

    /// <summary>
    /// The owner is taller than the row of 318. His clipping frame begins 60 above the row and ends
    /// 5 before its foot, so it is 318 + 60 - 5 = 373 high and has room for his 370. Change these
    /// heights together.
    /// </summary>
    private const float OwnerHeight = 370f, OwnerWidth = 400f;

    private readonly DungeonRoom _room = new() { ClipCorner = 49f, Margin = new Edges(5f), Cut = 0.8f };
    private readonly FigureView _owner = new() { Anchor = Anchor.At(0.75f, 1f), Offset = new(0f, 26f), TakesInput = false };
    private readonly Label _nameText = new() { Size = 50f, Outline = 5f, OutlineColor = "night" };
    private readonly Label _descriptionText = new() { Kind = TextKind.Body, Size = 29f, Fit = TextFit.Wrap, Color = "haze", Margin = new Edges(0f, 0f, 120f, 0f), Height = 84f, Rise = 0f };
    private readonly DungeonKeys _keys = new();
    private readonly RewardCell _adHint = new() { FrameSize = 84f, ToolTipEnabled = false, TakesInput = false };
    private readonly Image _video = new("video") { Width = 46f, Height = 46f, Anchor = Anchor.TopLeft, Offset = new(-14f, -14f), TakesInput = false };
    private readonly RedDot _dot = new() { Anchor = Anchor.TopRight, Offset = new(-10f, 2f) };
    private readonly GuideHint _hint = new();
    private readonly ContentConditionBlock _block = new() { Corner = 54f };

    private TableDungeon? _dungeonTable;

    /// <param name="select">Shows the lobby of a dungeon.</param>
    public DungeonListCell(Action<TableDungeon> select)
    {
        _adHint.Add(_video);
        var keys = new Plate { Corner = 28f, Height = 76f, Padding = new Edges(12f, 0f, 22f, 0f), Children = [_keys.AsControl()] };
        new Control("Dungeon")
        {
            Children =
            [
                new Plate("banner") { Corner = 54f, BlocksPointer = false },
                _room,
                new Painting("room-shade") { Anchor = Anchor.TopLeft, Margin = new Edges(5f), Corner = 49f, Width = 700f },
                new Control { ClipsChildren = true, Margin = new Edges(5f, -Reach, 5f, 5f), ClipCorner = 49f, TakesInput = false, Children = [_owner] },
                new TapArea(() =>
                {
                    // CheckBlockCondition is true while the dungeon is locked, so a tap then
                    // selects nothing. The row is read at the tap, because SetData can give the
                    // cell another one.
                    if (_dungeonTable is { } row && !_block.CheckBlockCondition()) select(row);
                }),
                new Column
                {
                    Width = 560f, Anchor = Anchor.LeftSide, Padding = new Edges(40f, 34f, 0f, 36f), Gap = 4f, TakesInput = false,
                    Children =
                    [
                        _nameText, _descriptionText, new Control { Grow = 1f },
                        new Row { Gap = 26f, ChildAnchor = Anchor.Middle, Children = [keys, _adHint] },
                    ],
                },
                _dot, _hint, _block.AsControl(),
            ],
        }.AddComponent(this);
    }

    private static DataManager Player => DataManager.Instance;

    public void SetData(TableDungeon data)
    {
        _dungeonTable = data;
        // The block needs its condition before Refresh, which asks it whether the dungeon is
        // locked.
        _block.SetData(data.ContentUnLockID);
        Refresh();
    }

    public override void Refresh()
    {
        if (_dungeonTable is not { } row) return;
        _nameText.Text = Texts.Find(row.DungeonBannerName);
        _descriptionText.Text = Texts.Find(row.DungeonBannerDesc);
        _room.SetData(row);
        if (TableManager.Instance.Get<TableCharacter>(row.PortraitCharacter_1) is { } owner) _owner.Show(owner, OwnerHeight, OwnerWidth);
        _keys.SetData(row);
        var isBlocked = _block.CheckBlockCondition();
        // One key may not be enough: with a price of 2 and 1 held, this is false.
        var hasKey = Player.BrevansData.GetGoods(row.MetaID) >= row.Value;
        // The dot has two reasons, a payable entry or a reward waiting to be taken, and a lock
        // silences both.
        _dot.SetActive(!isBlocked && (hasKey || Player.DungeonData.IsRewardable(row.ID)));
        _hint.SetActive(!isBlocked && DungeonGuide.Wants(row));
        var show = PuppetShowOffer.Of(row.ADRewardGroupID);
        // A show is offered only to a player who can't pay, and only while one is available.
        _adHint.SetActive(!isBlocked && !hasKey && show.IsAvailable);
        // Next is read only after the hint was switched on, thus only for an available offer.
        if (_adHint.ActiveSelf && TableManager.Instance.Get<TablePackage>(show.Next!.PackageID) is { } package) _adHint.SetData(package);
    }
}
