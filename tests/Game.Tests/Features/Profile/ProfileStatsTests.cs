/*
 * Gives the player one kind of bonus at a time and checks the rows that the profile popup writes
 * for it. The constructor loads the texts, enters an empty scene, places the popup and adds three
 * shared table rows for the sources to link to. Give then adds the tables and player data of one
 * source, while Read opens the popup, picks a filter, collects the visible rows and closes it
 * again. Give has to come before the Read that should see it. The expected texts follow from the
 * small numbers in Give, so a change there needs one in Sources too.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Profile;
using Honeymoor.Game.Tests.Player;
using static Honeymoor.Game.Tests.Player.PlayerGame;

namespace Honeymoor.Game.Tests.Features.Profile;

/// <summary>The list of what all heroes gain, read as the player reads it.</summary>
public sealed class ProfileStatsTests : IDisposable
{
    /// <summary>Changes of health by a plain amount and of attack by a share, the latter worth a fifth by itself.</summary>
    private const long Health = 990_001, Attack = 990_002;

    /// <summary>Gives that attack to the heroes of one keyword.</summary>
    private const long ForSome = 990_003;

    /// <summary>All rows that a test makes up.</summary>
    private const long ID = 990_010;

    private readonly PlayerGame _game = new();
    private readonly ProfilePopup _popup;

    /// <summary>
    /// The order matters: the rows are compared as text, so the texts are loaded first, and the
    /// scene is registered under its name before it is loaded by that name. Two frames pass before
    /// the popup is placed on the root canvas.
    /// </summary>
    public ProfileStatsTests()
    {
        _game.Game.Wait(static () => TableManager.Instance.LoadTextAsync());
        BaseScene.Register<EmptyScene>(_game.Game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        _game.RunFrame(2);
        _popup = UIManager.Instance.RootCanvas!.Place<ProfilePopup>();
        // The 7 shows only where a source brings no value of its own, as NPC and Cook do. Relic
        // puts 3 in its place and Costume 6.
        Add(new StatusDelta { ID = Health, StatType = eDefineStatType.Health, Value = 7f });
        Add(new StatusDelta { ID = Attack, StatType = eDefineStatType.Attack, CalculationType = eDefineCalculationType.Rate, Value = 0.2f });
        // Leads on to the Attack row, so a source that links here without a share of its own is
        // read as "Guard: Attack +20%", from the 0.2 above.
        Add(new Mechanism { ID = ForSome, MyKeyword = eDefineKeyword.Keyword_CombatStyle_1, StatusDelta = Attack });
    }

    private static DataManager Player => DataManager.Instance;

    /// <summary>
    /// The rows are compared in sequence, so each array also fixes the order in which the popup
    /// lists them. The numbers are worked out beside each case of Give.
    /// </summary>
    public static TheoryData<ProfileStatContentsType, string[]> Sources => new()
    {
        { ProfileStatContentsType.Influence, ["Health +12", "Attack +6%"] },
        { ProfileStatContentsType.Essence, ["Health +8"] },
        { ProfileStatContentsType.Mastery, ["Health +5", "Gold from monsters +4%"] },
        { ProfileStatContentsType.Relic, ["Health +3", "Guard: Attack +20%"] },
        { ProfileStatContentsType.AncientRelic, ["Health +4", "Guard: Attack +20%"] },
        { ProfileStatContentsType.Collection, ["Health +5", "Guard: Attack +20%"] },
        { ProfileStatContentsType.Pet, ["Health +19", "Guard: Attack +30%"] },
        { ProfileStatContentsType.Costume, ["Health +6", "Attack +10%"] },
        { ProfileStatContentsType.NPC, ["Health +7", "Skills ready sooner +250%"] },
        { ProfileStatContentsType.Cook, ["Health +7", "Guard: Attack +20%", "Gold from monsters +30%"] },
    };

    [Theory]
    [MemberData(nameof(Sources))]
    public void Each_source_alone_shows_its_own_bonus(ProfileStatContentsType source, string[] rows)
    {
        // An empty list at the start proves that the loaded texts and the shared rows bring no
        // bonus by themselves, so what is read later comes from Give.
        Assert.Empty(Read(ProfileStatContentsType.All));
        Give(source);
        Assert.Equal(rows, Read(ProfileStatContentsType.All));
        // The source's own filter must show the same rows as All, and each other filter none,
        // which catches a bonus that is filed under the wrong source.
        foreach (var filter in Enum.GetValues<ProfileStatContentsType>().Where(static filter => filter != ProfileStatContentsType.All))
            Assert.Equal(filter == source ? rows : [], Read(filter));
    }

    [Fact]
    public void Bonuses_of_one_kind_share_a_row()
    {
        Give(ProfileStatContentsType.Relic);
        Give(ProfileStatContentsType.Costume);
        Give(ProfileStatContentsType.Cook);
        // Health adds up to 3 + 6 + 7 = 16, and the attack of the keyword to 20% + 20% = 40%. The
        // 10% of the costume is for all heroes, so it keeps a row apart from the one for Guard.
        Assert.Equal(["Health +16", "Attack +10%", "Guard: Attack +40%", "Gold from monsters +30%"], Read(ProfileStatContentsType.All));
    }

    public void Dispose() => _game.Dispose();

    /// <summary>Opens the profile anew and reads its list under a filter.</summary>
    private string[] Read(ProfileStatContentsType filter)
    {
        _popup.OpenPopup();
        // The filter's number is used as the index of the entry, so the entries of the drop-down
        // must stand in the order of the enum.
        _popup.Control.Below().OfType<DropDown>().First().Selected = (int)filter;
        _game.RunFrame(2);
        // Hidden rows are skipped, and the labels of a row are joined by a space. The array is
        // filled here, before the popup closes, so closing cannot change what is returned.
        string[] rows = [.. _popup.Control.Below().Where(static at => at is { Name: "Stat", IsActive: true })
            .Select(static row => string.Join(" ", row.Below().OfType<Label>().Select(static label => label.Text)))];
        _popup.ClosePopup();
        // Gives the popup time to close before a following Read opens it again.
        _game.Game.Host.RunSeconds(0.6f, 0.05f);
        return rows;
    }

    /// <summary>
    /// Adds the table rows first and then the player's data that refers to them by ID. The sources
    /// can share that ID because their rows are of different types, which lets one test give
    /// several of them. All has no case and adds nothing.
    /// </summary>
    private static void Give(ProfileStatContentsType source)
    {
        switch (source)
        {
            case ProfileStatContentsType.Influence:
                // Each value is taken once per level: at level 3 health gains 3 × 4 = 12 and
                // attack 3 × 0.02 = 6%.
                Add(new TableInfluence
                {
                    ID = ID,
                    TableData =
                    [
                        new() { StatusType = eDefineStatType.Health, MaxLV = 9, IncreaseStatusQnt = 4f },
                        new() { StatusType = eDefineStatType.Attack, MaxLV = 9, IncreaseStatusQnt = 0.02f, CalculationType = eDefineCalculationType.Rate },
                    ],
                });
                Player.SetInfluenceData([new InfluenceDataPacket { TID = ID, Levels = [(eDefineStatType.Health, 3), (eDefineStatType.Attack, 3)] }]);
                break;
            case ProfileStatContentsType.Essence:
                // Level 4 at 2 per level makes 8, in place of the 7 in the linked row.
                Add(new TableMonsterResearch { ID = ID, LinkedID = Health, PerLevelValue = 2f });
                Player.SetMonsterResearchData(ID, 4, rewarded: false);
                break;
            case ProfileStatContentsType.Mastery:
                // The last one learned stands for its whole chain.
                Add(new TableTraitMastery { ID = ID, Group = 99, Order = 1, Type = eDefineMasteryType.StatusDelta, LinkID = Health, Value = 5f });
                Add(new TableTraitMastery { ID = ID + 1, Group = 99, Order = 2, Type = eDefineMasteryType.FieldDropGold, Value = 0.04f });
                Add(new TableTraitMastery { ID = ID + 2, Group = 99, Order = 3, Type = eDefineMasteryType.FieldDropGold, Value = 0.04f });
                // Names the second of three, so the first counts along with it and the third does
                // not: health 5 and gold 4%, where all three would give 8%.
                Player.SetMasteryData([ID + 1]);
                break;
            case ProfileStatContentsType.Relic:
                Add(new TableRelic { ID = ID });
                // The health takes its 3 from here. The 9 beside the mechanism must not show: its
                // share stays the 20% of the Attack row.
                Add(new TableRelicLevel
                {
                    ID = ID, RelicID = ID, Level = 1,
                    TableData =
                    [
                        new() { Type = eDefineStateType.StatusDelta, LinkedID = Health, Value = 3f },
                        new() { Type = eDefineStateType.Mechanism, LinkedID = ForSome, Value = 9f },
                    ],
                });
                Player.UpdateRelicData(new RelicDataPacket { GroupID = ID, Level = 1 });
                break;
            case ProfileStatContentsType.AncientRelic:
                Add(new TableAncientRelic { ID = ID });
                // Built like the relic above, but with 4 for health, so that the two kinds cannot
                // be mistaken for each other in the rows.
                Add(new TableAncientRelicLevel
                {
                    ID = ID, AncientRelicID = ID, Level = 1,
                    TableData =
                    [
                        new() { Type = eDefineStateType.StatusDelta, LinkedID = Health, Value = 4f },
                        new() { Type = eDefineStateType.Mechanism, LinkedID = ForSome, Value = 9f },
                    ],
                });
                Player.UpdateRelicData(new AncientRelicDataPacket { TID = ID, Level = 1 });
                break;
            case ProfileStatContentsType.Collection:
                AddStep(1, eDefineStateType.StatusDelta, Health, 5f);
                AddStep(2, eDefineStateType.Mechanism, ForSome, 0f);
                AddStep(3, eDefineStateType.StatusDelta, Health, 50f);
                // Reaches the second step, so steps one and two count and the third does not.
                // Health stays at 5, where a step too many would make it 55.
                Player.SetCollectionData(ID + 2);
                break;
            case ProfileStatContentsType.Pet:
                // The grade's weight of 0.5 raises the default values by half, and levels count
                // from the second on. Health is 10 × 1.5 + 2 × 2 = 19 at level 3, and the attack
                // of the keyword 0.2 × 1.5 = 30%.
                Add(new TablePet
                {
                    ID = ID, Tier = (eDefineTier)77,
                    PetStat =
                    [
                        new() { DefineStateType = eDefineStateType.StatusDelta, LinkedID = Health, DefaultValue = 10f, PerLevelValue = 2f },
                        new() { DefineStateType = eDefineStateType.Mechanism, LinkedID = ForSome, DefaultValue = 0.2f },
                    ],
                });
                Add(new TablePetGrade { ID = ID, Tier = (eDefineTier)77, Grade = 1, DefaultValueWeight = 0.5f });
                Player.SetPetList([new PetDataPacket { TID = ID, Level = 3, Grade = 1 }]);
                break;
            case ProfileStatContentsType.Costume:
                // Both values replace those of the linked rows, so attack reads 10% and not 20%.
                Add(new TableCharacterCostume { ID = ID, TableData = [new() { LinkedID = Health, Value = 6f }, new() { LinkedID = Attack, Value = 0.1f }] });
                Player.SetCostumeData(ID, init: true);
                break;
            case ProfileStatContentsType.NPC:
                // For this passive type the value is the ID of a linked row, which is why health
                // shows the 7 found there.
                Add(new TableCharacter { ID = ID, Type = eDefineUnitType.NPC, PassiveType = eDefineMasteryType.StatusDelta, PassiveValue = (int)Health });
                // Here the value is the amount itself, and 250 is read as 250%.
                Add(new TableCharacter { ID = ID + 1, Type = eDefineUnitType.NPC, PassiveType = eDefineMasteryType.SkillCoolTimeReduce, PassiveValue = 250 });
                Player.UpdateNpcDataList([new FieldNpcDataPacket { TID = ID }, new FieldNpcDataPacket { TID = ID + 1 }]);
                break;
            case ProfileStatContentsType.Cook:
                // The states carry no values, so health shows 7 and the attack of the keyword 20%,
                // both from the shared rows. The gold comes from the buff's own 0.3.
                Add(new TableBuff
                {
                    ID = ID, GroupID = ID, Category = 4,
                    States = [new() { Type = eDefineStateType.StatusDelta, ID = Health }, new() { Type = eDefineStateType.Mechanism, ID = ForSome }],
                    Mastery = [new() { AddMasteryType = eDefineMasteryType.FieldDropGold, AddMasteryValue = 0.3f }],
                });
                // No dish, so it never counts.
                Add(new TableBuff { ID = ID + 1, GroupID = ID + 1, Category = 1, States = [new() { Type = eDefineStateType.StatusDelta, ID = Health }] });
                Player.AddGlobalBuff(ID, Now.AddHours(1));
                Player.AddGlobalBuff(ID + 1, Now.AddHours(1));
                break;
        }

        // The step serves both as the offset of the row's ID and as its condition value, so the
        // steps of one collection rise together in both.
        static void AddStep(int step, eDefineStateType type, long linkedID, float value) => Add(new TableCollectionData
        {
            ID = ID + step, CollectionID = ID, TargetID = ID, DefineCollectionCondition = eDefineCollectionCondition.CollectionCondition_Level,
            ConditionValue = step, DefineStateType = type, LinkedID = linkedID, Value = value,
        });
    }

    private sealed class EmptyScene : BaseScene;
}
