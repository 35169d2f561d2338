/*
 * Builds the page of the monster lab: a stage with two figures and the region's rewards, the
 * region tabs, the list of studies and the button that studies all. It also holds the child
 * popups, which are placed beside the page in the same parent. The other half of the class fills
 * these controls and decides when each popup opens.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Dungeon.MonsterLab;

public sealed partial class MonsterLabPopup
{
    /// <summary>
    /// The upper limit for rewards on view. SetRewardData hides the items a region does not need,
    /// but a seventh reward would have no item to show it.
    /// </summary>
    private const int MostRewards = 6;

    private readonly Label _regionLevelText = new() { Size = 36f, Color = "butter", Outline = 3f, Align = TextAlign.Right, Grow = 1f };
    private readonly FigureView _teacher = new("capling") { FigureScale = 1.5f, FacesRight = true, Mood = "happy", TakesInput = false };
    private readonly FigureView _listener = new("wicklet") { FigureScale = 1.32f, Mood = "happy", TakesInput = false };
    private readonly MonsterLabRewardItem[] _rewardItems = [.. Enumerable.Range(0, MostRewards).Select(static _ => new MonsterLabRewardItem())];
    private readonly MonsterLabTabScroller _tabs = new();
    /// <summary>
    /// Created in the constructor because it needs OnClickResearch, and a field initializer cannot
    /// refer to an instance method.
    /// </summary>
    private readonly MonsterLabScroller _list;
    private readonly Button _submitButton = new(kind: ButtonKind.Primary) { Icon = "lab", Name = "Study all", Height = 112f };
    private readonly CommonRewardPopup _rewardPopup = new();
    private readonly MonsterLabNpcRewardPopup _npcRewardPopup = new();
    /// <summary>
    /// Used for the tooltip event, with AutoClose off, while _npcRewardPopup tells of a reward that
    /// has been received.
    /// </summary>
    private readonly MonsterLabNpcRewardPopup _npcTooltipPopup = new() { AutoClose = false };
    private readonly MonsterLabSubmitResultPopup _submitResultPopup = new();
    private readonly MonsterLabMoveToRankPopup _moveToTargetRankPopup = new();

    protected override Control CreateLayout()
    {
        _submitButton.Clicked += OnClickSubmitResearch;
        var (tabs, list) = (_tabs.AsControl(), _list.AsControl());
        // The tab strip has a fixed height, and the sheet with the list grows into what remains.
        tabs.Height = MonsterLabTab.RowHeight;
        // ChildList is read while this is built, so the popups must have been registered by then
        // to be part of it.
        return new Control
        {
            Children =
            [
                Wire(new Page
                {
                    HelpButton = HelpLink.Button(HelpPage, autoShow: false),
                    Counters =
                    [
                        new Plate
                        {
                            Corner = 26f, Width = 236f, Height = 68f, Padding = new Edges(14f, 0f, 20f, 0f),
                            Children = [new Row { Gap = 8f, ChildAnchor = Anchor.Middle, Children = [new Image("lab") { Width = 54f }, _regionLevelText] }],
                        },
                    ],
                    Content =
                    [
                        Stage(), tabs,
                        new Plate("sheet") { Corner = 50f, Grow = 1f, Padding = new Edges(18f, 20f), Children = [list] },
                        Localized("UI_MonsterLab_All", _submitButton),
                    ],
                }),
                .. ChildList.Select(static child => child.AsControl()),
            ],
        };
    }

    private Control Stage()
    {
        // The negative margins let the painting reach beyond the stage on three sides.
        var room = new Painting("monster-lab") { Anchor = Anchor.Top, Margin = new Edges(-24f, -132f, -24f, 0f) };
        // Both figures stand at the same height, 490, and the teacher on the left faces right
        // towards the listener.
        room.Put(_teacher, 196f, 490f);
        room.Put(_listener, 892f, 490f);
        return new Control("Lab")
        {
            Height = 592f,
            Children =
            [
                room, new Row { Anchor = Anchor.Bottom, Even = true, Height = 170f, Offset = new(0f, -8f), Children = [.. _rewardItems.Select(static item => item)] },
            ],
        };
    }

    /// <summary>
    /// It is the teacher that moves here, once, as the last step of OpenPopup.
    /// </summary>
    private void ShowListener() => _teacher.PlayOnce("Attack");
}
