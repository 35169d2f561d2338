/*
 * Checks how a player's age is asked, judged and remembered under two rules: one that needs the
 * parents' consent on a web page, and an age gate for phones. A test calls Begin to sign in and
 * set the constants, Ask to open the dialog, TellBirthday to answer it and End to wait for the
 * last event. Heard gathers the events, whose text the tests compare. Begin with again set
 * restarts the game, to show what is remembered.
 */
using System.Globalization;
using Honeymoor.Engine.Ui.Kit;
using Korvath.Service.Internal;

namespace Honeymoor.Service.Tests;

/// <summary>How children are found out, and what their parents decide.</summary>
public sealed class AgeTests : IDisposable
{
    /// <summary>
    /// xUnit makes an instance of the class for each case, so no case sees another's player or
    /// stored answers.
    /// </summary>
    private readonly TermsGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The birthday itself counts: born on 7 March 2010, one is 15 on 6 March 2026 and 16 the day
    /// after. Born on 29 February 2012, one turns 14 on 1 March in a year without that day. Days
    /// that don't exist, short years, births yet to come and empty fields give -1.
    /// </summary>
    [Theory]
    [InlineData("2010", "3", "7", "2026-03-06", 15)]
    [InlineData("2010", "03", "07", "2026-03-07", 16)]
    [InlineData("2012", "2", "29", "2026-02-28", 13)]
    [InlineData("2012", "2", "29", "2026-03-01", 14)]
    [InlineData("2010", "2", "30", "2026-03-01", -1)]
    [InlineData("10", "3", "7", "2026-03-01", -1)]
    [InlineData("2026", "12", "31", "2026-03-01", -1)]
    [InlineData("", "", "", "2026-03-01", -1)]
    public void AgesAreWholeYears(string year, string month, string day, string now, int age)
    {
        var before = CultureInfo.CurrentCulture;
        try
        {
            // The device counts years in its own way.
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("th-TH");
            // Thai years run 543 ahead, so 2010 read by this culture would be 1467. Noon is used
            // because the time of day must not change the age.
            Assert.Equal(age, TermsOfServiceCoppaAgeDialog.GetAge(year, month, day, DateTime.Parse(now, CultureInfo.InvariantCulture).AddHours(12)));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void GrownUpsAreAskedOnce()
    {
        Begin();
        var heard = Ask();
        // A year yet to come is no age, so the dialog has to stay open and let the player try
        // again.
        TellBirthday("2030");
        Assert.True(heard.IsOpen);
        TellBirthday("1990");
        Assert.Equal("OPENED 0, CLOSED 0", End(heard));
        Begin(again: true);
        // No OPENED this time: the answer was stored, and nothing is shown.
        Assert.Equal("CLOSED 0", End(Ask()));
        Assert.Equal(CoppaStatus.ADULT_AND_AGREED, Status);
    }

    /// <summary>
    /// The number is both what the parents' page says and the status kept afterwards. With 4 the
    /// second round passes in silence; with 5 it is refused again, without a new question about the
    /// age.
    /// </summary>
    [Theory]
    [InlineData(4, "OPENED 0, OPENED 0, CLOSED 0", "CLOSED 0")]
    [InlineData(5, "OPENED 0, OPENED 0, CLOSED 30047608", "CLOSED 30047608")]
    public void ChildrenGoByTheirParents(int decision, string first, string later)
    {
        Begin();
        var heard = Ask();
        TellBirthday("2015");
        _game.Game.Until(() => _game.Web.Pages.Count > 0 && _game.Web.Pages[^1].Url.Length > 0);
        var page = _game.Web.Pages[^1];
        Assert.Contains("/pages/parents/coppa?gameCode=drovel&language=en&countryCode=DE&playerId=", page.Url);
        // A page from elsewhere says nothing for them, and one that isn't done changes nothing.
        page.Follow("kvdrovel://kvwebview/coppa?status=4", "https://stranger.example");
        page.Follow("kvdrovel://kvwebview/coppa?status=3");
        // Gives a wrong reaction time to show before the status is checked.
        _game.Game.Host.Run(5);
        Assert.Equal(CoppaStatus.CHILD_AGE_SELECTED, Status);

        _game.DecideAsParents(page, decision);
        // After a refusal a popup stands in the way, and CLOSED comes only once it is pressed
        // away.
        CloseRefusal(decision);
        Assert.Equal(first, End(heard));
        _game.Game.Until(() => _game.Log == "IMPRESS_AGE_CONFIRM_DIALOG SELECT_ABOVSELECT_BELOW_AGEE_AGE");

        Begin(again: true);
        heard = Ask();
        CloseRefusal(decision);
        Assert.Equal(later, End(heard));
        Assert.Equal((CoppaStatus)decision, Status);
    }

    /// <summary>A child by the stricter rule is none the less one where the other is less strict.</summary>
    [Fact]
    public void ChildrenStayChildrenUnderTwoRules()
    {
        Begin();
        // Sets the gate's limit to 10, below the 13 that Begin sets for DE. The rules disagree
        // about players from 10 to 12, and the stricter one has to win.
        UsePhone(adultAge: 10);
        Ask();
        TellBirthday("2014");
        _game.Game.Until(() => Status == CoppaStatus.CHILD_AGE_SELECTED);
        Assert.False(_game.Service.GetDeviceInfo().GetExtension().GetUseAdvertisingId());
    }

    [Fact]
    public void OnPhonesTheServerIsToldOfChildren()
    {
        Begin();
        // Turns the parents' rule off again, so that the phone's gate alone decides.
        Set("useCoppa", "false");
        UsePhone(adultAge: 14);
        var heard = Ask();
        // Has to come before the birthday is told, so that the report to the server fails.
        _game.Server.Platform.Faults.RefuseConnects = true;
        TellBirthday("2016");
        // The answer is on its way, so the fields are locked against changes.
        Assert.False(_game.Find<InputField>(static _ => true).IsEnabled);
        // Nobody can leave in the middle of it.
        _game.Service.CloseLastUi();
        _game.Game.Until(() => _game.Dialog.GetComponent<Popup>() is not null);
        Assert.True(heard.IsOpen);
        _game.Server.Platform.Faults.RefuseConnects = false;
        _game.Game.Host.Run(2);
        // The first OK goes to the popup about the failure; the second comes when the server can
        // be reached again, and the round ends.
        _game.Press("OK");
        _game.Game.Host.Run(2);
        _game.Press("OK");
        Assert.Equal("OPENED 0, CLOSED 0", End(heard));
        Assert.Equal(CoppaStatus.CHILD_AND_AGREED, Status);
        Assert.False(_game.Service.GetDeviceInfo().GetExtension().GetUseAdvertisingId());
        Begin(again: true);
        Assert.Equal("CLOSED 0", End(Ask()));
        Assert.Equal(CoppaStatus.CHILD_AND_AGREED, Status);
    }

    /// <summary>
    /// The player is in DE. With DE in the list nothing is asked and the round closes at once; with
    /// US alone the dialog opens.
    /// </summary>
    [Theory]
    [InlineData("['US', 'DE']", "CLOSED 0")]
    [InlineData("['US']", "OPENED 0")]
    public void CountriesMayBeLeftOut(string countries, string expected)
    {
        Begin();
        Set("useCoppa", "false");
        UsePhone(adultAge: 14);
        Set("ageGateRestrictedCountries", countries);
        Assert.Equal(expected, Ask().ToString());
    }

    /// <summary>A server that answers in circles is asked five times more, and then no longer.</summary>
    [Fact]
    public void NobodyIsSentInCirclesForEver()
    {
        Begin();
        _game.Server.Platform.Faults.Body = """{"resultCode":200,"resultData":{"state":1}}"""u8.ToArray();
        Assert.Equal("FAILED 10020000", End(Ask()));
    }

    /// <summary>
    /// NONE stands for no stored status, so comparisons don't need a case of their own for it.
    /// </summary>
    private CoppaStatus Status => _game.Terms.TryGetCoppaStatus(out var status) ? status : CoppaStatus.NONE;

    /// <summary>Signs in where children under 13 need their parents.</summary>
    private void Begin(bool again = false)
    {
        // Signing in and setting the constants are done again after a restart. Tests that want
        // other values have to set them after this call.
        if (again) _game.Restart();
        _game.SignIn();
        ((IPlayerSetter)_game.Service.GetPlayer()).SetCountryCode("DE");
        Set("useCoppa", "true");
        Set("coppaCountries", """{"US":10,"DE":13}""");
    }

    private void UsePhone(int adultAge)
    {
        _game.Service.GetDeviceInfo().GetExtension().SetOsCode(OsCode.Android);
        Set("useAgeGateAndroid", "True");
        Set("ageGateAdultAge", adultAge.ToString(CultureInfo.InvariantCulture));
    }

    private void Set(string key, string value) => _game.Service.GetVexa2().GetExtension().SetConstants(key, value);

    private Heard Ask()
    {
        var heard = new Heard();
        _game.Terms.ShowCoppa(heard.Hear);
        // Waits for any of three signs, because a round may end without opening anything; waiting
        // for the dialog alone would then never finish.
        _game.Game.Until(() => heard.IsOpen || heard.IsOver || _game.Service.ContainsUi());
        _game.Game.Host.Run(3);
        return heard;
    }

    private void TellBirthday(string year)
    {
        // The year is known by its limit of four characters. Day and month both get "1", so the
        // birthday is 1 January.
        foreach (var field in _game.All<InputField>()) field.Text = field.Limit == 4 ? year : "1";
        _game.Press("OK");
    }

    private void CloseRefusal(int decision)
    {
        // Any other decision brings no popup, and waiting for one would not end.
        if (decision != 5) return;
        _game.Game.Until(() => _game.Dialog.GetComponent<Popup>() is not null);
        _game.Game.Host.Run(2);
        _game.Press("OK");
    }

    private string End(Heard heard)
    {
        _game.Game.Until(() => heard.IsOver);
        return heard.ToString();
    }
}
