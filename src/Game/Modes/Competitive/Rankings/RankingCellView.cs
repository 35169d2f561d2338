/*
 * Shows one entry of a ranking as a row, with medal or rank, face, name, level and score. The
 * constructor lays out the parts once, and SetData fills them and may be called again with another
 * entry. It keeps the entry, from which KID and a tap on the row take their answer.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;
using Network;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>A player with their place in a ranking. A tap shows the party that they fight with.</summary>
public sealed class RankingCellView : RankingPlate, IDataCell<RankingDataElement>
{
    public const float RowHeight = 116f;

    /// <summary>For the first three places.</summary>
    private static readonly string[] Medals = ["trophy", "crown", "laurel"];

    private readonly Image _medal = new() { Width = 70f, Height = 70f, Anchor = Anchor.Center };
    private readonly Label _rankText = new() { Size = 38f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly PlayerFace _face = new(92f);
    private readonly Label _nameText = new() { Size = 34f, Fit = TextFit.Shrink };
    private readonly Label _levelText = new() { Kind = TextKind.Body, Size = 25f };
    private readonly Image _scoreIcon = new() { Width = 50f, Height = 50f };
    private readonly Label _scoreText = new() { Size = 38f, LeastWidth = 128f, Align = TextAlign.Right };
    private readonly Label _noteText = new() { Kind = TextKind.Body, Size = 25f, Align = TextAlign.Right };
    /// <summary>
    /// Null until the first SetData; until then KID is 0 and a tap does nothing.
    /// </summary>
    private RankingDataElement? _entry;

    public RankingCellView()
    {
        // Medal and rank text share one slot, and SetData shows just one of them.
        Fill(
            new Control { Width = RankWidth, Height = 80f, Children = [_medal, _rankText] },
            _face,
            new Column { Grow = 1f, Children = [_nameText, _levelText] },
            new Column { Children = [new Row { Gap = 14f, ChildAnchor = Anchor.Middle, Children = [_scoreIcon, _scoreText] }, _noteText] });
        Add(new TapArea(OnClickDetail));
    }

    /// <summary>Who stands here; 0 for nobody yet.</summary>
    public long KID => _entry?.KID ?? 0;

    /// <summary>
    /// Parts that only some entries show are switched both on and off here, so a reused row doesn't
    /// display those of its former entry.
    /// </summary>
    public void SetData(RankingDataElement entry)
    {
        _entry = entry;
        Dress(entry.KID == NetworkManager.Instance.Client.KID ? Honey : Plum);
        // Ranks count from 1 and Medals from 0, so rank 2 gets "crown". Rank 4 and above, and 0
        // for unranked, fall back to the text.
        var hasMedal = entry.Rank >= 1 && entry.Rank <= Medals.Length;
        _medal.SetActive(hasMedal);
        if (hasMedal) _medal.Icon = Medals[entry.Rank - 1];
        _rankText.SetActive(!hasMedal);
        // Without a rank, the arena has a text of its own, and other rankings show a dash.
        _rankText.Text = entry.Rank > 0
            ? Texts.Format("UI_RankRewardPannel_Text_3", entry.Rank)
            : entry.MapType == eDefineMapType.Arena ? Texts.Find("UI_Arena_Leaderboard_Info_1") : "-";
        _face.Show(entry.ProfileTID, entry.ProfileFrameTID);
        _nameText.Text = Markup.Plain(entry.Name);
        _levelText.Text = Texts.Format("UI_Common_Text_1", entry.Level);
        (_scoreIcon.Icon, _scoreText.Text, _noteText.Text) = (entry.ScoreIcon(), entry.ScoreText(), entry.ScoreNote());
        // Many a score may come without a note; the empty label is then switched off.
        _noteText.SetActive(_noteText.Text.Length > 0);
        _rankText.Color = _scoreText.Color = NumberColor;
    }

    /// <summary>
    /// Reads the entry at the time of the tap, so it asks for whoever the row shows now.
    /// </summary>
    public void OnClickDetail() => _entry?.AskForParty();
}
