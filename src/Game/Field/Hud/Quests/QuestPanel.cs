using System.Globalization;
using Honeymoor.Game.Features.Economy.Quests;
using Honeymoor.Game.Features.Economy.Rewards;
using Shared.Extensions;

namespace Honeymoor.Game.Field.Hud;

/// <summary>
/// Shows the one quest that the player should look at next. A tap takes its reward, or leads to where it goes on. Every
/// frame it also lets the quests stage their steps.
/// </summary>
public sealed partial class QuestPanel : BasePanel
{
    private const int ShownDigits = 3;

    /// <summary>After another quest has come, taps are for so long still meant for the one before.</summary>
    private const double SecondsToNotice = 1.0;

    private long _shownQuest;
    private double _noticedAt;

    /// <summary>The quest on view; none when all are done.</summary>
    public QuestData? QuestData { get; private set; }

    private static QuestManager Quests => QuestManager.Instance;

    private bool IsNoticed => Clock.RealTime >= _noticedAt;

    /// <summary>Picks the quest to show. What was rewarded while the panel slept goes on first.</summary>
    public override void ReloadData()
    {
        Quests.SetRewardsCompleted();
        QuestData = null;
        // Missions count before they open, but nobody has heard of them yet.
        var hasMissions = !DataManager.Instance.IsLocked(ContentIDs.Missions);
        foreach (var quest in Quests.QuestDataList)
        {
            if (!hasMissions && quest.QuestTable is { } row && QuestManager.IsMissionType(row.QuestType)) continue;
            if (!quest.RewardCompleted && (QuestData is null || IsBetter(quest, QuestData))) QuestData = quest;
        }
        ShowQuest();
    }

    public override void SetText()
    {
        base.SetText();
        SetQuestText();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        switch (data.Type)
        {
            case EventType.QuestUpdate:
                ReloadData();
                break;
            case EventType.QuestComplete:
                SetPanel(folded: false);
                Quests.SetRewardsCompleted();
                break;
        }
    }

    /// <summary>Takes the reward, or opens the screen where the quest goes on.</summary>
    public void OnClickQuestComplete()
    {
        if (QuestData?.QuestTable is not { } row || CompleteQuest() || !IsNoticed) return;
        GameEvents.QuestShortcut.Raise((int)row.UiMoveType, row.UnLockID);
    }

    /// <summary>Takes the reward, or tells what it is.</summary>
    public void OnClickReward()
    {
        if (QuestData?.QuestTable is not { } row || CompleteQuest() || !IsNoticed) return;
        if (TableManager.Instance.Get<TablePackage>(row.Reward) is not { } package) return;
        GameEvents.RewardToolTip.Raise(
            (int)package.GetMetaType(0), package.GetMetaID(0), package.GetMetaInfo(0, TableManager.Instance.Context).DescTID ?? "");
    }

    public void OnClickFold()
    {
        // What is shown may have unfolded by itself.
        var folded = DataManager.Instance.QuestPanelFolded = _expandView.ActiveSelf;
        SetPanel(folded);
    }

    protected override void OnStart()
    {
        SetPanel(DataManager.Instance.QuestPanelFolded);
        Quests.RewardReady = true;
        base.OnStart();
    }

    protected override void OnFrame()
    {
        Quests.PlayQuest();
        if (QuestData is { NeedUpdateGauge: true, QuestTable.ConditionType: eDefineConditionType.ConnectTime }) SetGauge();
    }

    /// <summary>Whether a quest further down the list is the better one to show.</summary>
    private static bool IsBetter(QuestData candidate, QuestData held)
    {
        if (candidate.IsCompleteCondition() != held.IsCompleteCondition()) return candidate.IsCompleteCondition();
        if (IsGuide(held) && !IsGuide(candidate)) return false;
        var (ratio, heldRatio) = (candidate.GetConditionCountRatio(), held.GetConditionCountRatio());
        return IsAlike(ratio, heldRatio) ? held.QuestID >= candidate.QuestID : ratio > heldRatio;
    }

    private static bool IsGuide(QuestData quest) => quest.QuestTable is { QuestType: eDefineQuestType.GuideQuest };

    private static bool IsAlike(float a, float b) => MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8f);

    private bool CompleteQuest()
    {
        if (QuestData?.CheckRewardQuest() != true) return false;
        _completeEffect.Play();
        return true;
    }

    private void ShowQuest()
    {
        _view.SetActive(QuestData is not null);
        if (QuestData?.QuestTable is not { } row) return;
        if (_shownQuest != 0 && _shownQuest != row.ID) _noticedAt = Clock.RealTime + SecondsToNotice;
        _shownQuest = row.ID;
        _type.Icon = QuestLook.IconOf(row.QuestType);
        var isDone = QuestData.ConditionCount >= row.ConditionCount;
        _type.IsReady = isDone;
        _panel.Surface = isDone ? "plate.success" : "plate.plum";
        ShowReward(row.Reward);
        SetQuestText();
    }

    private void ShowReward(long packageID)
    {
        if (TableManager.Instance.Get<TablePackage>(packageID) is not { } package) return;
        UIAssetHelper.LoadImageFromPath(_rewardIcon, RewardLook.Find(package.GetMetaType(0), package.GetMetaID(0))?.Picture);
        var amount = package.GetMetaValue(0) * QuestData!.GetRewardCount();
        _rewardCount.Text = "x" + (package.HasShortValueText(0) ? amount.ToPrettyString(ShownDigits) : amount.ToString(CultureInfo.InvariantCulture));
    }

    private void SetQuestText()
    {
        if (QuestData?.QuestTable is not { } row) return;
        _name.Text = IsGuide(QuestData) ? Texts.Format(row.TitleTID, row.QuestOrder) : Texts.Find(row.TabTID);
        SetGauge();
    }

    private void SetGauge()
    {
        var (current, required) = QuestData!.GetConditionCount();
        var row = QuestData.QuestTable!;
        // Missions say in their title what is to be done.
        _desc.Text = IsGuide(QuestData) ? Texts.Format(row.ConditionTID, required) : Texts.Find(row.TitleTID);
        if (current == required) QuestData.NeedUpdateGauge = false;
        _gauge.Value = QuestData.GetConditionCountRatio();
        _gauge.Text = QuestData.GetConditionCountText();
        _gauge.SetActive(_gauge.Text.Length > 0);
    }

    private void SetPanel(bool folded)
    {
        _expandView.SetActive(!folded);
        _panel.Grow = folded ? 0f : 1f;
        _fold.Icon = folded ? "next" : "down";
    }
}
