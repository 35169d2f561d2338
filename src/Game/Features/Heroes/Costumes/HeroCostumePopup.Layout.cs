/*
 * Builds the wardrobe page and moves the figures in it: a painted room with hero, mirror and gains
 * above, the list of costumes below. Preview, in the other half of the class, calls ShowFigure and
 * ShowGains for each costume it shows. ShowFigure compares the costume with what _hero still wears
 * and picks the motion: a slide for another hero, a drop for another costume, a hop for one just
 * put on. The slide takes its direction from _side, which SelectHero sets before it asks for
 * another hero.
 */
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Features.Heroes.Costumes;

public sealed partial class HeroCostumePopup
{
    /// <summary>
    /// CreateLayout uses this and PageSide as negative margins, so the room reaches beyond the
    /// content area of the page, up behind its head and out to both sides.
    /// </summary>
    private const float HeadHeight = 132f;
    private const float PageSide = 24f;
    /// <summary>
    /// The number of signs made for the plate; ShowGains fills them from the front of the list.
    /// </summary>
    private const int MostGains = 2;
    private const float DropSeconds = 0.25f;
    private const float SlideSeconds = 0.2f;
    /// <summary>
    /// How far a figure slides. SelectHero stores it in _side with a sign: positive for the next
    /// hero, negative for the previous one.
    /// </summary>
    private const float SlideWay = 260f;

    private readonly Painting _room = new("wardrobe");
    private readonly FigureView _hero = new() { FigureScale = 2.62f, Mood = "sleepy", TakesInput = false };
    /// <summary>
    /// Takes over the look of the former hero while that one slides out, so that _hero is free to
    /// show the next one at once.
    /// </summary>
    private readonly FigureView _leaving = new() { FigureScale = 2.62f, Mood = "sleepy", TakesInput = false };
    private readonly FigureView _image = new() { FigureScale = 2.08f, Mood = "happy", FacesRight = true, Clip = "Idle", TakesInput = false };
    private readonly EffectView _dust = new("dust") { EffectScale = 3f };
    private readonly Label _heroNameText = new() { Size = 58f, Outline = 6f, OutlineColor = "night", Grow = 1f };
    private readonly TierLabel _tierText = new() { Height = 58f, Width = 190f };
    private readonly GainSign[] _gains = [.. Enumerable.Range(0, MostGains).Select(static _ => new GainSign())];
    private readonly Label _emptyStat = new() { Size = 30f, Color = "haze", Align = Engine.Drawing.Lettering.TextAlign.Center };
    private readonly HeroCostumeScroller _scroller = new();
    private readonly CostumeStatusPopup _statusPopup = new();
    private readonly CostumeRewardPopup _rewardPopup = new();
    private readonly CostumePurchasePopup _costumePurchasePopup = new();

    protected override Control CreateLayout()
    {
        Localized("UI_Costume_NoGain", _emptyStat);
        PutInto(_room);
        var list = _scroller.AsControl();
        list.Grow = 1f;
        return new Control
        {
            Children =
            [
                Wire(new Page
                {
                    Surface = "page.honey",
                    Counters = [new IconGoods(eDefineGoods.CostumeTicket).AsControl()],
                    Content = [new Column { Grow = 1f, Gap = 30f, Margin = new Edges(-PageSide, -HeadHeight, -PageSide, 0f), Children = [_room, list] }],
                }),
                _costumePurchasePopup.AsControl(), _statusPopup.AsControl(), _rewardPopup.AsControl(),
            ],
        };
    }

    private void PutInto(Painting room)
    {
        // The glass cuts off what stands out of it.
        var glass = room.Put(new Control("Glass") { Width = 320f, Height = 620f, ClipsChildren = true, ClipCorner = 112f, TakesInput = false }, 82f, 252f, new(0f, 0f));
        // The pivot is the bottom middle of the figure, so its feet stand 584 down in a glass 620
        // high, at about 0.94 of the height.
        _image.Anchor = Anchor.At(0.56f, 584f / 620f);
        _image.Pivot = new(0.5f, 1f);
        glass.Add(_image);
        glass.Add(new Painting("mirror-shine"));
        // These three share one point, so that the leaving figure starts where the hero stood and
        // the dust rises where the hero lands.
        room.Put(_leaving, 736f, 950f);
        room.Put(_hero, 736f, 950f);
        room.Put(_dust, 736f, 950f);
        room.Put(new Row { Width = 476f, Gap = 20f, ChildAnchor = Anchor.Middle, Children = [_tierText, _heroNameText] }, 486f, 196f, new(0f, 0.5f));
        room.Put(new RoundButton("meter") { OnClick = () => _statusPopup.OpenPopup() }, 1018f, 206f, new(0.5f, 0.5f));
        room.Put(new RoundButton("next") { IsMirrored = true, OnClick = () => SelectHero(GameEvents.HeroInformationSelectPrevHero) }, 506f, 840f, new(0.5f, 0.5f));
        room.Put(new RoundButton("next") { OnClick = () => SelectHero(GameEvents.HeroInformationSelectNextHero) }, 1026f, 840f, new(0.5f, 0.5f));
        room.Put(new Plate
        {
            Width = 940f, Height = 82f, Corner = 30f, Padding = new Edges(26f, 0f),
            Children = [new Row { Even = true, Gap = 40f, ChildAnchor = Anchor.Middle, Children = _gains }, _emptyStat],
        }, 540f, 1071f, new(0.5f, 0.5f));
    }

    private void ShowFigure(TableCharacterCostume costume, bool isNew)
    {
        var (id, _) = GameAssets.FigureIn(TableManager.Instance.Get<TableCharacter>(costume.CharacterID)?.Template ?? "");
        // This has to come before the loop below, which writes the new Id and Skin into _hero;
        // after it both comparisons would be false.
        var (isOther, isChanged) = (_hero.Id != id, _hero.Skin != costume.Skin);
        // On the first show _hero has no Id yet, so nobody is there to leave. While the popup is
        // inactive the figures just change, without motion. TakeLeave must run before the loop,
        // since it copies the old look from _hero.
        if (isOther && _hero.Id.Length > 0 && IsActive) TakeLeave();
        foreach (var figure in (FigureView[])[_hero, _image]) (figure.Id, figure.Skin) = (id, costume.Skin);
        _hero.Mood = isNew ? "happy" : "sleepy";
        // The hop goes before the drop, and another hero never drops, as it slides in already.
        if (isNew) _hero.PlayOnce("hop");
        else if (isChanged && !isOther && IsActive) Drop();
    }

    /// <summary>A new costume comes down from above; the dust hides how it gets on.</summary>
    private void Drop()
    {
        // A tween still running from an earlier drop or slide would go on moving the figure away
        // from its new start.
        _hero.StopTweens();
        _hero.LocalPosition = new(0f, -110f, 0f);
        _hero.MoveTo(System.Numerics.Vector3.Zero, DropSeconds).With(Ease.OutBack).InRealTime();
        _dust.Play();
    }

    /// <summary>Who was here slides out to the side of the pressed arrow, and the next one comes in behind.</summary>
    private void TakeLeave()
    {
        (_leaving.Id, _leaving.Skin) = (_hero.Id, _hero.Skin);
        // Each entry holds figure, start, end and final opacity, and the figure starts at the
        // opposite opacity. With _side at 260 the old hero goes from 0 to 260 and fades from 1 to
        // 0, while the new one comes from -260 to 0 and fades from 0 to 1.
        foreach (var (figure, from, to, opacity) in ((FigureView, float, float, float)[])[(_leaving, 0f, _side, 0f), (_hero, -_side, 0f, 1f)])
        {
            figure.StopTweens();
            (figure.LocalPosition, figure.Opacity) = (new(from, 0f, 0f), 1f - opacity);
            figure.MoveTo(new(to, 0f, 0f), SlideSeconds).InRealTime();
            figure.FadeTo(opacity, SlideSeconds).InRealTime();
        }
    }

    private void ShowGains(IReadOnlyList<(string Icon, string Name, string Value)> gains)
    {
        // Signs without a gain are hidden: one gain leaves the second sign off, and none leaves
        // only the text of _emptyStat.
        for (var i = 0; i < _gains.Length; i++)
        {
            _gains[i].SetActive(i < gains.Count);
            if (i < gains.Count) _gains[i].Show(gains[i]);
        }
        _emptyStat.SetActive(gains.Count == 0);
    }

    /// <summary>A stat that a costume raises, for all heroes.</summary>
    private sealed class GainSign : Control
    {
        private readonly Image _icon = new() { Width = 50f, Height = 50f };
        private readonly Label _titleText = new() { Size = 30f, Color = "haze", Grow = 1f };
        private readonly Label _valueText = new() { Size = 36f, Color = "#A6F06E" };

        public GainSign()
        {
            Add(new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [_icon, _titleText, _valueText] });
        }

        public void Show((string Icon, string Name, string Value) gain) => (_icon.Icon, _titleText.Text, _valueText.Text) = gain;
    }
}
