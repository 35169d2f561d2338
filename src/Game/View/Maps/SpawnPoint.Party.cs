/*
 * Keeps the characters of this point in line with a formation. SpawnHero gives back heroes who
 * left it, then BringHeroes makes the missing ones, ChooseLeader settles who leads, Prepare
 * readies each hero and ReportParty announces whether anybody stands. On a tower map
 * SpawnTowerHero replaces that whole path. The steps share the point's character list and the
 * leader held by CharacterManager. The pet has its own path and field.
 */
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Pools;

namespace Honeymoor.Game.View.Maps;

/// <summary>Brings the player's party and pet into the world, and keeps them as strong as the player's state says.</summary>
public sealed partial class SpawnPoint
{
    /// <summary>
    /// Kept out of the character list, so the pet neither counts as a living member of the party
    /// nor takes up a place at the point.
    /// </summary>
    private Orv.Character? _pet;

    /// <summary>The last call for a tower point brought a new character.</summary>
    public bool NewAdded { get; private set; }

    /// <summary>
    /// Brings the heroes of a formation: those who are there stay, others come or go. The party stands around its leader; a
    /// reset brings it back to this point.
    /// </summary>
    public void SpawnHero(bool reset, eDefinePresetType presetType, int presetNum)
    {
        // Tower points take their hero from CharacterID and FormationData, so the three arguments
        // have no effect there.
        if (Map is { MapType: eDefineMapType.Tower })
        {
            SpawnTowerHero();
            return;
        }
        var formation = DataManager.Instance.GetFormationData(presetType, presetNum);
        // Runs from the end because ResetCharacter removes the entry from this same list.
        for (var i = _characterList.Count - 1; i >= 0; i--)
        {
            if (!formation.HeroDict.ContainsKey(_characterList[i].Table?.ID ?? 0)) ResetCharacter(_characterList[i]);
        }
        // The leader must be settled before Prepare runs, since Prepare makes all others follow
        // the current leader.
        BringHeroes(formation, reset);
        ChooseLeader();
        foreach (var hero in _characterList) Prepare(hero, formation, reset);
        ReportParty();
    }

    /// <summary>Brings the pet that the player has chosen, or takes the old one back.</summary>
    public void SpawnPet()
    {
        var equipped = DataManager.Instance.PetDictionary.Values.FirstOrDefault(static pet => pet.IsEquipped);
        // The same pet stays where it is and is only tied to the present leader, who may have
        // changed. A different pet, or none, sends the old one back first.
        if (_pet is { } present)
        {
            if (equipped is not null && equipped.TID == present.Table?.ID)
            {
                present.SetFollowTarget(CharacterManager.Instance.MyLeader);
                CharacterManager.Instance.MyPet = present;
                return;
            }
            ReturnPet();
        }
        // With no pet equipped, or no template for it, the field is still null here, and MyPet is
        // cleared with it.
        if (equipped?.Table is { Template: { } template } row) _pet = ResourceManager.Instance.CharacterPool.GetResourceByTable(row, template, Object.Position);
        CharacterManager.Instance.MyPet = _pet;
        if (_pet is not { } pet) return;
        pet.SpawnPoint = this;
        SetFacing(pet);
        pet.SetFollowTarget(CharacterManager.Instance.MyLeader);
        pet.SetPetPosition();
        // Comes after SetPetPosition because it starts from the pet's current position and moves
        // it to the floor found within SpawnRadius, or else to this point.
        SamplePosition(pet);
        pet.SetCharacterLayer();
        pet.EnableBehavior();
        pet.HideHud();
    }

    /// <summary>Gives a hero everything that makes it as strong as the player has made it.</summary>
    public static void UpdateStat(Orv.Character character, long level, int grade)
    {
        character.SetLevel(level, grade);
        character.InitGlobalBuff();
        character.UpdateSkeletonSkin();
        character.UpdateMastery();
        character.UpdateRelic();
        character.UpdateMonsterResearch();
        character.UpdateFieldNPCBuff();
        UpdateDungeonBuff(character);
        character.UpdateCostume();
        character.UpdatePet();
        character.UpdatePassReward();
        character.UpdateCollection();
        character.UpdatePotential();
        character.UpdateAccessory();
        character.UpdateRune();
    }

    private static void UpdateDungeonBuff(Orv.Character character)
    {
        if (character.SimulationCharacter is not { } combatant || DataManager.Instance.DungeonData.LevelTable?.DungeonBuff is not { } buff) return;
        // Heroes can outlast a change of map, so the buff is taken off again anywhere but in a
        // dungeon.
        if (Map is not { MapType: eDefineMapType.Dungeon }) combatant.DetachState(eDefineStateType.Mechanism, buff);
        else if (TableManager.Instance.Get<Mechanism>(buff) is not null)
        {
            // Every reset of the party comes by here, and the dungeon helps only once.
            combatant.DetachState(eDefineStateType.Mechanism, buff);
            combatant.AttachState(eDefineStateType.Mechanism, buff);
        }
    }

    private void BringHeroes(FormationData formation, bool reset)
    {
        var characters = CharacterManager.Instance;
        // Read before the loop changes the leader: without a reset, the formation's leader takes
        // over the spot where the current one stands.
        var place = !reset && characters.MyLeader is { } leader ? leader.Object.Position : Object.Position;
        foreach (var id in formation.HeroDict.Keys)
        {
            // A hero without data is passed over, except in the effect viewer, which borrows the
            // first entry of the hero list.
            var data = DataManager.Instance.FindHeroData(id) ?? (IsEffectViewer ? DataManager.Instance.HeroDataList.FirstOrDefault() : null);
            if (data is null) continue;
            if (FindCharacter(id) is not { } hero)
            {
                if (CreateCharacter(data.CharacterTable, IsEffectViewer ? TeamType.Team1 : TeamType.None) is not { } made) continue;
                hero = made;
                hero.SetHeroData(data);
                // Stays off until Prepare, which takes an inactive living hero as one that needs
                // stats and a place.
                hero.Object.SetActive(false);
            }
            // Only the formation's leader is placed here, and only while alive. If that hero has
            // fallen, ChooseLeader looks for another.
            if (id != formation.LeaderID || !IsAlive(hero)) continue;
            characters.SetMyLeader(hero);
            SetPosition(hero, place);
        }
    }

    /// <summary>When the leader has fallen, any hero who still stands leads.</summary>
    private void ChooseLeader()
    {
        var characters = CharacterManager.Instance;
        if (_characterList.Count == 0) return;
        if (IsEffectViewer) characters.SetMyLeader(_characterList[0]);
        if (characters.MyLeader is { } leader && IsAlive(leader)) return;
        // Starts at a random hero and goes round once, so each is tried: with three heroes and
        // start 2 the order is 2, 0, 1. If nobody lives, the leader stays as it was.
        var start = characters.Random.Next(_characterList.Count);
        for (var i = 0; i < _characterList.Count; i++)
        {
            var hero = _characterList[(start + i) % _characterList.Count];
            if (!IsAlive(hero)) continue;
            characters.SetMyLeader(hero);
            return;
        }
    }

    private void Prepare(Orv.Character hero, FormationData formation, bool reset)
    {
        var characters = CharacterManager.Instance;
        var isNew = characters.AddMyHero(hero);
        if (hero != characters.MyLeader) hero.SetFollowTarget(characters.MyLeader);
        // Read once, before stats and health are touched, so that all later steps act on the same
        // answer.
        var isAlive = IsAlive(hero);
        if (hero.HeroData is { } data)
        {
            // A living hero who is already active and known keeps its place unless a reset is
            // asked for.
            if (isAlive && (reset || isNew || !hero.Object.IsActive))
            {
                UpdateStat(hero, data.Level, data.Grade);
                hero.SetMaxHP();
                if (IsEffectViewer) hero.SetViewerHp();
                hero.SetSpeed();
                hero.SetFormationPosition(formation);
                SamplePosition(hero);
            }
            // Catches those whom the block above passed over: a hero in play at level 10 whose
            // data now says 11 gets new stats on the spot. A fallen one gets them too, but without
            // SetMaxHP.
            if (hero.GetLevel() != data.Level || hero.GetGrade() != data.Grade)
            {
                UpdateStat(hero, data.Level, data.Grade);
                if (isAlive) hero.SetMaxHP();
            }
        }
        hero.RefreshHud();
        // The fallen are switched off, so once revived they count as inactive and get the full
        // preparation on the next call.
        hero.Object.SetActive(isAlive);
        if (isAlive) hero.EnableBehavior();
    }

    private void ReportParty()
    {
        var player = DataManager.Instance;
        // An empty party counts as fallen. Until a revival is requested, each call with nobody
        // alive sends LeaderDeath again.
        if (IsCharacterAlive())
        {
            player.FormationReviveRequested = false;
            EventManager.Instance.DispatchEvent(EventType.FormationPopupreserve);
        }
        else if (!player.FormationReviveRequested) EventManager.Instance.DispatchEvent(EventType.LeaderDeath);
    }

    /// <summary>A point of the tower holds the one hero that the scene has named.</summary>
    private void SpawnTowerHero()
    {
        // No hero is named, as with the initial -1, so the point is emptied.
        if (CharacterID <= 0)
        {
            ReturnResource();
            return;
        }
        var characters = CharacterManager.Instance;
        var place = characters.MyLeader is { } leader ? leader.Object.Position : Object.Position;
        for (var i = _characterList.Count - 1; i >= 0; i--)
        {
            // Only the first entry may stay, and only if it is the named hero. With 5, 5, 7 in the
            // list and 5 named, the last two go back.
            if (i > 0 || _characterList[i].Table?.ID != CharacterID) ResetCharacter(_characterList[i]);
        }
        if (FindCharacter(CharacterID) is not { } hero)
        {
            if (CreateCharacter(TableManager.Instance.Get<TableCharacter>(CharacterID), TeamType) is not { } made) return;
            hero = made;
            hero.SetHeroData(FormationData is null ? null : DataManager.Instance.FindHeroData(CharacterID));
            hero.Object.SetActive(false);
        }
        // Without a formation the hero is an opponent: it is registered among the monsters and
        // can't become leader.
        if (FormationData is null)
        {
            NewAdded = characters.AddMonster(hero);
            return;
        }
        if (FormationData.LeaderID == CharacterID && IsAlive(hero))
        {
            characters.SetMyLeader(hero);
            SetPosition(hero, place);
        }
        NewAdded = characters.AddMyHero(hero);
    }

    private void ReturnPet()
    {
        if (_pet is { } pet) ReturnResourceCharacter(pet);
        _pet = null;
        // Asks for the manager without requiring one, since ReturnResource also comes by here and
        // may run when none exists.
        if (CharacterManager.InstanceOrNone is { } characters) characters.MyPet = null;
    }
}
