using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Field;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

/// <summary>What a run in the ruins has brought. Closing it leads back to the lobby.</summary>
public sealed class ChaosRuinResultPopup : CommonRewardPopup
{
    private readonly Label _highScoreText = new() { Size = 34f, Align = TextAlign.Right };
    private readonly Label _currentScoreText = new() { Size = 62f, Align = TextAlign.Center, Color = "value" };
    private readonly Label _newHighScoreObj;
    private readonly Label _blankTextObj;

    public ChaosRuinResultPopup()
    {
        nameTID = "UI_ChaosRuins_Result";
        AutoClose = false;
        _newHighScoreObj = Text("UI_ChaosRuins_NewBest", align: TextAlign.Center, color: "gain");
        _blankTextObj = Paragraph("UI_ChaosRuins_Practised");
    }

    public void SetData(long highScore, long score, RewardData? rewardData)
    {
        // Every run that counts brings something.
        var isPractice = rewardData is not null && rewardData.ToList().Count == 0;
        _highScoreText.Text = (isPractice ? highScore : Math.Max(highScore, score)).ToString("N0", CultureInfo.CurrentCulture);
        _currentScoreText.Text = score.ToString("N0", CultureInfo.CurrentCulture);
        _newHighScoreObj.SetActive(!isPractice && score >= highScore);
        _blankTextObj.SetActive(isPractice);
        SetReward(rewardData);
    }

    public override void OnClickClose()
    {
        base.OnClickClose();
        WorldManager.Instance.OpenChaosRuinReserved = true;
        DataManager.Instance.ExitChaosRuins();
    }

    protected override Control CreateLayout()
    {
        var best = Text("UI_ChaosRuins_Best");
        best.Grow = 1f;
        return CreateDialog(
            [
                _currentScoreText, _newHighScoreObj,
                new Plate("well.value") { Corner = 30f, Padding = new Edges(26f, 14f), Children = [new Row { Gap = 20f, ChildAnchor = Anchor.Middle, Children = [best, _highScoreText] }] },
                _blankTextObj,
            ], []);
    }
}
