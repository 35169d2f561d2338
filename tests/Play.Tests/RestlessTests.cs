/*
 * Lets a seeded random player press, hold, drag and go back in the running game, and checks now
 * and then that the field can still be reached. The test loops over Act, which picks a disturbance
 * or a Touch, and after a fixed number of deeds calls ComeHome. Act and Touch write what they do
 * into _deeds before doing it, so the last entry is the deed that led to trouble. The loop ends
 * early when the host has recorded an error or the game has quit.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;

namespace Honeymoor.Play.Tests;

/// <summary>
/// Somebody who owns everything presses whatever they see, while connections get lost, languages change and days pass. It finds
/// what nobody thought of and takes minutes, so it runs only when asked for: <c>-class '*RestlessTests' -explicit only</c>.
/// </summary>
public sealed class RestlessTests(ITestOutputHelper output)
{
    /// <summary>
    /// 1500 deeds with a rest after every 60 make 25 ways home. As a deed writes at most one note,
    /// 60 remembered notes reach back to the last rest.
    /// </summary>
    private const int Deeds = 1500, DeedsBetweenRests = 60, Remembered = 60;

    private readonly Queue<string> _deeds = [];

    [Theory(Explicit = true)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    [InlineData(7)]
    [InlineData(8)]
    public void Whoever_presses_everything_finds_back_to_the_field(int seed)
    {
        // The seed fixes the sequence of draws, so a failing case can be run again with the same
        // number.
        var random = new Random(seed);
        using var play = Begin(With([.. AgreementTests.Riches, new() { Type = eAdminCommandType.AllRune, Variable1 = 1 }]), isHunting: true);
        play.EnterField();
        // Starting at the last step of the guide opens what the earlier steps would still keep
        // shut, which gives more to press.
        play.ComeTo(TableManager.Instance.Rows<TableQuest>().Last(static row => row.QuestType == eDefineQuestType.GuideQuest).ID);
        // Every other player gets the answers late, and presses on meanwhile.
        if (seed % 2 == 0) Client.NetworkDelay = 1f;
        // A message may end the game: then there is nothing left to press.
        for (var i = 1; i <= Deeds && play.Game.Host.Errors.Count == 0 && !GlobalManager.Instance.Quitted; i++)
        {
            Act(play, random);
            // One deed in eight is followed by 1.5 seconds, three in eight by 0.4 and the other
            // half by 0.1, so many presses come while something is still moving.
            play.Game.Host.RunSeconds(random.Next(8) switch { 0 => 1.5f, < 4 => 0.4f, _ => 0.1f }, 1f / 30f);
            // ComeHome runs only when i is a multiple of 60: at 59 the first half already
            // continues, at 60 the way home is tried and a success continues as well.
            if (i % DeedsBetweenRests != 0 || ComeHome(play)) continue;
            play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "restless", $"{seed}.png"));
            // Goes past Note and its limit on purpose of the report, so the state of the
            // connection is added without pushing out the oldest deed.
            _deeds.Enqueue($"Scene {play.Game.Host.Scene.Name}, in play: {Client.IsInPlay}, reconnects: {Client.IsReconnectFlow}, waits for {Client.LastSendedPacketType?.Name ?? "nothing"}");
            Assert.Fail($"There is no way back to the field.\n{string.Join('\n', _deeds)}");
        }
        if (play.Game.Host.Errors.Count > 0) output.WriteLine(string.Join('\n', _deeds));
    }

    private void Act(Play play, Random random)
    {
        // The limits add up: 5 draws in 400 cut the connection, 3 move the clock, 2 resize, 2
        // change the language, 18 go back and 370 touch something. While the game isn't in play
        // the first two cases don't apply, and their draws fall through to the resize.
        switch (random.Next(400))
        {
            case < 5 when Client.IsInPlay:
                Note("The connection is lost");
                Client.DisconnectClient(reconnectEnabled: true);
                break;
            case < 8 when Client.IsInPlay:
                Note("Hours pass");
                // From 0 to 29 hours, so a day may or may not turn. The keep-alive right after it
                // makes the game talk to the server under the new time.
                play.Server.Clock.Advance(TimeSpan.FromHours(random.Next(30)));
                Client.ReqKeepAlive();
                break;
            case < 10:
                Note("The window changes");
                play.Game.Host.Resize(random.Next(2) == 0 ? 1200 : 540, random.Next(2) == 0 ? 960 : 1100);
                break;
            case < 12:
                Note("The language changes");
                var languages = TableManager.Instance.Rows<TableLanguage>();
                var language = (int)languages[random.Next(languages.Count)].ID;
                // The change is posted to the main thread's queue and takes effect when that is
                // worked off, not within this deed.
                play.Game.Runtime.MainThread.Post(_ => Player.LanguageID = language, null);
                break;
            case < 30:
                Note("Back");
                GoBack(play);
                break;
            default:
                Touch(play, random);
                break;
        }
    }

    /// <summary>Taps, holds or drags something that lies open to the finger.</summary>
    private void Touch(Play play, Random random)
    {
        var seen = new List<Control>();
        // The persistent scene is searched along with the current one, because popups and messages
        // may outlive a change of scene.
        foreach (var root in play.Game.Runtime.Scenes.Persistent.Roots.Concat(play.Game.Host.Scene.Roots)) Collect(play, root, seen);
        if (seen.Count == 0) return;
        var control = seen[random.Next(seen.Count)];
        var (x, y) = (control.CanvasBounds.MidX, control.CanvasBounds.MidY);
        // Two separate draws: one touch in eight is held, one in ten dragged, and so one in eighty
        // is both.
        var (isHeld, isDragged) = (random.Next(8) == 0, random.Next(10) == 0);
        Note($"{(isHeld ? "Hold" : "Tap")}{(isDragged ? " and drag" : "")} {control.Path} {(control as Button)?.Text}");
        var input = play.Game.Runtime.Input;
        input.Push(new PointerEvent(PointerAction.Down, 0, x, y));
        play.Game.Host.RunSeconds(isHeld ? 0.8f : 0.01f, 1f / 30f);
        if (isDragged)
        {
            (x, y) = (random.Next(1080), random.Next(1920));
            input.Push(new PointerEvent(PointerAction.Move, 0, x, y));
            play.Game.Host.RunSeconds(0.01f, 1f / 30f);
        }
        // x and y hold the end of the drag by now, so the finger is lifted there and not over the
        // control it went down on.
        input.Push(new PointerEvent(PointerAction.Up, 0, x, y));
        play.Game.Host.Run(1);
    }

    /// <summary>
    /// An inactive object ends the search for everything below it. A control that can't be reached
    /// is left out, but its children are still looked at.
    /// </summary>
    private static void Collect(Play play, SceneObject from, List<Control> seen)
    {
        // Leaving the game is the one thing that nobody comes back from.
        if (!from.IsActive || from.GetComponent<ExitPopup>() is not null) return;
        if (from is Control control and IPointerTarget && play.Reaches(control)) seen.Add(control);
        foreach (var child in from.Children) Collect(play, child, seen);
    }

    private static void GoBack(Play play)
    {
        // A frame runs between press and release, so the game sees the key go down before it comes
        // up.
        play.Game.Runtime.Input.Press(Key.Back);
        play.Game.Host.Run(1);
        play.Game.Runtime.Input.Release(Key.Back);
        play.Game.Host.Run(1);
    }

    /// <summary>Closes everything. Fights elsewhere go on.</summary>
    /// <returns>Whether the party hunts and the screen of the field is free.</returns>
    private bool ComeHome(Play play)
    {
        // Ten calm looks in a row are needed, about three seconds, since a popup may follow
        // shortly after another; a single disturbance starts the count again. The limit of 300
        // tries comes to 90 seconds of game time.
        for (var (tries, calm) = (0, 0); tries < 300 && calm < 10; tries++)
        {
            // A game that has quit or shows no active HUD counts as home too, since there is
            // nothing to close in the field.
            if (GlobalManager.Instance.Quitted || UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>() is not { Object.IsActive: true } hud) return true;
            var isFree = Screen.Find<BasePopup>() is null && UIManager.Instance.DialogEventTID == 0 && ((Control)hud.Control.Children[0].Children[0]).Opacity == 1f;
            // Calm asks for more than a free screen: no request may be open and the party must
            // have a leader.
            calm = isFree && Client.IsIdle && CharacterManager.Instance.MyLeader is not null ? calm + 1 : 0;
            // A message is answered with its first button before anything else, because it lies
            // above what the back key would close.
            if (Screen.Message is { } message) play.Tap(Screen.FindControl<Button>(message.Control)!);
            else if (!isFree)
            {
                // Whoever talks and cards that lie face down want a tap first.
                play.Game.Host.Tap(1070f, 400f);
                GoBack(play);
            }
            play.Game.Host.RunSeconds(0.3f, 1f / 30f);
            if (tries == 299) return false;
        }
        return true;
    }

    private void Note(string deed)
    {
        _deeds.Enqueue(deed);
        if (_deeds.Count > Remembered) _deeds.Dequeue();
    }
}
