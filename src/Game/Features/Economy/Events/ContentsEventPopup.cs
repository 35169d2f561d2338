using Network;

namespace Honeymoor.Game.Features.Economy.Events;

/// <summary>Everything that runs for a limited time, and the way into it. The server is asked for the seasons before it opens.</summary>
public sealed class ContentsEventPopup : BasePopup
{
    private readonly ContentsEventScroller _scroller;

    public ContentsEventPopup()
    {
        nameTID = "UI_Events_Title";
        IsFullScreen = true;
        _scroller = new ContentsEventScroller { OnPeriodsEnded = RenewSeasons };
    }

    public override bool CanOpenDirectly => false;

    private static Client Client => NetworkManager.Instance.Client;

    public override IEnumerator<Wait> WaitForOpenPopup()
    {
        if (WaitForOpen) yield break;
        WaitForOpen = true;
        try
        {
            yield return Wait.For(Ask(static () => Client.ReqBossRush()));
            yield return Wait.For(Ask(static () => Client.ReqChaosRuinsSeason()));
        }
        finally
        {
            WaitForOpen = false;
        }
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        base.ReloadData();
        _scroller.ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        if (data.Type is EventType.ChaosRuinLobbyUpdate or EventType.BossRushLobbyUpdate or EventType.DailyReset) ReloadData();
        else base.UpdateEvent(data);
    }

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Grow = 1f;
        return Wire(new Page
        {
            Surface = "page.honey",
            // Sleeps where the list leaves room.
            Backdrop = new FigureView("lumo") { Mood = "closed", FigureScale = 1.5f, Anchor = Anchor.BottomCenter, Margin = new Edges(0f, 0f, 0f, 84f), TakesInput = false },
            Content = [list],
        });
    }

    /// <summary>Asks as soon as the client is idle, and once more if the connection took the answer with it.</summary>
    private static IEnumerator<Wait> Ask(Func<bool> request)
    {
        do
        {
            var asked = Client.Owe(request, outlivesConnection: true);
            yield return Wait.Until(() => !asked.IsUnderWay);
        }
        while (Client.IsReconnectFlow);
    }

    /// <summary>Something has ended: what is over leaves the list at once, what begins comes with the answers.</summary>
    private void RenewSeasons()
    {
        Client.Owe(static () => Client.ReqBossRush());
        Client.Owe(static () => Client.ReqChaosRuinsSeason());
        ReloadData();
    }
}
