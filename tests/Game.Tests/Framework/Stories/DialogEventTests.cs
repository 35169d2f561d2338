/*
 * Plays dialogs from the real tables through UIManager and compares the events that come out. The
 * constructor registers the test player as IPlayerState and then starts recording, so each test
 * reads its events from one list and steers the outcome through the player's fields.
 */
namespace Honeymoor.Game.Tests.Framework;

public sealed class DialogEventTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();
    private readonly TestPlayer _player = new();
    private readonly List<string> _events;

    public DialogEventTests()
    {
        _game.Runtime.Services.Add<IPlayerState>(_player);
        _events = _game.RecordEvents();
    }

    [Fact]
    public void A_dialog_plays_once_unless_it_is_asked_for_again()
    {
        // The expected event carries the portrait's number, so the row needs one that isn't 0.
        var row = TableManager.Instance.GetGroup<TableDialogEvent>()!.GetList().First(row => row.PortraitID != 0);
        bool Play() => UIManager.Instance.PlayDialogEvent((eDefineDialogEventType)row.Type, row.MapID, row.Rank);

        Assert.True(Play());
        Assert.Equal($"PortraitDialog({row.PortraitID})", _events[0]);
        // Ended first, so that the refusal comes from the dialog having been played and not from
        // one still open.
        UIManager.Instance.EndDialogEvent();
        Assert.False(Play());
        _player.ForcedPlayDialogEvent = true;
        Assert.True(Play());
        Assert.False(UIManager.Instance.PlayDialogEvent(eDefineDialogEventType.RankUp, -1, -1));
    }

    [Theory]
    [InlineData(1, 5, "MapRankChange(1, 2)")]
    [InlineData(5, 5, "")]
    public void After_a_boss_the_next_rank_begins_or_the_server_is_asked(long rank, long most, string told)
    {
        (_player.MapRank, _player.MaxMapRank) = (rank, most);
        var row = TableManager.Instance.GetGroup<TableDialogEvent>()!.GetList().FirstOrDefault(row => row.Type == (short)eDefineDialogEventType.BossKilled);
        Assert.SkipWhen(row is null, "No dialog follows a boss.");
        Assert.True(UIManager.Instance.PlayDialogEvent(eDefineDialogEventType.BossKilled, row!.MapID, row.Rank));
        // Drops what the start of the dialog raised, so that the first event left comes from its
        // end.
        _events.Clear();

        UIManager.Instance.EndDialogEvent();

        // At rank 1 of 5 the event carries the following rank, 2. At 5 of 5 nothing may be raised,
        // which reads as "".
        Assert.Equal(told, _events.FirstOrDefault() ?? "");
        Assert.Equal(0, UIManager.Instance.DialogEventTID);
    }

    [Fact]
    public void Many_changes_of_the_item_log_are_one_event()
    {
        for (var i = 0; i < 3; i++) UIManager.Instance.ReserveItemLogUpdate();
        _game.Host.Run(2);
        // Three reservations before a frame give one event, and the second frame adds none.
        Assert.Equal(["ItemLogUpdate"], _events);
    }

    public void Dispose() => _game.Dispose();
}
