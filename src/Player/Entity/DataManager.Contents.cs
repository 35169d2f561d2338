namespace Honeymoor.Game.Player;

/// <summary>Contents of the game that open as the player gets further.</summary>
public sealed partial class DataManager
{
    private readonly List<(TableContentUnLock Row, bool Opened)> _contentsOpenList = [];

    /// <summary>Whether a content is still locked. Its quest counts if it names one, else its dungeon, else the player's level and rank.</summary>
    public bool CheckBlockCondition(TableContentUnLock? row)
    {
        if (row is null) return false;
        if (row.UnLockQuestID > 0)
        {
            if (Tables.Get<TableQuest>(row.UnLockQuestID) is not { } unlock) return false;
            foreach (var quest in QuestManager.Instance.QuestDataList)
            {
                // The line of quests must have moved past the one that opens the content.
                if (quest.QuestTable is { } current && current.QuestType == unlock.QuestType) return current.QuestOrder <= unlock.QuestOrder;
            }
            // Who has none is past the last one, unless they are still on their way.
            return !QuestManager.Instance.IsListKnown;
        }
        if (row.UnLockDungeonID > 0) return row.UnLockDungeonLevel >= DungeonData.GetLevel(row.UnLockDungeonID);
        return BrevansData.Level < row.UnLockUserLevel || MaxMapRank < row.UnLockFieldRank;
    }

    /// <summary>The same for a row, such as one of <see cref="ContentIDs"/>. What has no row is open.</summary>
    public bool IsLocked(long contentID) => CheckBlockCondition(Tables.Get<TableContentUnLock>(contentID));

    /// <summary>Notes what is open by now, so that only what opens later is announced.</summary>
    public void SetContentsOpenTableList() => FillContentsOpenList(row => !CheckBlockCondition(row));

    /// <summary>Lets everything that is open be announced once more.</summary>
    public void ResetContentsOpenTableList() => FillContentsOpenList(static _ => false);

    private void FillContentsOpenList(Func<TableContentUnLock, bool> isOpened)
    {
        _contentsOpenList.Clear();
        foreach (var row in Tables.Rows<TableContentUnLock>())
        {
            if (row.isViewUnLockAlarm) _contentsOpenList.Add((row, isOpened(row)));
        }
    }

    /// <summary>Announces the last of the contents that opened since the frame before.</summary>
    private void UpdateContentsOpen()
    {
        TableContentUnLock? last = null;
        for (var i = 0; i < _contentsOpenList.Count; i++)
        {
            var (row, opened) = _contentsOpenList[i];
            if (opened || CheckBlockCondition(row)) continue;
            _contentsOpenList[i] = (row, true);
            last = row;
        }
        if (last is not null) GameEvents.ContentsOpen.Raise(last.ID);
    }
}
