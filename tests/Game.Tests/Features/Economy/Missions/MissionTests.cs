/*
 * Checks the reset time that the mission popup writes on its tabs. The constructor prepares
 * English texts, missions and a canvas; the test then sets the player's clock and zone and the
 * server's time, opens the popup and looks for the expected label on each tab.
 */
using System.Globalization;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Economy.Missions;
using Honeymoor.Game.Tests.Player;

namespace Honeymoor.Game.Tests.Features.Economy.Missions;

public sealed class MissionTests : IDisposable
{
    private readonly PlayerGame _game = new();
    private readonly Control _canvas = new Control(UIManager.RootCanvasName).With(new Canvas());

    public MissionTests()
    {
        // The test looks for the English words "Resets at", so language and texts must be in place
        // before the popup opens.
        PrefsManager.SetLanguage(PrefsManager.English);
        _game.Game.Wait(() => TableManager.Instance.LoadTextAsync());
        SampleMissions.Fill();
        _game.Game.Host.Scene.Add(_canvas);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>At home, with a server elsewhere, with a clock that is slow, and on the night in which summer time begins.</summary>
    [Theory]
    [InlineData("Europe/Berlin", "2026-12-24 17:07", "2026-12-24 18:07", "0:00")]
    [InlineData("Asia/Kolkata", "2026-12-24 17:07", "2026-12-24 17:07", "5:30")]
    [InlineData("Asia/Seoul", "2026-12-24 16:58", "2026-12-24 17:07", "9:00")]
    [InlineData("Europe/Berlin", "2027-03-27 23:30", "2027-03-28 00:30", "0:00")]
    public void Missions_begin_anew_at_the_servers_midnight_on_the_players_clock(string zone, string universalTime, string serverTime, string expected)
    {
        _game.Game.Runtime.Services.Add<TimeProvider>(new ClockOnTheWall(Read(universalTime), TimeZoneInfo.FindSystemTimeZoneById(zone)));
        DataManager.Instance.SetServerTime(Read(serverTime));
        var popup = _canvas.Place<MissionPopup>();
        popup.OpenPopup();
        _game.RunFrame(2);
        // Select is lazy, so each tab is clicked and read in turn while the comparison below asks
        // for it.
        var tabs = Enumerable.Range(0, 4).Select(tab =>
        {
            popup.OnClickTab(tab);
            return popup.Object.Below().OfType<Label>().Any(label => label.Text == $"Resets at {expected}");
        });
        // The others don't begin anew every day.
        Assert.Equal([true, false, false, false], tabs);

        static DateTime Read(string time) => DateTime.Parse(time, CultureInfo.InvariantCulture);
    }
}
