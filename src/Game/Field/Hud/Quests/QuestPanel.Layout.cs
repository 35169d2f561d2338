/*
 * Builds the controls that the rest of QuestPanel fills: a row of quest icon, details and fold
 * button. Folding hides only _expandView, with the text, gauge and reward, so the icon and the
 * fold button stay in reach. _view wraps it all and is switched off when there is no quest to
 * show.
 */
namespace Honeymoor.Game.Field.Hud;

public sealed partial class QuestPanel
{
    private readonly Slot _type = new() { Tier = 3, Icon = "quest", Width = 74f };
    private readonly Label _name = new() { Kind = TextKind.Small, Color = "butter" };
    private readonly Label _desc = new() { Size = 28f };
    private readonly Gauge _gauge = new("hero") { Height = 20f };
    private readonly Image _rewardIcon = new() { Width = 50f, Height = 50f, Anchor = Anchor.TopCenter };
    private readonly Label _rewardCount = new()
    {
        Kind = TextKind.Small, Color = "butter", Align = Engine.Drawing.Lettering.TextAlign.Center, Anchor = Anchor.BottomCenter,
    };
    private readonly EffectView _completeEffect = new("burst");
    private readonly Image _fold = new("down") { Width = 30f, Height = 30f, Anchor = Anchor.Center };
    private readonly Plate _panel = new() { Height = 120f, Corner = 30f, Padding = new Edges(14f, 8f, 8f, 10f) };
    private readonly Row _expandView = new() { Grow = 1f, Gap = 12f, ChildAnchor = Anchor.Middle };
    private readonly Control _view = new("Quest");

    protected override Control CreateLayout()
    {
        _expandView.Add(new Control
        {
            Grow = 1f,
            Children = [new Column { Gap = 1f, Gather = 0.5f, Children = [_name, _desc, _gauge] }, new TapArea(OnClickQuestComplete)],
        });
        _expandView.Add(new Control { Width = 92f, Height = 84f, Children = [_rewardIcon, _rewardCount, new TapArea(OnClickReward)] });
        // The icon is outside _expandView, so a reward can still be taken while the panel is
        // folded.
        _type.Clicked += OnClickQuestComplete;
        _panel.Add(new Row
        {
            Gap = 14f, ChildAnchor = Anchor.Middle,
            Children = [_type, _expandView, new Control { Width = 48f, Height = 84f, Children = [_fold, new TapArea(OnClickFold)] }],
        });
        // Belongs to the panel and not to _expandView, which would hide it when a reward is taken
        // while folded.
        _panel.Add(_completeEffect);
        // SetPanel switches the panel's Grow between 1 and 0, and this row is what it grows in.
        _view.Add(new Row { Children = [_panel] });
        return _view;
    }
}
