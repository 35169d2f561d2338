namespace Honeymoor.Game.Player;

/// <summary>One player of an account: how far they are, how they show themselves, and what they hold of every goods.</summary>
public sealed partial class BrevansData
{
    public BrevansData(BrevansDataPacket? packet = null) => CopyData(packet);

    public long KID { get; set; }

    public long AID { get; set; }

    /// <summary>The portrait.</summary>
    public long TID { get; set; } = -1;

    public long FrameTID { get; set; } = -1;

    public string Server { get; set; } = "";

    public string Name { get; set; } = "";

    public long Level { get; set; }

    public long Exp { get; set; }

    /// <summary>The player's map on the field.</summary>
    public long MapTID { get; set; }

    public long PrevMapTID { get; set; }

    public long MapRank { get; set; }

    public eDefineMapType MapType { get; set; }

    public long MasteryLevel { get; set; }

    public DateTime CreateTime { get; set; }

    /// <summary>From when on the reward for being away counts.</summary>
    public DateTime AfkTime { get; set; }

    public int MapSummonMonsterCount { get; set; }

    public long TutorialTID { get; set; }

    /// <summary>The level of the relic summon.</summary>
    public int RelicPickUpLevel { get; set; }

    public int FieldRankRewardStep { get; set; }

    public int ArenaTopTier { get; set; }

    public int ArenaRewardTier { get; set; }

    public long EquipedPetTID { get; set; }

    public DateTime NameUpdateTime { get; set; }

    public int TowerLevel { get; set; }

    /// <summary>Takes the server's word; steps that the server doesn't send with it start anew.</summary>
    public void CopyData(BrevansDataPacket? packet)
    {
        if (packet is null) return;
        KID = packet.KID;
        AID = packet.AID;
        TID = packet.TID;
        FrameTID = DataManager.ValidFrameTID(packet.FrameTID);
        Server = packet.Server;
        Name = packet.Name;
        Level = packet.Level;
        Exp = packet.Exp;
        MasteryLevel = packet.MasteryLevel;
        CreateTime = packet.CreateTime;
        AfkTime = packet.AfkTime;
        MapSummonMonsterCount = 0;
        TutorialTID = packet.TutorialTID;
        RelicPickUpLevel = packet.RelicPickUpLevel;
        FieldRankRewardStep = 0;
        if (ArenaTopTier > 0 && ArenaTopTier != packet.ArenaTopTier) DataManager.Instance.Marketing?.UpdateArenaTier(packet.ArenaTopTier);
        ArenaTopTier = packet.ArenaTopTier;
        ArenaRewardTier = packet.ArenaRewardTier;
        if (packet.MapTID != MapTID)
        {
            PrevMapTID = MapTID;
            MapTID = packet.MapTID;
            if (TableManager.Instance.Get<TableMap>(MapTID) is { } map) MapType = map.MapType;
        }
        MapRank = packet.MapRank;
        EquipedPetTID = packet.EquipedPetTID;
        NameUpdateTime = packet.NameChangeTime;
        TowerLevel = packet.TowerLevel;
    }

    /// <summary>What the rewards of a ranking go by.</summary>
    public long GetRankingRewardStep(eDefineMapType mapType) => mapType switch
    {
        eDefineMapType.Field => FieldRankRewardStep,
        eDefineMapType.Arena => ArenaRewardTier,
        eDefineMapType.RuinsOfChaos => DataManager.Instance.ChaosRuinData.Rank,
        _ => 0,
    };
}
