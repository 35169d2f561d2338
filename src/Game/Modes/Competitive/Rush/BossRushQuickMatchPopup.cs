/*
 * Shows what the best run of the season would pay again and, on confirmation, asks the server for
 * it in exchange for a ticket. Opening activates the popup and then reloads it, which fills the
 * price, rewards, backdrop and heap of beaten lords from the season table and the best phase.
 * Confirming checks the purse, closes through the base and hands the request to the client. The
 * result comes back as an event that the lobby turns into a result popup.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Modes.Dungeon.Common;
using Network;

namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>Offers the rewards of the best run for a ticket, without a fight.</summary>
public sealed class BossRushQuickMatchPopup : BasePopup
{
    private readonly AreaGround _ground = new();
    private readonly FallenHeap _fallen = new();
    private readonly Label _phaseText = new() { Size = 44f, Align = TextAlign.Center };
    private readonly Label _scoreText = new() { Size = 36f, Align = TextAlign.Center, Color = "value" };
    private readonly RewardCell[] _rewardCells = [.. Enumerable.Range(0, 3).Select(static _ => new RewardCell { FrameSize = 128f })];
    private readonly IconGoods _ticket = new();

    public BossRushQuickMatchPopup()
    {
        (nameTID, confirmTID) = ("UI_Dungeon_QuickMatch", "UI_Dungeon_QuickMatch");
    }

    private static BossRushData Rush => DataManager.Instance.BossRushData;

    public override void OpenPopup()
    {
        // The base goes first because ReloadData returns at once while the popup is not active.
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        if (!IsActive || Rush.BossRushTable is not { } row) return;
        base.ReloadData();
        _ticket.SetData((eDefineGoods)row.CostMetaID);
        // Without a row for the best phase the cells keep what they had.
        if (BossRushRewardCell.Rows.Find(static reward => reward.Phase == Rush.BossRushBestPhase) is { } reward) BossRushRewardCell.Show(reward, _rewardCells);
        _ground.SetData(TableManager.Instance.Get<TableMap>(row.MapType));
        // Lists the lords from the last beaten to the first: a best phase of 3 gives 3, 2, 1.
        // OfType also drops the nulls of phases that have no lord.
        TableCharacter[] fallen = [.. Enumerable.Range(1, (int)Rush.BossRushBestPhase).Reverse().Select(BossRushQueue.FindLord).OfType<TableCharacter>()];
        if (fallen.Length > 0) _fallen.SetData(fallen);
        // Called for zero as well, so that an empty list still sets the count, although SetData is
        // skipped.
        _fallen.SetCount(fallen.Length);
        SetText();
    }

    public override void SetText()
    {
        base.SetText();
        _phaseText.Text = BossRushQueue.NameOf(Rush.BossRushBestPhase);
        _scoreText.Text = Texts.Format("UI_BossRush_WorldPoint", Rush.BossRushBestScore.ToString("N0", Texts.Culture));
    }

    public override void OnClickConfirm()
    {
        // A missing season table counts as too few tickets. Owning exactly the cost is enough.
        if (Rush.BossRushTable is not { } row || DataManager.Instance.BrevansData.GetGoods((eDefineGoods)row.CostMetaID) < row.CostValue)
        {
            ToastMessage.Show("UI_BossRush_NeedTicket");
            return;
        }
        base.OnClickConfirm();
        var client = NetworkManager.Instance.Client;
        client.Owe(() =>
        {
            // Set inside the deferred call, so the flag changes when the request is made and not
            // when the button is pressed.
            DataManager.Instance.QuickMatchPlaying = true;
            return client.ReqBossRushSweep();
        });
    }

    protected override Control CreateLayout()
    {
        var clear = ConfirmButton();
        clear.Icon = "haste";
        return Wire(new Dialog
        {
            SheetWidth = 892f,
            Content =
            [
                new Control { Height = 330f, ClipsChildren = true, ClipCorner = 32f, Children = [_ground, _fallen] }, _phaseText, _scoreText, new Row { Gap = 16f, Gather = 0.5f, Children = [.. _rewardCells] },
                new Control { Height = 84f, Children = [new Control { Anchor = Anchor.Center, Width = 280f, Children = [_ticket.AsControl()] }] },
            ],
            Buttons = [CancelButton(), clear],
        });
    }
}
