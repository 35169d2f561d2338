using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Tests.Player;

namespace Honeymoor.Game.Tests.Field.Popups;

public sealed class CutscenePopupTests : IDisposable
{
    private const long Story = 77;

    private readonly PlayerGame _game = new();
    private readonly CutscenePopup _popup;

    public CutscenePopupTests()
    {
        var canvas = new Control(UIManager.RootCanvasName).With(new Canvas());
        _game.Game.Host.Scene.Add(canvas);
        _popup = canvas.Place<CutscenePopup>();
    }

    private int Pictures => Count(_popup.Control);

    [Fact]
    public void Steps_of_one_order_begin_together_and_the_next_waits_for_them()
    {
        AddStep(1, order: 1, seconds: 0.5f);
        AddStep(2, order: 1, seconds: 1f);
        AddStep(3, order: 2, seconds: 0.5f);
        Play();
        _game.RunFrame(2);
        Assert.Equal(2, Pictures);
        _game.RunFrame(50);
        Assert.Equal(2, Pictures);
        _game.RunFrame(15);
        Assert.Equal(3, Pictures);
        Assert.True(WorldManager.Instance.Pause);
        _game.RunFrame(60);
        Assert.False(_popup.IsActive);
        Assert.False(WorldManager.Instance.Pause);
    }

    [Fact]
    public void What_fades_in_is_never_seen_whole_before()
    {
        AddStep(1, order: 1, seconds: 0.1f);
        AddStep(2, order: 2, seconds: 0.2f);
        Play();
        var seen = new List<float>();
        _game.Game.Until(() =>
        {
            if (Pictures == 2) seen.Add(_popup.Control.Below().OfType<Cutscene>().Last().Opacity);
            return !_popup.IsActive;
        });
        Assert.NotEmpty(seen);
        Assert.Equal(seen.Order(), seen);
    }

    [Fact]
    public void Closing_in_the_middle_counts_the_story_once()
    {
        PlayerGame.Watch(900, Common.eDefineConditionType.CutSceneStart, Story);
        AddStep(1, order: 1, seconds: 5f);
        Play();
        _game.RunFrame(2);
        _game.TakeLog();
        _popup.OnClickClose();
        _popup.ClosePopup();
        Assert.Single(_game.RunFrame(60), ">Quests 900:1");
    }

    public void Dispose()
    {
        Assert.Empty(_game.Game.Host.Errors);
        _game.Dispose();
    }

    private static void AddStep(long id, int order, float seconds) => PlayerGame.Add(new TableCutScene
    {
        ID = id, GroupID = Story, Order = order, ImageLink = $"icons/{(id == 1 ? "gold" : id == 2 ? "ruby" : "key")}",
        ImageEffect = CutsceneEffectType.Fade, EffectValue2 = 1f, EffectTime = seconds,
    });

    private static int Count(SceneObject parent) => parent.Children.Sum(static child => !child.ActiveSelf ? 0 : child is Cutscene ? 1 : Count(child));

    private void Play()
    {
        _popup.OpenPopup();
        _popup.SetData(Story);
    }
}
