using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>A score that counts up or down from the old one, and then says by how much.</summary>
internal sealed class ScoreChange
{
    private const float CountTime = 0.6f;

    public Label Score { get; } = new() { Size = 70f, Color = "value", Fit = Engine.Drawing.Lettering.TextFit.Shrink };

    public Label Change { get; } = new() { Size = 44f };

    public void Show(double score, double change)
    {
        Score.StopTweens();
        Change.StopTweens(complete: true);
        Change.Text = TextOf(score, change);
        Change.Color = ColourOf(change);
        Score.Text = ArenaTiers.ScoreText(score - change);
        if (!Score.IsAttached || change == 0)
        {
            Score.Text = ArenaTiers.ScoreText(score);
            return;
        }
        Score.Animate(0f, 1f, CountTime, part => Score.Text = ArenaTiers.ScoreText(score - change * (1f - part))).InRealTime().Then(() => Change.Jump());
    }

    /// <summary>How far apart the old score and the new one are as they are shown, without their fractions. Nothing for no change.</summary>
    public static string TextOf(double score, double change) => (Shown(score) - Shown(score - change)) switch
    {
        > 0 and var gain => string.Create(Texts.Culture, $"(+{gain:F0})"),
        < 0 and var loss => string.Create(Texts.Culture, $"({loss:F0})"),
        _ => "",
    };

    public static Tint ColourOf(double change) => change < 0 ? "#C02A3E" : "gain";

    private static double Shown(double score) => Math.Round(score, MidpointRounding.AwayFromZero);
}
