/*
 * Sends what the player does with heroes, influences and costumes, and applies the server's
 * answers to Player. The requests change nothing themselves, so a hero, grade or level is updated
 * when its answer or notice comes. After that the handlers raise events for the open views and,
 * for influences and costumes, advance the quests.
 */
using Shared;

namespace Network;

/// <summary>Heroes, what strengthens them all, and their costumes.</summary>
public sealed partial class Client
{
    public bool ReqUpgradeInfluence(long tID, eDefineStatType type, int targetLevel) =>
        Send(new ReqUpgradeInfluence { TID = tID, Type = type, Level = targetLevel });

    public bool ReqHeroLevelUp(long tID) => Send(new ReqHeroLevelUp { TID = tID });

    /// <summary>Reports a fallen hero; what falls in a replay fell long ago.</summary>
    public bool ReqDie(long tID) => SimulationManager.Instance.Context.PlayMode != Context.PlayModeType.Replay && Send(new ReqDie { TID = tID });

    public bool ReqRevive(List<long> heroList) => Send(new ReqRevive { TIDs = heroList });

    public bool ReqHeroUpgrade(List<long> tIDs) => Send(new ReqHeroUpgrade { TIDs = tIDs });

    public bool ReqHeroRestoration(long tID) => Send(new ReqHeroRestoration { TID = tID });

    /// <summary>
    /// Takes loose IDs as well as a finished list.
    /// </summary>
    public bool ReqHeroConversion(params List<long> tIDs) => Send(new ReqHeroConversion { TIDs = tIDs });

    public bool ReqEquipCostume(long tID) => Send(new ReqEquipCostume { TID = tID });

    public bool ReqBuyCostume(long tID) => Send(new ReqBuyCostume { TID = tID });

    private void AnsInfluences(AnsInfluences message)
    {
        Player.SetInfluenceData(message.Influences);
        // An open board may show steps that got lost with the last connection.
        GameEvents.InfluenceUpdate.Raise(true);
    }

    private void AnsUpgradeInfluence(AnsUpgradeInfluence message)
    {
        // Comes first, so that it also runs for an answer that raises nothing and returns early
        // below.
        FreeGold();
        if (Player.GetInfluenceList(message.TID)?.Find(line => line.StatType == message.Type) is { } influence)
        {
            // Measured against the level held here, before that is overwritten. From 10 to 15 the
            // quests get 5; if 15 is already held the rise is 0, and neither quests nor views hear
            // of it again.
            var risen = (int)message.Level - influence.Level;
            if (risen < 1) return;
            Quests.UpdateQuest(eDefineConditionType.LevelUpInfluence, message.TID, risen, message.Level, (long)message.Type);
            influence.Level = (int)message.Level;
        }
        // Also reached when the player has no such influence; then the views are refreshed without
        // quest progress.
        Characters.RefreshHeroHud();
        Raise(EventType.InfluenceUpdate);
    }

    private void AnsHeroes(AnsHeroes message) => Player.SetHeroDataList(message.Heroes);

    /// <summary>
    /// Unlike the full list in AnsHeroes, an update also asks for the popup package check.
    /// </summary>
    private void NtfUpdateHero(NtfUpdateHero message) => Player.UpdateHeroDataList(message.Heroes, checkPopupPackageCondition: true);

    private void AnsHeroLevelUp(AnsHeroLevelUp message) => Player.SetHeroLevel(message.TID, message.Level);

    private void AnsHeroUpgrade(AnsHeroUpgrade message)
    {
        if (message.Results.Count == 0) return;
        // The grades are set before the popup opens, so its listeners find the new ones. A hero
        // the player doesn't have is skipped here but stays in the results.
        foreach (var (tID, grade) in message.Results) Player.FindHeroData(tID)?.Grade = grade;
        GameEvents.OpenHeroUpgradeResultPopup.Raise(message.Results);
        Raise(EventType.HeroUpdate);
    }

    private void AnsHeroRestoration(AnsHeroRestoration message)
    {
        // The answer brings a bare amount, so it is wrapped as a single line of hero experience
        // for the event. The player's goods aren't touched here.
        var reward = new RewardData();
        reward.Add(eDefineMetaType.Goods, (long)eDefineGoods.HeroExp, message.AddExp, isNew: false);
        GameEvents.HeroLevelResetComplete.Raise(reward);
    }

    private void AnsHeroConversion(AnsHeroConversion message) => GameEvents.OpenHeroDecomposeResultPopup.Raise(new RewardData(message.Reward));

    private void AnsCostumes(AnsCostumes message)
    {
        // The full list is stored as initial data and raises no CostumeUpdate, unlike a single
        // costume in NtfUpdateCostume.
        foreach (var tID in message.Costumes) Player.SetCostumeData(tID, init: true);
    }

    private void NtfUpdateCostume(NtfUpdateCostume message)
    {
        Player.SetCostumeData(message.TID, init: false);
        GameEvents.CostumeUpdate.Raise(message.TID);
    }

    private void AnsEquipCostume(AnsEquipCostume message)
    {
        GameEvents.CostumeEquip.Raise(message.TID);
        // The quest counts for the character that wears the costume, not for the costume, so it
        // needs the row; without one only the event is raised.
        if (Tables.Get<TableCharacterCostume>(message.TID) is { } row) Quests.UpdateQuest(eDefineConditionType.CostumeEquip, row.CharacterID, 1);
    }
}
