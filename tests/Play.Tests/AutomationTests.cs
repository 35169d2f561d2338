/*
 * Speaks to the game's automation agent as an outside program would, over a local TCP connection.
 * Once the agent has begun and UlmSDK.Init has succeeded, automation.json in the game's folder
 * holds the port and the secret. Probe reads both, sends the secret as its first line, and then
 * writes one JSON object per line and reads one back. Game and probe take turns in the same test:
 * Hear runs frames while it waits, because the game wouldn't get on to answering otherwise.
 */
using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using System.Text.Json.Nodes;
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.DevTools;
using Honeymoor.Game.DevTools.Automation;
using Honeymoor.Game.Tests;

namespace Honeymoor.Play.Tests;

/// <summary>Programs that test the game from outside.</summary>
public sealed class AutomationTests
{
    /// <summary>
    /// An area is left, top, width and height, each as a share of the window.
    /// </summary>
    private static readonly double[] Everywhere = [0, 0, 1, 1];

    [Fact]
    public void Another_program_finds_the_bag_by_its_text_and_a_tap_there_opens_it()
    {
        using var play = Play.Begin(isHunting: true);
        AutomationAgent.Begin(play.Game.Runtime);
        Assert.True(UlmSDK.Init());
        play.EnterField();
        using var probe = new Probe(play.Game);

        var bag = Assert.Single(probe.List(0, "GetGameObjectListByText", "Bag"));
        Assert.Equal(["button", "text"], bag["type"]!.AsArray().Select(static type => $"{type}"));
        play.Game.Host.SavePicture("pictures/Workshop/Bag.png");
        // The agent gives the position as shares of the window, while a tap wants the game's own
        // units, so both parts are scaled up.
        var (x, y) = ((float)bag["position"]![0]! * Engine.Screen.Width, (float)bag["position"]![1]! * play.Game.Runtime.Screen.Height);
        play.Game.Host.Tap(x, y);
        play.Game.Host.RunSeconds(0.5f);
        Assert.NotEmpty(probe.List(0, "GetGameObjectListByText", "Soups"));
    }

    [Fact]
    public void The_tools_show_the_service_s_dialogs_on_other_devices()
    {
        using var play = Play.Begin(isDeveloper: true);
        var tools = DeveloperTools.Begin(play.Game.Runtime);
        tools.SetOpen(true);
        play.Game.Host.Run(2);
        // The order matters: each press is given 0.3 seconds to show its effect before the next
        // text is looked for.
        foreach (var text in (string[])["Devices", "iPhoneX", "Show a dialog"])
        {
            Screen.FindControl<Pressable>((Control)tools.Object.Children[0], button => button is ITextHolder holder && holder.Text == text)!.Click();
            play.Game.Host.RunSeconds(0.3f);
        }
        play.Game.Host.SavePicture("pictures/Workshop/Devices.png");
        tools.SetOpen(false);
        play.Game.Host.RunSeconds(0.3f);
        play.Game.Host.SavePicture("pictures/Workshop/Device.png");
        Assert.Equal("iPhoneX", Korvath.Service.ServiceFactory.GetService().GetDeviceInfo().GetDeviceModelForDisplay());
    }

    [Fact]
    public void Nothing_is_told_without_the_secret_or_without_an_agent()
    {
        using var game = new TestGame();
        // Before an agent has begun, both starting up and registering are refused; afterwards Init
        // may even be called twice.
        Assert.False(UlmSDK.Init());
        Assert.False(UlmSDK.RegisterReceiver("name", static _ => UlmResult.SUCCESS));
        AutomationAgent.Begin(game.Runtime);
        Assert.True(UlmSDK.Init() && UlmSDK.Init());
        var file = Path.Combine(game.Folder, "automation.json");
        // The file holds the secret, so only its owner may read or write it. Windows has no such
        // modes, and asking for them there throws.
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        // Wrong secrets of 0, 4, 64 and 100,000 characters all end the same way: the game hangs
        // up, which Ask returns as null.
        foreach (var wrong in (string[])["", "0000", new string('0', 64), new string('0', 100_000)])
        {
            using var stranger = new Probe(game, wrong);
            Assert.Null(stranger.Ask(0, "GetScene"));
        }
        // The strangers before it must not have kept the agent from answering a program that knows
        // the secret.
        using var probe = new Probe(game);
        Assert.Equal("Empty", probe.Ask(0, "GetScene"));
    }

    [Fact]
    public void Areas_are_those_of_the_window_with_its_bars()
    {
        using var game = Begin(new Button("Press") { Name = "Button", Width = 540f, Height = 192f, Anchor = Anchor.TopLeft });
        game.Host.Resize(1080, 960);
        game.Host.Run(1);
        using var probe = new Probe(game);
        var button = Assert.Single(probe.List(0, "GetGameObjectListByName", "Button"));
        // The window is 1080 by 960 and the game 1920 units high, so a unit is half a pixel. The
        // button is 270 by 96 pixels, which makes 0.25 and 0.1. The game's picture is 540 pixels
        // wide and centred, so its left edge lies at 270 pixels, again 0.25.
        Assert.Equal([0.25, 0, 0.25, 0.1], button["rect"]!.AsArray().Select(static part => Math.Round((double)part!, 4)));

        // The middle counts, also on the edge of what is searched.
        Assert.Single(probe.List(0, "GetGameObjectListByPosition", null, [0.375, 0.05, 0, 0]));
        // The button's middle is at 0.25 + 0.125 = 0.375. The empty area above lies exactly on it
        // and finds the button, while this one ends at 0.37 and just misses it.
        Assert.Empty(probe.List(0, "GetGameObjectListByPosition", null, [0, 0, 0.37, 1]));
        // An area with three numbers instead of four finds nothing, and isn't an error.
        Assert.Empty(probe.List(0, "GetGameObjectListByName", "Button", [0, 0, 1]));

        // A phone that keeps a strip of its screen for itself.
        game.Host.Resize(540, 960);
        UlmInternal.GetInstance().UI.SetPhysicalSize(540, 1200);
        // The button is still 96 pixels high, but is now measured against the 1200 of the whole
        // device: 96 / 1200 = 0.08.
        Assert.Equal(0.08, (double)probe.List(0, "GetGameObjectListByName", "Button")[0]["rect"]![3]!, 4);
        // While nobody asks anything, frames with the agent running must not allocate.
        Assert.Equal(0, Allocations.Of(() => game.Host.Run(2)));
    }

    [Fact]
    public void Objects_are_found_by_what_their_parts_hold()
    {
        var label = new Label("Hello") { Name = "Greeting" };
        label.AddComponent(new UlmMarker("greeting"));
        using var game = Begin(new Control("Group") { Children = [label, new Image("ruby") { Width = 50f, Height = 50f }] });
        using var probe = new Probe(game);
        Assert.Equal("ruby", $"{Assert.Single(probe.List(0, "GetGameObjectListBySprite", "ruby"))["sprite"]}");
        Assert.Equal("Greeting", $"{Assert.Single(probe.List(0, "GetGameObjectListByMarker", "greeting"))["name"]}");

        const string type = "Honeymoor.Engine.Ui.Label, Honeymoor.Engine";
        Assert.Contains(type, JsonNode.Parse(probe.Ask(2, "GetAllComponentTypes")!)!.AsArray().Select(static name => $"{name}"));
        Assert.Contains("{\"name\":\"_block\",\"type\":\"TextBlock\"}", probe.Ask(2, "GetComponentInfo", types: [[type]]), StringComparison.Ordinal);
        // An entry of types names the component, then a member and the value it must have. The
        // whole value has to match, so "Hell" doesn't find "Hello".
        var found = Assert.Single(probe.List(2, "GetCustomObjectListByValue", types: [[type, "Text", "Hello"]]));
        Assert.Equal("Hello", $"{found["properties"]![type]!["Text"]}");
        Assert.Empty(probe.List(2, "GetCustomObjectListByValue", types: [[type, "Text", "Hell"]]));
        Assert.Equal("component not found", probe.Ask(2, "GetComponentInfo", types: [["System.Nothing, Nowhere"]]));
        Assert.Equal("Invalid parameter", probe.Ask(2, "GetComponentInfo"));
        // Mistakes come back as plain text, even an exception, and the same connection goes on
        // answering afterwards.
        Assert.StartsWith("Exception occurred in onMessage - ", probe.Ask(2, "GetCustomObjectListByPosition", types: [[type], [type]]), StringComparison.Ordinal);
        Assert.Equal("There is no implementation", probe.Ask(0, "GetNothing"));

        var tree = probe.List(0, "GetUIHierachyAllComponents").First(static root => $"{root["name"]}" == "Root");
        // Root holds the group, and the group holds the label and the image; the image was given
        // no name and is listed with an empty one.
        Assert.Equal(["Greeting", ""], tree["children"]![0]!["children"]!.AsArray().Select(static child => $"{child!["name"]}"));
    }

    [Fact]
    public void Receivers_answer_at_once_or_in_the_end()
    {
        using var game = Begin(new Control());
        using var probe = new Probe(game);
        UlmInternal.GetInstance().RegisterDeclaredMethods(new Declared());
        Assert.True(UlmSDK.RegisterReceiver("sum", Sum) && UlmSDK.RegisterReceiver("wait", WaitFrames));
        Assert.Equal("{\"sync\":[\"sum\",\"declared\"],\"async\":[\"wait\"]}", probe.Ask(0, "GetRegisteredReceiver"));
        // Compared as exact text, so the spaces and the escaped ü and quotation mark are part of
        // what is promised to the other program.
        Assert.Equal(
            "{\"className\": \"Honeymoor.Play.Tests.AutomationTests\", \"methodName\": \"Sum\", \"result\": {\"result\": true, \"message\": \"\\u00FC\\\"\", "
            + "\"dict\": {\"of\": \"1 2\"}, \"list\": [\"3\"]}}", probe.Ask(1, "sum", "1 2"));
        Assert.EndsWith("\"result\": null}", probe.Ask(1, "declared"), StringComparison.Ordinal);
        // The name alone isn't enough to unregister: the method must be the registered one too.
        // The next line succeeds because two delegates of the same static method are equal.
        Assert.False(UlmSDK.UnregisterReceiver("sum", static _ => UlmResult.FAIL));
        Assert.True(UlmSDK.UnregisterReceiver("sum", Sum));
        Assert.Equal("There is no implementation", probe.Ask(1, "sum"));

        // The answer only says that the action was queued. What it sends later comes as separate
        // lines, and key 7 ties the questions about it to this run.
        Assert.Equal("{\"executionResultCode\":0,\"executionResultMessage\":\"AsyncCustomAction enqueued to main thread\"}", probe.Ask(3, "wait", key: 7));
        Assert.Equal("True", probe.Ask(4, "", key: 7));
        _isOver = true;
        // The first message was sent before the wait and is heard first; the second comes only now
        // that the flag lets the coroutine end.
        Assert.Equal(["half", "coroutine is finishied succesfully"], [probe.Hear("async", "executionResult"), probe.Hear("async", "executionResult")]);
        Assert.Equal("False", probe.Ask(4, "", key: 7));
    }

    private bool _isOver;

    private static UlmResult Sum(string? numbers) =>
        new UlmResultBuilder("ü\"").Put("of", numbers!).Add($"{numbers!.Split(' ').Sum(int.Parse)}").Build();

    /// <summary>
    /// Reports once straight away and then stays unfinished until the test sets the flag, so that
    /// the test can ask about it in between.
    /// </summary>
    private IEnumerator<Wait> WaitFrames(long key, string? parameter)
    {
        UlmSDK.SendAsyncCustomResult(key, "half");
        yield return Wait.Until(() => _isOver);
    }

    private static TestGame Begin(Control control)
    {
        var game = new TestGame();
        AutomationAgent.Begin(game.Runtime);
        Assert.True(UlmSDK.Init());
        var root = new Control("Root") { Children = [control] };
        root.AddComponent(new Canvas());
        game.Host.Scene.Add(root);
        game.Host.Run(1);
        return game;
    }

    /// <summary>
    /// Only Answer has the shape of a receiver, taking a text and returning a result. Ask takes no
    /// parameter and is missing from the list of receivers.
    /// </summary>
    private sealed class Declared
    {
        [UlmCustomAPI("declared")]
        public UlmResult? Answer(string? parameter) => null;

        [UlmCustomAPI("wrong")]
        public UlmResult? Ask() => null;
    }

    /// <summary>A program beside the game, which goes on while this one waits.</summary>
    private sealed class Probe : IDisposable
    {
        private readonly TestGame _game;
        private readonly TcpClient _client = new();
        private readonly StreamReader _reader;
        private readonly StreamWriter _writer;
        private readonly List<JsonNode> _heard = [];

        public Probe(TestGame game, string? secret = null)
        {
            _game = game;
            // The file must exist by now, so the agent has to be started before a probe is made.
            var way = JsonNode.Parse(File.ReadAllText(Path.Combine(game.Folder, "automation.json")))!;
            _client.Connect(IPAddress.Loopback, (int)way["port"]!);
            _reader = new StreamReader(_client.GetStream());
            _writer = new StreamWriter(_client.GetStream()) { AutoFlush = true };
            Say(secret ?? $"{way["secret"]}");
        }

        /// <summary>
        /// Type 0 searches the scene, 1 calls a receiver, 2 looks into components, 3 starts an
        /// action that runs on, and 4 tells whether the action with this key is still running. The
        /// id can stay 1 because only one question is open at a time.
        /// </summary>
        public string? Ask(int type, string message, string? text = null, double[]? area = null, long key = 0, string[][]? types = null)
        {
            Say(JsonSerializer.Serialize(new { messageId = 1, messageType = type, message, strArg = text, position = area ?? Everywhere, key, componentInfo = types }));
            return Hear("reply");
        }

        /// <summary>
        /// Expects a JSON array; an error in plain text or a closed connection makes the parsing
        /// throw, and the test fails.
        /// </summary>
        public List<JsonNode> List(int type, string message, string? text = null, double[]? area = null, string[][]? types = null) =>
            [.. JsonNode.Parse(Ask(type, message, text, area, types: types)!)!.AsArray().Select(static found => found!)];

        /// <returns>None when the game has hung up.</returns>
        public string? Hear(string member, string? within = null)
        {
            // News of actions come between the answers.
            while (_heard.FindIndex(line => line[member] is not null) is var place)
            {
                // Takes the oldest line with this member and leaves the others for later, so news
                // that arrives before a reply isn't lost.
                if (place >= 0)
                {
                    var said = $"{_heard[place][member]}";
                    _heard.RemoveAt(place);
                    return within is null ? said : $"{JsonNode.Parse(said)![within]}";
                }
                var line = _reader.ReadLineAsync();
                Assert.True(SpinWait.SpinUntil(() =>
                {
                    // The read is left pending while the game runs frame by frame. Waiting for it
                    // directly would stop the game that has to answer. After a minute without a
                    // line the test fails.
                    _game.Host.Run(1);
                    return line.IsCompleted;
                }, TimeSpan.FromSeconds(60)));
                if (line.IsFaulted || line.GetAwaiter().GetResult() is not { } heard) return null;
                _heard.Add(JsonNode.Parse(heard)!);
            }
            return null;
        }

        public void Dispose() => _client.Dispose();

        private void Say(string line)
        {
            // The game may close the connection while a long or wrong secret is still being
            // written; the next Hear then reports it as null.
            try
            {
                _writer.Write(line + "\n");
            }
            catch (IOException)
            {
                // The game has hung up already.
            }
        }
    }
}
