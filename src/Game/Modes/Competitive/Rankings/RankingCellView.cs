using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Modes.Competitive.Arena;
using Network;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>A player with their place in a ranking. A tap shows the party that they fight with.</summary>
public sealed class RankingCellView : RankingPlate, IDataCell<RankingDataElement>
{
    public const float RowHeight = 150f;

    /// <summary>For the first three places.</summary>
    private static readonly string[] Medals = ["trophy", "crown", "laurel"];

    private readonly Image _medal = new() { Width = 76f, Height = 76f, Anchor = Anchor.Center };
    private readonly Label _rankText = new() { Size = 38f, Align = TextAlign.Center, Fit = TextFit.Shrink, Color = "butter" };
    private readonly PlayerFace _face = new(112f);
    private readonly Label _nameText = new() { Size = 36f, Fit = TextFit.Shrink };
    private readonly Label _levelText = new() { Size = 28f, Color = "haze" };
    private readonly Image _scoreIcon = new() { Width = 52f, Height = 52f };
    private readonly Label _scoreText = new() { Size = 38f, Color = "butter" };
    private readonly Label _rateText = new() { Size = 26f, Align = TextAlign.Right, Color = "haze" };
    private RankingDataElement? _entry;

    public RankingCellView() : base("Row")
    {
        Add(new Plate("plate.raised")
        {
            Corner = 36f, Padding = new Edges(20f, 12f, 24f, 16f),
            Children =
            [
                new Row
                {
                    Gap = 20f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        new Control { Width = 116f, Height = 80f, Children = [_medal, _rankText] },
                        _face,
                        new Column { Grow = 1f, Children = [_nameText, _levelText] },
                        new Column { Children = [new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [_scoreIcon, _scoreText] }, _rateText] },
                    ],
                },
            ],
        });
        Add(new TapArea(OnClickDetail));
    }

    /// <summary>Who stands here; 0 for nobody yet.</summary>
    public long KID => _entry?.KID ?? 0;

    private static Client Client => NetworkManager.Instance.Client;

    public void SetData(RankingDataElement entry)
    {
        _entry = entry;
        var hasMedal = entry.Rank >= 1 && entry.Rank <= Medals.Length;
        _medal.SetActive(hasMedal);
        if (hasMedal) _medal.Icon = Medals[entry.Rank - 1];
        _rankText.SetActive(!hasMedal);
        _rankText.Text = entry.Rank > 0
            ? Texts.Format("UI_RankRewardPannel_Text_3", entry.Rank)
            : entry.MapType == eDefineMapType.Arena ? Texts.Find("UI_Arena_Leaderboard_Info_1") : "-";
        _face.Show(entry.ProfileTID, entry.ProfileFrameTID);
        _nameText.Text = Markup.Plain(entry.Name);
        _levelText.Text = Texts.Format("UI_Common_Text_1", entry.Level);
        IsMine = entry.KID == Client.KID;
        ShowScore(entry);
    }

    public void OnClickDetail()
    {
        if (_entry is not { } entry) return;
        var (player, kID) = (DataManager.Instance, entry.KID);
        (player.RankingMapType, player.RankingKID) = (entry.MapType, kID);
        Client.Owe(() => entry.MapType switch
        {
            eDefineMapType.Field => Client.ReqFieldRankerDetail(kID),
            eDefineMapType.Arena => Client.ReqArenaRankerDetail(kID),
            eDefineMapType.RuinsOfChaos => Client.ReqChaosRuinsRankerDetail(kID),
            _ => Client.ReqBossRushRankerDetail(kID),
        });
    }

    private void ShowScore(RankingDataElement entry)
    {
        _scoreIcon.Icon = entry.MapType switch
        {
            eDefineMapType.Field => "contents",
            eDefineMapType.Arena => ArenaTiers.IconOf(ArenaTiers.Find(entry.Rank, entry.Score)),
            _ => "damage",
        };
        // On the field the rank counts that was reached, and then the grades of all heroes.
        _scoreText.Text = entry.MapType == eDefineMapType.Field ? entry.FieldRank.ToString(CultureInfo.CurrentCulture) : ArenaTiers.ScoreText(entry.Score);
        _rateText.Text = entry.MapType switch
        {
            eDefineMapType.Field => Texts.Format("UI_Ranking_Grades", entry.Score),
            eDefineMapType.RuinsOfChaos when entry.TotalRank > 0 => string.Create(CultureInfo.CurrentCulture, $"({entry.Rank * 100f / entry.TotalRank:F2}%)"),
            eDefineMapType.RuinsOfChaos => "-%",
            _ => "",
        };
        _rateText.SetActive(_rateText.Text.Length > 0);
    }
}
