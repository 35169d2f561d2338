/*
 * Introduces the two players before a match and closes by itself after ShowTime. OpenPopup fills
 * both cards from the player's ArenaReplayData, while OnEnabled starts the countdown and the
 * motion: the cards slide in from both sides, then V and S drop between them. Everything is timed
 * in real seconds. ArenaScene waits until the popup is no longer active, so the battle's start
 * hangs on OnFrame closing it.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>Who plays against whom. The card hides the ground until everybody stands there, and goes by itself.</summary>
public sealed class ArenaStartPopup : BasePopup
{
    /// <summary>Seconds in which a card slides in, and between the two letters.</summary>
    private const float SlideTime = 0.25f, LetterStep = 0.1f;

    private readonly Painting _scene = new("arena-versus") { Anchor = Anchor.Middle, GoesOn = true };
    private readonly ArenaStartCard _mine = new(isMine: true);
    private readonly ArenaStartCard _enemy = new(isMine: false);
    private readonly Label _v = Letter("V"), _s = Letter("S");
    private float _remainShowTime;

    public ArenaStartPopup()
    {
        // Together with the empty OnClickClose this leaves the countdown as the card's own way to
        // end.
        IgnoreEscapeTarget = true;
    }

    /// <summary>Real seconds.</summary>
    public float ShowTime { get; init; } = 3f;

    public override void OpenPopup()
    {
        base.OpenPopup();
        // Comes after the base call, because ReloadData returns at once while the popup isn't
        // active.
        ReloadData();
    }

    public override void ReloadData()
    {
        if (!IsActive || DataManager.Instance.ArenaReplayData is not { } fight) return;
        // Friendly matches show names and levels, but no league.
        var isRanked = fight.Result.Type == eDefineArenaType.Arena;
        _mine.Show(ArenaSide.Mine(fight), isRanked);
        _enemy.Show(ArenaSide.Enemy(fight), isRanked);
    }

    public override void SetText()
    {
        // Levels and league names are made through Texts as well, so the cards are filled anew
        // along with the other texts.
        base.SetText();
        ReloadData();
    }

    /// <summary>It can't be sent away.</summary>
    public override void OnClickClose() { }

    protected override Control CreateLayout()
    {
        _scene.Put(_mine.View, 0f, 90f, new(0f, 0f));
        _scene.Put(_enemy.View, 1080f, 1410f, new(1f, 0f));
        _scene.Put(_v, 196f, 1330f);
        _scene.Put(_s, 860f, 1240f);
        // The judges stand on it, wherever a slim window puts them.
        var ground = new GroundBackdrop("saucer-bay") { Zoom = 1.2f, Rise = -160f, Height = Screen.LeastHeight, Anchor = Anchor.Middle };
        return new Control { Children = [ground, _scene] };
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Set at each opening, since the same popup serves one match after the other and the last
        // one used the time up.
        _remainShowTime = ShowTime;
        SlideIn(_mine.View, -900f);
        SlideIn(_enemy.View, 900f);
        // V starts when the cards have arrived, at 0.25 seconds, and S at 0.35. Each falls for
        // 0.16, so S lands at 0.51, well within the 3 seconds that are the default.
        DropIn(_v, SlideTime);
        DropIn(_s, SlideTime + LetterStep);
    }

    protected override void OnFrame()
    {
        // Real time, like the tweens, so the speed of the game's clock doesn't change how long the
        // card stays.
        _remainShowTime -= Clock.RealDelta;
        if (_remainShowTime <= 0f) ClosePopup();
    }

    private static Label Letter(string text) => new(text)
    {
        Size = 320f, Color = "#FFD35A", Outline = 21f, OutlineColor = "ink", Align = TextAlign.Center, LocalTurn = -8f,
    };

    private static void SlideIn(Control card, float from)
    {
        // A tween left from an earlier opening would go on moving the card away from its new
        // start.
        card.StopTweens();
        // Positions are relative to where the scene has put the card, so the way ends at zero for
        // both sides.
        card.LocalPosition = new(from, 0f, 0f);
        card.MoveTo(System.Numerics.Vector3.Zero, SlideTime).InRealTime();
    }

    private static void DropIn(Control letter, float after)
    {
        // Stopped first for the same reason as the cards. The letter is also made invisible, as it
        // would otherwise hang above its place until its turn comes.
        letter.StopTweens();
        (letter.LocalPosition, letter.Opacity) = (new(0f, -160f, 0f), 0f);
        // OutBack goes a little past the end and returns, which gives the letter its bounce.
        letter.MoveTo(System.Numerics.Vector3.Zero, 0.16f).With(Ease.OutBack).After(after).InRealTime();
        letter.FadeTo(1f, 0.06f).After(after).InRealTime();
    }
}

/// <summary>One of the two players on the card.</summary>
internal sealed class ArenaStartCard
{
    private readonly PlayerFace _face;
    private readonly Label _nameText, _levelText;
    private readonly Plate _rankView;
    private readonly Slot _rankIcon = new() { Width = 118f, TakesInput = false };
    private readonly Label _rankText = new() { Size = 44f, Fit = TextFit.Shrink, Color = "white" };
    private readonly Label _scoreText = new() { Size = 38f, Color = "butter" };

    public ArenaStartCard(bool isMine)
    {
        var side = isMine ? TextAlign.Left : TextAlign.Right;
        _face = new PlayerFace(360f, isMine ? 5 : 6) { Anchor = Anchor.Center };
        _nameText = new Label { Size = 78f, Align = side, Outline = 7f, OutlineColor = "night", Fit = TextFit.Shrink, Color = "white" };
        _levelText = new Label { Size = 46f, Align = side, Outline = 5f, OutlineColor = "night", Color = "butter" };
        _rankView = new Plate
        {
            Width = 430f, Height = 146f, Corner = 46f, Anchor = isMine ? Anchor.TopLeft : Anchor.TopRight, Padding = new Edges(14f, 12f, 20f, 16f),
            Children =
            [
                new Row
                {
                    Gap = 18f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        _rankIcon,
                        new Column
                        {
                            Grow = 1f,
                            Children = [_rankText, new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [new Image("arena") { Width = 42f, Height = 42f }, _scoreText] }],
                        },
                    ],
                },
            ],
        };
        var texts = new Column { Grow = 1f, Gap = 12f, Children = [_nameText, _levelText, _rankView] };
        View = new Row("Card") { Gap = 40f, Width = 1080f, Height = 400f, ChildAnchor = Anchor.Middle, Padding = new Edges(54f, 0f) };
        // The enemy's card is the mirror image: texts first, then the face, so that both faces are
        // at the outer edges.
        foreach (var part in isMine ? new Control[] { _face, texts } : [texts, _face]) View.Add(part);
    }

    public Row View { get; }

    public void Show(ArenaSide side, bool isRanked)
    {
        _face.Show(side.ProfileTID, side.FrameTID);
        (_nameText.Text, _levelText.Text) = (side.Name, Texts.Format("UI_Common_Text_1", side.Level));
        // The plate needs both a ranked match and a league that was found. Hiding it comes before
        // the return below, so a player without a league doesn't keep the plate of the one before.
        _rankView.SetActive(isRanked && side.Tier is not null);
        if (side.Tier is not { } tier) return;
        (_rankIcon.Icon, _rankIcon.Tier) = (ArenaTiers.IconOf(tier), ArenaTiers.ColourOf(tier));
        (_rankText.Text, _scoreText.Text) = (ArenaTiers.NameOf(tier), side.ScoreText);
    }
}
