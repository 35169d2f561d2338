/*
 * Shows the season's score, read anew from BossRushData whenever SetText runs, above a description
 * whose text key is set in the constructor.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>The points of the season in full, and what they are good for.</summary>
public sealed class BossRushWorldScorePopup : BasePopup
{
    private readonly Label _scoreText = new() { Size = 62f, Align = TextAlign.Center, Color = "value" };

    public BossRushWorldScorePopup()
    {
        (nameTID, descTID) = ("UI_BossRush_Points", "UI_BossRush_Points_Desc");
    }

    public override void SetText()
    {
        base.SetText();
        // N0 groups the digits as the text culture does and drops decimals: 1234567 reads
        // 1,234,567 in English.
        _scoreText.Text = Texts.Format("UI_BossRush_WorldPoint", DataManager.Instance.BossRushData.BossRushWorldScore.ToString("N0", Texts.Culture));
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [_scoreText, Description()] });
}
