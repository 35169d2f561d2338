/*
 * Checks how a combatant keeps its states: which of a group acts, which are refused by an
 * immunity, and when attaching and ending are reported. The group tests use changes of attack on a
 * base of 100, so the attack shows which changes act. A new state can act at once, but a group is
 * settled in the next tick, so several tests compare the values before and after one.
 */
using System.Globalization;
using Shared.Actor;

namespace Honeymoor.Battle.Tests.States;

public sealed class StateContainerTests
{
    private readonly Battlefield _field = new();

    /// <summary>
    /// Changes of attack as "group:order" in the order in which they are attached. The sums tell which of them act,
    /// at once and from the next tick on: the n-th one adds 10 to the power of n.
    /// </summary>
    [Theory]
    [InlineData("5:1 5:2", 10, 10)]
    [InlineData("5:2 5:1", 110, 100)]
    [InlineData("-1:1 -1:2", 110, 110)]
    [InlineData("5:1 6:1 5:0", 1110, 1100)]
    [InlineData("5:1 5:1", 10, 10)]
    [InlineData("5:1 5:1 7:1 5:1", 1010, 1010)]
    public void One_change_acts_in_each_group(string attached, float atOnce, float later)
    {
        var hero = _field.Place(TeamType.Team1, 0);
        var amount = 10f;
        foreach (var entry in attached.Split(' ').Select(entry => entry.Split(':')))
        {
            Attach(hero, long.Parse(entry[0], CultureInfo.InvariantCulture), long.Parse(entry[1], CultureInfo.InvariantCulture), amount);
            amount *= 10;
        }
        Assert.Equal(100 + atOnce, hero.Stat.Attack);
        _field.Run(1);
        Assert.Equal(100 + later, hero.Stat.Attack);
    }

    [Fact]
    public void The_next_of_a_group_takes_over()
    {
        var hero = _field.Place(TeamType.Team1, 0);
        var first = Attach(hero, 5, 1, 10);
        Attach(hero, 5, 2, 20);

        hero.DetachState(first);
        Assert.Null(hero.FindState(first));
        // Nothing acts between the end of the first change and the next tick, when the waiting one
        // brings 20.
        Assert.Equal(100, hero.Stat.Attack);
        _field.Run(1);

        Assert.Equal(120, hero.Stat.Attack);
    }

    /// <summary>
    /// An immune ID of 0 covers each ID of the kind, 2 matches the control used here, and 3 lets it
    /// through.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void An_immunity_refuses_kind_and_id(long immuneID, bool isAttached)
    {
        _field.Add(new Infos.CrowdControl { ID = 2 });
        _field.Add(new Infos.Immune
        {
            ID = 1,
            ImmuneInfos = [new() { StateType = eDefineStateType.CrowdControl, StateID = immuneID }],
        });
        var hero = _field.Place(TeamType.Team1, 0);
        var told = HitType.None;
        hero.OnDamage = (_, hitType, _) => told = hitType;
        var immunity = hero.AttachState(eDefineStateType.Immune, 1);

        hero.AttachState(eDefineStateType.CrowdControl, 2);
        // A refused state is reported through OnDamage as Immune, and one that is let through
        // reports nothing there.
        Assert.Equal((isAttached, isAttached ? HitType.None : HitType.Immune), (hero.Stat.CheckCC(CCType.Move), told));

        hero.DetachState(immunity);
        hero.AttachState(eDefineStateType.CrowdControl, 2);
        Assert.True(hero.Stat.CheckCC(CCType.Move));
    }

    [Fact]
    public void Ends_are_told_when_the_tick_is_over()
    {
        _field.Add(new Infos.Shield { ID = 1, Value = 50 });
        var hero = _field.Place(TeamType.Team1, 0);
        var told = new List<string>();
        hero.OnStateAttached = state => told.Add($"+{state.Type} {state.ID}");
        hero.OnStateDetached = state => told.Add($"-{state.Type} {state.ID}");

        var serial = hero.AttachState(eDefineStateType.Shield, 1);
        // There is no row 99, so this attaches nothing and reports nothing.
        hero.AttachState(eDefineStateType.Shield, 99);
        hero.DetachState(serial);
        // The start is reported at once, but the end, already requested, waits for the tick.
        Assert.Equal(["+Shield 1"], told);
        _field.Run(1);

        Assert.Equal(["+Shield 1", "-Shield 1"], told);
    }

    private static long Attach(Character hero, long group, long order, float value)
    {
        var state = (Shared.States.StatusDelta)hero.CreateState(eDefineStateType.StatusDelta, 0, hero)!;
        // The values are set before attaching, since group and order decide on arrival whether the
        // change acts at once.
        state.SetParam(group, order, eDefineStatType.Attack, eDefineCalculationType.Value, value, 0, 0);
        hero.AttachState(state);
        return state.Serial;
    }
}
