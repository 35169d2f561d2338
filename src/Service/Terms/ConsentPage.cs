/*
 * Offers developers a page of buttons that open the sign-in, terms, age and parental dialogs, and
 * lists each outcome below them. Register supplies the scene with a page and the component behind
 * it; OnStart then picks the zone and initializes the service, and Begin sets the constants that
 * make the age questions appear. Each button's callback ends in Tell, which writes to the column
 * that Build placed on the page.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service;

/// <summary>A scene for developers: each question that a publisher may have to ask, and what came of it.</summary>
public sealed class ConsentPage : Component
{
    /// <summary>The name of the scene.</summary>
    public const string Scene = "Consent";

    private const int MostLines = 12;
    /// <summary>
    /// The first age that needs no parent: a player of 12 is still a child, one of 13 is not.
    /// </summary>
    private const int ChildhoodEnds = 13;

    /// <summary>
    /// Build puts this very instance on the page and Tell adds to it, so it must not be replaced
    /// later.
    /// </summary>
    private readonly Column _heard = new("Heard") { Gap = 8f };

    private static IService Service => ServiceFactory.GetService();

    private static ITermsOfService Terms => Service.GetTermsOfService();

    public static void Register(SceneDirectory scenes) => DeveloperScene.Register(scenes, Scene, static () =>
    {
        var page = new ConsentPage();
        return (page.Build(), page);
    });

    protected override void OnStart()
    {
        // Whoever plays on this machine otherwise is somebody else.
        Service.GetConfiguration().SetZone("dev");
        // Comes after SetZone, so that the service starts in the chosen zone.
        Service.Initialize(Begin);
    }

    protected override void OnFrame()
    {
        if (Runtime.Input.WasPressed(Key.Back)) Service.CloseLastUi();
    }

    private void Begin(IResult result)
    {
        // The result is only shown; the constants below are set even if the start failed.
        Tell("Start", result);
        // Here everybody is asked: in this country parents count, and the other rule holds on phones alone.
        var constants = Service.GetVexa2().GetExtension();
        constants.SetConstants("useCoppa", "true");
        // Doubled braces insert a value, single ones are text: for country KR this gives
        // {"KR":13}. CoppaRules parses it as a dictionary and finds 13 for the player's country. A
        // null country is written as an empty name, which CoppaRules matches too, since it reads
        // null as empty.
        constants.SetConstants("coppaCountries", $$"""{"{{Service.GetPlayer().GetCountryCode()}}":{{ChildhoodEnds}}}""");
        // Belongs to the Android system code that AskForAge sets; CoppaRules looks up a different
        // switch for iOS and none for other systems.
        constants.SetConstants("useAgeGateAndroid", "true");
        constants.SetConstants("ageGateAdultAge", "14");
    }

    private Page Build() => new(Scene)
    {
        Content =
        [
            new Grid("Questions")
            {
                Columns = 2, ColumnGap = 18f, RowGap = 18f,
                Children =
                [
                    Asker("Sign in", SignIn, ButtonKind.Go),
                    Asker("Sign out", () => Service.GetChannelManager().SignOut(result => Tell("Sign out", result)), ButtonKind.Plain),
                    Asker("All terms", () => Terms.Show((result, _, state) => Tell("All terms", result, state))),
                    Asker("One of the terms", () => Terms.ShowIndividual("news", (result, _, state) => Tell("One of the terms", result, state))),
                    Asker("Age, as in this country", () => AskForAge(useCoppa: true)),
                    Asker("Age, as on phones", () => AskForAge(useCoppa: false)),
                    Asker("Parents", () => Terms.GetExtension().ShowCoppaEmail(ChildhoodEnds, isFromAgeView: false, (result, state) => Tell("Parents", result, state))),
                    Asker("Parents said no", () => Terms.GetExtension().ShowCoppaParentCancel((result, state) => Tell("Parents said no", result, state))),
                ],
            },
            new Plate("sheet") { Corner = 26f, Padding = 30f, Children = [_heard] },
        ],
    };

    private static Button Asker(string name, Action ask, ButtonKind kind = ButtonKind.Info) => new(name, kind) { OnClick = ask };

    private void SignIn()
    {
        var channels = Service.GetChannelManager();
        // Signing in follows whatever signing up reports, and only the second outcome is listed.
        channels.SignUp(_ => channels.SignIn(result => Tell("Sign in", result)));
    }

    private void AskForAge(bool useCoppa)
    {
        // Chooses between the two rules. An unknown system has no age gate switch, so only the
        // parental rule is left; Android with useCoppa off leaves only the age gate. Both settings
        // must be made before ShowCoppa, and they stay in force for the buttons pressed
        // afterwards.
        Service.GetDeviceInfo().GetExtension().SetOsCode(useCoppa ? OsCode.Unknown : OsCode.Android);
        Service.GetVexa2().GetExtension().SetConstants("useCoppa", useCoppa.ToLowerString());
        Terms.ShowCoppa((result, state) =>
        {
            Tell("Age", result, state);
            // Adds a second line only when a status is known for the player.
            if (Terms.TryGetCoppaStatus(out var status)) Tell($"Now the player is {status}");
        });
    }

    /// <summary>
    /// A null state is written as nothing, so sign-in lines show just the code and the message.
    /// </summary>
    private void Tell(string question, IResult result, UIViewState? state = null) => Tell($"{question}: {state} {result.TotalCode} {result.Message}");

    private void Tell(string line)
    {
        _heard.Add(new Label(Markup.Plain(line)) { Kind = TextKind.Body, Fit = TextFit.Wrap });
        // The thirteenth line pushes out the oldest. One removal is enough, as each call adds a
        // single line.
        if (_heard.Children.Count > MostLines) _heard.Children[0].DestroyNow();
    }
}
