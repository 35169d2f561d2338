using Honeymoor.Game.Field.Popups;

namespace Honeymoor.Game.Features.Economy.Rewards;

/// <summary>
/// A card in the sky over the fight that shows the rewards of finished quests, one quest after the other. A tap on it closes it. Where news is open,
/// the card lies bright above it, and the back key closes the news first.
/// </summary>
public sealed partial class QuestRewardPopup : CommonRewardPopup
{
    private const string QuestNameTID = "UI_QuestReward_1";

    private readonly Queue<(TableQuest Quest, long Count)> _rewardedQuestQueue = [];
    private readonly RewardData _rewardData = new();
    private TableQuest? _quest;

    public override bool IsAside => true;

    public override bool IgnoreEscapeTarget => News is not null;

    private static BasePopup? News => UIManager.Instance.FindShown(FightPopups.NewsGroup);

    /// <summary>Adds a quest to the line. Missions show their rewards elsewhere.</summary>
    public void AppendData(long tID, long count)
    {
        if (FindQuest(tID) is not { } quest) return;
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

    public override void SetReward(RewardData? rewardData)
    {
        if (rewardData is null) return;
        var rewards = rewardData.ToList();
        for (var i = 0; i < _rewards.Length; i++)
        {
            _rewards[i].SetActive(i < rewards.Count);
            if (i < rewards.Count) _rewards[i].Show(rewards[i], 40f, 28f);
        }
    }

    public override void SetText()
    {
        base.SetText();
        if (_quest is null) return;
        var title = _quest.QuestType == eDefineQuestType.GuideQuest ? Texts.Format(_quest.TitleTID, _quest.QuestOrder) : Texts.Find(_quest.TitleTID);
        nameText?.Text = Texts.Format(QuestNameTID, title);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // The next one takes its place.
        if (data.Type == EventType.QuestReward && GameEvents.QuestReward.Read(data).Any(static reward => FindQuest(reward.TID) is not null)) ClosePopup();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _card.FadeIn();
    }

    protected override void OnFrame()
    {
        // It may have come after the card, and so over it.
        if (News?.Object.SiblingIndex is { } place && place > Object.SiblingIndex) Object.SiblingIndex = place;
    }

    private static TableQuest? FindQuest(long tID) =>
        TableManager.Instance.Get<TableQuest>(tID) is { } quest && !QuestManager.IsMissionType(quest.QuestType) ? quest : null;
}
