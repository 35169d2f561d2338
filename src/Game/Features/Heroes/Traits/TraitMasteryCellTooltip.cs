/*
 * Shows what one step gives and costs, with a button to learn it and a cloud above its flower
 * while it can be learnt. Show stores the step and fills the card, Refresh fills it again after a
 * change, and Hide lets the step go. Follow has to be called as the list moves, to keep card and
 * cloud at the flower. The learning itself is left to the callback.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Traits;

/// <summary>The card of one step: what it gives, what it costs, and the button that learns it. Above a bud the cloud brings its rain.</summary>
public sealed class TraitMasteryCellTooltip : Control
{
    private readonly Tooltip _card;
    private readonly Label _titleText = new() { Kind = TextKind.Head, Size = 38f };
    private readonly Label _descriptionText = new() { Size = 30f, Color = "gain", Fit = TextFit.Wrap, Grow = 1f };
    private readonly Image _icon = new() { Width = 40f, Height = 40f };
    private readonly Button _unlockButton = new(kind: ButtonKind.Primary) { Width = 264f, Height = 98f, TextSize = 40f };
    private readonly FigureView _cloud = new("drizz") { FigureScale = 1.36f, Anchor = Anchor.TopLeft, Pivot = new(0.5f, 1f), TakesInput = false };

    /// <param name="learn">Called with the step that the player wants.</param>
    public TraitMasteryCellTooltip(Action<TableTraitMastery> learn) : base("Card")
    {
        // Reads the step at the click, so one card serves them all. It isn't null then, because
        // Hide hides the button along with the whole control.
        _unlockButton.Clicked += () => learn(TableData!);
        _card = new Tooltip(width: 776f, isPaper: true)
        {
            Content =
            [
                new Row
                {
                    Gap = 18f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        new Column
                        {
                            Grow = 1f, Gap = 4f,
                            Children = [_titleText, new Row { Gap = 8f, ChildAnchor = Anchor.Middle, Children = [_icon, _descriptionText] }],
                        },
                        _unlockButton,
                    ],
                },
            ],
        };
        Add(_cloud);
        Add(_card);
        SetActive(false);
    }

    /// <summary>The step that it tells of; none while it is hidden.</summary>
    public TableTraitMastery? TableData { get; private set; }

    public void Show(TableTraitMastery step)
    {
        // Stored before Refresh, which does nothing without a step.
        TableData = step;
        SetActive(true);
        Refresh();
    }

    public void Hide()
    {
        TableData = null;
        SetActive(false);
    }

    public void Refresh()
    {
        if (TableData is not { } step) return;
        _titleText.Text = Texts.Find(step.MasteryTitleTID);
        // A step linked to a StatusDelta shows the icon of that stat; any other takes the last
        // part of its own IconLink.
        _icon.Icon = TableManager.Instance.Get<StatusDelta>(step.LinkID) is { } delta ? HeroCards.StatIcon(delta.StatType) : System.IO.Path.GetFileName(step.IconLink);
        _descriptionText.Text = TraitSteps.Describe(step.Type, step.LinkID, step.Value, step.MasteryDescriptionTID);
        // Learnable says nothing of the price: a player who can't pay still sees the button and
        // the cloud, and only the colour of the price differs.
        var canLearn = TraitSteps.StateOf(step) == TraitState.Learnable;
        _unlockButton.SetActive(canLearn);
        _cloud.SetActive(canLearn);
        _unlockButton.Icon = IconGoods.IconOf(step.PriceGoodsType);
        _unlockButton.Text = Texts.Find("UI_Trait_Learn");
        _unlockButton.Under = $"<color=#{(TraitSteps.CanPay(step) ? "ffffff" : "ec8f8f")}>{step.PriceValue}</color>";
    }

    /// <summary>Stays with its flower; hides with it, unless the list is on its way there.</summary>
    public void Follow(TraitMasteryCellElement? flower, bool isGliding)
    {
        if (flower is null)
        {
            // On a glide the flower may not be there yet, so the card keeps its step and waits.
            if (!isGliding) Hide();
            return;
        }
        _card.PointAt(flower);
        // The middle of the flower is turned from canvas coordinates into those of this control.
        // The cloud's pivot is the middle of its lower edge, so a flower at (300, 500) has the
        // cloud's foot at (300, 436).
        var place = FromCanvas(new SKPoint(flower.CanvasBounds.MidX, flower.CanvasBounds.MidY));
        _cloud.Offset = new(place.X, place.Y - 64f);
    }
}
