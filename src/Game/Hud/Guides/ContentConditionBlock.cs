namespace Honeymoor.Game.Hud;

/// <summary>
/// Covers a part of the game that the player hasn't reached yet. A tap on it tells what opens it. Owners ask
/// <see cref="CheckBlockCondition"/> before they act, and call <see cref="OnClickBlock"/> in place of acting.
/// </summary>
public sealed class ContentConditionBlock : BasePanel
{
    private (long Level, long Rank, bool AreQuestsKnown, long QuestID, int DungeonLevel) _lastChecked;
    private bool _checkBlockCallback;

    public ContentConditionBlock() : this(0) { }

    /// <param name="contentUnlockTID">The row that says what opens the content; 0 for owners who fill it themselves.</param>
    public ContentConditionBlock(long contentUnlockTID)
    {
        ContentUnlockTID = contentUnlockTID;
    }

    public long ContentUnlockTID { get; }

    public bool IsBlock { get; private set; } = true;

    public TableContentUnLock? Condition { get; private set; }

    /// <summary>Called once when the content opens.</summary>
    public Action<TableContentUnLock?>? OnUnlockedContents { get; set; }

    /// <summary>Shown while the content is locked.</summary>
    public List<SceneObject> BlockTargets { get; } = [];

    /// <summary>Hidden while the content is locked.</summary>
    public List<SceneObject> HideTargets { get; } = [];

    /// <summary>Large radius of the cover, to suit what it lies on.</summary>
    public float Corner { get; init; }

    public Anchor LockAnchor { get; init; } = Anchor.Center;

    private static DataManager Player => DataManager.Instance;

    public void SetData(long tID)
    {
        Condition = TableManager.Instance.Get<TableContentUnLock>(tID);
        RefreshBlockCondition(FindProgress());
        _checkBlockCallback = true;
    }

    /// <summary>Whether the content is still locked.</summary>
    public bool CheckBlockCondition()
    {
        Condition ??= TableManager.Instance.Get<TableContentUnLock>(ContentUnlockTID);
        return Player.CheckBlockCondition(Condition);
    }

    /// <summary>Tells the player what opens the content.</summary>
    public void OnClickBlock()
    {
        if (Condition is not null) ShowLock(Condition);
    }

    /// <summary>Shows the text of a locked content with what it asks for.</summary>
    public static void ShowLock(TableContentUnLock row) => ToastMessage.ShowLocked(Describe(row));

    /// <summary>Says what opens a content.</summary>
    public static string Describe(TableContentUnLock row)
    {
        var tables = TableManager.Instance;
        var quest = tables.Get<TableQuest>(row.UnLockQuestID) is { QuestType: eDefineQuestType.GuideQuest } guide ? guide.QuestOrder : 0;
        var dungeon = tables.Get<TableDungeon>(row.UnLockDungeonID) is { } found ? Texts.Find(found.DungeonBannerName) : "";
        return Texts.Format(row.LockDescTID, row.UnLockUserLevel, row.UnLockFieldRank, quest, dungeon, row.UnLockDungeonLevel);
    }

    public override void ReloadData()
    {
        if (Condition is null) return;
        var progress = FindProgress();
        if (progress != _lastChecked) RefreshBlockCondition(progress);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.BrevansUpdate or EventType.QuestUpdate or EventType.QuestReward or EventType.MapRankUpdate or EventType.MapRankChange
            or EventType.DungeonReward)
            ReloadData();
    }

    protected override Control CreateLayout()
    {
        var cover = new Control("Cover")
        {
            Children =
            [
                new Plate("plate.empty") { Corner = Corner, Opacity = 0.66f },
                new Image("lock") { Anchor = LockAnchor, Height = 44f, Margin = new Edges(22f, 0f) },
                new TapArea(OnClickBlock),
            ],
        };
        BlockTargets.Add(cover);
        return cover;
    }

    protected override void OnStart()
    {
        if (ContentUnlockTID != 0) SetData(ContentUnlockTID);
        else if (Condition is null) BlockTargets.ForEach(static target => target.SetActive(false));
        base.OnStart();
    }

    /// <summary>All that the lock can depend on.</summary>
    private (long, long, bool, long, int) FindProgress()
    {
        var (questID, dungeonLevel) = (0L, 0);
        if (TableManager.Instance.Get<TableQuest>(Condition?.UnLockQuestID ?? 0) is { } unlock)
            questID = QuestManager.Instance.QuestDataList.Find(quest => quest.QuestTable?.QuestType == unlock.QuestType)?.QuestID ?? 0;
        if (Condition is { UnLockDungeonID: > 0 }) dungeonLevel = Player.DungeonData.GetLevel(Condition.UnLockDungeonID);
        return (Player.BrevansData.Level, Player.MaxMapRank, QuestManager.Instance.IsListKnown, questID, dungeonLevel);
    }

    private void RefreshBlockCondition((long, long, bool, long, int) progress)
    {
        IsBlock = CheckBlockCondition();
        _lastChecked = progress;
        foreach (var target in BlockTargets) target.SetActive(IsBlock);
        foreach (var target in HideTargets) target.SetActive(!IsBlock);
        if (!_checkBlockCallback || IsBlock) return;
        _checkBlockCallback = false;
        OnUnlockedContents?.Invoke(Condition);
    }
}
