/*
 * Tests the texts that HeroStatScroller gives for stats of monsters, of heroes with rolled
 * potentials, and of lists with fixed texts. Place puts a scroller into the scene and runs one
 * frame, then the test feeds it data and asks for a stat's text. The round numbers in Level keep
 * the expected sums easy to follow.
 */
using Honeymoor.Game.Features.Heroes.Details;

namespace Honeymoor.Game.Tests.Features.Heroes.Details;

public sealed class HeroStatScrollerTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();

    private static readonly TableLevel Level = new() { Level = 10, Attack = 1000f, Health = 500f };

    /// <summary>
    /// One growth of 1.1 would make 1000 into 1100. The expected 1210 holds a further tenth, at map
    /// rank 12.
    /// </summary>
    [Fact]
    public void A_monster_grows_with_the_rank_of_its_map()
    {
        var stats = Place(new HeroStatScroller());
        stats.SetFieldMonsterData(1, Level, new TableLevel { Attack = 1.1f }, null, mapRank: 12);
        Assert.Equal("1210", stats.GetStatValue(eDefineStatType.Attack));
    }

    [Fact]
    public void What_a_hero_has_rolled_is_added_and_coloured()
    {
        const long hero = 1100601;
        var stats = Place(new HeroStatScroller());
        // Takes the first potential that raises attack by a rate. Rows without a StatusDelta fail
        // the pattern and are passed over.
        var line = TableManager.Instance.Rows<TableHeroPotentialPower>()
            .First(static row => TableManager.Instance.Get<StatusDelta>(row.OptionID)
                is { StatType: eDefineStatType.Attack, CalculationType: eDefineCalculationType.Rate });
        var rate = TableManager.Instance.Get<StatusDelta>(line.OptionID)!.Value;
        DataManager.Instance.UpdatePotential(hero, [(line.ID, false)]);

        stats.SetData(hero, Level, null, null);

        // The rate is taken of the base and added to it, then cut to a whole number: 0.05 would
        // give 1050. Health has no roll and stays plain.
        Assert.Equal($"<color=#1ee7ff>{(long)(1000f + 1000f * rate)}</color>", stats.GetStatValue(eDefineStatType.Attack));
        Assert.Equal("500", stats.GetStatValue(eDefineStatType.Health));
    }

    /// <summary>
    /// Three stats fill two cells, the second one half. A fixed text wins over a number, and a stat
    /// without data reads 0.
    /// </summary>
    [Fact]
    public void Some_values_are_given_as_texts_and_the_last_row_may_be_short()
    {
        var stats = Place(new HeroStatScroller
        {
            StatTypeList = [eDefineStatType.Attack, eDefineStatType.Health, eDefineStatType.Hit],
            OverrideStatList = new Dictionary<eDefineStatType, string> { [eDefineStatType.Attack] = "?" },
            IsDisplayRealTimeStatValue = true,
        });
        Assert.Equal("?", stats.GetStatValue(eDefineStatType.Attack));
        Assert.Equal("0", stats.GetStatValue(eDefineStatType.Health));
        Assert.Equal(2, stats.GetNumberOfCells());
    }

    public void Dispose() => _game.Dispose();

    private HeroStatScroller Place(HeroStatScroller scroller)
    {
        _game.Host.Scene.Add(scroller.AsControl());
        _game.Host.Run(1);
        return scroller;
    }
}
