/*
 * Lets the player choose how many quick matches to fight, with which party and which mastery plan,
 * then passes the count to Start. The choices of party and plan are written to the player's data
 * at once, not on confirming; only the count lives in the popup. ReloadData redraws everything
 * from that state, after a button press as well as after an event. Tickets are read anew at each
 * use and checked again on confirming, because they may change while the popup is open.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>Sends the party into several matches in a row, which nobody watches.</summary>
public sealed class ArenaQuickMatchPopup : BasePopup
{
    private readonly Label _countText = new() { Size = 64f, Color = "value", Align = TextAlign.Center };
    private readonly DropDown _formations = new() { Width = 330f };
    private readonly DropDown _masteries = new() { Width = 420f };
    /// <summary>
    /// At least 1, even without a ticket. OpenPopup and SetCount are the places that change it.
    /// </summary>
    private int _matchCount = 1;

    public ArenaQuickMatchPopup()
    {
        (nameTID, descTID, confirmTID) = ("UI_Arena_Quick", "UI_Arena_Quick_Desc", "UI_Arena_Quick_Start");
    }

    /// <summary>Told how many matches there shall be.</summary>
    public required Action<int> Start { get; init; }

    public required ArenaTicketPopup TicketPopup { get; init; }

    /// <summary>Leads to the party that would fight.</summary>
    public required Action EditFormation { get; init; }

    private static DataManager Player => DataManager.Instance;

    private static int Most => TableManager.Instance.Constants.ArenaQuickMatchLimit;

    /// <summary>
    /// Capped before the cast, so that an amount beyond the range of int becomes int.MaxValue and
    /// doesn't wrap to a wrong number.
    /// </summary>
    private static int Tickets => (int)Math.Min(Player.BrevansData.GetGoods(eDefineGoods.ArenaTicket), int.MaxValue);

    public override void OpenPopup()
    {
        base.OpenPopup();
        // Starts at the highest count that can be paid for. With a limit of 10, 25 tickets give
        // 10, 3 give 3, and none gives 1.
        _matchCount = Math.Min(Math.Max(Tickets, 1), Most);
        ReloadData();
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        _countText.Text = _matchCount.ToString(Texts.Culture);
        // A player without arena formations gets an empty list here, not an error.
        var formations = Player.FormationDataDict.GetValueOrDefault(eDefinePresetType.PresetArena) ?? [];
        _formations.Entries = FormationBar.NamesOf(formations, Player.ArenaFormationNum);
        // Silent on purpose: the Changed handler dispatches ArenaLobbyUpdate, which leads back to
        // this method.
        _formations.SelectSilently(Player.ArenaFormationNum);
        // Plans are numbered from 1. A plan without a name is listed by its number.
        _masteries.Entries = [.. Enumerable.Range(1, TableMastery.PlanCount).Select(static preset =>
            Player.GetMastery(preset).MasteryName is { Length: > 0 } name ? Markup.Plain(name) : preset.ToString(Texts.Culture))];
        // The player's number counts from 1, the list's index from 0: plan 3 is entry 2. The
        // Changed handler adds the 1 again.
        _masteries.SelectSilently(Player.ArenaMasteryNum - 1);
    }

    /// <summary>
    /// Redraws when tickets or the party change, but leaves the chosen count alone; OnClickConfirm
    /// compares it with the tickets.
    /// </summary>
    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.ArenaLobbyUpdate or EventType.GoodsUpdate) ReloadData();
    }

    /// <summary>
    /// Stops at the limit or at the tickets, whichever is lower. With 2 tickets a count of 2 stays
    /// 2; if the tickets have dropped to 3 while the count was 5, a tap on plus brings it down to
    /// 3.
    /// </summary>
    public void OnClickPlus() => SetCount(Tickets < 1 ? 1 : Math.Min(_matchCount + 1, Math.Min(Most, Tickets)));

    public void OnClickMinus() => SetCount(Math.Max(_matchCount - 1, 1));

    public override void OnClickConfirm()
    {
        // Too few tickets open the ticket popup over this one and return early, so the chosen
        // count is still there after buying.
        if (Tickets < _matchCount)
        {
            TicketPopup.OpenPopup();
            return;
        }
        base.OnClickConfirm();
        Start(_matchCount);
    }

    /// <summary>
    /// Reads TicketPopup, which an object initializer sets after the constructor, so the layout
    /// can't be built from within the constructor. The handlers are added here and not in
    /// ReloadData, which runs many times and would stack them up.
    /// </summary>
    protected override Control CreateLayout()
    {
        _formations.Changed += static num =>
        {
            Player.ArenaFormationNum = num;
            // Tells the lobby as well, which then redraws for the new party.
            EventManager.Instance.DispatchEvent(EventType.ArenaLobbyUpdate);
        };
        _masteries.Changed += static num =>
        {
            // Stored before the server is asked, so a reload in the meantime already selects the
            // new plan.
            Player.ArenaMasteryNum = num + 1;
            var client = Network.NetworkManager.Instance.Client;
            client.Owe(() => client.ReqSelectMasteryPreset(eContentsType.Arena, num + 1), outlivesConnection: true);
        };
        var tickets = new IconGoods(eDefineGoods.ArenaTicket) { OnClick = TicketPopup.OpenPopup }.AsControl();
        (tickets.Width, tickets.Anchor) = (286f, Anchor.TopCenter);
        var formation = Choice("formation", "UI_Hud_Formation", _formations);
        // Goes in as the last child, after the icon, the name and the list, and leads to the party
        // itself.
        formation.Add(new RoundButton("formation") { Name = "Formation", Width = 76f, OnClick = EditFormation });
        return Wire(new Dialog
        {
            Content =
            [
                Description(),
                tickets,
                new Row
                {
                    Gap = 20f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        new RoundButton("next", ButtonKind.Info) { IsMirrored = true, OnClick = OnClickMinus },
                        new Plate("well.value")
                        {
                            Corner = 36f, Grow = 1f, Height = 124f,
                            Children =
                            [
                                new Row { Gather = 0.5f, Gap = 12f, ChildAnchor = Anchor.Center, Children = [new Image("arena-ticket") { Width = 92f, Height = 92f }, _countText] },
                            ],
                        },
                        new RoundButton("next", ButtonKind.Info) { OnClick = OnClickPlus },
                    ],
                },
                formation,
                Choice("traits", "UI_Hud_Mastery", _masteries),
            ],
            Buttons = [CancelButton(), ConfirmButton()],
        });
    }

    /// <summary>
    /// The name grows and shrinks its text if need be, which pushes the list to the right edge in
    /// both rows.
    /// </summary>
    private Row Choice(string icon, string tid, DropDown choice)
    {
        var name = Text(tid);
        (name.Grow, name.Fit) = (1f, TextFit.Shrink);
        return new Row { Gap = 18f, ChildAnchor = Anchor.Middle, Children = [new Image(icon) { Width = 60f, Height = 60f }, name, choice] };
    }

    /// <summary>
    /// Takes the count as it is; the callers keep it in range.
    /// </summary>
    private void SetCount(int count)
    {
        _matchCount = count;
        ReloadData();
    }
}
