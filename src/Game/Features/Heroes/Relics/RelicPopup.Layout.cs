/*
 * Builds the relic screen's control tree and joins it to the class's handlers. CreateLayout hooks
 * up the tabs, filters, toggles and buttons, puts what belongs to one tab in that tab's list, and
 * lays both lists out on a single page. ShowTab later turns one list on and the other off, so a
 * change of tab rebuilds nothing. The filters, scrollers and summon buttons come from the
 * constructor, which has to set them before CreateLayout runs.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>Above the list the fox digs, or the stone dreams.</summary>
public sealed partial class RelicPopup
{
    private readonly TabBar _tabs = new();
    private readonly Tab _relicTab = new(icon: "relic");
    private readonly Tab _ancientTab = new(icon: "ancient");
    /// <summary>
    /// Also decides about the red dot: RefreshRedDot leaves the ancient tab's dot alone while
    /// CheckBlockCondition is true.
    /// </summary>
    private readonly ContentConditionBlock _ancientBlock = new(ContentIDs.AncientRelics) { Corner = 24f, LockAnchor = Anchor.MiddleRight };

    private readonly IconGoods _relicPieces = new(eDefineGoods.RelicPiece);
    private readonly IconGoods _ancientClues = new(eDefineGoods.AncientClues);
    private readonly IconGoods _ancientPieces = new(eDefineGoods.AncientRelicPiece);

    private readonly RelicPit _pit = new();
    private readonly TierLabel _summonCurrentTier = new();
    private readonly TierLabel _summonNextTier = new();
    private readonly Gauge _summonProgress = new() { Height = 34f, Grow = 1f };
    /// <summary>
    /// Set in the constructor because its Lead needs Switch, an instance method that a field
    /// initializer can't call.
    /// </summary>
    private readonly HeroListFilter _relicFilter;
    private readonly Toggle _relicOwnedToggle = new();
    private readonly Button _tryAllButton = new(kind: ButtonKind.Primary) { Icon = "upgrade", Width = 350f };
    private readonly GuideHint _summonHint = new();
    private readonly GuideHint _tryAllHint = new();
    private readonly RelicScroller _relicScroller;

    private readonly AncientRelicStage _ancientStage = new();
    private readonly HeroListFilter _ancientFilter;
    private readonly Toggle _ancientOwnedToggle = new();
    /// <summary>
    /// While on, AncientLevelStep is 10 instead of 1.
    /// </summary>
    private readonly Toggle _ancientMultiToggle = new();
    private readonly Button _ancientResetButton = new(kind: ButtonKind.Plain) { Icon = "auto", Width = 280f };
    private readonly RelicScroller _ancientScroller;
    /// <summary>
    /// Takes the place of both ancient summon buttons when RefreshAncientSummonInfo counts no
    /// summon left.
    /// </summary>
    private readonly Label _ancientCompleteText = new() { Align = TextAlign.Center, Fit = TextFit.Wrap };

    /// <summary>
    /// The four summon buttons are made in the constructor: each one's click handler hands the
    /// button itself on, so that its price and count can be read at the click.
    /// </summary>
    private readonly RelicSummonButton _summonOnceButton;
    private readonly RelicSummonButton _summonAllButton;
    private readonly RelicSummonButton _ancientSummonOnceButton;
    private readonly RelicSummonButton _ancientSummonAllButton;

    private readonly CommonRewardPopup _summonRewardPopup = new();
    private readonly RelicSummonGradePopup _summonGradePopup = new();
    private readonly RelicLevelUpResultPopup _levelUpResultPopup = new();
    private readonly RelicDecompositionPopup _decompositionPopup = new();
    private readonly RelicProbabilityPopup _probabilityPopup = new();
    private readonly AncientRelicRewardPopup _ancientRewardPopup = new();
    private readonly CommonRewardPopup _ancientResetRewardPopup = new();
    private readonly RelicAncientResetPopup _ancientResetPopup = new();

    /// <summary>What stands on the screen only with one of the tabs.</summary>
    private readonly List<Control> _relicControls = [];
    /// <summary>
    /// The order in both lists matters, since CreateLayout picks the entries by index. They are
    /// empty until it has run.
    /// </summary>
    private readonly List<Control> _ancientControls = [];

    /// <summary>
    /// The constructor registers these as child popups and CreateLayout puts them in the tree, so a
    /// new popup has to be added here to get both. Each call makes a new array of the same
    /// instances.
    /// </summary>
    private BasePopup[] ChildPopups =>
    [
        _summonRewardPopup, _summonGradePopup, _levelUpResultPopup, _decompositionPopup, _probabilityPopup, _ancientRewardPopup,
        _ancientResetRewardPopup, _ancientResetPopup,
    ];

    protected override Control CreateLayout()
    {
        // OnClickTab takes index 0 for the ordinary relics and any other for the ancient ones, and
        // ShowTab selects by the same numbers, so this order must stay.
        _tabs.Add(Localized("UI_Hud_Relic", _relicTab));
        _tabs.Add(Localized("UI_Relic_AncientTab", _ancientTab));
        _ancientTab.Add(_ancientBlock.AsControl());
        _tabs.Changed += OnClickTab;
        _relicFilter.OnChangeValue += () => RefreshScroller(keepPosition: false);
        _ancientFilter.OnChangeValue += () => RefreshScroller(keepPosition: false);
        // The toggle's new value is ignored: the handler flips the saved choice of the current
        // tab, and RefreshScroller sets the toggle from what is saved. Without save data it
        // therefore goes back to off.
        _relicOwnedToggle.Changed += _ => OnToggleShowOwnedRelic();
        _ancientOwnedToggle.Changed += _ => OnToggleShowOwnedRelic();
        // The step changes what the cells offer but not which relics are listed, so the visible
        // cells are refreshed and the list isn't loaded again.
        _ancientMultiToggle.Changed += _ => _ancientScroller.RefreshActiveCellViews();
        _tryAllButton.Clicked += OnClickTryAllLevelUp;
        _tryAllButton.Add(_tryAllHint);
        _summonAllButton.Button.Add(_summonHint);
        _ancientResetButton.Clicked += OnClickAncientRelicReset;

        // Indices used below: 0 is the counter, 1 the panel, 2 and 3 the summon buttons. The
        // ancient list has two counters, so there the panel is 2 and the row of summons 3.
        _relicControls.AddRange([_relicPieces.AsControl(), RelicPanel(), _summonOnceButton.Button, _summonAllButton.Button]);
        _ancientControls.AddRange([_ancientClues.AsControl(), _ancientPieces.AsControl(), AncientPanel(), AncientSummons()]);
        var page = Wire(new Page
        {
            HelpButton = HelpLink.Button(3021),
            Counters = [_relicControls[0], _ancientControls[0], _ancientControls[1]],
            Content = [_tabs, _relicControls[1], _ancientControls[2]],
            Foot = [_relicControls[2], _relicControls[3], _ancientControls[3]],
        });
        // The popups stand beside the page and in neither tab's list, so ShowTab doesn't touch
        // them.
        return new Control { Children = [page, .. ChildPopups.Select(static popup => popup.AsControl())] };
    }

    /// <summary>
    /// Meant to run once, from CreateLayout: it adds the info button to the pit, and a second call
    /// would add another.
    /// </summary>
    private Column RelicPanel()
    {
        var filter = _relicFilter.AsControl();
        filter.Grow = 1f;
        _pit.Add(new RoundButton("info") { Anchor = Anchor.TopRight, Margin = 14f, OnClick = () => OpenProbability(eDefineRelicType.Relic) });
        return new Column
        {
            Grow = 1f, Gap = 16f,
            Children =
            [
                new Control
                {
                    // The pit and the plate share one plain Control, with the plate anchored to
                    // its bottom, so the level gauge sits in the pit's box and not in a row of its
                    // own.
                    Children =
                    [
                        new Control { Padding = new Edges(0f, 0f, 0f, 40f), Children = [_pit] },
                        new Plate
                        {
                            Anchor = Anchor.Bottom, Height = 88f, Margin = new Edges(28f, 0f), Padding = new Edges(20f, 0f),
                            Children = [new Row { Gap = 24f, ChildAnchor = Anchor.Middle, Children = [_summonCurrentTier, _summonProgress, _summonNextTier] }],
                        },
                    ],
                },
                new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [filter, Localized("UI_Relic_LevelUpAll", _tryAllButton)] },
                Sheet(_relicScroller),
            ],
        };
    }

    /// <summary>
    /// Has no button beside the filter as RelicPanel does: the reset button and the ten-level
    /// toggle are already in this filter's Lead. Like RelicPanel it adds an info button, so it
    /// should run only once.
    /// </summary>
    private Column AncientPanel()
    {
        _ancientStage.Add(new RoundButton("info") { Anchor = Anchor.TopRight, Margin = 14f, OnClick = () => OpenProbability(eDefineRelicType.AncientRelic) });
        return new Column
        {
            Grow = 1f, Gap = 16f,
            Children =
            [
                _ancientStage,
                _ancientFilter.AsControl(),
                Sheet(_ancientScroller),
            ],
        };
    }

    /// <summary>
    /// ShowTab switches only this row. Which of its children show, the two buttons or the text, is
    /// left to RefreshAncientSummonInfo.
    /// </summary>
    private Row AncientSummons() => new()
    {
        Gap = 24f, Even = true,
        Children = [_ancientSummonOnceButton.Button, _ancientSummonAllButton.Button, Localized("UI_AncientRelic_13", _ancientCompleteText)],
    };

    /// <summary>
    /// Only the caption that follows a toggle in a filter's Lead; the toggle is a control of its
    /// own.
    /// </summary>
    private Label Switch(string tid) => Localized(tid, new Label { Kind = TextKind.Body, Size = 28f, Grow = 1f, Anchor = Anchor.Middle });

    private static Plate Sheet(RelicScroller list) => new("sheet") { Grow = 1f, Padding = new Edges(26f, 24f), Children = [list.AsControl()] };

    private void OpenProbability(eDefineRelicType type)
    {
        _probabilityPopup.OpenPopup();
        // The ancient relics have no summon levels, and the popup returns before it reads the
        // level for them, so 0 is only a filler. For the others it starts at the player's level.
        _probabilityPopup.SetData(type, type == eDefineRelicType.Relic ? Player.BrevansData.RelicPickUpLevel : 0);
    }
}
