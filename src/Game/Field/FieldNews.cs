using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Economy.Unlocks;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Modes.Competitive.Rush;

namespace Honeymoor.Game.Field;

/// <summary>
/// What the player has still to be told on the field, one thing after the other. It belongs to the world and hears of it wherever the party is, so
/// that no story, no fight elsewhere and no lost connection keeps anything from the player.
/// </summary>
public sealed class FieldNews : IEventListener
{
    private readonly List<(EventType Kind, Action<GameWidget> Tell)> _waiting = [];

    /// <summary>What quests have brought and no card has shown yet.</summary>
    private readonly Queue<(long Quest, int Count)> _rewards = [];

    /// <summary>What was told last.</summary>
    private (EventType Kind, Action<GameWidget> Tell)? _told;

    /// <summary>The levels that wait to be told.</summary>
    private (long Before, long After, RewardResultPacket Reward)? _levels;

    /// <summary>Tells the next thing, if there is one.</summary>
    public bool TellNext(GameWidget hud)
    {
        if (_waiting is not [var next, ..]) return false;
        _waiting.RemoveAt(0);
        _told = next;
        next.Tell(hud);
        return true;
    }

    /// <summary>What was told last has closed before anybody could read it, so it comes next.</summary>
    public void TellAgain()
    {
        if (_told is { } told) _waiting.Insert(0, told);
    }

    /// <summary>Shows the next reward of a quest. Its card lies beside the fight, so no other news waits for it.</summary>
    public void ShowReward(GameWidget hud)
    {
        while (_rewards.Count > 0 && !hud.Hub.IsPopupEnabled(HudPopup.QuestRewardPopup))
        {
            var (quest, count) = _rewards.Dequeue();
            hud.Hub.Get<QuestRewardPopup>(HudPopup.QuestRewardPopup).AppendData(quest, count);
        }
    }

    /// <summary>Takes the place of one of its kind that still waits: it says what that one would have said, too.</summary>
    public void AddLatest(EventType kind, Action<GameWidget> tell)
    {
        var place = _waiting.FindIndex(news => news.Kind == kind);
        if (place < 0) _waiting.Add((kind, tell));
        else _waiting[place] = (kind, tell);
    }

    /// <summary>The latest of a kind was shown at once.</summary>
    public void TakeBack(EventType kind)
    {
        var last = _waiting.FindLastIndex(news => news.Kind == kind);
        if (last >= 0) _waiting.RemoveAt(last);
    }

    /// <summary>Whoever plays next has nothing to do with it.</summary>
    public void Clear()
    {
        _waiting.Clear();
        _rewards.Clear();
        _told = null;
        _levels = null;
    }

    public void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.BrevanLevelUp:
                AddLevels(GameEvents.BrevanLevelUp.Read(data));
                break;
            case EventType.OpenAccountSlotOpenPopup:
                AddLatest(data.Type, static hud => hud.Hub.Get(HudPopup.AccountSlotOpenPopup).OpenPopup());
                break;
            case EventType.ContentsOpen:
                // All that are open stand side by side there, the latest in the middle.
                var content = GameEvents.ContentsOpen.Read(data);
                AddLatest(data.Type, hud => hud.Hub.Get<ContentsOpenPopup>(HudPopup.ContentsOpenPopup).OpenPopup(content));
                break;
            case EventType.QuestReward:
                foreach (var quest in GameEvents.QuestReward.Read(data)) _rewards.Enqueue(quest);
                break;
            case EventType.BossRushReward:
                var rush = DataManager.Instance.BossRushData.rewardData;
                Add(hud => RushScreens.ShowQuickResult(hud, rush));
                break;
            case EventType.RouletteResult:
                var (_, _, prize) = GameEvents.RouletteResult.Read(data);
                Add(hud => FightPopups.ShowReward(hud, HudPopup.RewardPopup, new RewardData(prize), "UI_Hud_Roulette"));
                break;
            case EventType.CarnivalMissionRewarded:
                AddFestivalReward(GameEvents.CarnivalMissionRewarded.Read(data));
                break;
            case EventType.CarnivalProductPurchased:
                AddFestivalReward(GameEvents.CarnivalProductPurchased.Read(data));
                break;
            case EventType.Labyrinth_Return when GameEvents.LabyrinthReturn.TryRead(data, out var run):
                var maze = TableManager.Instance.Get<TableContentUnLock>(ContentIDs.Labyrinth)?.UnLockContentsName;
                Add(hud => FightPopups.ShowReward(hud, HudPopup.RewardPopup, new RewardData(run.Second), maze));
                break;
            case EventType.EventMonsterRewarded:
                var (reward, summon, _, _) = GameEvents.EventMonsterRewarded.Read(data);
                var wanted = TableManager.Instance.Get<TableEventSummon>(summon)?.TitleTID;
                Add(hud => FightPopups.ShowReward(hud, HudPopup.RewardPopup, new RewardData(reward), wanted));
                break;
        }

        void Add(Action<GameWidget> tell) => _waiting.Add((data.Type, tell));
        void AddFestivalReward(RewardData reward) => Add(hud => FightPopups.ShowReward(hud, HudPopup.RewardPopup, reward, "UI_Hud_Events"));
    }

    /// <summary>Those that are reached one after the other are told as one.</summary>
    private void AddLevels((long Before, long After, RewardResultPacket Reward) step)
    {
        if (_levels is { } levels)
        {
            _levels = (levels.Before, step.After, new() { Rewards = [.. levels.Reward.Rewards, .. step.Reward.Rewards] });
            return;
        }
        _levels = step;
        (long Before, long After, RewardResultPacket Reward)? told = null;
        _waiting.Add((EventType.BrevanLevelUp, hud =>
        {
            // Told again, it says the same, whatever was reached since.
            if (told is null) (told, _levels) = (_levels, null);
            if (told is not var (before, after, reward)) return;
            var popup = hud.Hub.Get<AccountLevelUpPopup>(HudPopup.AccountLevelUpPopup);
            popup.SetData(before, after, reward);
            popup.OpenPopup();
        }));
    }
}
