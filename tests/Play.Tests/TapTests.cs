/*
 * Makes 600 taps on controls within reach and checks after each that the host has collected no
 * error. Before the check the host runs on by 1, 15 or 60, drawn at random, so taps land in the
 * middle of things as well as after them. A tally in the instance steers the choice towards
 * controls seldom tapped. Popups are closed every 40 taps and the client is disconnected every
 * 150, and at the end the client has to be back in play.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Tests;

namespace Honeymoor.Play.Tests;

/// <summary>Somebody taps about without reading, as fast as the server can't answer, and the connection isn't the best.</summary>
public sealed class TapTests
{
    private const int Taps = 600, TapsPerConnection = 150, TapsPerPage = 40, LastStep = 10090;

    /// <summary>
    /// The fixed seed repeats the same draws on the next run, which helps to find a failure again.
    /// </summary>
    private readonly Random _random = new(1);
    private readonly Dictionary<string, int> _counts = [];

    [Fact]
    public void Whatever_is_tapped_the_game_goes_on()
    {
        using var play = Begin(With(AgreementTests.Riches), isHunting: true);
        play.EnterField();
        play.FollowGuide(LastStep);
        var tapped = new List<string>();
        for (var tap = 1; tap <= Taps; tap++)
        {
            tapped.Add(TapSomething(play));
            play.Game.Host.Run(_random.Next(3) switch { 0 => 1, 1 => 15, _ => 60 });
            Assert.True(play.Game.Host.Errors.Count == 0, $"{string.Join('\n', play.Game.Host.Errors)}\nafter {string.Join(" | ", tapped.TakeLast(8))}");
            if (tap % TapsPerPage == 0) CloseAll();
            if (tap % TapsPerConnection == 0) Client.DisconnectClient(reconnectEnabled: true);
        }
        // The fourth disconnect falls on tap 600 itself, so the reconnect is still to come when
        // the loop ends.
        play.Until(static () => Client is { IsInPlay: true, IsReconnectFlow: false });
        play.Settle();
    }

    /// <summary>Prefers what was seldom tapped.</summary>
    private string TapSomething(Play play)
    {
        var inReach = play.Game.Runtime.Scenes.Persistent.Roots.Concat(GlobalManager.Instance.GetLastScene()?.Roots ?? [])
            .SelectMany(static root => root.Below()).OfType<Pressable>()
            .Where(control => control is { IsActive: true, IsEnabled: true } && !LeadsAway(control)
                && play.Reaches(control))
            .ToList();
        // A blind tap isn't counted in the tally, and it still shows up in the failure message.
        if (inReach.Count == 0)
        {
            play.Game.Host.Tap(_random.Next(1080), _random.Next(1920));
            return "anywhere";
        }
        // The lowest score wins: taps so far plus one, times a factor from 0.2 up to just under
        // 1.2. A control never tapped stays below 1.2 and one tapped five times scores at least 6
        // × 0.2 = 1.2, so the new one wins; smaller gaps leave it to chance.
        var chosen = inReach.MinBy(control => (_counts.GetValueOrDefault(Describe(control)) + 1) * (0.2 + _random.NextDouble()))!;
        var name = Describe(chosen);
        _counts[name] = _counts.GetValueOrDefault(name) + 1;
        play.Game.Host.Tap(chosen.CanvasBounds.MidX, chosen.CanvasBounds.MidY);
        return name;
    }

    private static void CloseAll()
    {
        UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>()?.CloseAllPopup();
        var popups = new List<BasePopup>();
        UIManager.Instance.RootCanvas?.CollectComponents(popups);
        // The popups were gathered into a list first, so closing one doesn't disturb the loop.
        foreach (var popup in popups.Where(static popup => popup is { IsActive: true } and not SystemMessagePopup)) popup.ClosePopup();
    }

    /// <summary>Out of the game, to other accounts or into the browser.</summary>
    private static bool LeadsAway(Pressable control)
    {
        // Starts at the control itself and climbs, so a button deep inside such a popup is left
        // out too.
        for (Control? at = control; at is not null; at = at.ParentControl)
        {
            if (PopupOf(at) is { } popup && (popup.StartsWith("Account", StringComparison.Ordinal) || popup is "OptionPopup" or "ExitPopup")) return true;
        }
        return control is PlateButton { Text: var text } && text == Texts.Find("UI_Hud_Forum");
    }

    private static string Describe(Pressable control)
    {
        // The nearest popup names the place, and without one that part stays empty. Only letters
        // of the text count: "Lv. 12" and "Lv. 13" both give "Lv" and share one tally.
        var (popup, at) = (PopupOf(control), control.ParentControl);
        for (; popup is null && at is not null; at = at.ParentControl) popup = PopupOf(at);
        // Amounts change all the time, but lead to the same place.
        return $"{popup} {control.ParentControl?.Name} {control.Name} {string.Concat((control as ITextHolder)?.Text.Where(char.IsLetter) ?? [])}";
    }

    private static string? PopupOf(Control control) => control.GetComponent<BasePopup>()?.GetType().Name;
}
