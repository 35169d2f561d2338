namespace Shared.StaticData.Infos;

/// <summary>One chaos ruins setup.</summary>
public sealed class TableChaosRuins : StaticInfoBase
{
    [TextId] public string NameTID { get; set; } = "";
    public eDefineMetaType MetaType { get; set; }
    [MetaRef(nameof(MetaType))] public long MetaID { get; set; }
    public long Value { get; set; }

    /// <summary>The rewarded-video reward group of the mode.</summary>
    [RowRef(typeof(TableADReward), nameof(TableADReward.ADRewardGroupID))] public long ADRewardGroupID { get; set; }

    /// <summary>The package shown as the base reward.</summary>
    [RowRef(typeof(TablePackage))] public long BaseRewardID { get; set; }
    public int ChangeWeekCount { get; set; }
    [RowRef(typeof(TableChaosRuins))] public long ChangeNextID { get; set; } = 1002;
    [RowRef(typeof(TableContentUnLock))] public long ContentUnLockID { get; set; }

    /// <summary>The time limit in seconds.</summary>
    public int BattleTime { get; set; }
    [RowRef(typeof(TableMap))] public long MapID { get; set; }
    [RowRef(typeof(TableChaosRuinsPosition), nameof(TableChaosRuinsPosition.SpawnGroupID))] public long SpawnGroupID { get; set; }

    /// <summary>The boss (first entry) and the repeating spawns (further entries).</summary>
    public List<SpawnInfo> MonsterInfo { get; set; } = [];
    public List<BuffInfo> ChaosRuinsBuff { get; set; } = [];

    public sealed class SpawnInfo
    {
        [RowRef(typeof(TableCharacter))] public long MonsterID { get; set; }

        /// <summary>The scale of the monster's picture in the lobby.</summary>
        public float ThumbnailScale { get; set; }

        /// <summary>The spawn group whose enemy-side (Team3) spots it uses.</summary>
        [RowRef(typeof(TableChaosRuinsPosition), nameof(TableChaosRuinsPosition.SpawnGroupID))] public long SpawnGroupID { get; set; }
    }

    public sealed class BuffInfo
    {
        /// <summary>The kind of character buffed (living characters only); None (0) for every kind.</summary>
        public eDefineUnitType BuffTarget { get; set; }

        /// <summary>An eDefineKeyword value that a buffed character must carry; 0 for any.</summary>
        [RowRef(typeof(TableKeyword))] public long BuffTargetKeywordID { get; set; }
        [RowRef(typeof(TableBuff))] public long BuffID { get; set; }

        /// <summary>The battle time in seconds at which the buff first fires.</summary>
        public float StanbyTime { get; set; }

        /// <summary>The interval in seconds of further firings; a negative value fires once.</summary>
        public float RepeatTime { get; set; } = -1;
    }
}
