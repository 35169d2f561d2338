namespace Honeymoor.Game.Features.Economy.Rewards;

/// <summary>Shows the rewards of finished quests, one quest after the other.</summary>
public sealed class QuestRewardPopup : CommonRewardPopup
{
    private const string QuestNameTID = "UI_QuestReward_1";

    private readonly Queue<(TableQuest Quest, long Count)> _rewardedQuestQueue = [];
    private readonly RewardData _rewardData = new();
    private TableQuest? _quest;

    /// <summary>Adds a quest to the line. Missions show their rewards elsewhere.</summary>
    public void AppendData(long tID, long count)
    {
        if (TableManager.Instance.Get<TableQuest>(tID) is not { } quest || QuestManager.IsMissionType(quest.QuestType)) return;
        _rewardedQuestQueue.Enqueue((quest, count));
        if (!IsActive) OpenPopup();
    }

    public override void OpenPopup()
    {
        if (IsActive) return;
        base.OpenPopup();
        if (!IsActive || !_rewardedQuestQueue.TryDequeue(out var next)) return;
        if (TableManager.Instance.Get<TablePackage>(next.Quest.Reward) is not { } package) return;
        _quest = next.Quest;
        _rewardData.Clear();
        _rewardData.Add(package, next.Count);
        SetText();
        SetReward(_rewardData);
    }

    public override bool ClosePopup(string aniName = "")
    {
        if (!base.ClosePopup(aniName)) return false;
        if (_rewardedQuestQueue.Count > 0) OpenPopup();
        return true;
    }

    public override void SetText()
    {
        base.SetText();
        if (_quest is null) return;
        var title = _quest.QuestType == eDefineQuestType.GuideQuest ? Texts.Format(_quest.TitleTID, _quest.QuestOrder) : Texts.Find(_quest.TitleTID);
        nameText?.Text = Texts.Format(QuestNameTID, title);
    }

    protected override Control CreateLayout() => CreateNamedDialog("UI_QuestReward_Title");
}
