using Honeymoor.Engine.Drawing.Surfaces;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Modes.Dungeon.Common;
using Network;

namespace Honeymoor.Game.Modes;

/// <summary>Base of the lobbies of events in which a run costs a ticket. A puppet show brings one to those who have none left.</summary>
public abstract class TicketLobbyPopup : EventLobbyPopup
{
    private readonly IconGoods _counter = new();
    private readonly Button _enterButton = new(kind: ButtonKind.Primary) { Name = "Enter" };
    private readonly Button _videoButton = new(kind: ButtonKind.Primary) { Name = "Show", Icon = "video" };
    private readonly RewardCell _videoReward = new() { FrameSize = 78f, Floats = true, Anchor = Anchor.TopRight, Pivot = new(0.75f, 0.35f) };
    private OwedRequest? _entry;

    protected TicketLobbyPopup(eDefinePresetType presetType) : base(presetType)
    {
        _enterButton.Clicked += OnClickConfirm;
        _videoButton.Clicked += OnClickShowAdv;
        _videoButton.Add(_videoReward);
    }

    /// <summary>What a run costs, and which shows bring that; none before the server has told the season.</summary>
    protected abstract (eDefineGoods Ticket, long Amount, long ShowGroup)? Price { get; }

    /// <summary>Said to those who can't pay.</summary>
    protected abstract string NoTicketTID { get; }

    /// <summary>Nobody may start now, though the lobby is open.</summary>
    protected virtual bool IsClosed => false;

    /// <summary>A run is on its way, so nothing else can begin.</summary>
    protected bool IsEntering => _entry is { IsUnderWay: true };

    private bool HasTicket => Price is not var (ticket, amount, _) || Player.BrevansData.GetGoods(ticket) >= amount;

    public override void ReloadData()
    {
        base.ReloadData();
        if (!IsActive || Price is not var (ticket, _, showGroup)) return;
        _counter.SetData(ticket);
        _enterButton.Icon = IconGoods.IconOf(ticket);
        var show = PuppetShowOffer.Of(showGroup);
        var offersShow = !IsClosed && !HasTicket && show.Next is not null;
        _enterButton.ShownState = IsClosed ? SurfaceState.Disabled : null;
        _enterButton.SetActive(!offersShow);
        _videoButton.SetActive(offersShow);
        _videoButton.IsEnabled = show.IsAvailable;
        _videoButton.Text = show.Text;
        var reward = TableManager.Instance.Get<TablePackage>(show.Next?.PackageID ?? 0);
        _videoReward.SetActive(show.IsAvailable && reward is not null);
        if (reward is not null) _videoReward.SetData(reward);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.AdvRewared or EventType.GoodsUpdate) ReloadData();
    }

    /// <summary>One run.</summary>
    public override void OnClickConfirm()
    {
        if (IsEntering || Price is null) return;
        if (HasTicket) _entry = Client.Owe(Enter);
        else ToastMessage.Show(NoTicketTID);
    }

    /// <summary>A show brings another ticket.</summary>
    public void OnClickShowAdv()
    {
        if (Price is var (_, _, showGroup)) PuppetShowOffer.Of(showGroup).Watch();
    }

    /// <summary>Asks the server for a run.</summary>
    /// <returns>Whether the request went out.</returns>
    protected abstract bool Enter();

    /// <summary>The last row of the tray: another way, then the one for a ticket.</summary>
    protected Row EntryRow(string enterTID, Control other) => new()
    {
        Gap = 24f, Height = 150f, Even = true, Children = [other, Localized(enterTID, _enterButton), _videoButton],
    };

    /// <param name="helpPage">What the button beside the tickets explains.</param>
    protected IReadOnlyList<Control> Counters(long helpPage) => [HelpLink.Button(helpPage), _counter.AsControl()];

    /// <summary>A way to something to look at, beside the party.</summary>
    protected RoundButton Door(string tid, string icon, Action clicked) => Localized(tid, new RoundButton(icon) { Name = icon, OnClick = clicked });
}
