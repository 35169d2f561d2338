/*
 * Lets the player look for a crew on two tabs, one for a join code and one with a name search and
 * a list of recommendations. The list is drawn from CrewData.RecommendCrews, and the
 * UpdateCrewSearchPopup event makes it load again. Requests only go out from here; their answers
 * are not read in this class. Two separate waiting times, both measured on the server's clock,
 * limit new recommendations and searches by name. Tapping a row raises ShowJoinCrewPopup with that
 * crew.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Network;

namespace Honeymoor.Game.Features.Crews;

/// <summary>Crews to join: by the code of a friend, by name, or one of those that take anybody.</summary>
public sealed class CrewListPopup : BasePopup
{
    private const int CodeTab = 0;
    private const int SearchTab = 1;
    private const float ListHeight = 1180f;

    /// <summary>Longer than any name or code, and short enough to be sent.</summary>
    private const int LongestInput = 32;

    private readonly TabBar _tabs = new();
    private readonly InputField _codeInput = new() { Limit = LongestInput };
    private readonly InputField _searchInput = new() { Limit = LongestInput };
    private readonly Column _codeView = new("Code") { Gap = 24f };
    private readonly Column _searchView = new("Search") { Gap = 20f, Grow = 1f };
    private readonly CrewScroller _crewScroller = new();
    private readonly EmptyState _emptyView = new();
    private readonly Button _refreshButton = new(kind: ButtonKind.Go) { Icon = "auto", Width = 180f };
    /// <summary>
    /// Time of the last search by name. MinValue lies so far back that the first search never has
    /// to wait.
    /// </summary>
    private DateTime _searchTime = DateTime.MinValue;
    /// <summary>
    /// Assigned in CreateLayout, as _dialog is; OnFrame and OnTabChanged rely on that having run.
    /// </summary>
    private Button _codeSearchButton = null!;
    private Dialog _dialog = null!;

    public CrewListPopup()
    {
        nameTID = "UI_Crewchat_Find";
        _codeInput.Submitted += _ => OnClickCodeSearch();
        _searchInput.Submitted += _ => OnClickSearch();
    }

    public override bool CanOpenDirectly => false;

    private static Client Client => NetworkManager.Instance.Client;

    private static CrewData Crews => DataManager.Instance.CrewData;

    private static DateTime Now => DataManager.Instance.CurrentServerTime;

    private static TableConstant Constants => TableManager.Instance.Constants;

    /// <summary>Until others may be recommended.</summary>
    private static double SecondsLeft => Constants.Crew_RecommendList_RefreshTime - (Now - Crews.RecommendRefreshTime).TotalSeconds;

    /// <summary>
    /// Holds the opening back until fresh recommendations have been answered, so that the list need
    /// not change right after it appears. If the last ones are recent enough, it ends at once and
    /// the stored list is shown.
    /// </summary>
    public override IEnumerator<Wait> WaitForOpenPopup()
    {
        // WaitForOpen also keeps a second call from asking again while the first still waits.
        if (WaitForOpen || SecondsLeft >= 0d) yield break;
        WaitForOpen = true;
        try
        {
            var request = AskForOthers();
            while (request.IsUnderWay) yield return Wait.NextFrame;
        }
        finally
        {
            // In a finally block so that the flag is cleared even when the wait is disposed of
            // halfway; otherwise later calls would leave at the check above.
            WaitForOpen = false;
        }
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        _tabs.SelectSilently(CodeTab);
        _codeInput.Text = "";
        // The silent selection does not lead here by itself, so the views are switched by hand.
        OnTabChanged();
    }

    public override void UpdateEvent(EventData data)
    {
        if (data.Type == EventType.UpdateCrewSearchPopup) RefreshSearchView();
        else base.UpdateEvent(data);
    }

    public void OnClickSearch()
    {
        var name = _searchInput.Text;
        // With a waiting time of 5 seconds and a search 3.2 seconds ago, 1.8 are left, and the
        // message rounds that up to 2. Rounding up avoids telling the player 0 while they still
        // have to wait.
        var left = Constants.Crew_Find_Cooltime_Second - (Now - _searchTime).TotalSeconds;
        // Checked before the waiting time, so an empty search neither starts the wait nor shows
        // it.
        if (string.IsNullOrWhiteSpace(name))
        {
            ToastMessage.Show("UI_Crewchat_CrewFind_Desc");
        }
        else if (left > 0d)
        {
            ToastMessage.ShowText(Texts.Format("UI_Crewchat_CrewFind_Cooltime", (int)Math.Ceiling(left)));
        }
        else
        {
            _searchTime = Now;
            Client.Owe(() => Client.ReqSearchCrew(name));
        }
    }

    public void OnClickCodeSearch()
    {
        // Blanks around a pasted code are cut off. An empty code is ignored without a message,
        // since Submitted can bring it here although the button is disabled.
        var code = _codeInput.Text.Trim();
        if (code.Length > 0) Client.Owe(() => Client.ReqSearchCrewWithCode(code));
    }

    public void OnClickRefresh()
    {
        // The same condition as for the button in OnFrame; at exactly 0 seconds neither lets the
        // player refresh.
        if (SecondsLeft < 0d) AskForOthers();
    }

    protected override void OnFrame()
    {
        // Checked each frame, so neither typing nor the passing of time needs an event of its own
        // to update the buttons.
        _codeSearchButton.IsEnabled = !string.IsNullOrWhiteSpace(_codeInput.Text);
        var left = SecondsLeft;
        _refreshButton.IsEnabled = left < 0d;
        // Shows the seconds left, rounded up, and only the icon once the wait is over.
        _refreshButton.Text = left < 0d ? "" : ((int)Math.Ceiling(left)).ToString(CultureInfo.InvariantCulture);
    }

    protected override Control CreateLayout()
    {
        _tabs.Add(Tab("UI_Crewchat_Tab_Code"));
        _tabs.Add(Tab("UI_Crewchat_Tab_Search"));
        _tabs.Changed += _ => OnTabChanged();
        _refreshButton.Clicked += OnClickRefresh;
        _codeView.Add(Paragraph("UI_Crewchat_CodeDesc"));
        _codeView.Add(Hinted("UI_Crewchat_CodeHint", _codeInput));
        _codeView.Add(_codeSearchButton = Button("UI_Crewchat_Search", OnClickCodeSearch, ButtonKind.Primary));
        // She has brought it.
        _codeView.Add(new Control { Height = 600f, Children = [new FigureView("duskwing") { FigureScale = 3.4f, Mood = "happy", Anchor = Anchor.BottomCenter }] });
        _searchInput.Grow = 1f;
        _searchView.Add(new Row
        {
            Gap = 14f, ChildAnchor = Anchor.Middle,
            Children = [Hinted("UI_Crewchat_SearchHint", _searchInput), Button("UI_Crewchat_Search", OnClickSearch, ButtonKind.Primary), _refreshButton],
        });
        Localized("UI_Crewchat_NotFound", _emptyView.Missing);
        Localized("UI_Crewchat_NotFoundAdvice", _emptyView.Advice);
        _searchView.Add(new Control { Grow = 1f, Children = [_crewScroller.AsControl(), _emptyView] });
        return _dialog = Wire(new Dialog { Content = [_tabs, _codeView, _searchView] });
    }

    private static OwedRequest AskForOthers()
    {
        // The time is set before the answer comes, so the wait starts with the request and
        // SecondsLeft blocks another one meanwhile.
        Crews.RecommendRefreshTime = Now;
        return Client.Owe(static () => Client.ReqRecommendCrewList());
    }

    private void OnTabChanged()
    {
        _codeView.SetActive(_tabs.Selected == CodeTab);
        _searchView.SetActive(_tabs.Selected == SearchTab);
        // Only the search tab has a fixed height, which gives its growing list room; null takes
        // the fixed height away for the code tab.
        _dialog.SheetHeight = _tabs.Selected == SearchTab ? ListHeight : null;
        // Has to follow the SetActive calls, because the refresh does nothing while the search
        // view is inactive.
        RefreshSearchView();
    }

    private void RefreshSearchView()
    {
        // Results that arrive on the code tab are not lost: they stay in CrewData and are drawn
        // when the search tab is selected.
        if (!_searchView.ActiveSelf) return;
        _crewScroller.ReloadData(keepPosition: false);
        // Counts the same list that CrewScroller loads, so the notice appears just when there are
        // no rows.
        _emptyView.SetActive(Crews.RecommendCrews.Count == 0);
        // Empties the field after each refresh, be it a change of tab or new results.
        _searchInput.Text = "";
    }
}

internal sealed class CrewScroller : RowScroller<CrewSimpleDataElement, CrewCellView>
{
    public CrewScroller() : base(static () => new CrewCellView())
    {
        CellSize = CrewCellView.High;
    }

    protected override IEnumerable<CrewSimpleDataElement> Load() => DataManager.Instance.CrewData.RecommendCrews;
}

/// <summary>A crew that takes new members.</summary>
internal sealed class CrewCellView : Control, IDataCell<CrewSimpleDataElement>
{
    public const float High = 104f;

    private readonly Label _nameText = new() { Size = 34f, Fit = TextFit.Shrink, Grow = 1f };
    private readonly Label _memberCountText = new() { Size = 30f };
    private CrewSimpleDataElement? _cache;

    public CrewCellView() : base("Crew")
    {
        Add(new Plate("well.row")
        {
            Padding = new Edges(22f, 0f),
            Children =
            [
                new Row
                {
                    Gap = 16f, ChildAnchor = Anchor.Middle,
                    Children = [new Image("crew") { Width = 64f, Height = 64f }, _nameText, _memberCountText, new Image("next") { Width = 34f, Height = 34f }],
                },
                new TapArea(OnClickCrew),
            ],
        });
    }

    public void SetData(CrewSimpleDataElement data)
    {
        // Kept for the tap, which passes on the whole element, join code included, and not just
        // the name shown.
        _cache = data;
        _nameText.Text = Markup.Plain(data.CrewName);
        _memberCountText.Text = $"{data.MemberCount}/{TableManager.Instance.Constants.Crew_Max_Member}";
    }

    private void OnClickCrew()
    {
        if (_cache is not null) GameEvents.ShowJoinCrewPopup.Raise(_cache);
    }
}
