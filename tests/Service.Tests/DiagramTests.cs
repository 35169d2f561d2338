/*
 * Checks the recorded sequence diagrams by calling the static Diagram and reading back the
 * PlantUML text, either from a file in the game's folder or out of the address that is handed to a
 * browser. Begin makes the game, Record names the recording and the types to draw, Call opens a
 * method, and CreatePlantUmlCode returns a path or an address. That order matters, because the
 * recording is state of the static class and not of an object. Caller and Called test another
 * side: whether the real call stack bears out a call.
 */
#define KORVATH_SEQUENCE_DIAGRAM
using System.IO.Compression;
using System.Text;
using LogLevel = Korvath.Service.LogLevel;
using Diagram = Korvath.Service.Core.Utility.SequenceDiagram;

namespace Honeymoor.Service.Tests;

/// <summary>Diagrams that the SDK's modules draw of their own calls.</summary>
public sealed class DiagramTests
{
    private const string Page = "Korvath.Service.WebView.CommonWebView.Internal.CommonWebView";
    private const string Dialog = "Korvath.Service.WebView.Engine.WebViewDialog";

    [Fact]
    public void TheShowingOfAPageBecomesADiagram()
    {
        using var game = Begin(new MemoryWebEngine());
        var opened = new Told();
        Record("showing");
        game.Service.GetWebView().CreateCommonWebView("https://pages.example.com/a").Show(opened.Hear);
        game.Until(() => opened.States.Count > 0);
        game.Host.Run(5);
        Assert.True(game.Service.CloseLastUi());
        game.Until(() => opened.IsOver);
        // A recording walks through every refusal, and ends in none.
        Assert.Equal([UIViewState.OPENED, UIViewState.CLOSED], opened.States);

        var path = Diagram.CreatePlantUmlCode();
        Assert.Equal(Path.Combine(game.Folder, "Documentation", "plantuml", "showing.txt"), path);
        var lines = File.ReadAllLines(path!);
        // Begin has created the pictures folder, without which the copy would throw.
        File.Copy(path!, Path.Combine(AppContext.BaseDirectory, "pictures", "showing.txt"), overwrite: true);
        // Counts the open groups, each of which indents by four spaces. An "end" lowers the count
        // before its line is checked and a "group" raises it afterwards, so both stand at the same
        // column: a group within a group starts at 4 and its arrows at 8. Lines such as "||4||"
        // aren't checked, since they stand at the margin at any depth.
        var depth = 0;
        foreach (var line in lines)
        {
            var text = line.TrimStart();
            if (text == "end") depth--;
            // Each group ends where it began, and holds what was drawn within it.
            if (text == "end" || text.StartsWith("group ", StringComparison.Ordinal) || text.Contains(" -> ", StringComparison.Ordinal) || text.Contains(" --->", StringComparison.Ordinal))
                Assert.Equal(depth * 4, line.Length - text.Length);
            if (text.StartsWith("group ", StringComparison.Ordinal)) depth++;
        }
        Assert.Equal(0, depth);
        // The group and its "end" are sought as whole lines without indent, so the end found is
        // that of the outermost group and not of one within it. A missing LoadUrl line gives -1
        // and falls out of the range.
        var (page, load) = (Array.IndexOf(lines, "group page 1"), Array.FindIndex(lines, static line => line.Contains("LoadUrl(urlInfo)", StringComparison.Ordinal)));
        Assert.InRange(load, page, Array.IndexOf(lines, "end", page));
        Assert.Contains("    else urlInfo is null", lines);
        // PlantUML opens a lifeline with ++ and closes it with --, so as many must be closed as
        // were opened.
        Assert.Equal(lines.Count(static line => line.Contains(" ++ :", StringComparison.Ordinal)), lines.Count(static line => line.Contains(" -- :", StringComparison.Ordinal)));
        Assert.Empty(game.Host.Errors);
    }

    /// <summary>Groups that nobody closed end with their own calls, the inner one first.</summary>
    [Fact]
    public void OpenGroupsAreClosedFromTheBack()
    {
        using var game = Begin();
        Record("groups");
        // In the expected arrows 1 is the start, 2 is A and 3 is B.
        var outer = Call("A", "Outer()");
        Diagram.DrawBeginSingleGroup(outer, "first");
        var inner = Call("B", "Inner()");
        Diagram.DrawBeginSingleGroup(inner, "second");
        // The test never ends the group of inner itself. Its "end" is expected after this answer,
        // at the column of its "group", and before outer gets its own.
        Diagram.DrawEndMethod(inner, "done");
        Diagram.EndMethod(inner);
        Diagram.DrawEndMethod(outer, "done");
        Diagram.EndMethod(outer);
        Assert.Equal(
            ["1 -> 2 ++ : Outer()", "group Alt", "||4||", "else first", "    2 -> 3 ++ : Inner()", "    group Alt", "||4||", "    else second", "        3 ---> 2 -- : done", "    end",
                "    2 ---> 1 -- : done", "end"],
            Body(Diagram.CreatePlantUmlCode()!));
    }

    [Fact]
    public void ArrowsSayWhatTheyCarry()
    {
        using var game = Begin();
        Record("arrows");
        // Only A gets these settings. Its answers show the code and the detail of the result, as
        // in result(30044702, 7), and then the name under responseReturnName, while the answer of
        // B is just a fixed word.
        Diagram.AddTypeSetting("A", new SequenceDiagramTypeSetting(ShowDetailResponse: true, ShowReturnValue: true));
        // The verbatim string keeps \n as two characters, so the text stays on one line of the
        // file.
        var call = Diagram.CreateMethod("A", @"Open(url,\nlistener)", ignoreCallStack: true, extra: new Dictionary<string, string> { ["showResultValue"] = "TRUE", ["responseReturnName"] = "page" });
        Assert.True(Diagram.BeginMethod(call));
        Diagram.DrawBeginMethod(call);
        Diagram.DrawSelfMethod(call, "thinks", isSuccess: true, note: "long");
        // Record filters at Warning, and a note drawn at Error is missing from the expected lines.
        // The level has to be reverted, or the calls after it would be judged by Error too.
        Diagram.SetDrawLevel(call, LogLevel.Error);
        Diagram.DrawNote(call, "too heavy");
        Diagram.RevertDrawLevel(call);
        Diagram.DrawBeginAndEndMethod("B", "Ask()");
        // A failed result is drawn as a broken arrow without --, so the lifeline of A stays open
        // for the successful answer after it. The response itself, "secret", shows up in neither.
        Diagram.DrawEndMethodWithResultAndResponse(call, ResultFactory.CreateResult(30044702, "bad", 7, "raw"), "secret");
        Diagram.EndMethodWithResultAndResponse(call, ResultFactory.CreateResult(0), "secret");
        Assert.Equal(
            ["skinparam sequenceMessageAlign direction", @"1 -> 2 ++ : Open(url,\nlistener)", "2 ---> 2 : thinks", "note right", "long", "end note", "skinparam sequenceMessageAlign center",
                "2 -> 3 ++ : Ask()", "3 ---> 2 -- : 결과", "2 --->X 1 : result(30044702, 7), page", "2 ---> 1 -- : result(0), page"],
            Body(Diagram.CreatePlantUmlCode()!));
    }

    [Fact]
    public void AServerGetsTheWholeTextForEachPage()
    {
        List<string> opened = [];
        using var game = Begin(diagramServer: "http://localhost:8080/plantuml/", browser: address => opened.Add(address.AbsoluteUri));
        Record("pages");
        var call = Call("A", "Read()");
        Diagram.DrawDivider(call, "next", splitPage: true);
        Diagram.DrawEndMethod(call, "done");
        // Arguments are evaluated from left to right, so the browser has been called by the time
        // the last address is read. The other way round the list would still be empty.
        Assert.Equal(Diagram.CreatePlantUmlCode("png"), opened[^1]);
        // Keeps what lies between the server and the encoded text. One split makes two pages,
        // which are numbered from 0.
        Assert.Equal(["/plantuml/png/0/", "/plantuml/png/1/"], opened.Select(static address => address[(address.IndexOf("/plant", StringComparison.Ordinal))..(address.LastIndexOf('/') + 1)]));
        Assert.Contains("newpage", Decode(opened[0]), StringComparison.Ordinal);
        opened.Clear();
        // Without a format there is one address for the whole diagram, and the page break is left
        // out of its text.
        Diagram.CreatePlantUmlCode();
        Assert.DoesNotContain("newpage", Decode(Assert.Single(opened)), StringComparison.Ordinal);
        Assert.False(Directory.Exists(Path.Combine(game.Folder, "Documentation")));
    }

    [Theory]
    [InlineData("../../away", ".._away.txt")]
    [InlineData("/etc/passwd", "_etc_passwd.txt")]
    public void NoNameLeadsOutOfTheFolder(string name, string file)
    {
        using var game = Begin();
        Record(name);
        Call("A", "Read()");
        var path = Diagram.CreatePlantUmlCode()!;
        // GetFullPath resolves any ".." first, so a name that climbed out of the folder would show
        // here.
        Assert.Equal(Path.Combine(game.Folder, "Documentation", "plantuml"), Path.GetDirectoryName(Path.GetFullPath(path)));
        // Leading dots are taken off the expected name, so the first case only asks for the ending
        // "_away.txt".
        Assert.EndsWith(file.TrimStart('.'), path, StringComparison.Ordinal);
    }

    [Fact]
    public void TheCallStackProvesWhoCalls()
    {
        using var game = Begin();
        Record("stack");
        // In order: a direct call, a call out of an iterator within Ask, and a call by way of
        // Other, which never opened a method of its own.
        Assert.Equal([true, true, false], new Caller().Ask());
        Assert.Contains(game.Lines, static line => line.StartsWith("SequenceDiagram.Stack : DiagramTests.Ask() -> DiagramTests.Answer", StringComparison.Ordinal));
    }

    [Fact]
    public void ConditionsCountOnlyWhileNothingIsRecorded()
    {
        using var game = Begin();
        var done = true;
        // Outside a recording the helpers answer as plain code would: If gives its condition,
        // IsFalse the opposite, Return lets the method leave, and ElseIf is refused because done
        // says that a branch was already taken.
        Assert.Equal([false, false, true, false], [Diagram.If(false), Diagram.IsFalse(true), Diagram.Return(), Diagram.ElseIf(true, ref done)]);
        Assert.False(Diagram.DrawBeginMethod(Diagram.CreateMethod("A", "Read()")));
        Record("all");
        done = false;
        // While recording, both branches are entered and Return answers false, so that one run
        // draws all paths. Else is true even though ElseIf was entered before it.
        Assert.Equal([true, true, false, true, true], [Diagram.If(false), Diagram.IsFalse(true), Diagram.Return(), Diagram.ElseIf(true, ref done), Diagram.Else(ref done)]);
        Assert.True(done);
        // A value set during the recording mustn't be found after it; GetInt gives 0 for a missing
        // key.
        Korvath.Service.Preferences.SetInt("Key", 1, ["sub"]);
        Diagram.Clear();
        Assert.Equal(0, Korvath.Service.Preferences.GetInt("Key", ["sub"]));
    }

    private static TestService Begin(IWebEngine? web = null, string diagramServer = "", Action<Uri>? browser = null)
    {
        Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "pictures"));
        var game = new TestService(web: web, diagramServer: diagramServer);
        // The device must be added before the first diagram is made, since its callback is how an
        // address reaches the test.
        if (browser is not null)
        {
            game.Host.Runtime.Services.Add(new Honeymoor.Engine.Device(game.Folder, address =>
            {
                browser(address);
                return true;
            }));
        }
        game.Host.Runtime.Scenes.Register("Empty", static _ => { });
        game.Host.Runtime.Scenes.Load("Empty");
        // Only tests with a web engine need a started service; the others call Diagram directly.
        if (web is not null) Assert.True(game.Start().IsSuccess);
        return game;
    }

    private static void Record(string name)
    {
        Diagram.Begin(name);
        Diagram.AddFilter("", "", LogLevel.Warning);
        // Caller and Called are listed by the same FullName that they pass to CreateMethod; the
        // two have to agree for their calls to be drawn.
        foreach (var type in (string[])[Diagram.START_GROUP_NAME, "A", "B", Page, "WebViewDialogFactory", Dialog, typeof(Caller).FullName!, typeof(Called).FullName!])
        {
            // The recording "showing" draws the modules' own calls and leaves out the names of one
            // letter, which only the other tests use.
            if (type.Length > 1 || name is not "showing") Diagram.DrawType(type);
        }
    }

    /// <summary>
    /// Opens a method under a made-up type name. No frame of the real stack could match it, hence
    /// ignoreCallStack. BeginMethod comes first, and nothing is drawn if it refuses.
    /// </summary>
    private static SequenceDiagramMethod Call(string type, string method)
    {
        var call = Diagram.CreateMethod(type, method, ignoreCallStack: true);
        Assert.True(Diagram.BeginMethod(call) && Diagram.DrawBeginMethod(call));
        return call;
    }

    /// <summary>What follows the participants.</summary>
    private static IEnumerable<string> Body(string path)
    {
        var lines = File.ReadAllLines(path);
        // Starts after the last participant and drops the closing line of the file. Without
        // participants the index is -1, and the slice starts at the first line.
        return lines[(Array.FindLastIndex(lines, static line => line.StartsWith("participant", StringComparison.Ordinal)) + 1)..^1];
    }

    private static string Decode(string address)
    {
        const string alphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz-_";
        // Four letters carry six bits each and make three bytes: "1000" is 1 << 18, which gives 4,
        // 0, 0. The text must come in whole fours, as a shorter rest would be shifted too little.
        var bytes = address[(address.LastIndexOf('/') + 1)..].Chunk(4).SelectMany(static four =>
        {
            var bits = four.Aggregate(0, static (bits, letter) => (bits << 6) | alphabet.IndexOf(letter, StringComparison.Ordinal));
            return (byte[])[(byte)(bits >> 16), (byte)(bits >> 8), (byte)bits];
        });
        // The bytes are bare Deflate data without a header. Reading stops at the final block, so
        // bytes that only fill up the last four do no harm.
        using var text = new StreamReader(new DeflateStream(new MemoryStream([.. bytes]), CompressionMode.Decompress), Encoding.UTF8);
        return text.ReadToEnd();
    }

    private sealed class Caller
    {
        public List<bool> Ask()
        {
            var call = Diagram.CreateMethod(typeof(Caller).FullName!, "Ask()");
            Assert.True(Diagram.BeginMethod(call));
            var called = new Called();
            // The iterator's body runs only when First asks for an element, so First lies between
            // Ask and Answer on the stack, and the call still has to count as Ask's.
            List<bool> proven = [called.Answer(), Steps(called).First()];
            proven.Add(Other(called));
            return proven;

            static IEnumerable<bool> Steps(Called called)
            {
                yield return called.Answer();
            }
        }

        private static bool Other(Called called) => called.Answer();
    }

    private sealed class Called
    {
        public bool Answer()
        {
            var call = Diagram.CreateMethod(typeof(Called).FullName!, "Answer()");
            var isProven = Diagram.BeginMethod(call);
            // Only a method that was let in is ended, so a refused call leaves the recording as it
            // was.
            if (isProven) Diagram.EndMethod(call);
            return isProven;
        }
    }
}
