/*
 * Plays a fought match from its recorded commands and leads from the start card to the result.
 * Introduce clears the popups and waits for the card, OnGathered hooks up the counting and the
 * heroes' cells, OnTicked refreshes the fighters, and ShowResult opens the result. The match is
 * read from the player's ArenaReplayData each time, so another one is shown by changing that and
 * beginning the battle again. The events for a replay and for the next match do the latter without
 * leaving the scene.
 */
using Honeymoor.Game.Service;
using Shared;
using Shared.Util;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>
/// Shows the matches of the arena, which the server has fought: the latest one, the next in the same place, the same once more,
/// or one of the records. Friendly matches between crews are shown here too.
/// </summary>
public sealed class ArenaScene : SimulationScene
{
    private readonly Control _popups = new("Popups");
    private readonly ArenaWidget _widget;
    private readonly ArenaStartPopup _startPopup = new();
    private readonly ArenaResultPopup _resultPopup = new();
    private readonly ArenaStatisticsPopup _statisticsPopup = new();
    private readonly ArenaTicketPopup _ticketPopup = new();

    public ArenaScene()
    {
        _widget = new ArenaWidget(_popups) { Scene = this };
    }

    /// <summary>Of the match on view.</summary>
    public ArenaStatistics Statistics => _statisticsPopup.Statistics;

    protected override SimulationWidget Hud => _widget;

    protected override TeamType WinTeam => (TeamType)Fight.WinTeam;

    /// <summary>
    /// Without a match this is a new, empty one at each read, so nothing should be written to it in
    /// the hope of finding it again.
    /// </summary>
    private static ArenaData Fight => Player.ArenaReplayData ?? new ArenaData();

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.ArenaReplay:
                Player.ArenaInstanceReplaying = true;
                BeginBattle();
                break;
            case EventType.ArenaNextBattle:
                Player.ArenaInstanceReplaying = false;
                BeginBattle();
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    /// <summary>What lies on top closes first; closing the result leaves the arena.</summary>
    public override bool EscapeScene()
    {
        // Windows of the manager come first, then this scene's own, with statistics and tickets
        // ahead of the result they are opened from. Only when none of them closes does the widget
        // get the key.
        if (ZED5Manager.Instance.CloseLastUI()) return false;
        if (!CloseOnTop([_statisticsPopup, _ticketPopup, _resultPopup])) _widget.EscapeWidget();
        return false;
    }

    protected override Control CreateLayout()
    {
        _popups.Place(_startPopup);
        _popups.Place(_resultPopup);
        _popups.Place(_statisticsPopup);
        _popups.Place(_ticketPopup);
        (_resultPopup.StatisticsPopup, _resultPopup.TicketPopup) = (_statisticsPopup, _ticketPopup);
        return new Control("Arena") { Children = [_widget.AsControl(), _popups] };
    }

    protected override void OnCreated()
    {
        Player.ArenaInstanceReplaying = false;
        base.OnCreated();
    }

    /// <summary>
    /// Both a replay and a new match are built from the commands of the match on view; the table
    /// row plays no part.
    /// </summary>
    protected override Context CreateBattle(TableMap row) => CreateReplay(Area, Fight.CommandList);

    /// <summary>Where matches are fought.</summary>
    public static Rect Area => new(
        Top: Constants.ArenaLocationLimitValue_Z_Max, Bottom: Constants.ArenaLocationLimitValue_Z_Min,
        Left: Constants.ArenaLocationLimitValue_X_Min, Right: Constants.ArenaLocationLimitValue_X_Max);

    protected override IEnumerator<Wait> Introduce()
    {
        // The scene stays for the next match, so popups left open by the last one would lie over
        // it.
        foreach (var popup in (BasePopup[])[_resultPopup, _statisticsPopup, _ticketPopup]) popup.ClosePopup();
        _widget.SetUserInfo(Fight);
        _startPopup.OpenPopup();
        // The card closes itself when its time is up, which lets the introduction go on.
        yield return Wait.Until(() => !_startPopup.IsActive);
    }

    protected override void OnGathered()
    {
        // Counting needs the fighters to stand there, since it makes its entries from the battle's
        // characters and ignores others later.
        _statisticsPopup.Begin(Battle!);
        _widget.SetHeroHudCells(Views);
    }

    protected override void OnTicked() => _widget.UpdateFighters();

    protected override void ShowResult()
    {
        // SetResult writes the title only if nameText is there, so the popup is opened before it.
        _resultPopup.OpenPopup();
        _resultPopup.SetResult(Fight);
    }
}
