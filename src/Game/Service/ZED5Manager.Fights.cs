/*
 * Reports lost fights to the publisher's game log: on the field, in dungeons and the tower, and in
 * suppressions. The three senders build similar records from the player's present state and hand
 * them to SendGameLog. GetFormationGameLog supplies the deck as JSON, with the potentials of its
 * heroes from GetPotentialLogData, and GetInfluenceGameLog supplies the influence levels.
 * Everything is read at the moment of the call, so a sender has to run before the formation or the
 * map changes.
 */
using Honeymoor.Game.Field;
using Honeymoor.Game.Modes.Dungeon.Suppression;
using Korvath.Service.Core.Utility;
using Shared.Model;
using Shared.StaticData;
using DeckDelta = Shared.Model.StatusDelta;
using StatusDelta = Shared.StaticData.Infos.StatusDelta;

namespace Honeymoor.Game.Service;

// Where players fail, and with whom.
public sealed partial class ZED5Manager
{
    private static DataManager Player => DataManager.Instance;

    public void SendFieldBossFailGameLog(int failType)
    {
        var influence = GetInfluenceGameLog();
        SendGameLog(
            3, 13, ("MapTID", Player.MapID), ("Rank", Player.MapRank), ("BrevansLv", PlayerLevel),
            ("Deck", GetFormationGameLog(eDefinePresetType.PresetField, Player.FormationNum)), ("StageResult", failType),
            ("CombatPower", Player.FormationBattlePower.GetValueOrDefault(eDefinePresetType.PresetField)),
            ("InfluenceTID", influence.TID), ("Attack", influence.Attack), ("Defense", influence.Defense), ("Health", influence.Health),
            ("TopMapRank", Player.MaxMapRank));
    }

    /// <param name="dungeonID">0 for the tower, whose floor is the level.</param>
    public void SendDungeonFailGameLog(long dungeonID, int level, int failType)
    {
        var influence = GetInfluenceGameLog();
        // The order matters: ID 0 means the tower whatever map is loaded, then a map of type
        // BossRush picks its own preset. Anything else, a missing map table included, counts as a
        // dungeon.
        var deck = dungeonID == 0 ? GetFormationGameLog(eDefinePresetType.PresetTower, Player.TowerFormationNum)
            : WorldManager.Instance.MapTable?.MapType == eDefineMapType.BossRush ? GetFormationGameLog(eDefinePresetType.PresetBossRush, Player.BossRushFormationNum)
            : GetFormationGameLog(eDefinePresetType.PresetDungeon, Player.DungeonFormationNum);
        SendGameLog(
            3, 14, ("DungeonTID", dungeonID), ("DungeonLevel", (long)level), ("BrevansLv", PlayerLevel), ("Deck", deck), ("DungeonResult", failType),
            ("InfluenceTID", influence.TID), ("Attack", influence.Attack), ("Defense", influence.Defense), ("Health", influence.Health),
            ("TopMapRank", Player.MaxMapRank));
    }

    public void SendSuppressionFailGameLog(int failType)
    {
        var influence = GetInfluenceGameLog();
        // The deck comes from the field's preset, as suppressions have none of their own here.
        // Without a region the monster's ID is told as 0.
        SendGameLog(
            3, 16, ("SummonMonsterID", Requests.OfRegion?.ID ?? 0L), ("SummonMonsterLevel", (int)Player.EventSummonLevel), ("BrevansLv", PlayerLevel),
            ("Deck", GetFormationGameLog(eDefinePresetType.PresetField, Player.FormationNum)), ("DungeonResult", failType),
            ("InfluenceTID", influence.TID), ("Attack", influence.Attack), ("Defense", influence.Defense), ("Health", influence.Health),
            ("TopMapRank", Player.MaxMapRank));
    }

    /// <summary>Who fought, as JSON. Heroes that the player doesn't own are left out.</summary>
    public static string GetFormationGameLog(eDefinePresetType type, int num)
    {
        var deck = new DeckInfo();
        foreach (var (tID, slot) in Player.GetFormationData(type, num).HeroDict)
        {
            if (Player.FindHeroData(tID) is not { } hero) continue;
            deck.Heroes.Add(new Formation
            {
                TID = tID, Slot = (short)slot, Level = (int)hero.Level, Grade = (short)hero.Grade, RuneTID = hero.RuneID, CostumeTID = hero.CostumeID,
                StatusDeltas = GetPotentialLogData(tID),
            });
        }
        return JsonComplex.ToJson(deck);
    }

    public static List<DeckDelta> GetPotentialLogData(long heroTID)
    {
        List<DeckDelta> found = [];
        // A hero without potentials gives an empty list, not null.
        foreach (var (tID, _) in Player.Potentials.GetValueOrDefault(heroTID) ?? [])
        {
            var tables = TableManager.Instance;
            // Two lookups: the potential's ID finds its row, and the row's OptionID finds the
            // static StatusDelta that holds the value. A potential that lacks either is left out.
            // DeckDelta is the model's type of the same name, and it carries the potential's ID,
            // not the option's.
            if (tables.Get<TableHeroPotentialPower>(tID) is { } row && tables.Get<StatusDelta>(row.OptionID) is { } delta)
                found.Add(new DeckDelta { TID = tID, Value = delta.Value });
        }
        return found;
    }

    /// <summary>The first influence that isn't complete, or the last one. A stat that it lacks keeps the level of the one before.</summary>
    public static (long TID, int Attack, int Defense, int Health) GetInfluenceGameLog()
    {
        // These zeros are the answer when the group of tables is missing.
        var summary = (TID: 0L, Attack: 0, Defense: 0, Health: 0);
        foreach (var row in TableManager.Instance.Group<InfluenceDataGroup>()?.SortedList ?? [])
        {
            var lines = Player.GetInfluenceList(row.ID) ?? [];
            summary.TID = row.ID;
            foreach (var line in lines)
            {
                if (line.StatType == eDefineStatType.Attack) summary.Attack = line.Level;
                else if (line.StatType == eDefineStatType.Defense) summary.Defense = line.Level;
                else if (line.StatType == eDefineStatType.Health) summary.Health = line.Level;
            }
            // Checked after the levels were taken, so the unfinished influence is the one told. If
            // influence 1 is complete with 10, 10 and 10, and influence 2 has only an Attack line
            // at 3 below its maximum, the result is TID 2 with Attack 3, Defense 10 and Health 10.
            if (lines.Exists(static line => !line.IsMaxLevel)) break;
        }
        return summary;
    }
}
