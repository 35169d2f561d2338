/*
 * Lists the leaders of one mode after those on the cake, with the player's own row at the foot.
 * ReloadData hides that row, shows the spinner and owes two requests. Their answers arrive as
 * separate events in UpdateEvent, which reads the entries from RankingData, so either may come
 * first.
 */
using Network;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>Who comes after the best of a mode, and below them the player.</summary>
public sealed class RankingPanel(eDefineMapType mapType) : BasePanel
{
    private readonly RankingScroller _scroller = new(mapType);
    private readonly RankingCellView _myCell = new();
    private readonly Control _networkDelay = Spinner.Make(120f);

    private static Client Client => NetworkManager.Instance.Client;

    /// <summary>Asks the server anew whenever it is shown; until it answers, old places stay away.</summary>
    public override void ReloadData()
    {
        _myCell.SetActive(false);
        _networkDelay.SetActive(true);
        // The lambda answers true by itself, whereas the request for the leaders below passes on
        // its own result.
        Client.Owe(() =>
        {
            Client.ReqRank(mapType);
            return true;
        });
        Client.Owe(() => Client.ReqTopRanks(mapType));
    }

    public override void SetText()
    {
        base.SetText();
        // A hidden row still waits for its answer; filling it here would bring an old place back.
        if (_myCell.ActiveSelf) ShowMine();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.Ranking_ReceiveRanks)
        {
            _scroller.ReloadData(keepPosition: false);
            _scroller.ListView.ShowWhenPainted();
            // The spinner waits for the leaders only; the player's own row may appear before or
            // after.
            _networkDelay.SetActive(false);
        }
        else if (data.Type == EventType.Ranking_ReceiveMyRank) ShowMine();
    }

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Grow = 1f;
        _networkDelay.Anchor = Anchor.Center;
        _myCell.SetActive(false);
        return new Control
        {
            Children =
            [
                new Column { Children = [list, RankingPopup.Foot(new Control { Height = RankingCellView.RowHeight, Children = [_myCell] })] }, _networkDelay,
            ],
        };
    }

    private void ShowMine()
    {
        // The row stays hidden for a mode without a ranking. Otherwise it appears even at rank 0.
        if (RankingData.Instance.GetMyRanking(mapType) is not { } mine) return;
        _myCell.SetActive(true);
        _myCell.SetData(mine);
    }
}

/// <summary>Everybody whom the cake has no place for.</summary>
public sealed class RankingScroller : RowScroller<RankingDataElement, RankingCellView>
{
    private readonly eDefineMapType _rankType;

    public RankingScroller(eDefineMapType rankType) : base(static () => new RankingCellView())
    {
        _rankType = rankType;
        CellSize = RankingCellView.RowHeight;
        EmptyView = MakeEmpty("UI_Ranking_Empty");
    }

    /// <summary>
    /// A list no longer than the cake's places leaves nothing here, as does a mode without a
    /// ranking.
    /// </summary>
    protected override IEnumerable<RankingDataElement> Load() => (RankingData.Instance.GetList(_rankType) ?? []).Skip(RankingCake.Places);
}
