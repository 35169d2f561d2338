/*
 * Tests events against the quest's table row, turns its progress into numbers and text, and stages
 * scripted steps. Once SetQuest has stored the row, the count and _mapRank, it calls CatchUp,
 * which looks up what the player already has and passes it to UpdateQuest like any other event;
 * UpdateQuest then asks IsQuestCondition. CatchUp and GetConditionCount both read the player's
 * state through FindCurrentValue.
 */
namespace Honeymoor.Game.Player;

/// <summary>What a quest asks for, and how far the player's state already meets it.</summary>
public sealed partial class QuestData
{
    /// <summary>
    /// As the ValueType of a rank or event summon row: earlier achievements count too, not just
    /// those since the quest began.
    /// </summary>
    private const long AbsoluteValue = 1;

    /// <summary>Whether an event is one that the quest waits for.</summary>
    public bool IsQuestCondition(eDefineConditionType conditionType, long conditionID, long conditionValue, long valueType)
    {
        // A row with a ConditionID below 1 takes events with any id.
        if (QuestTable is not { } row || conditionType != row.ConditionType || (row.ConditionID >= 1 && conditionID != row.ConditionID)) return false;
        var need = row.ConditionValue;
        var isRankMove = conditionType == eDefineConditionType.RankMove;
        if (isRankMove)
        {
            // ValueType 1 leaves the goal as it stands, 2 adds the rank at the quest's start: 5
            // from rank 30 gives 35, or 32 if MaxMapRank is 32. With -3 the goal is 27, and both
            // sides are negated so that >= works downwards: rank 26 passes (-26 >= -27), rank 28
            // doesn't.
            need = Math.Max(1, Math.Min(row.ConditionValue + (row.ValueType - 1) * _mapRank, DataManager.Instance.MaxMapRank));
            // A negative goal asks for the way down.
            if (row.ConditionValue < 0) (conditionValue, need) = (-conditionValue, -need);
        }
        // In these rows ValueType is a way of counting, not something the event has to match, so
        // the next test must let them through.
        if (isRankMove || conditionType is eDefineConditionType.ChallengeEventSummon or eDefineConditionType.EventSummonClear) valueType = row.ValueType;
        if (row.ValueType > 0 && valueType != row.ValueType) return false;
        // Set for a matching kind of event even if its value falls short below.
        Manager.UpdateReserved = true;
        // A row without a value takes any event. Rank moves are left out, since a negated goal is
        // below 1 and would let every rank pass.
        return conditionValue >= need || (need < 1 && !isRankMove);
    }

    /// <summary>How far the quest is and how far it goes, as the player reads it.</summary>
    public (long Current, long Target) GetConditionCount()
    {
        if (QuestTable is not { } row) return (ConditionCount, 0);
        var (current, target) = (ConditionCount, row.ConditionCount);
        // A goal reached in one go would only read 0/1, so the state behind it is shown instead: a
        // hero at level 12 of 30 reads 12/30. Rank moves get a target of 0, which leaves the text
        // empty and the ratio at 0.
        if (target <= 1 && row.ConditionValue > 0)
        {
            if (row.ConditionType == eDefineConditionType.RankMove) (current, target) = (0, 0);
            else if (IsStateCondition(row.ConditionType)) (current, target) = (FindCurrentValue(row) ?? current, row.ConditionValue);
        }
        // Repeated missions may run past the goal, as one count can be worth several rewards: 25
        // of 10 stays 25, and the ratio becomes 2.5.
        return (IsRepeated ? current : Math.Min(current, target), target);
    }

    public string GetConditionCountText()
    {
        var (current, target) = GetConditionCount();
        return current < 0 || target < 1 ? "" : string.Create(Texts.Culture, $"{current:N0}/{target:N0}");
    }

    public float GetConditionCountRatio()
    {
        var (current, target) = GetConditionCount();
        return target < 1 ? 0f : (float)current / target;
    }

    /// <summary>Plays what the step of a scripted quest stages. Whoever stages it reports back, so it happens once.</summary>
    public void PlayQuest()
    {
        // The flag isn't set here but in UpdateQuest or UpdateQuestPlayed, when a matching event
        // arrives; until then another call stages the step again. ClearFlags lowers it for the
        // next quest.
        if (_played || QuestTable is not { } row) return;
        var world = DataManager.Instance.World;
        switch (row.ConditionType)
        {
            case eDefineConditionType.ObjectSummon:
                world?.SpawnQuestObject(row.ID, row.ConditionID);
                break;
            case eDefineConditionType.ObjectDelete:
                world?.DeleteQuestObject(row.ID, row.ConditionID);
                break;
            case eDefineConditionType.MoveCamera:
                CameraManager.Instance.SetQuestCameraData(row.ID, row.ConditionID);
                break;
            case eDefineConditionType.CutSceneStart:
                FrameworkEvents.CutscenePopup.Raise(row.ConditionID);
                break;
            case eDefineConditionType.PortraitStart or eDefineConditionType.PortraitEnd:
                FrameworkEvents.PortraitDialog.Raise(row.ConditionID);
                break;
            case eDefineConditionType.PopUpStart:
                GameEvents.Popup.Raise(row.ConditionID);
                break;
        }
    }

    /// <summary>Reports what the player had achieved before the quest began.</summary>
    private void CatchUp()
    {
        // SetQuest's own check afterwards passes over repeated missions, so this is where setting
        // one marks a reward already taken.
        if (ConditionCount > 0) CheckAutoRewardQuest();
        // A quest with progress is left alone, or its earlier achievements would be reported a
        // second time.
        if (QuestTable is not { } row || ConditionCount > 0) return;
        if (row.ConditionType is eDefineConditionType.ChallengeEventSummon or eDefineConditionType.EventSummonClear)
        {
            var count = row.ValueType == AbsoluteValue ? DataManager.GetEventSummonClearCount() : 0;
            if (count > 0) UpdateQuest(row.ConditionType, row.ConditionID, count, 0, 0, true);
            return;
        }
        if (row.ConditionType == eDefineConditionType.WatchAD)
        {
            // Whoever needn't watch anything any more has nothing to do here.
            if (DataManager.Instance.GetADRemoveData() is not null) UpdateQuest(row.ConditionType, row.ConditionID, row.ConditionCount, 0, 0, true);
            return;
        }
        // A rank goal relative to the quest's start can't have been met before it, so it gets no
        // value and waits for events.
        long? value = row.ConditionType == eDefineConditionType.RankMove
            ? row.ValueType == AbsoluteValue ? DataManager.Instance.MaxMapRank : null
            : FindCurrentValue(row);
        if (value is null || row.ConditionValue < 1 || value < row.ConditionValue) return;
        // Influence rows name a stat in ValueType, and IsQuestCondition turns down an event that
        // doesn't carry the same one.
        var valueType = row.ConditionType == eDefineConditionType.LevelUpInfluence ? row.ValueType : 0;
        // One event whose value is the whole state: level 40 for a goal of 30 reports a count of 1
        // and a value of 40.
        UpdateQuest(row.ConditionType, row.ConditionID, 1, value.Value, valueType, true);
    }

    /// <summary>
    /// Keep in step with the cases of FindCurrentValue: a type missing here is still caught up, but
    /// the player reads its bare event count.
    /// </summary>
    private static bool IsStateCondition(eDefineConditionType type) => type is
        eDefineConditionType.OwnSpecificEssence or eDefineConditionType.OwnSpecificItem or eDefineConditionType.LevelUpRank
        or eDefineConditionType.LevelUpHero or eDefineConditionType.LevelUpInfluence or eDefineConditionType.LevelUpArtifact
        or eDefineConditionType.LevelUpBrevans or eDefineConditionType.FormationNumber or eDefineConditionType.AllHeroSum
        or eDefineConditionType.LevelUpEssence or eDefineConditionType.PromoteHero or eDefineConditionType.BuyCostume
        or eDefineConditionType.MasteryUnlock;

    /// <summary>The player's state that a row asks for; none for conditions that only events can meet.</summary>
    private static long? FindCurrentValue(TableQuest row)
    {
        var player = DataManager.Instance;
        var id = row.ConditionID;
        // Without an id the best entry decides, since any single one may meet the goal.
        var isAny = id <= 0;
        // A named entry that the player lacks mostly yields 0, so the display starts at 0. A named
        // mastery yields 1 or null instead, and null makes GetConditionCount fall back to the
        // event count. The case for any mastery has to stand before the named one, which would
        // match it too.
        return row.ConditionType switch
        {
            eDefineConditionType.OwnSpecificEssence => isAny ? player.MonsterEssences.MaxStack() : player.MonsterEssences.GetEssence(id),
            eDefineConditionType.OwnSpecificItem => isAny ? Largest(player.Items, static item => item.StackCount) : player.FindItemData(id)?.StackCount ?? 0,
            eDefineConditionType.LevelUpRank => isAny ? Largest(player.Maps, static map => map.Rank) : player.FindMapData(id)?.Rank ?? 0,
            eDefineConditionType.LevelUpHero => isAny ? Largest(player.HeroDataList, static hero => hero.Level) : player.FindHeroData(id)?.Level ?? 0,
            eDefineConditionType.LevelUpInfluence => player.FindInfluenceMaxLevel(id, (eDefineStatType)row.ValueType),
            eDefineConditionType.LevelUpArtifact => isAny ? player.GetRelicMaxLevel() : player.GetRelicData(eDefineRelicType.Relic, id)?.Level ?? 0,
            eDefineConditionType.LevelUpBrevans => player.BrevansData.Level,
            eDefineConditionType.FormationNumber => player.GetLargestFieldFormation(),
            eDefineConditionType.AllHeroSum => player.HeroDataList.Sum(static hero => hero.Level),
            eDefineConditionType.LevelUpEssence =>
                isAny ? Largest(player.MonsterResearchDatas.Values, static research => research.Level) : player.GetMonsterResearchData(id)?.Level ?? 0,
            eDefineConditionType.PromoteHero => isAny ? Largest(player.HeroDataList, static hero => hero.Grade) : player.FindHeroData(id)?.Grade ?? 0,
            eDefineConditionType.BuyCostume => isAny ? player.CostumeCount : player.GetCharacterCostumeCount(id),
            eDefineConditionType.MasteryUnlock when isAny => player.GetTraitMasteryInfoTotalCount(),
            eDefineConditionType.MasteryUnlock =>
                TableManager.Instance.Get<TableTraitMastery>(id) is { } trait && player.GetCurrentTraitMasteryInfo(trait.Group) is not null ? 1 : null,
            _ => null,
        };
    }

    /// <summary>
    /// DefaultIfEmpty supplies a 0, because Max throws on an empty sequence of numbers; a null
    /// sequence gives 0 as well.
    /// </summary>
    private static long Largest<T>(IEnumerable<T>? entries, Func<T, long> value) => entries?.Select(value).DefaultIfEmpty().Max() ?? 0;
}
