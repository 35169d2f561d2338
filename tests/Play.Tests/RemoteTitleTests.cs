/*
 * Runs the title screen against a server whose published documents the tests rewrite:
 * configuration, server list, mirror and files to download. A test changes Documents first and
 * then goes past the splash with Tap, PassDoor or Enter, because the title acts on what it finds
 * there. PassDoor signs in as a guest, Start touches the ready title, and Enter joins both and
 * waits for the field. The game in _play and the list _opened belong to one test, as xUnit builds
 * a new instance for each.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Honeymoor.Engine;
using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Game.Title.Popups;
using Honeymoor.Server.Platform;

namespace Honeymoor.Play.Tests;

/// <summary>What the publisher may tell games that start somewhere else, all of it over the network.</summary>
public sealed class RemoteTitleTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor, so the game exists when the constructor adds
    /// its device.
    /// </summary>
    private readonly Play _play = Open(isOnNetwork: true);
    private readonly List<string> _opened = [];

    /// <summary>
    /// The device notes an address instead of opening a browser and reports success, which lets a
    /// test see where the game wanted to send the player.
    /// </summary>
    public RemoteTitleTests() => _play.Game.Runtime.Services.Add(new Device(_play.Game.Folder, address =>
    {
        _opened.Add(address.AbsoluteUri);
        return true;
    }));

    private PlatformDocuments Documents => _play.Server.Server.Documents;

    private JsonObject Configuration => Documents.Configuration;

    [Fact]
    public void A_forced_update_leads_to_the_store_and_ends_the_game()
    {
        (Configuration["ForcedUpdate"], Configuration["Recommendupdate"], Configuration["MarketUrl"]) = (true, true, "https://store.example/honeymoor");
        // Both flags are set, so this also shows that the forced update wins: the answer leads to
        // the store and ends the game, where a recommended one offers Later.
        Tap("OK");
        Assert.Equal(["https://store.example/honeymoor"], _opened);
        Assert.True(_play.Game.Runtime.QuitRequested);
    }

    [Fact]
    public void A_recommended_update_may_wait()
    {
        Configuration["Recommendupdate"] = true;
        Tap("Later");
        Enter();
        Assert.Empty(_opened);
    }

    [Fact]
    public void Servers_under_repair_let_nobody_in()
    {
        Configuration["CDNCheck"] = true;
        Tap("OK");
        Assert.True(_play.Game.Runtime.QuitRequested);
        // Quitting isn't enough: the sign-in must not even have appeared behind the message.
        Assert.Null(Find<AccountChannelPopup>());
    }

    [Fact]
    public void Some_players_start_with_the_mirror_of_the_configuration()
    {
        // The first visit is needed to learn the player's id, which then goes into the list of
        // those who get the mirror.
        Enter();
        var player = Client.PID;
        Configuration["LiveMirrorPids"] = new JsonArray(player);
        // EnableWatermark is the mark by which the mirror is recognised below. The mirror names
        // the player as well, so its own list agrees with the one that led to it.
        Documents.Mirror = new JsonObject
        {
            ["EnableWatermark"] = true, ["LiveMirrorPids"] = new JsonArray(player), ["KorvathS"] = new JsonObject { ["Zone"] = "real", ["UseLog"] = false },
        };
        GlobalManager.Instance.LoadScene(GlobalManager.TitleScene);
        _play.Until(static () => Title is { IsReady: true } && Player.CDNConfig!.EnableWatermark);
        // The second start must find the same account again and not create another guest.
        Assert.Equal(player, Client.PID);
    }

    [Fact]
    public void The_player_may_choose_among_the_servers()
    {
        Configuration["ShowServerList"] = true;
        // The clone is taken before the own entry is renamed, so the two differ in name. It is
        // also needed because a JSON node can have just one parent and couldn't stand in the list
        // twice.
        var (own, away) = (Documents.Servers[0]!.AsObject(), Documents.Servers[0]!.DeepClone().AsObject());
        (own["Type"], away["Port"]) = ("meadow", 1);
        // The entry with the wrong port goes first. A game that ignored the choice and took the
        // first server would end up at port 1.
        Documents.Servers.Insert(0, away);
        Title!.Splash.Skip();
        _play.Until(static () => Find<ServerListPopup>() is not null);
        _play.Tap(FindControl<RowButton>(Find<ServerListPopup>()!.Control, static row => row.Text == "meadow")!);
        _play.Tap(FindButton(Find<ServerListPopup>()!.Control, "OK")!);
        Enter();
        Assert.Equal(_play.Server.Server.Port, Player.Port);
        // This value hangs on the type and not on the game that Dispose ends, so it is put back to
        // "real" for the tests that follow.
        DataManager.ServerZone = "real";
    }

    [Fact]
    public void Staff_whose_name_or_code_is_wrong_are_asked_again()
    {
        (Configuration["EnableHxLogin"], Configuration["EnableHxOtp"]) = (true, true);
        var faults = _play.Server.Server.Faults;
        // The refusal strikes one request: "nobody" is turned away and "odo" gets through to the
        // question for the code.
        faults.Refuse("ReqLoginWithQXL", eErrorCode.IlligalQxlUserInfoLogin);
        PassDoor();
        SignInAsStaff("nobody");
        SignInAsStaff("odo");
        _play.Until(static () => Find<OtpLoginPopup>() is not null);
        // The code is checked only when the player starts, so the refusal is set on a later
        // request. Code 1 therefore seems accepted until Start, and then the popup returns.
        faults.Refuse("ReqCreateBrevans", eErrorCode.AbuseOTPLogin);
        TypeCode("1");
        Start();
        _play.Until(static () => Find<OtpLoginPopup>() is not null);
        TypeCode("2");
        Start();
        _play.Until(static () => Client.IsInPlay);
        // The values of the last attempt must be the ones kept, not those that were refused.
        Assert.Equal(("odo", 2), (Client.HxID, Client.HxOTP));

        void SignInAsStaff(string name)
        {
            _play.Until(static () => Find<KorvathLoginPopup>() is not null);
            var popup = Find<KorvathLoginPopup>()!;
            FindControl<InputField>(popup.Control)!.Text = name;
            _play.Tap(FindButton(popup.Control, "OK")!);
        }

        void TypeCode(string code)
        {
            var popup = Find<OtpLoginPopup>()!;
            FindControl<InputField>(popup.Control)!.Text = code;
            _play.Tap(FindButton(popup.Control, "OK")!);
        }
    }

    [Fact]
    public void Newer_files_are_downloaded_before_the_start()
    {
        Offer("Good night");
        PassDoor();
        Download();
        Assert.Equal("Good night", Texts.Find("Tip_Text_1"));

        // Also by somebody who has played meanwhile.
        Start();
        _play.EnterField();
        Offer("Good morning");
        // The player is known by now, so the title comes to the download without PassDoor.
        GlobalManager.Instance.LoadScene(GlobalManager.TitleScene);
        Download();
        Assert.Equal("Good morning", Texts.Find("Tip_Text_1"));

        void Download()
        {
            _play.Until(static () => Find<DownloadPopup>() is not null);
            _play.Tap(FindButton(Find<DownloadPopup>()!.Control, "Download")!);
            _play.Until(static () => Title is { IsReady: true });
        }
    }

    [Fact]
    public void A_download_needs_room()
    {
        // The declared size is larger than any free space, while the file itself stays small. The
        // game must decide by the catalogue, before it loads anything.
        Offer("Good night", size: long.MaxValue);
        PassDoor();
        _play.Until(static () => Find<DownloadPopup>() is not null);
        _play.Tap(FindButton(Find<DownloadPopup>()!.Control, "Download")!);
        Assert.NotNull(Message);
        _play.Tap(FindButton(Message!.Control, "OK")!);
        Assert.True(_play.Game.Runtime.QuitRequested);
    }

    public void Dispose() => _play.Dispose();

    /// <summary>Offers another version of the tips.</summary>
    private void Offer(string tip, long? size = null)
    {
        const string file = "texts/en/TableText.Tip.json";
        var bytes = Encoding.UTF8.GetBytes($$"""{"TableText": [{"ID": "Tip_Text_1", "Text": "{{tip}}"}]}""");
        // The hash belongs to the real bytes, while the size may be overridden by the caller. The
        // tip also goes in as the second value, so a new tip makes a catalogue that differs from
        // the last one.
        var catalogue = new AssetCatalogue("all", tip, [new AssetFile(file, size ?? bytes.Length, Convert.ToHexStringLower(SHA256.HashData(bytes)), ["Default"])]);
        // Points the server entry to the address from which this build loads its live files, where
        // the bundle below is served.
        Documents.Servers[0]!["RemoteLoadPath"] = _play.Game.Runtime.Services.Get<BuildSettings>().LiveBaseUrl;
        Documents.Bundle[file] = bytes;
        Documents.Bundle["catalogue.json"] = JsonSerializer.SerializeToUtf8Bytes(catalogue, JsonSerializerOptions.Web);
    }

    /// <summary>Answers the first question of the title.</summary>
    private void Tap(string button)
    {
        Title!.Splash.Skip();
        _play.Until(static () => Message is not null);
        _play.Tap(FindButton(Message!.Control, button)!);
    }

    private void PassDoor()
    {
        Title!.Splash.Skip();
        _play.Until(static () => Find<AccountChannelPopup>() is not null);
        Find<AccountChannelPopup>()!.Panel.OnClickGuest();
    }

    /// <summary>
    /// The title takes the touch only when it is ready; the point is the middle of a canvas of 1080
    /// by 1920.
    /// </summary>
    private void Start()
    {
        _play.Until(static () => Title is { IsReady: true });
        _play.Game.Host.Tap(540f, 960f);
    }

    private void Enter()
    {
        PassDoor();
        Start();
        _play.EnterField();
    }
}
