/*
 * Opens the questions about terms and age in four languages, saves a picture of each and lets
 * LayoutInspector look for faults in the layout. Arabic has no data of its own here: CreateArabic
 * makes a temporary copy of the service's files with German turned into Arabic, and the game reads
 * that folder instead. The terms themselves live in the server's list, which the first test
 * changes between questions to get four, twelve and one of them. A second test turns a tablet and
 * checks how the buttons are arranged.
 */
using System.Text.RegularExpressions;
using Honeymoor.Engine.Ui;
using Honeymoor.Server.Platform;

namespace Honeymoor.Service.Tests;

/// <summary>Opens every question in scripts that are hard to set. The pictures lie beside the test program, in "pictures/Terms".</summary>
public sealed partial class TermsPictureTests
{
    private const string Long = "Was wir mit deinen Daten machen, wenn du mit anderen in einer Mannschaft spielst und ihr euch Nachrichten schreibt";
    private const string Arabic = "شروط استخدام اللعبة وقواعد التعامل مع بيانات اللاعبين";

    [Theory]
    [InlineData(Language.English)]
    [InlineData(Language.German)]
    [InlineData(Language.Korean)]
    [InlineData(Language.Arabic)]
    public void EveryQuestionIsWhole(Language language)
    {
        // Null leaves the game with the files it comes with. The folder is made outside the game
        // and deleted in the finally block, after the using inside the try has ended the game that
        // reads it.
        var content = language == Language.Arabic ? CreateArabic() : null;
        try
        {
            using var game = new TermsGame(content);
            Assert.True(game.Service.GetLocalization().SetLanguage(language));
            game.SignIn();
            ((IPlayerSetter)game.Service.GetPlayer()).SetCountryCode("DE");
            var (terms, more) = (game.Server.Platform.Terms, game.Terms.GetExtension());
            if (language == Language.Arabic)
            {
                // Only the texts are exchanged; code and duty to agree stay, so the questions keep
                // their shape. The index is needed because the entries of the list are replaced.
                for (var i = 0; i < terms.All.Count; i++) terms.All[i] = terms.All[i] with { Texts = new() { ["ar"] = new TermText(Arabic, [Arabic]) } };
            }
            Check("Four", () => game.Terms.Show(null));
            Check("Single", () => game.Terms.ShowIndividual("news", null));
            Check("Birthday", () => more.ShowCoppaAge(isCoppaCountry: true, isAgeGateCountry: false, null));
            Check("Parents", () => more.ShowCoppaEmail(13, isFromAgeView: false, null));
            Check("Refusal", () => more.ShowCoppaParentCancel(null));
            // The doubled Arabic title has 107 characters, close to the 114 of the German one.
            var title = language == Language.Arabic ? $"{Arabic} {Arabic}" : Long;
            // Adds the numbers 5 to 12 to the four known terms. Even ones are required, and 6, 9
            // and 12 bear the whole title; 5 is optional and has just the first twelve characters
            // and its number.
            terms.All.AddRange(Enumerable.Range(5, 8).Select(number =>
                new Term($"{number}", number % 2 == 0, new() { ["en"] = new TermText(number % 3 == 0 ? title : $"{title[..12]} {number}", ["text"]) })));
            Check("Twelve", () => game.Terms.Show(null));
            // Leaves the first of the twelve.
            terms.All.RemoveRange(1, 11);
            Assert.Equal("terms_of_service", terms.All[0].Code);
            Check("One", () => game.Terms.Show(null));

            // Nobody listens to these questions, so an open dialog is the sign to go on. It must
            // be closed again at the end, or the next check would take it for its own.
            void Check(string name, Action open)
            {
                open();
                game.Game.Until(game.Service.ContainsUi);
                // The same open dialog is resized, so it must also fit after a change of height.
                foreach (var height in (int[])[960, 1200])
                {
                    game.Game.Host.Resize(540, height);
                    game.Game.Host.RunSeconds(0.6f, 0.05f);
                    // Saved before the check, so that a failed layout can be looked at.
                    game.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "Terms", name, $"{language} {height}.png"));
                    Assert.Equal([], LayoutInspector.FindFaults(game.Dialog.GetComponent<Canvas>()!));
                }
                game.Service.CloseLastUi();
                game.Game.Host.Run(5);
                Assert.Empty(game.Game.Host.Errors);
            }
        }
        finally
        {
            // Deleting removes the link to "look" and not the files behind it.
            if (content is not null) Directory.Delete(content, recursive: true);
        }
    }

    [Fact]
    public void OnWideScreensTheButtonsStandBesideEachOther()
    {
        using var game = new TermsGame();
        var device = game.Service.GetDeviceInfo().GetExtension();
        device.SetCustomDevice(DeviceDisplayData.Defined.First(static known => known.Name == "iPadPro12"));
        // Pairs an orientation with the name of the one container that may be active then.
        foreach (var (orientation, row) in (ReadOnlySpan<(DeviceDisplayOrientation, string)>)
            [(DeviceDisplayOrientation.Portrait, "Vertical"), (DeviceDisplayOrientation.LandscapeLeft, "Horizontal")])
        {
            device.SetDeviceDisplayOrientation(orientation);
            game.Terms.Show(null);
            game.Game.Until(game.Service.ContainsUi);
            game.Game.Host.RunSeconds(0.6f, 0.05f);
            game.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "Terms", "Four", $"{orientation}.png"));
            // Inactive controls aren't listed, so exactly one of the two containers has to be in
            // use.
            Assert.Equal([row], game.All<Control>().Select(static control => control.Name).Where(static name => name is "Vertical" or "Horizontal"));
            game.Service.CloseLastUi();
            game.Game.Host.Run(5);
        }
    }

    /// <summary>The service's data with Arabic in the place of German, in letters that stand for every text.</summary>
    private static string CreateArabic()
    {
        // Only the "service" files are changed and need copies; "look" is linked. Paths relative
        // to the content folder keep the layout that the game expects.
        var content = Directory.CreateTempSubdirectory("honeymoor-service-").FullName;
        var known = Path.Combine(AppContext.BaseDirectory, "content");
        Directory.CreateSymbolicLink(Path.Combine(content, "look"), Path.Combine(known, "look"));
        foreach (var file in Directory.GetFiles(Path.Combine(known, "service"), "*", SearchOption.AllDirectories))
        {
            var (copy, text) = (Path.Combine(content, Path.GetRelativePath(known, file)), File.ReadAllText(file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            // These replacements, like the pattern below, rely on the exact spacing in the files.
            // Other spacing would leave the German entry as it is, without any error.
            text = text.Replace("\"language\": \"German\"", "\"language\": \"Arabic\", \"rtl\": true", StringComparison.Ordinal)
                .Replace("\"languageCode\": \"de\"", "\"languageCode\": \"ar\"", StringComparison.Ordinal);
            // Below a folder "de", a value gets Arabic letters cut to its own length, so the space
            // it needs stays comparable. A length of 5 gives the first word and a blank, which
            // Trim takes off. Four repeats make 216 characters; a longer value would throw.
            if (file.Contains($"{Path.DirectorySeparatorChar}de{Path.DirectorySeparatorChar}", StringComparison.Ordinal))
                text = Value.Replace(text, static match => $"\"value\": \"{string.Concat(Enumerable.Repeat(Arabic + " ", 4))[..match.Groups[1].Length].Trim()}\"");
            File.WriteAllText(copy, text);
        }
        return content;
    }

    [GeneratedRegex("\"value\": \"([^\"]*)\"")]
    private static partial Regex Value { get; }
}
