using System.Globalization;
using System.Numerics;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>A storey of the cake with whoever has won it, as they look on their profile picture. A tap shows the party that they fight with.</summary>
internal sealed class RankingStorey
{
    /// <summary>Above them there is room for a crown.</summary>
    private const float MostHeight = 236f;

    /// <summary>Longer points take the room of the level.</summary>
    private const int MostDigitsBesideLevel = 6;

    /// <summary>Height of a hero's neck in units of the figure.</summary>
    private const float Neck = 82f;

    private readonly float _scale;
    private readonly bool _hasCrown;
    private readonly FigureView _figure = new() { Mood = "happy" };
    private readonly Image _crown = new("crown") { Width = 70f, Height = 70f, Anchor = Anchor.BottomCenter, Pivot = new(0.5f, 0.72f), TakesInput = false };
    private readonly Plate _plate = new() { Width = 292f, Height = 116f, Corner = 32f, Padding = new Edges(18f, 8f, 18f, 12f) };
    private readonly Label _nameText = new() { Size = 31f, Align = TextAlign.Center, Fit = TextFit.Shrink, Outline = 3f, OutlineColor = "night" };
    private readonly Label _levelText = new() { Kind = TextKind.Body, Size = 24f };
    private readonly Image _scoreIcon = new() { Width = 36f, Height = 36f };
    private readonly Label _scoreText = new() { Size = 32f, Color = "butter" };
    private RankingDataElement? _entry;
    private float _headHeight;

    /// <param name="middle">Of number and plate, as all places in units of the picture.</param>
    /// <param name="plate">Upper edge of the plate with the name.</param>
    public RankingStorey(Painting cake, int rank, float middle, float plate, Vector2 feet, float scale)
    {
        const float numberAbovePlate = 40f;
        _scale = scale;
        _plate.Add(new Column
        {
            Children =
            [
                _nameText,
                new Row { Gap = 8f, ChildAnchor = Anchor.Middle, Children = [_levelText, new Control { Grow = 1f }, _scoreIcon, _scoreText] },
            ],
        });
        _plate.Add(new TapArea(OnClickDetail));
        _figure.Add(new TapArea(OnClickDetail));
        _figure.Add(_crown);
        _hasCrown = rank == 1;
        var number = new Label(rank.ToString(CultureInfo.InvariantCulture)) { Size = 66f, Outline = 7f, Color = "#FFF6D0", OutlineColor = "#7A2A4A" };
        cake.Put(number, middle, plate - numberAbovePlate, new(0.5f, 0.5f));
        cake.Put(_plate, middle, plate, new(0.5f, 0f));
        cake.Put(_figure, feet.X, feet.Y);
        Show(null, hopAfter: 0f);
    }

    public string Clip { init => _figure.Clip = value; }

    public string Mood { init => _figure.Mood = value; }

    public bool FacesRight { init => _figure.FacesRight = value; }

    /// <param name="entry">None leaves the storey free.</param>
    /// <param name="hopAfter">Seconds until somebody new hops for joy.</param>
    public void Show(RankingDataElement? entry, float hopAfter)
    {
        var isNew = _entry?.KID != entry?.KID;
        _entry = entry;
        _figure.SetActive(entry is not null);
        _plate.SetActive(entry is not null);
        if (entry is null) return;
        (_figure.Id, _figure.Skin) = GameAssets.FigureIn(ProfilePanel.FindPicture(entry.ProfileTID));
        _crown.SetActive(_hasCrown && _figure.Player is not null);
        if (_figure.Player is { Figure: var figure } player)
        {
            var height = figure.BoundsOf(player.Skin).Height * figure.ScaleOf(player.Skin);
            _figure.FigureScale = MathF.Min(_scale, MostHeight / height);
            player.HasShadow = false;
            _headHeight = (height - Neck) * _figure.FigureScale;
        }
        _nameText.Text = Markup.Plain(entry.Name);
        RefreshText();
        (_scoreIcon.Icon, _scoreText.Text) = (entry.ScoreIcon(), entry.ScoreText());
        _levelText.SetActive(_scoreText.Text.Length <= MostDigitsBesideLevel);
        if (isNew) _figure.StartSequence().Wait(hopAfter).Call(() => _figure.PlayOnce("hop")).InRealTime();
    }

    public void RefreshText() => _levelText.Text = Texts.Format("UI_Common_Text_1", _entry?.Level);

    /// <summary>The crown follows the head, however high its owner jumps.</summary>
    public void KeepCrownOn()
    {
        if (_figure.ActiveSelf && _figure.Player is { } player && player.TryPoint("head", out var neck)) _crown.LocalPosition = new(neck.X, neck.Y - _headHeight, 0f);
    }

    private void OnClickDetail() => _entry?.AskForParty();
}
