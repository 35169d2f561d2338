/*
 * Checks how hero power and the sums for simulated battles are put together from influence, relics
 * and mechanisms. The constructor gives the player one hero and adds table rows with known values,
 * which the tests link to through relics made by GiveRelic. Most checks compare one power with
 * another instead of naming a figure, so they don't depend on the balance of the tables. Player
 * data and the added rows are shared through singletons, so a bonus stays in force until the next
 * GiveRelic replaces it.
 */
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Tests.Player;
using static Honeymoor.Game.Tests.Player.PlayerGame;

namespace Honeymoor.Game.Tests.Features.Heroes.Power;

public sealed class HeroPowerTests : IDisposable
{
    private const long Wim = 1100101;
    private const long FlatAttack = 910_001, AttackRate = 910_002, OthersOnly = 910_003, ForAll = 910_004;

    private readonly PlayerGame _game = new();
    private long _relic = 910_100;

    public HeroPowerTests()
    {
        Player.SetHeroDataList([new HeroDataPacket { TID = Wim, Level = 10 }]);
        Add(new StatusDelta { ID = FlatAttack, StatType = eDefineStatType.Attack, Value = 700 });
        Add(new StatusDelta { ID = AttackRate, StatType = eDefineStatType.Attack, CalculationType = eDefineCalculationType.Rate, Value = 0.5f });
        // Both mechanisms lead to the same flat 700 attack; only the keyword sets them apart, and
        // the tests expect Wim not to carry this one.
        Add(new Mechanism { ID = OthersOnly, MyKeyword = (eDefineKeyword)9_999, StatusDelta = FlatAttack });
        Add(new Mechanism { ID = ForAll, StatusDelta = FlatAttack });
    }

    private static DataManager Player => DataManager.Instance;

    private static HeroData Hero => Player.FindHeroData(Wim)!;

    [Fact]
    public void Each_mode_counts_what_helps_in_it()
    {
        var (alone, influence) = (Power(eDefinePresetType.None), TableManager.Instance.Get<TableInfluence>(7001)!);
        Assert.True(alone > 0);
        // Every line of the influence goes to level 10, which must raise power in PresetField
        // alone.
        Player.SetInfluenceData([new InfluenceDataPacket
        {
            TID = influence.ID, Levels = [.. influence.TableData.Select(static line => (line.StatusType, 10))],
        }]);
        Assert.Equal((alone, alone), (Power(eDefinePresetType.None), Power(eDefinePresetType.PresetArena)));
        Assert.True(Power(eDefinePresetType.PresetField) > alone);

        // A relic counts in PresetArena but not in None, so power without a preset still equals
        // the first reading.
        GiveRelic((eDefineStateType.StatusDelta, AttackRate, 0.5f));
        Assert.Equal(alone, Power(eDefinePresetType.None));
        Assert.True(Power(eDefinePresetType.PresetArena) > alone);
        // This hero has the same id and level but isn't the object the player owns, so neither
        // influence nor relic counts for it, even in PresetField.
        Assert.Equal(Power(eDefinePresetType.None),
            CharacterStatTypeHelper.GetPower(new HeroData(new HeroDataPacket { TID = Wim, Level = 10 }), eDefinePresetType.PresetField));
    }

    [Fact]
    public void A_mechanism_helps_the_heroes_of_its_keyword_by_its_own_value()
    {
        var before = Power(eDefinePresetType.PresetArena);
        GiveRelic((eDefineStateType.Mechanism, OthersOnly, 1_000f));
        Assert.Equal(before, Power(eDefinePresetType.PresetArena));
        GiveRelic((eDefineStateType.Mechanism, ForAll, 1_000f));
        var byMechanism = Power(eDefinePresetType.PresetArena);
        // The two bonuses add up to 300 + 400 = 700, the value of the FlatAttack row. Equal power
        // proves that the mechanism before it counted with its row's 700 and not with the 1,000
        // written on the relic.
        GiveRelic((eDefineStateType.StatusDelta, FlatAttack, 300f), (eDefineStateType.StatusDelta, FlatAttack, 400f));
        Assert.True(byMechanism > before);
        Assert.Equal(byMechanism, Power(eDefinePresetType.PresetArena));
    }

    [Fact]
    public void Heroes_begin_at_their_first_level_and_nobody_is_worth_nothing()
    {
        var first = CharacterStatTypeHelper.GetPower(new HeroData(new HeroDataPacket { TID = Wim, Level = 1 }), eDefinePresetType.None);
        // A packet without a level holds 0, which counts as level 1. An id without a hero and a
        // null hero are worth 0 instead of throwing.
        Assert.Equal(first, CharacterStatTypeHelper.GetPower(new HeroData(new HeroDataPacket { TID = Wim }), eDefinePresetType.None));
        Assert.Equal(0, CharacterStatTypeHelper.GetPower(new HeroData(new HeroDataPacket { TID = 5 }), eDefinePresetType.None));
        Assert.Equal(0, CharacterStatTypeHelper.GetPower(null, eDefinePresetType.None));
        // The player owns a single hero, so the battle power is that hero's power.
        Assert.Equal(Power(eDefinePresetType.PresetField), Player.GetBattlePower(eDefinePresetType.PresetField, 0));
    }

    [Fact]
    public void Simulated_battles_get_the_sums_of_every_source()
    {
        // FlatAttack adds 3 to the 1 already in the dictionary and gives 4. The mechanism enters
        // with the 700 of its row although the relic says 0. The link to id 5 and the rate of 0
        // must leave no entry.
        GiveRelic((eDefineStateType.StatusDelta, FlatAttack, 3f), (eDefineStateType.Mechanism, ForAll, 0f), (eDefineStateType.StatusDelta, 5, 1f),
            (eDefineStateType.StatusDelta, AttackRate, 0f));
        var (stats, mechanisms) = (new Dictionary<long, float> { [FlatAttack] = 1f }, new Dictionary<long, float>());
        StatHelper.AddRelic(stats, mechanisms);
        // The test gives the player neither pets nor passes, so these two calls must add nothing
        // to the sums.
        StatHelper.AddPet(stats, mechanisms);
        StatHelper.AddPass(stats);
        Assert.Equal([(FlatAttack, 4f)], stats.Select(static sum => (sum.Key, sum.Value)));
        Assert.Equal([(ForAll, 700f)], mechanisms.Select(static sum => (sum.Key, sum.Value)));
    }

    public void Dispose() => _game.Dispose();

    private static long Power(eDefinePresetType preset) => CharacterStatTypeHelper.GetPower(Hero, preset);

    private void GiveRelic(params (eDefineStateType Type, long LinkedID, float Value)[] bonuses)
    {
        // A fresh id for each relic keeps its row apart from those added before; the first one
        // used is 910,101.
        _relic++;
        Add(new TableRelicLevel
        {
            ID = _relic, RelicID = _relic, Level = 1,
            TableData = [.. bonuses.Select(static bonus => new TableRelicLevel.Element { Type = bonus.Type, LinkedID = bonus.LinkedID, Value = bonus.Value })],
        });
        // Earlier relics are dropped so that only the new one counts; otherwise the comparisons
        // between two relics would see their sum.
        Player.ResetRelics();
        Player.UpdateRelicData(new RelicDataPacket { GroupID = _relic, Level = 1 });
    }
}
