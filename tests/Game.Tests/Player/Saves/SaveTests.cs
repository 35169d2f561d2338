/*
 * Checks that settings, mail and arena fights reach their encrypted files and come back from them.
 * The tests change the DataManager singleton, let frames run until a write has happened, then
 * restart the game and look at what was loaded. Store plants hand-written JSON under a file's name
 * for the tests that begin from an existing file, while AddFight supplies a fight to save. File
 * names and folder are shared by all of it, so a test that reads or damages a file must first make
 * sure that it has been written.
 */
using System.Numerics;
using Honeymoor.Engine;
using Shared.Actor;
using Shared.Command;

namespace Honeymoor.Game.Tests.Player;

public sealed class SaveTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so every case starts with its
    /// own game and Dispose ends it.
    /// </summary>
    private readonly PlayerGame _game = new();

    /// <summary>
    /// Looked up on every access and not kept in a field, so that code after a Restart reads the
    /// manager that is current then.
    /// </summary>
    private static DataManager Player => DataManager.Instance;

    private string Folder => _game.Game.Folder;

    [Fact]
    public void Settings_survive_a_restart_and_cost_one_write_a_frame()
    {
        Assert.True(Player.IsFirstOpen);
        Assert.Equal((0.5f, 0.75f, 45), (Player.MusicVolume, Player.EffectVolume, Player.FrameRate));
        // The ID comes first because settings such as QuickSlotAutoUseRatio and the help list are
        // stored under it, as BrevansSaveDataDict in the sample further down shows.
        Player.BrevansID = 7;
        _game.World.MapTable = TableManager.Instance.Get<Shared.StaticData.Infos.TableMap>(1);
        (Player.MusicVolume, Player.FrameRate, Player.CameraNum, Player.QuickSlotAutoUseRatio) = (0.25f, 90, 2, 0.8f);
        // The dungeon is chosen before its formation: the number is filed under the current
        // dungeon's type, which is how it is looked up at the end.
        Player.DungeonData.TableData = TableManager.Instance.Rows<Shared.StaticData.Infos.TableDungeon>()[0];
        Player.DungeonFormationNum = 3;
        Player.BrevansSaveData!.AddHelp(12);
        // Setters only mark the settings as changed. The file appears with the next frame, so
        // several changes share one write.
        Assert.False(File.Exists(Path.Combine(Folder, "Save.sav")));
        _game.RunFrame();
        var written = File.GetLastWriteTimeUtc(Path.Combine(Folder, "Save.sav"));
        // Assigning the value it already has must not count as a change: after three more frames
        // the file still carries the old write time.
        Player.MusicVolume = 0.25f;
        _game.RunFrame(3);
        Assert.Equal(written, File.GetLastWriteTimeUtc(Path.Combine(Folder, "Save.sav")));
        Assert.Equal(0.25f, PrefsManager.GetFloat(PrefsManager.KeyType.MusicVolume));

        // Read while the dungeon picked above is still in place, as it is the key to look for
        // after the restart.
        var type = Player.DungeonData.CurrentDungeonType;
        _game.Restart();
        Assert.False(Player.IsFirstOpen);
        // FrameRateChanged is never assigned here; setting FrameRate to 90 has to raise it, and it
        // has to be stored along with the rate.
        Assert.Equal((7, 0.25f, 90, true, 0.8f),
            (Player.BrevansID, Player.MusicVolume, Player.FrameRate, Player.FrameRateChanged, Player.QuickSlotAutoUseRatio));
        Assert.Equal(90, _game.Game.Runtime.Services.Get<Device>().FrameRate);
        Assert.True(Player.BrevansSaveData!.HasHelp(12));
        Assert.Equal(3, Player.BrevansSaveData.DungeonFormationNumDict[type]);
        Assert.Empty(_game.Game.Host.Errors);
    }

    /// <summary>
    /// What players chose stays in their files for good: a member under another name would be back at its default. Whoever adds one adds it here.
    /// </summary>
    [Fact]
    public void Settings_keep_every_member()
    {
        // The line breaks only keep the literal readable and are stripped before storing and
        // comparing. Since the whole text is compared, the order of members and the form of
        // numbers count as much as the names.
        const string sample = """
            {"Version":1,"FrameRateChanged":true,"musicVolume":0.25,"effectVolume":0.5,"sleepMode":false,"damageFont":false,"skillEffect":false,
            "IsLowSpec":true,"FrameRate":30,"brevansID":42,"formationNum":2,"questPanelFolded":true,"userProfilePanelFolded":true,
            "BrevansSaveDataDict":{"42":{"IsADRemoveEnabled":true,"WatchADCount":3,"AutoPlaying":true,"DungeonAutoPlaying":false,
            "TowerAutoPlaying":false,"InfluenceMultipleIndex":1,"LastestEntryMapID":5,"ForcedPlayDialogEvent":true,"ShowExistHeroOnly":false,
            "ShowExistPetOnly":true,"SkipNewHeroPlay":true,"SelectedSummonHeroCategoryTID":61,"SelectedSummonPetCategoryTID":62,
            "LastSeenDialogEventTID":7,"HeroInformationPanelView":2,"UseCompressSummonResultView":true,"SkipRouletteResult":true,
            "SkipGachaCostumeResult":true,"GachaCostumeNewTID":63,"QuickSlotRegistItemTID":2101,"QuickSlotAutoUse":false,
            "QuickSlotAutoUseRatio":0.75,"QuickSlotAutoUsePriority":1,"QuickSlotAutoUseOnlyBoss":true,"TowerFormationNum":1,
            "BossRushFormationNum":2,"ChaosRuinFormationNum":3,"SpecialDungeonFormationNum":4,"DungeonFormationNumDict":{"Dungeon_Gold":2},
            "ArenaFormationNumDict":{"Arena":1},"ArenaMasteryNumDict":{"Arena":2},"HelpTIDList":[11],"QuestGuideHelpTIDList":[12],
            "QuestGuideCutSceneTIDList":[13],"ShopDisableNewMarkTIDList":[14],"AncientRelicReserveLockTIDList":[15],
            "RelicShowOwnedOnlyTypeList":[2]}},"CameraDict":{"Field":1}}
            """;
        Store("Save.sav", sample);
        _game.Restart();
        // Loading changes nothing, so the write has to be requested explicitly before a frame can
        // carry it out.
        Player.SaveData();
        _game.RunFrame();
        Assert.Equal(sample.ReplaceLineEndings(""), Core.LoadEncryptionData(Path.Combine(Folder, "Save.sav"), EncryptionType.AES, ""));
    }

    /// <summary>Files as an earlier version of the game wrote them: each value in its own form, unknown ones among them.</summary>
    [Fact]
    public void Old_files_open()
    {
        // Lacks members such as effectVolume and holds an unknown one, SomethingOld. Neither may
        // keep the rest from loading.
        Store("Save.sav", """
            {"Version":1,"musicVolume":1.0,"sleepMode":false,"FrameRate":30,"brevansID":42,"SomethingOld":[1],
            "BrevansSaveDataDict":{"42":{"WatchADCount":3,"DungeonFormationNumDict":{"None":0,"Dungeon_Gold":2},"RelicShowOwnedOnlyTypeList":[2]}},"CameraDict":{"Field":1}}
            """);
        // The two times differ in form, one with fractions of a second and no zone, the other
        // ending in Z; both have to parse.
        Store("MailSave.sav", """
            {"BrevansMailDataListDict":{"42":[{"PackageTID":5,"UsingCustomReward":true,"CustomRewards":[{"metaType":1,"metaID":2,"value":300}],
            "ID":"6f9619ff-8b86-d011-b42d-00c04fc964ff","TID":1,"LimitTime":"2026-07-01T00:00:00.1234567","CreateTime":"2026-06-01T00:00:00Z","State":2,"Title":"Hi","Message":"","UsingCustomTitleAndMessage":true}]},
            "NoticeReadListDic":{"42":["6f9619ff-8b86-d011-b42d-00c04fc964ff"]}}
            """);
        // The version is the running one, because fights stored under another version are dropped
        // on loading. The closing braces are spaced apart since three in a row would end an
        // interpolation in this kind of literal.
        Store("ArenaSave.sav", $$$"""
            {"Version":"{{{_game.Game.Runtime.Services.Get<Device>().Version}}}","BrevansArenaDataListDict":{"42":{"Arena":[{{{Fight("UseSkill", ",\"Serial\":4,\"SkillType\":3,\"SkillNum\":1")}}},
            {{{Fight("Vanished", "")}}},{{{Fight("InitCharacterCommand", """
            ,"Serial":1,"TID":1100601,"Level":9,"Position":{"X":1.5,"Y":0.0,"Z":-2.0},"Direction":{"X":1.0,"Y":0.0,"Z":0.0},"StatCalibrate":[{"Item1":1,"Item2":0.5}],"AccrueStatusDeltaList":{"17":2.5},"MechanismList":{}
            """)}}}]} } }
            """);
        _game.Restart();

        Assert.Equal((42, 1f, false, 30, 3), (Player.BrevansID, Player.MusicVolume, Player.SleepMode, Player.FrameRate, Player.WatchADCount));
        // The list in the file holds the number 2, which has to be read as AncientRelic.
        Assert.True(Player.BrevansSaveData!.HasRelicShowOwnedOnly(eDefineRelicType.AncientRelic));
        var mail = Assert.Single(Player.MailSaveData!.GetMailDataList());
        Assert.Equal((MailStateType.Reward, 300, "Hi", true), (mail.State, mail.CustomRewards[0].value, mail.Title, mail.UsingCustomTitleAndMessage));
        Assert.Equal(mail.ID, Assert.Single(Player.MailSaveData.GetNoticeList()));

        // The fight with a command that nobody knows any more is gone, the others are there.
        var fights = Player.ArenaSaveData!.GetArenaData(eDefineArenaType.Arena);
        Assert.Equal(2, fights.Count);
        // If the first command isn't a UseSkill, the default tuple of zeros makes the comparison
        // fail instead of a cast throwing.
        Assert.Equal((8, 4, eDefineSkillType.Skill_Active), fights[0].CommandList[0] is UseSkill use ? (use.Tick, use.Serial, use.SkillType) : default);
        var init = Assert.IsType<InitCharacterCommand>(Assert.Single(fights[1].Result.Commands));
        // AccrueStatusDeltaList is an object in the file, {"17":2.5}, but is read as a list of
        // pairs, giving (17, 2.5).
        Assert.Equal((new Vector3(1.5f, 0, -2), Vector3.UnitX, (17, 2.5f)), (init.Position, init.Direction, init.AccrueStatusDeltaList[0]));
        Assert.Equal((eDefineStatType)1, init.StatCalibrate[0].Stat);
        Assert.Equal(("Rival", 20), (fights[1].Result.EnemyName, Assert.Single(fights[1].Result.Reward.Rewards).Amount));
        Assert.Empty(_game.Game.Host.Errors);

        // Puts the same command array into both CommandList and Result.Commands, so either can be
        // checked. The fields continue the object after Tick and therefore start with a comma or
        // are empty.
        static string Fight(string command, string fields)
        {
            var commands = $$"""[{"CommandName":"{{command}}","Tick":8{{fields}}}]""";
            return $$$"""{"Win":true,"WinTeam":0,"CommandList":{{{commands}}},"Result":{"Type":1,"EnemyName":"Rival","Reward":{"Rewards":[{"Type":1,"TID":2,"Amount":20,"IsNew":false}],"RewardCount":1},"Commands":{{{commands}}},"Archived":false},"RankDelta":2,"MyName":"Me"}""";
        }
    }

    [Theory]
    [InlineData("Save.sav")]
    [InlineData("ArenaSave.sav")]
    [InlineData("MailSave.sav")]
    public void Damaged_files_are_set_aside_and_reported(string name)
    {
        var path = Path.Combine(Folder, name);
        // Gives all three files something to store, so the same steps serve whichever name is
        // tested.
        Player.BrevansID = 5;
        Player.SaveMail();
        AddFight();
        Player.SaveArena();
        _game.Game.Until(() => File.Exists(path));
        var whole = File.ReadAllBytes(path);
        // The half is rounded down to a multiple of 16, the AES block size: 96 bytes become 96 /
        // 32 * 16 = 48. That cut, like the flipped byte at index 20, can't be noticed from an
        // uneven length alone. The names are only labels.
        Span<(string What, byte[] Content)> damages =
        [
            ("truncated", whole[..^1]),
            ("cut in the middle", whole[..(whole.Length / 32 * 16)]),
            ("damaged", [.. whole[..20], (byte)~whole[20], .. whole[21..]]),
            ("empty", []),
        ];
        var count = 0;
        foreach (var (_, content) in damages)
        {
            File.WriteAllBytes(path, content);
            _game.Restart();
            Assert.False(File.Exists(path));
            // Errors pile up over the restarts, so those already seen are skipped and exactly one
            // new one must remain. Count goes up only on the next line, where each damaged copy
            // must also have been kept under a name of its own.
            Assert.Contains(name, Assert.Single(_game.Game.Host.Errors.Skip(count)));
            Assert.Equal(++count, Directory.GetFiles(Folder, name + ".unreadable-*").Length);
            Assert.NotNull(Player.ArenaSaveData);
        }
    }

    [Fact]
    public void A_write_that_fails_is_tried_again_later_and_not_every_frame()
    {
        // A directory at the path the new file is written to makes the write fail.
        var blocked = Path.Combine(Folder, "Save.sav.new");
        Directory.CreateDirectory(blocked);
        Player.BrevansID = 5;
        _game.RunFrame(60);
        Assert.Single(_game.Game.Host.Errors);
        Directory.Delete(blocked);
        // The obstacle is gone, yet another 60 frames bring no file: after a failure the next
        // attempt waits. Only the 600 frames that follow leave room for it.
        _game.RunFrame(60);
        Assert.False(File.Exists(Path.Combine(Folder, "Save.sav")));
        _game.RunFrame(60 * 10);
        _game.Restart();
        Assert.Equal(5, Player.BrevansID);
    }

    [Fact]
    public void The_end_of_the_program_stores_what_is_waiting()
    {
        Player.BrevansID = 5;
        AddFight();
        // No frame has run since the changes, so the shutdown itself has to write them. The files
        // are then read straight from disk.
        _game.Game.Runtime.Shutdown();
        Assert.Contains("\"brevansID\":5", Core.LoadEncryptionData(Path.Combine(Folder, "Save.sav"), EncryptionType.AES, ""));
        Assert.Contains("HitProjectile", Core.LoadEncryptionData(Path.Combine(Folder, "ArenaSave.sav"), EncryptionType.AES, ""));
    }

    [Fact]
    public void Fights_of_another_version_are_dropped_and_the_list_is_capped()
    {
        for (var i = 0; i < 33; i++) AddFight(rank: i);
        var fights = Player.ArenaSaveData!.GetArenaData(eDefineArenaType.Arena);
        // Ranks 0 to 32 make 33 fights. The cap of 30 drops the oldest three, leaving 3 to 32 in
        // order.
        Assert.Equal((30, 3, 32), (fights.Count, fights[0].Result.Rank, fights[^1].Result.Rank));
        // Changed before saving, so that the file carries a version that doesn't match on the next
        // load.
        Player.ArenaSaveData.Version = "older";
        Player.SaveArena();
        _game.Game.Until(() => File.Exists(Path.Combine(Folder, "ArenaSave.sav")));
        _game.Restart();
        Assert.Empty(Player.ArenaSaveData!.GetArenaData(eDefineArenaType.Arena));
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// JSON has no number for infinity, so the infinite damage makes sure that each stored fight
    /// holds a value the plain form can't express.
    /// </summary>
    private static void AddFight(int rank = 0)
    {
        var result = new NtfArenaResult { Type = eDefineArenaType.Arena, Rank = rank, Archived = true };
        result.Commands.Enqueue(new HitProjectile
        {
            TargetDamages = { new(3, float.PositiveInfinity, HitType.AttachState) }, StateTargetSerials = { (eDefineStateType.Heal, 5, 6) },
        });
        Player.ArenaType = eDefineArenaType.Arena;
        Player.AddArenaData(PlayerGame.Wire(result));
    }

    /// <summary>
    /// Asserts the result, so that a file that couldn't be written fails here and doesn't show up
    /// later as default settings.
    /// </summary>
    private void Store(string name, string json) =>
        Assert.True(Core.SaveEncryptionData(json.ReplaceLineEndings(""), Path.Combine(Folder, name), EncryptionType.AES, ""));
}
