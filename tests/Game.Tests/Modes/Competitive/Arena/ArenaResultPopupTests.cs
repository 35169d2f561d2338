/*
 * Shows a prepared match in the result popup and reads the score and its change back from the
 * labels.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Modes.Competitive.Arena;

namespace Honeymoor.Game.Tests.Modes.Competitive.Arena;

public sealed class ArenaResultPopupTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();

    /// <summary>Scores have fractions that nobody sees: 1025 and 1051 are 26 apart.</summary>
    [Fact]
    public void The_change_fits_the_scores_before_and_after()
    {
        var canvas = new Control(UIManager.RootCanvasName).With(new Canvas());
        _game.Host.Scene.Add(canvas);
        // The sample opens the popup with its own match, which SetResult then replaces.
        var popup = (ArenaResultPopup)new ArenaSamples().Screens[typeof(ArenaResultPopup).FullName!](_game, canvas);
        var fight = SampleMatch.Fight(seconds: 1);
        (fight.Result.BeforeScore, fight.Result.Score, fight.ScoreDelta) = (1025.4, 1050.7, 25.3);
        popup.SetResult(fight);
        _game.Host.RunSeconds(1f);
        var texts = popup.Object.Below().OfType<Label>().Select(static label => label.Text).ToList();
        Assert.Equal((true, true), (texts.Contains("1051"), texts.Contains("(+26)")));
    }

    public void Dispose() => _game.Dispose();
}
