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
        _game.Game.Wait(() => TableManager.Instance.LoadTextAsync());
        SampleMissions.Fill();
        _game.Game.Host.Scene.Add(_canvas);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Midnight_is_named_only_where_missions_begin_anew_then()
    {
        var popup = _canvas.Place<MissionPopup>();
        popup.OpenPopup();
        _game.RunFrame(2);
        var tabs = Enumerable.Range(0, 4).Select(tab =>
        {
            popup.OnClickTab(tab);
            return popup.Object.Below().OfType<Label>().Any(static label => label.Text.Contains(":00", StringComparison.Ordinal));
        });
        Assert.Equal([true, false, false, false], tabs);
    }
}
