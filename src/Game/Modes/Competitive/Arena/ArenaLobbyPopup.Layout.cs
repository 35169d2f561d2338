/*
 * Builds the control tree of the arena lobby and holds the controls and child popups that its
 * logic works with. CreateLayout wires the ticket counter, the buttons and the doors, takes the
 * season's plate from Standing and hands everything to CreateLobby. The labels hold no text yet:
 * ShowStanding and ReloadData write into the same instances later, so a label has to stay the
 * object that was put into the tree. The quick match and quick progress popups must exist before
 * CreateLayout runs, because it lists them among the lobby's popups.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Competitive.Arena;

public sealed partial class ArenaLobbyPopup
{
    private const long HelpPage = 4031;

    /// <summary>
    /// Converted from their hex strings once for the class and shared by the win and defeat counts.
    /// </summary>
    private static readonly Tint Won = "#C8F59A", Lost = "#FFB8B0";

    private readonly ArenaTicketPopup _ticketPopup = new();
    /// <summary>
    /// This popup and the next are created in the constructor, since they take callbacks to
    /// instance methods, which a field initializer can't refer to.
    /// </summary>
    private readonly ArenaQuickMatchPopup _quickMatchPopup;
    private readonly ArenaQuickProgressPopup _quickProgressPopup;
    private readonly ArenaQuickResultPopup _quickResultPopup = new();
    private readonly ArenaRecordPopup _recordPopup = new();
    private readonly ArenaRankingRewardPopup _rankingRewardPopup = new();
    private readonly ArenaDailyRewardPopup _dailyRewardPopup = new();
    /// <summary>
    /// Kept as a field, unlike the other doors, because ReloadData switches its dot. It gets its
    /// text and its click in CreateLayout. The look repeats what Door sets, so a change to one has
    /// to be made to the other or the five tiles no longer match.
    /// </summary>
    private readonly PlateButton _rewardDoor = new(icon: "gift") { Form = PlateButtonForm.Tile, IconSide = 84f, Surface = "plate.menu" };
    private readonly Slot _rankIcon = new() { Width = 212f, TakesInput = false, Anchor = Anchor.TopCenter };
    private readonly Label _tierText = new() { Size = 40f, Align = TextAlign.Center, Outline = 4f, OutlineColor = "#5A2A08", Color = "white", Fit = TextFit.Shrink };
    private readonly Label _scoreText = new() { Size = 32f, Color = "butter" };
    private readonly Label _rankText = new() { Size = 36f, Color = "butter", Fit = TextFit.Shrink };
    private readonly Label _winRateText = new() { Size = 32f };
    private readonly Label _winText = new() { Size = 32f, Align = TextAlign.Right, Color = Won, Fit = TextFit.Shrink };
    private readonly Label _defeatText = new() { Size = 32f, Align = TextAlign.Right, Color = Lost, Fit = TextFit.Shrink };
    /// <summary>
    /// Grow lets the text take the width that the laurel leaves in its row.
    /// </summary>
    private readonly Label _dailyText = new() { Size = 30f, Align = TextAlign.Center, Fit = TextFit.Shrink, Grow = 1f };

    /// <summary>
    /// Meant to run once for a popup: it adds a handler to the reward door and places the field
    /// controls in the tree, so a second run would open the rewards twice for one tap.
    /// </summary>
    protected override Control CreateLayout()
    {
        var tickets = new IconGoods(eDefineGoods.ArenaTicket) { OnClick = OnClickTicket }.AsControl();
        tickets.Width = 286f;
        var fight = Button("UI_Arena_Fight", OnClickStart, ButtonKind.Primary, "arena-ticket");
        fight.Width = 594f;
        Localized("UI_Arena_Rewards", _rewardDoor).Clicked += _rankingRewardPopup.OpenPopup;
        var quick = Button("UI_Arena_Quick", OnClickQuickMatch, icon: "haste");
        quick.Grow = 1f;
        // The lists go in by position: the top controls, the standing, an empty list, the rows
        // below and finally the popups. A new child popup has to join that last list, as nothing
        // else here attaches it to the lobby. The daily reward plate is no button itself; a
        // TapArea next to its row opens the popup.
        return CreateLobby(
            "teacup-arena",
            [HelpLink.Button(HelpPage), tickets],
            Standing(),
            [],
            [
                new Row
                {
                    // Even gives the five doors equal widths, so another door makes them all
                    // narrower.
                    Gap = 12f, Even = true, Height = 150f,
                    Children =
                    [
                        Door("UI_Arena_Records", "quest", OnClickRecord), Door("UI_Hud_Ranking", "trophy", OnClickArenaRanking), _rewardDoor,
                        Door("UI_Hud_Shop", "shop", OnClickShop), Door("UI_Rune_Title", "memory-stone", OnClickEquipRune),
                    ],
                },
                new Plate("plate.choice")
                {
                    Anchor = Anchor.TopCenter, Width = 480f, Height = 62f, Corner = 26f, Padding = new Edges(16f, 4f),
                    Children = [new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [new Image("laurel") { Width = 48f, Height = 48f }, _dailyText] }, new TapArea(_dailyRewardPopup.OpenPopup)],
                },
                new Row { Gap = 24f, Height = 150f, Children = [quick, fight] },
            ],
            [_quickMatchPopup, _quickProgressPopup, _quickResultPopup, _recordPopup, _rankingRewardPopup, _dailyRewardPopup, _ticketPopup]);
    }

    /// <summary>The league's badge stands over the numbers of the season.</summary>
    private Control Standing() => new()
    {
        Height = 310f, Margin = new Edges(24f, 0f),
        Children =
        [
            new Plate
            {
                // The plates are stacked by hand within the height of 310. This one reaches from
                // 46 to 196, the tier's plate from 178 to 254 and so 18 over its edge, and the
                // score's from 256 to 310, exactly the bottom. Moving or growing one means working
                // out the others again.
                Anchor = Anchor.Top, Height = 150f, Corner = 40f, Offset = new(0f, 46f), Padding = new Edges(26f, 8f, 26f, 14f),
                Children =
                [
                    new Row
                    {
                        // The gap keeps the middle free for the badge: 300 less its width of 212
                        // leaves 44 on either side.
                        Even = true, Gap = 300f,
                        Children =
                        [
                            new Column { Children = [Number("trophy", _rankText), Number("meter", _winRateText)] },
                            new Column { Children = [_winText, _defeatText] },
                        ],
                    },
                ],
            },
            _rankIcon,
            new Plate("plate.honey")
            {
                Anchor = Anchor.TopCenter, Width = 336f, Height = 76f, Corner = 24f, Offset = new(0f, 178f), Padding = new Edges(16f, 0f, 16f, 4f), Children = [_tierText],
            },
            new Plate
            {
                Anchor = Anchor.TopCenter, Width = 204f, Height = 54f, Corner = 20f, Offset = new(0f, 256f), Padding = new Edges(16f, 2f, 16f, 6f),
                Children = [new Row { Gap = 12f, Gather = 0.5f, ChildAnchor = Anchor.Middle, Children = [new Image("arena") { Width = 36f, Height = 36f }, _scoreText] }],
            },
        ],
    };

    /// <summary>
    /// Localized returns the button it is given, so a door can be written straight into a list of
    /// children.
    /// </summary>
    private PlateButton Door(string tid, string icon, Action clicked) =>
        Localized(tid, new PlateButton(icon: icon) { Form = PlateButtonForm.Tile, IconSide = 84f, Surface = "plate.menu", OnClick = clicked });

    /// <summary>
    /// Puts an icon before a label that the caller owns. The row holds that very label, so text set
    /// on the field later shows up here.
    /// </summary>
    private static Row Number(string icon, Label text)
    {
        // Changes the caller's label: it now fills what the icon and the gap leave of the row.
        text.Grow = 1f;
        return new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [new Image(icon) { Width = 44f, Height = 44f }, text] };
    }
}
