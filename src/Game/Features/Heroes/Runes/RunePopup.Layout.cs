using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Runes;

/// <summary>Heroes above, runes below, and between them what the chosen one does.</summary>
public sealed partial class RunePopup
{
    private readonly RuneHeroScroller _heroes;
    private readonly RuneScroller _runes;
    private readonly HeroListFilter _heroFilter = new();
    private readonly HeroListFilter _runeFilter = new() { HasKeywords = false };
    private readonly TabBar _types = new();
    private readonly Slot _infoSlot = new() { Width = 130f, TakesInput = false };
    private readonly Label _infoName = new() { Size = 36f, Fit = TextFit.Shrink };
    private readonly Label _infoText = new() { Size = 28f, Color = "haze", Fit = TextFit.Wrap, Height = 84f, Rise = 0f };
    private readonly Button _infoButton = new(kind: ButtonKind.Primary) { Width = 230f, Height = 96f };
    private readonly RuneReplacePopup _replacePopup = new();
    private readonly Control _hand = new("Hand") { TakesInput = false };
    private readonly Slot _dragSlot = new() { Width = 150f, Anchor = Anchor.TopLeft, Pivot = new(0.5f, 0.6f) };

    protected override Control CreateLayout()
    {
        foreach (var tid in (string[])["UI_Rune_All", "UI_Rune_Strength", "UI_Rune_Guard", "UI_Rune_Kind"]) _types.Add(Tab(tid));
        _types.Changed += _ => _runes.ReloadData(keepPosition: false);
        _heroFilter.OnChangeValue += () => _heroes.ReloadData(keepPosition: false);
        _runeFilter.OnChangeValue += () => _runes.ReloadData(keepPosition: false);
        _infoButton.Clicked += OnClickInfo;
        _replacePopup.OnConfirmClicked += OnClickReplace;
        Control heroes = _heroes.AsControl(), runes = _runes.AsControl();
        (heroes.Grow, runes.Grow) = (1.2f, 1f);
        _dragSlot.SetActive(false);
        _hand.Add(_dragSlot);
        return new Control
        {
            Children =
            [
                Wire(new Page
                {
                    Content =
                    [
                        _heroFilter.AsControl(), heroes,
                        new Plate
                        {
                            Height = 172f, Corner = 40f, Padding = new Edges(20f, 14f, 20f, 20f),
                            Children =
                            [
                                new Row
                                {
                                    Gap = 20f, ChildAnchor = Anchor.Middle,
                                    Children = [_infoSlot, new Column { Grow = 1f, Children = [_infoName, _infoText] }, _infoButton],
                                },
                            ],
                        },
                        _types, _runeFilter.AsControl(), runes,
                    ],
                }),
                _hand,
                _replacePopup.AsControl(),
            ],
        };
    }
}
