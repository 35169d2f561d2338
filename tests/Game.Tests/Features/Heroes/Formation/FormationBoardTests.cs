/*
 * Tests FormationBoard, the rules for who stands where and who leads, without any screen. Boards
 * are written as text, five rows of three places with a letter for each hero: Preset turns such a
 * text into formation data to load, and Show turns the board back into text to compare. The heroes
 * behind the letters are put into the shared DataManager by the constructor, as Hero looks them up
 * there.
 */
using Honeymoor.Game.Features.Heroes.Formation;

namespace Honeymoor.Game.Tests.Features.Heroes.Formation;

public sealed class FormationBoardTests : IDisposable
{
    private const string Empty = "---/---/---/---/---";

    // Guards are A and B, a blade is C, D aims and E charms.
    private static readonly Dictionary<char, long> Ids = new() { ['A'] = 1100601, ['B'] = 1103001, ['C'] = 1101301, ['D'] = 1100501, ['E'] = 1102501 };

    private readonly TestGame _game = new TestGame().WithTables();
    /// <summary>
    /// Fifteen places in rows of three, of which three may be taken unless a test sets Capacity.
    /// The fixed seed makes chance fall alike in each run.
    /// </summary>
    private readonly FormationBoard _board = new(15, 3, new Random(7)) { Capacity = 3 };

    public FormationBoardTests() => DataManager.Instance.SetHeroDataList([.. Ids.Values.Select(static id => new HeroDataPacket { TID = id, Level = 1 })]);

    /// <summary>Carries heroes from place to place; a place beside the board is none.</summary>
    [Theory]
    [InlineData("AB-/---/---/---/---", 'A', 1, "BA-/---/---/---/---", 'A', FormationRefusal.None)]
    [InlineData("AB-/---/---/---/---", 'A', 0, "AB-/---/---/---/---", 'A', FormationRefusal.None)]
    [InlineData("AB-/---/---/---/---", 'A', 14, "-B-/---/---/---/--A", 'A', FormationRefusal.None)]
    [InlineData("AB-/---/---/---/---", 'A', null, "-B-/---/---/---/---", 'B', FormationRefusal.None)]
    [InlineData("AB-/---/---/---/---", 'B', null, "A--/---/---/---/---", 'A', FormationRefusal.None)]
    [InlineData("A--/---/---/---/---", 'A', null, "A--/---/---/---/---", 'A', FormationRefusal.LastHero)]
    [InlineData("AB-/---/---/---/---", 'C', 3, "AB-/C--/---/---/---", 'A', FormationRefusal.None)]
    [InlineData("ABC/---/---/---/---", 'D', 3, "ABC/---/---/---/---", 'A', FormationRefusal.Full)]
    [InlineData("ABC/---/---/---/---", 'D', 2, "ABD/---/---/---/---", 'A', FormationRefusal.None)]
    [InlineData("ABC/---/---/---/---", 'D', 0, "DBC/---/---/---/---", 'D', FormationRefusal.None)]
    [InlineData("ABC/---/---/---/---", 'D', null, "ABC/---/---/---/---", 'A', FormationRefusal.None)]
    public void Heroes_are_carried(string before, char hero, int? to, string after, char leader, FormationRefusal refusal)
    {
        // Places count from 0 along the rows, so 3 is the first of the second row. A hero dropped
        // on another swaps with them if both are on the board, and otherwise takes their place,
        // and the lead too if they led.
        _board.Load(Preset(before, leader: 'A'));
        _board.PickUp(Hero(hero));
        // Without a place there is no Drop, and Release alone takes the hero off the board.
        var answer = to is { } num ? _board.Drop(num) : FormationRefusal.None;
        var end = _board.Release();
        // A refusal by Drop, such as Full, counts first. LastHero comes from Release, so its
        // answer is used when Drop had nothing against it.
        Assert.Equal((after, leader, refusal), (Show(), Name(_board.Leader), answer == FormationRefusal.None ? end : answer));
    }

    [Fact]
    public void Heroes_come_and_go_by_taps()
    {
        _board.Load(Preset("-A-/---/---/---/---", 'A'));
        Assert.Equal(FormationRefusal.LastHero, _board.Remove(Hero('A')));
        // The order matters: C takes the free place 0, D place 2, and E finds three heroes already
        // there.
        Assert.Equal([FormationRefusal.None, FormationRefusal.None, FormationRefusal.Full], new[] { 'C', 'D', 'E' }.Select(hero => _board.Add(Hero(hero))));
        Assert.Equal("CAD/---/---/---/---", Show());

        Assert.Equal(FormationRefusal.None, _board.Remove(Hero('A')));
        // Which of the two inherits the lead is left open.
        Assert.Contains(Name(_board.Leader), "CD");
        _board.SetLeader(Hero('D'));
        // Clearing keeps the leader where they stand, so a board does not become empty this way.
        _board.Clear();
        Assert.Equal("--D/---/---/---/---", Show());
    }

    /// <summary>
    /// The strongest are taken up to the capacity, guards go to the first row and the others to the
    /// second, and the strongest of all leads. From ECADB with room for three come E, C and A: A
    /// stands in front, C and E behind. Without candidates the board stays as it was.
    /// </summary>
    [Theory]
    [InlineData("CADB", 4, "AB-/CD-/---/---/---", 'C')]
    [InlineData("ECADB", 3, "A--/CE-/---/---/---", 'E')]
    [InlineData("DE", 3, "---/DE-/---/---/---", 'D')]
    [InlineData("", 3, "-A-/---/---/---/---", 'A')]
    public void Guards_stand_in_front_of_the_strongest(string strongestFirst, int capacity, string after, char leader)
    {
        _board.Load(Preset("-A-/---/---/---/---", 'A'));
        // Must be set before Arrange, which cuts the list to it.
        _board.Capacity = capacity;
        _board.Arrange(strongestFirst.Select(Hero));
        Assert.Equal((after, leader), (Show(), Name(_board.Leader)));
    }

    [Fact]
    public void A_saved_board_is_the_same_again()
    {
        var preset = Preset("A--/---/---/---/---", 'A');
        _board.Load(preset);
        Assert.False(_board.DiffersFrom(preset));
        _board.Add(Hero('C'));
        _board.SetLeader(Hero('C'));
        Assert.True(_board.DiffersFrom(preset));

        _board.SaveTo(preset);
        Assert.False(_board.DiffersFrom(preset));
        // The leader comes first in the list, whatever their place.
        Assert.Equal([(Ids['C'], (short)1), (Ids['A'], (short)0)], preset.ToSlotList());
        _board.Load(Preset(Empty, 'A'));
        Assert.Equal(Empty, Show());
    }

    public void Dispose() => _game.Dispose();

    private static HeroData Hero(char name) => DataManager.Instance.FindHeroData(Ids[name])!;

    /// <summary>
    /// The way back from hero to letter. A hero who is not in Ids makes First throw.
    /// </summary>
    private static char Name(HeroData? hero) => hero is null ? '-' : Ids.First(entry => entry.Value == hero.TID).Key;

    private static FormationData Preset(string places, char leader)
    {
        // With the slashes gone, the index of a letter is its place on the board.
        var slots = places.Replace("/", "", StringComparison.Ordinal).Select(static (name, slot) => (name, slot)).Where(static place => place.name != '-');
        var preset = new FormationData();
        // False sorts before true, so the leader moves to the front, and the first in the list
        // leads.
        preset.SetFormation([.. slots.OrderBy(place => place.name != leader).Select(static place => (Ids[place.name], (short)place.slot))]);
        return preset;
    }

    private string Show() =>
        string.Join('/', Enumerable.Range(0, _board.SlotCount).Select(num => Name(_board[num])).Chunk(3).Select(static row => new string(row)));
}
