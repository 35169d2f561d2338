/*
 * Checks the heroes and what surrounds them: gains that feed quests and offers, promotion, the
 * state of fallen heroes, formations, team size, people of the field and the battle report. Tests
 * feed packets to DataManager.Instance, then compare the logged events and the resulting data.
 * Where the map matters they set _game.World.MapTable themselves, as status and report are read
 * against it. Heroes and pets are named by IDs that the tables must hold, because an unknown hero
 * is dropped from a list.
 */
using Shared.StaticData;
using static Honeymoor.Game.Tests.Player.PlayerGame;

namespace Honeymoor.Game.Tests.Player;

public sealed class HeroTests : IDisposable
{
    private const long Wim = 1100101;
    private const long Dob = 1100201;
    private const long Lumo = 1900101;

    private readonly PlayerGame _game = new();

    private static DataManager Player => DataManager.Instance;

    [Fact]
    public void Gains_of_heroes_count_for_quests_and_offers()
    {
        Player.PopUpPackageData.SetData([]);
        AddOffer(101, eDefinePopUpPackageType.HeroGrade, 0, (int)Dob);
        AddOffer(102, eDefinePopUpPackageType.HeroGrade, 2, (int)Wim);
        Watch(1, eDefineConditionType.LevelUpHero, Wim, value: 8);
        Watch(2, eDefineConditionType.PromoteHero, value: 2);
        Watch(3, eDefineConditionType.AllHeroSum, value: 12);
        var wim = new HeroDataPacket { TID = Wim, Level = 5, Grade = 1, Status = 1 };
        var dob = new HeroDataPacket { TID = Dob, Level = 4 };

        // Hero 5 has no table row and is left out. The first list only sets where counting begins:
        // Wim comes with level 5, yet no condition moves.
        _game.Expect(() => Player.SetHeroDataList(Wire(new AnsHeroes { Heroes = [wim, new() { TID = 5 }] }).Heroes), "QuestUpdate");
        Assert.Equal([Wim], Player.HeroDataList.Select(static hero => hero.TID));
        _game.Expect(() => Update(wim), "HeroUpdate");
        // Dob is new, which meets the offer that asks for grade 0. An update that repeats known
        // values, as the one before, tells no more than HeroUpdate.
        _game.Expect(() => Update(wim, dob), "HeroUpdate", "QuestUpdate", ">CheckPackages");
        wim.Level = 8;
        // Wim gains three levels, which gives 1:3. The levels of both heroes now add up to 8 + 4 =
        // 12, the value that condition 3 waits for.
        _game.Expect(() => Update(wim, dob), "HeroUpdate", ">Quests 1:3 3:1", "QuestUpdate");
        (wim.Level, wim.Grade) = (7, 3);
        // The level falls from 8 to 7 and takes nothing back. The grade rises from 1 to 3, which
        // gives 2:2 and passes the offer waiting for grade 2.
        _game.Expect(() => Update(wim, dob), "HeroUpdate", ">Quests 2:2", "QuestUpdate", ">CheckPackages");
        // Hero 99 is not held, but the event is raised with its ID all the same.
        _game.Expect(() => Player.SetHeroLevel(99, 5), "HeroUpdate(99L)");

        static void Update(params List<HeroDataPacket> heroes) =>
            Player.UpdateHeroDataList(Wire(new NtfUpdateHero { Heroes = heroes }).Heroes, checkPopupPackageCondition: true);
    }

    /// <summary>
    /// The first promotion takes two copies, so one is not enough. A hero at level 0 is not
    /// promoted whatever the stack, and -1 stands for the top grade, where 999 copies no longer
    /// help.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 2, true)]
    [InlineData(1, 0, 1, false)]
    [InlineData(0, 0, 9, false)]
    [InlineData(1, -1, 999, false)]
    public void A_hero_is_promoted_with_copies_up_to_the_last_grade(long level, int grade, long stack, bool upgradable)
    {
        var top = TableManager.Instance.Group<HeroGradeDataGroup>()!.GetMaxGrade(0);
        Player.SetHeroDataList([new() { TID = Wim, Level = level, Grade = (short)(grade < 0 ? top : grade), Stack = stack }]);
        Assert.Equal(upgradable, Player.HasUpgradableHero());
    }

    /// <summary>Screens still show them.</summary>
    [Fact]
    public void After_a_lost_connection_heroes_and_pets_are_the_same()
    {
        Player.SetHeroDataList([new() { TID = Dob }, new() { TID = Wim, Level = 3, Stack = 5 }]);
        Player.SetPetList([new() { TID = Lumo, Level = 1, Stack = 5 }]);
        var (hero, pet) = (Player.FindHeroData(Wim), Player.PetDictionary[Lumo]);
        // The second list lacks Dob, who has to go, while Wim and the pet must stay the same
        // objects and take on the new values. With new objects, whoever holds the old ones would
        // go on showing old numbers.
        Player.SetHeroDataList([new() { TID = Wim, Level = 4, Stack = 1 }]);
        Player.SetPetList([new() { TID = Lumo, Level = 2, Stack = 1 }]);
        Assert.Same(hero, Assert.Single(Player.HeroDataList));
        Assert.Same(pet, Player.PetDictionary[Lumo]);
        Assert.Equal((4, 2), (hero!.Level, pet.Level));
        Assert.Equal((1, 1), (hero.Stack, pet.Count));
    }

    [Fact]
    public void Heroes_fall_on_the_field_only()
    {
        var hero = new HeroData(new HeroDataPacket { Status = 1 });
        // No map is set yet, so this death is not recorded, and the hero is still alive once the
        // field is entered.
        hero.SetStatus(eHeroStatus.Death);
        _game.World.MapTable = new TableMap { MapType = eDefineMapType.Field };
        Assert.Equal(eHeroStatus.Alive, hero.GetStatus());
        hero.SetStatus(eHeroStatus.Death);
        Assert.Equal(eHeroStatus.Death, hero.GetStatus());
        // Off the field the answer is Alive even though the hero just died there.
        _game.World.MapTable = new TableMap { MapType = eDefineMapType.Tower };
        Assert.Equal(eHeroStatus.Alive, hero.GetStatus());
    }

    [Fact]
    public void Formations_come_from_the_server_or_are_made_when_asked_for()
    {
        // With neither heroes nor presets a formation is still returned instead of null: leader 0
        // and nobody in it.
        Assert.Equal((0, 0), (Player.GetFormationData(eDefinePresetType.PresetTower, 0).LeaderID,
            Player.GetFormationData(eDefinePresetType.PresetTower, 0).HeroDict.Count));
        Player.SetHeroDataList([new() { TID = Wim }, new() { TID = Dob }]);
        // Numbers count from 0 and names from 1, so number 2 is called 3. The first hero in the
        // list leads and takes slot 0.
        var third = Player.GetFormationData(eDefinePresetType.PresetDungeon, 2);
        Assert.Equal(("3", Wim, 0), (third.Name, third.LeaderID, third.HeroDict[Wim]));

        // The leader is the member listed first, not the one in the lowest slot: Dob leads from
        // slot 4. PresetNumber becomes the chosen formation of the field.
        foreach (var type in (eDefinePresetType[])[eDefinePresetType.PresetField, eDefinePresetType.PresetArena])
            Player.AddFormationData(Wire(new PresetDataPacket { Type = (int)type, PresetNumber = 1, Preset = [("A", [(Dob, 4), (Wim, 0)]), ("B", [])] }));
        Assert.Equal((1, "A", "A", 2),
            (Player.FormationNum, Player.GetFormationData(eDefinePresetType.PresetField, 0).Name,
                Player.GetFormationData(eDefinePresetType.PresetArena, 0).Name, Player.GetLargestFieldFormation()));

        // Modes that have saved none of this number fight as the field does by then.
        Player.FormationNum = 0;
        Player.AddFormationData(Wire(new PresetDataPacket { Type = (int)eDefinePresetType.PresetDungeon, Preset = [("", []), ("C", [(Wim, 1)])] }));
        // The first dungeon preset came empty, so the field's team of two answers under the
        // default name 1. The second has a member of its own and is left as sent.
        var never = Player.GetFormationData(eDefinePresetType.PresetDungeon, 0);
        Assert.Equal(("1", Dob, 2), (never.Name, never.LeaderID, never.HeroDict.Count));
        Assert.Equal([Wim], Player.GetFormationData(eDefinePresetType.PresetDungeon, 1).HeroDict.Keys);

        var edited = Player.GetFormationDatas(eDefinePresetType.PresetField);
        // The list handed out is a copy: the stored formation still has Dob in front until
        // SetFormationDatas brings the change back. The new leader then moves to the head of the
        // slot list, and the slots stay as they were.
        edited[0].SetLeader(Wim);
        Assert.Equal([(Dob, (short)4), (Wim, (short)0)], Player.GetFormationData(eDefinePresetType.PresetField, 0).ToSlotList());
        Player.SetFormationDatas(eDefinePresetType.PresetField, [.. edited, new FormationData("9")]);
        Assert.Equal([(Wim, (short)0), (Dob, (short)4)], Player.GetFormationData(eDefinePresetType.PresetField, 0).ToSlotList());
        // The empty formation B has no leader, given as -1. Saving one more formation than before
        // makes the list grow to three.
        Assert.Equal((-1, 3), (Player.GetFormationData(eDefinePresetType.PresetField, 1).LeaderID,
            Player.FormationDataDict[eDefinePresetType.PresetField].Count));
    }

    [Fact]
    public void Teams_grow_along_the_field()
    {
        _game.Expect(() => Player.SetMapDataList([new() { TID = 1, Rank = 5 }]));
        Assert.Equal(3, Player.MaxTeamCapacity);
        // Rank 6 opens the fourth place and announces it, while a list that leaves the size at 3
        // stays silent.
        _game.Expect(() => Player.SetMapDataList([new() { TID = 1, Rank = 6 }]), "OpenAccountSlotOpenPopup");
        Assert.Equal(4, Player.MaxTeamCapacity);
    }

    [Fact]
    public void People_of_the_field_talk_again_after_a_while()
    {
        var later = Now.AddMinutes(5);
        Player.UpdateNpcDataList([new() { TID = 7 }]);
        // The mark is set by hand so that the update can be seen to clear it. The same packet also
        // adds person 8 beside the known 7.
        Player.GetNpcData(7)!.ReserveInteractive = true;
        Player.UpdateNpcDataList(Wire(new NtfUpdateFieldNpc { Npcs = [new() { TID = 7, CoolTime = later }, new() { TID = 8 }] }).Npcs);
        Assert.Equal((2, later, false), (Player.GetNpcList().Count, Player.GetNpcData(7)!.CoolTime, Player.GetNpcData(7)!.ReserveInteractive));
    }

    [Fact]
    public void A_battle_is_reported_by_hero_and_target()
    {
        var context = SimulationManager.Instance.Context;
        var monsterRow = TableManager.Instance.Rows<TableCharacter>().First(static row => row.Type == eDefineUnitType.NormalMonster);
        long[] serials =
        [
            context.AddCharacter(TeamType.Team1, Wim, 1, 0, 0, 0, default), context.AddCharacter(TeamType.Team2, monsterRow.ID, 1, 0, 0, 0, default),
        ];
        // The added characters are fetched only after a frame has run, by the serials that
        // AddCharacter returned.
        _game.RunFrame();
        var (hero, monster) = (context.GetCharacter(serials[0])!, context.GetCharacter(serials[1])!);
        var report = Player.BattleReport;
        // This hit comes before Start and must not appear in the report.
        report.AddHit(hero, monster, 5, 10);
        report.Start();
        // Three hits are counted, and the negative one lowers the sum: 10 + 2.5 - 1 = 11.5. The
        // hits that follow, by the monster and without an attacker, do not end up in Wim's line.
        foreach (var damage in (float[])[10, 2.5f, -1]) report.AddHit(hero, monster, 5, damage);
        report.AddHit(monster, hero, 5, 7);
        report.AddHit(null, hero, 5, 7);
        Player.FormationBattlePower[eDefinePresetType.PresetField] = 77;
        // The map type picks the formation whose battle power is reported, here the 77 of the
        // field. Three frames of half a second give the duration of 1.5.
        _game.World.MapTable = new TableMap { MapType = eDefineMapType.Field };
        _game.RunFrame(3, 0.5f);

        var packet = Wire(report.ToPacket());
        Assert.Equal((1.5f, 77), (packet.Duration, packet.BattlePower));
        Assert.Equal([(monster.Info.ID, 5, 3, 11.5f)], packet.HitReport.HitReport[Wim]);
        Assert.Equal(hero.Stat.MaxHealth, Assert.Single(packet.StatReport.RecordingStat).Value.MaxHealth);
        // Making a packet empties the report, so another one straight after it has neither
        // duration nor hits.
        Assert.Equal((0, 0), (report.ToPacket().Duration, report.ToPacket().HitReport.HitReport.Count));
    }

    public void Dispose() => _game.Dispose();
}
