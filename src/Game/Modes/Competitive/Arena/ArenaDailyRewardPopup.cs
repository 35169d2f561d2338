/*
 * Shows two texts from ArenaHelper in a dialog, written by SetText and written again whenever the
 * arena's lobby data changes while events reach the popup.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>How many of the season's own goods today's matches have brought, and how many a day can bring.</summary>
public sealed class ArenaDailyRewardPopup : BasePopup
{
    private readonly Label _rewardText = new() { Size = 62f, Align = TextAlign.Center, Color = "value" };
    private readonly Label _maxRewardText = new() { Kind = TextKind.Body, Align = TextAlign.Center, Fit = TextFit.Wrap };

    public ArenaDailyRewardPopup()
    {
        nameTID = "Goods_Name_6";
    }

    public override void SetText()
    {
        base.SetText();
        // Without a season's row the helper gives an empty text here and a maximum of 0 below, so
        // this also runs before the server's first answer.
        _rewardText.Text = ArenaHelper.GetDailyRewardText();
        _maxRewardText.Text = Texts.Format("UI_Arena_DailyGetToken_Info_3", ArenaHelper.GetDailyMaxReward());
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.ArenaLobbyUpdate) SetText();
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        SheetWidth = 760f, Content = [new Image("laurel") { Height = 180f }, _rewardText, _maxRewardText],
    });
}
