/*
 * Declares the controls of the mission popup and lays them out as a page of tabs, bonus progress,
 * mission list and claim button. The other half of the class decides what they show.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Missions;

public sealed partial class MissionPopup
{
    /// <summary>
    /// Their number also sizes _tabTypes and caps how many kinds can be shown; ReloadTabs hides
    /// those left over.
    /// </summary>
    private readonly Tab[] _tabs = [new(), new(), new(), new(), new(), new()];
    private readonly TabBar _tabBar = new();
    private readonly Label _resetTimeText = new() { Kind = TextKind.Body, Size = 28f, Align = TextAlign.Right, Color = "haze", Width = 420f };
    private readonly MissionProgress _progress = new();
    private readonly MissionScroller _missionScroller = new();
    private readonly Button _allRewardOnButton = new(kind: ButtonKind.Primary) { Icon = "gift", Height = 116f };
    private readonly MissionRewardPopup _missionRewardPopup = new();

    protected override Control CreateLayout()
    {
        // Tabs and handlers are added here, so a second run would add them twice and make one tap
        // act twice.
        foreach (var tab in _tabs) _tabBar.Add(tab);
        _tabBar.Changed += OnClickTab;
        _allRewardOnButton.Clicked += OnClickAllReward;
        var list = _missionScroller.AsControl();
        var page = Wire(new Page
        {
            Counters = [_resetTimeText],
            Content =
            [
                _tabBar, _progress,
                new Plate("sheet") { Grow = 1f, Padding = new Edges(30f, 30f, 38f, 30f), Children = [list] },
                Localized("UI_Mission_All", _allRewardOnButton),
            ],
        });
        // The reward popup shares a parent with the page instead of being part of its content.
        return new Control { Children = [page, _missionRewardPopup.AsControl()] };
    }
}
