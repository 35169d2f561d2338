/*
 * Opens seven views of a running game one after another, switches each to German while it is open,
 * and looks for English words left on it. The words to look for come from the text files of both
 * languages, so no list has to be kept here. Each round ends in English with the popups closed,
 * which gives the next one the same start. Findings are gathered over all views and asserted once
 * at the end, so one run names every leftover.
 */
using System.Text.RegularExpressions;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Tests;

namespace Honeymoor.Play.Tests;

/// <summary>The player chooses another language in the middle of the game.</summary>
public sealed partial class LanguageTests
{
    private const int German = 15;

    private static readonly string Content = Path.Combine(AppContext.BaseDirectory, "content", "texts");

    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "language");

    [Fact]
    public void Another_language_reaches_everything_that_is_open()
    {
        using var play = Begin(With(AgreementTests.Riches), isHunting: true);
        play.EnterField();
        var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
        var german = WordsOf("de");
        // A word that the German files contain too proves nothing when it is still on screen, so
        // only words found in English alone count. The comparison is case-sensitive.
        var onlyEnglish = WordsOf("en").Except(german).ToHashSet(StringComparer.Ordinal);
        var faults = new List<string>();
        (string Name, Action Open)[] screens =
        [
            ("field", static () => { }), ("menu", FindControl<RoundButton>(hud.Control, static button => button.Icon == "menu")!.Click),
            ("heroes", hud.OnClickHeroList), ("bag", hud.OnClickInventory), ("missions", () => hud.OnClickMission()), ("shop", () => hud.OnClickDefaultShop()),
            ("options", hud.OnClickOption),
        ];
        foreach (var (screen, open) in screens)
        {
            open();
            play.Settle();
            Show(play, $"{screen}-before");
            Choose(play, German);
            Show(play, $"{screen}-after");
            // One such word is enough to report a text. Inactive controls are passed over.
            faults.AddRange(UIManager.Instance.RootCanvas!.Below().OfType<ITextHolder>()
                .Where(holder => holder is Control { IsActive: true } && Words().Matches(holder.Text).Any(word => onlyEnglish.Contains(word.Value)))
                .Select(holder => $"{screen}: {holder.Text} in {((Control)holder).Path}"));
            Choose(play, PrefsManager.English);
            hud.CloseAllPopup();
            play.Game.Host.RunSeconds(0.5f);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private static void Choose(Play play, int language)
    {
        var before = Texts.Find("UI_Hud_Option");
        play.Game.Wait(() =>
        {
            Player.LanguageID = language;
            return Task.CompletedTask;
        });
        // The new texts count as arrived once this label reads differently. Hence the language
        // chosen must not be the one already shown, and its label must differ.
        play.Until(() => Texts.Find("UI_Hud_Option") != before);
        play.Game.Host.RunSeconds(0.5f);
    }

    private static HashSet<string> WordsOf(string language) =>
        [.. Directory.EnumerateFiles(Path.Combine(Content, language)).SelectMany(static file => Words().Matches(File.ReadAllText(file))).Select(static word => word.Value)];

    private static void Show(Play play, string name)
    {
        play.Game.Host.RunSeconds(0.5f, draw: true);
        play.Game.Host.SavePicture(Path.Combine(Pictures, $"{name}.png"));
    }

    /// <summary>
    /// Three or more letters in a row make a word, so "Level 12 up" yields only "Level".
    /// </summary>
    [GeneratedRegex(@"\p{L}{3,}")]
    private static partial Regex Words();
}
