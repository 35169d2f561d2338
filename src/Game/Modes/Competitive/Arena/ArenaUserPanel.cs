/*
 * Builds one player's half of the head and turns the health of a whole party into one bar. Show
 * fills in the person and, for ranked matches, the league plate. The bar is tallied anew each
 * time: ResetHealth clears both sums, AddHealth is called once for each fighter of the side, and
 * ShowHealth then draws the ratio. Without the reset, earlier tallies would stay in the sums.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;
using Shared.Actor;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>One side of the head over a match: who plays, how they stand in the league, and the health of all their heroes together.</summary>
internal sealed class ArenaUserPanel
{
    private const float FaceSize = 148f;

    private readonly PlayerFace _face;
    private readonly Label _nameText;
    private readonly Gauge _health;
    private readonly Plate _league;
    private readonly Image _rankIcon = new() { Width = 40f, Height = 40f };
    private readonly Label _rankPointText = new() { Size = 29f, Color = "butter", Grow = 1f, Align = TextAlign.Right };
    /// <summary>
    /// Sums of the running tally, complete only once the last fighter of the side has been added.
    /// </summary>
    private float _maxHealth, _currHealth;

    /// <param name="isMine">The opponent's panel is the mirror image of the player's.</param>
    public ArenaUserPanel(bool isMine)
    {
        var side = isMine ? TextAlign.Left : TextAlign.Right;
        _face = new PlayerFace(FaceSize, isMine ? 5 : 6) { Anchor = isMine ? Anchor.TopLeft : Anchor.TopRight };
        _nameText = new Label { Size = 36f, Align = side, Outline = 3f, Fit = TextFit.Shrink, Color = "white" };
        _health = new Gauge(isMine ? "hero" : "foe") { Height = 28f, Value = 1f, IsMirrored = !isMine };
        _league = new Plate(isMine ? "plate.plum" : "plate.boss")
        {
            Anchor = isMine ? Anchor.TopLeft : Anchor.TopRight, Offset = new(isMine ? 164f : -164f, 122f), Width = 170f, Height = 48f, Corner = 18f,
            Padding = new Edges(12f, 2f, 18f, 2f), Children = [new Row { ChildAnchor = Anchor.Middle, Children = [_rankIcon, _rankPointText] }],
        };
        View = new Control("User")
        {
            Anchor = isMine ? Anchor.TopLeft : Anchor.TopRight, Width = 444f, Height = 172f,
            Children =
            [
                new Plate(isMine ? "plate.plum" : "plate.boss")
                {
                    // The margin of 52 and the padding of 114 start the text 166 from the outer
                    // edge, clear of the 148 wide face.
                    Anchor = Anchor.Top, Height = 104f, Corner = 34f, Margin = isMine ? new Edges(52f, 8f, 0f, 0f) : new Edges(0f, 8f, 52f, 0f),
                    Padding = isMine ? new Edges(114f, 8f, 18f, 14f) : new Edges(18f, 8f, 114f, 14f),
                    Children = [new Column { Gap = 4f, Children = [_nameText, _health] }],
                },
                _face, _league,
            ],
        };
    }

    public Control View { get; }

    public void Show(ArenaSide side, bool isRanked)
    {
        _face.Show(side.ProfileTID, side.FrameTID);
        _nameText.Text = side.Name;
        // An unranked match leaves the old icon and score in place, hidden with their plate.
        _league.SetActive(isRanked);
        if (isRanked) (_rankIcon.Icon, _rankPointText.Text) = (ArenaTiers.IconOf(side.Tier), side.ScoreText);
    }

    /// <summary>The heroes are counted anew.</summary>
    public void ResetHealth() => _maxHealth = _currHealth = 0f;

    public void AddHealth(StatController stat)
    {
        // A negative value counts as nothing, so it can't eat into the health of others: 300 of
        // 1000 and -50 of 1000 give 300 / 2000, a bar of 0.15.
        _maxHealth += MathF.Max(0f, stat.FullHealth);
        _currHealth += MathF.Max(0f, stat.CurrentHealth);
    }

    /// <param name="isNew">Nothing has been lost yet.</param>
    public void ShowHealth(bool isNew)
    {
        // With no health counted there is nothing to divide by, and the bar stays as it is.
        if (_maxHealth <= 0f) return;
        var ratio = _currHealth / _maxHealth;
        // A new match sets the bar at once; later ticks let it run to the new ratio.
        if (isNew) _health.Value = ratio;
        else _health.RunTo(ratio);
    }
}
