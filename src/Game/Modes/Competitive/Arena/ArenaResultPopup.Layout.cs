/*
 * Builds the result dialog and dresses the party in its picture. CreateLayout puts one figure on
 * each of the Places and stacks the clipped picture, the values, the two small buttons, the button
 * for the next match and the tickets. ShowParty is called by SetResult for each match, so it sets
 * picture, figures, clips and moods anew instead of relying on what the last match left. Figures
 * and places are paired by index throughout.
 */
namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>The party around the cup: cheering after a win, asleep beside it after a defeat.</summary>
public sealed partial class ArenaResultPopup
{
    /// <summary>Where heroes stand or lie in the picture, from the cup to the sides.</summary>
    private static readonly (float X, float Y, bool FacesRight)[] Places =
    [
        (392f, 878f, true), (694f, 878f, false), (316f, 862f, true), (770f, 866f, false), (238f, 844f, true),
        (852f, 846f, false), (160f, 820f, true), (928f, 820f, false), (196f, 882f, true), (894f, 884f, false),
    ];

    /// <summary>
    /// Hung from the top and lifted by 300, so the clipped window of 486 shows the strip from 300
    /// to 786 of its 1692.
    /// </summary>
    private readonly Image _ground = new() { Anchor = Anchor.TopCenter, Width = 952f, Height = 1692f, Offset = new(0f, -300f), TakesInput = false };
    private readonly Painting _scene = new("arena-won") { Corner = 34f };
    /// <summary>
    /// One figure per place, made once and used again for each match; which way it faces belongs to
    /// the place and not to the hero.
    /// </summary>
    private readonly FigureView[] _heroes = [.. Places.Select(static place => new FigureView { FigureScale = 0.84f, FacesRight = place.FacesRight, TakesInput = false })];
    private readonly Row _values = new() { Gap = 16f, Height = 176f };
    private readonly Slot _rankIcon = new() { Width = 140f, TakesInput = false };
    private readonly ScoreChange _score = new();
    private readonly Label _rewardText = new() { Size = 62f, Color = "value" };
    private readonly Button _nextBattleButton = new(kind: ButtonKind.Primary) { Icon = "arena", Height = 150f };
    private readonly Control _ticketView = new IconGoods(eDefineGoods.ArenaTicket).AsControl();

    protected override Control CreateLayout()
    {
        _nextBattleButton.Clicked += OnClickNextBattle;
        for (var i = 0; i < Places.Length; i++) _scene.Put(_heroes[i], Places[i].X, Places[i].Y);
        // The score's plate and the reward's share the row 1.8 to 1. SetResult hides the whole row
        // after a match that isn't ranked.
        _values.Add(new Plate("well.value")
        {
            Grow = 1.8f, Corner = 40f, Padding = new Edges(18f, 16f),
            Children = [new Row { Gap = 22f, ChildAnchor = Anchor.Middle, Children = [_rankIcon, _score.Score, new Control { Grow = 1f }, _score.Change] }],
        });
        _values.Add(new Plate("well.now")
        {
            Grow = 1f, Corner = 40f, Padding = new Edges(20f, 16f),
            Children = [new Row { Gap = 14f, ChildAnchor = Anchor.Middle, Gather = 0.5f, Children = [new Image("laurel") { Width = 104f, Height = 104f }, _rewardText] }],
        });
        _ticketView.Anchor = Anchor.Center;
        _ticketView.Width = 260f;
        return Wire(new Dialog
        {
            SheetWidth = 960f,
            Content =
            [
                new Control { Height = 486f, ClipsChildren = true, ClipCorner = 34f, Children = [_ground, _scene] },
                _values,
                new Row
                {
                    Gap = 16f, Even = true, Height = 116f,
                    Children =
                    [
                        Button("UI_Arena_Replay", OnClickReplay, icon: "auto"),
                        Button("UI_Arena_Statistics", OnClickStatistics, icon: "meter"),
                    ],
                },
                Localized("UI_Arena_Next", _nextBattleButton),
                _ticketView,
            ],
        });
    }

    private void ShowParty(ArenaData fight)
    {
        _scene.Picture = fight.Win ? "arena-won" : "arena-lost";
        UIAssetHelper.LoadImageFromPath(_ground, "grounds/teacup-arena");
        var party = ArenaParty.FiguresOf(fight);
        for (var i = 0; i < _heroes.Length; i++)
        {
            var hero = _heroes[i];
            // The party fills the places from the cup outwards. With 4 in it, figures 0 to 3 are
            // shown and 4 to 9 hidden; an eleventh would find no place.
            hero.SetActive(i < party.Count);
            // Has to come before party[i], which would throw for an index past the end of the
            // party.
            if (i >= party.Count) continue;
            (hero.Id, hero.Skin) = party[i];
            hero.Clip = fight.Win ? "Victory" : "Idle";
            hero.Mood = fight.Win ? "happy" : "closed";
        }
    }
}
