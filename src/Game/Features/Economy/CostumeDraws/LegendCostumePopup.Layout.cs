/*
 * Builds the page of the costume draw: a painted stage with two skeletons and two moths, and below
 * it a tray with the time, the rewards, the skip toggle and the draw button. The popups for the
 * chances and the missing tickets lie beside the page in the same control. The controls are fields
 * that the popup's reloading and refreshing methods fill, while the moths move by themselves
 * through a component.
 */
namespace Honeymoor.Game.Features.Economy.CostumeDraws;

public sealed partial class LegendCostumePopup
{
    private const float HeroScale = 3.08f;
    private const float AdmirerScale = 1.2f;
    /// <summary>
    /// Length of one full flutter, up and down and back to the middle.
    /// </summary>
    private const float MothSeconds = 1.8f;

    /// <summary>
    /// The sides reach out by 24, as those of the tray do, so that both are equally wide.
    /// </summary>
    private readonly Painting _illustImage = new("coat-stage") { Margin = new Edges(-24f, -132f, -24f, 0f) };
    private readonly DisplayUISkeleton _heroSkeleton = new() { Width = 560f, Height = 760f };
    private readonly DisplayUISkeleton _illustSkeleton = new() { Width = 230f, Height = 180f };
    private readonly IconGoods _credit = new();
    private readonly Label _timeText = new() { Size = 35f, Color = "butter" };
    private readonly Gauge _timeGauge = new() { Width = 440f, Height = 18f, Anchor = Anchor.TopCenter };
    private readonly LegendCostumeItemCell _legendReward = new(220f);
    /// <summary>
    /// Rewards other than the coat. ShowRewards fills them by index, and the layout puts 0 and 1
    /// next to the coat and 2 and 3 outside them, so two rewards stand one on each side.
    /// </summary>
    private readonly LegendCostumeItemCell[] _rewardCells = [new(168f), new(168f), new(168f), new(168f)];
    private readonly TierLabel _tier = new() { Anchor = Anchor.TopCenter };
    private readonly Toggle _skipButton = new();
    private readonly Button _summonButton = new(kind: ButtonKind.Special) { Height = 138f, Width = 740f, Anchor = Anchor.Center, TextSize = 52f };
    private readonly LegendCostumeProbabilityPopup _probPopup = new();
    private readonly LegendCostumeTicketPopup _ticketPopup = new();
    /// <summary>
    /// Whole minutes left when the time was last written; SetText puts back -1 to have it written
    /// again.
    /// </summary>
    private long _shownMinutes = -1;

    protected override Control CreateLayout()
    {
        _summonButton.Clicked += OnClickConfirm;
        // A tap on the toggle goes straight into the player's setting, which ReloadData reads back
        // into the toggle.
        _skipButton.Changed += _ => OnClickSkip();
        _illustImage.Put(_heroSkeleton, 552f, 982f);
        _illustImage.Put(_illustSkeleton, 896f, 820f);
        _illustImage.Put(new Moth(isMirrored: false), 172f, 580f);
        _illustImage.Put(new Moth(isMirrored: true), 918f, 500f);
        var skip = Text("UI_GachaCostume_Skip", color: "haze");
        // Takes up the free width of the row, which leaves the button for the chances at its end.
        skip.Grow = 1f;
        var page = Wire(new Page
        {
            Counters = [_credit.AsControl()],
            Content =
            [
                _illustImage,
                new Tray
                {
                    Grow = 1f, Margin = new Edges(-24f, -40f, -24f, -24f), Padding = new Edges(40f, 54f, 40f, 40f),
                    Children =
                    [
                        new Column
                        {
                            Gap = 22f,
                            Children =
                            [
                                _timeGauge,
                                new Row
                                {
                                    Gap = 20f, ChildAnchor = Anchor.Center, Grow = 1f,
                                    Children =
                                    [
                                        Side(_rewardCells[2], _rewardCells[0]),
                                        new Column { Width = 240f, Gap = 12f, Children = [_legendReward, _tier] },
                                        Side(_rewardCells[1], _rewardCells[3]),
                                    ],
                                },
                                new Row
                                {
                                    Gap = 20f, ChildAnchor = Anchor.Middle,
                                    Children = [_skipButton, skip, Button("UI_Summon_Chances", OnClickProb, icon: "info")],
                                },
                                _summonButton,
                            ],
                        },
                        new Plate("plate.plum")
                        {
                            Anchor = Anchor.TopCenter, Pivot = new(0.5f, 0.5f), Offset = new(0f, -54f), Padding = new Edges(26f, 8f),
                            Children = [new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [new Image("clock") { Width = 44f, Height = 44f }, _timeText] }],
                        },
                    ],
                },
            ],
        });
        // The popups are siblings of the page and not part of its content, so its columns and
        // margins don't shape them.
        return new Control { Children = [page, _probPopup.AsControl(), _ticketPopup.AsControl()] };

        // Both halves are equally wide, so that the coat stands in the middle.
        static Row Side(Control left, Control right) => new() { Grow = 1f, Width = 360f, Gap = 16f, Gather = 0.5f, ChildAnchor = Anchor.Center, Children = [left, right] };
    }

    /// <summary>It has brought its own cutlery, and flutters.</summary>
    private sealed class Moth : Control
    {
        /// <summary>
        /// A child of its own, so that Flutter can set its position without undoing the place the
        /// stage gave to the moth.
        /// </summary>
        private readonly Painting _picture = new("coat-moth");

        public Moth(bool isMirrored)
        {
            (Width, Height) = (264f, 230f);
            // A negative width scale turns the picture round, so one drawing serves both sides.
            _picture.LocalScale = new(isMirrored ? -1f : 1f, 1f, 1f);
            Add(_picture);
            // A lead of 1.1 seconds in a wave of 1.8 keeps the two moths from rising and sinking
            // together.
            AddComponent(new Flutter(_picture, isMirrored ? 1.1f : 0f));
        }
    }

    private sealed class Flutter(Control moth, float ahead) : Component
    {
        protected override void OnFrame()
        {
            // Worked out from the clock and not added up, so slow frames cause no drift. For the
            // moth without a lead the wave is 1 after 0.45 seconds, an offset of 9, and -1 after
            // 1.35.
            var wave = MathF.Sin(((float)Clock.RealTime + ahead) * MathF.Tau / MothSeconds);
            moth.LocalPosition = new(0f, wave * 9f, 0f);
        }
    }
}
