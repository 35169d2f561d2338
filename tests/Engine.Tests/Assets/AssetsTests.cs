/*
 * Exercises Assets on a host without a display: keys, shared handles, background loading,
 * instances and downloads. Three folders under a temporary one stand for the shipped content, the
 * downloads and the service that offers newer files. The test framework makes a new instance for
 * each case, so cases share no files or handles. Loads that don't end at once finish only while
 * the host runs, which is why RunUntilDone keeps stepping it.
 */
using System.Numerics;
using Honeymoor.Engine.Drawing.Data;

namespace Honeymoor.Engine.Tests;

public sealed class AssetsTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly HeadlessHost _host = new();
    private readonly Assets _assets;

    public AssetsTests() =>
        _assets = new Assets(_host.Runtime, new AssetDelivery(_folder["content"], _folder["downloads"], new FolderSource(_folder["service"])));

    public void Dispose()
    {
        _host.Dispose();
        _folder.Dispose();
    }

    [Theory]
    [InlineData("")]
    [InlineData("/etc/passwd")]
    [InlineData("../secret.txt")]
    [InlineData("icons/../../secret.txt")]
    [InlineData("icons//coin.json")]
    [InlineData("icons\\..\\secret.txt")]
    [InlineData("C:/secret.txt")]
    [InlineData("icons/.")]
    [InlineData("icons/coin\n.json")]
    public void Keys_never_leave_their_folder(string key)
    {
        // The file lies beside the content folder, where a key such as "../secret.txt" would find
        // it if it were followed.
        _folder.Write("secret.txt", "secret");
        // The folder accepts each name, so a refusal comes from the check of the key itself.
        _assets.RegisterFolder("", _ => true, File.ReadAllText);
        Assert.False(_assets.Knows(key));
        // Questions and loads answer a bad key with false or null, while registering and resolving
        // throw.
        Assert.Null(_assets.Load<string>(key).Result);
        Assert.Null(_assets.Files.Find(key));
        Assert.Throws<ArgumentException>(() => _assets.Register(key, () => new SceneObject()));
        Assert.Throws<ArgumentException>(() => AssetPath.Resolve(_folder["content"], key));
    }

    [Fact]
    public void An_asset_is_made_once_and_forgotten_with_its_last_holder()
    {
        var made = 0;
        // The counter in the text shows how often the maker ran.
        _assets.Register("song", () => $"take {++made}", inBackground: false, "Sound");

        var first = _assets.Load<string>("song");
        var all = _assets.LoadAll<string>("Sound");
        Assert.Equal("take 1", first.Result);
        Assert.Equal(["take 1"], all.Result!);
        first.Release();
        // A second release of the same handle must not count, or it would use up the hold that
        // LoadAll still has and the next load would make "take 2".
        first.Release();
        Assert.False(first.IsValid);
        Assert.Equal("take 1", _assets.Load<string>("song").Result);
        all.Release();

        // An asset of another type gives null, just as an unknown key does.
        Assert.Null(_assets.Load<Template>("song").Result);
        Assert.Null(_assets.Load<string>("unknown").Result);
    }

    [Fact]
    public async Task Background_loads_end_on_the_games_thread()
    {
        var gameThread = Environment.CurrentManagedThreadId;
        var (madeOn, completedOn, attempts) = (0, 0, 0);
        _assets.Register("slow", () =>
        {
            madeOn = Environment.CurrentManagedThreadId;
            // The first attempt fails and the second succeeds, which shows below that a failure
            // isn't kept for later loads.
            return ++attempts == 1 ? throw new InvalidDataException("torn") : "whole";
        }, inBackground: true);

        var failing = _assets.LoadAsync<string>("slow");
        // The load can't be done yet, because it ends in a step of the host and none has run; the
        // handler below is therefore added in time.
        Assert.False(failing.IsDone);
        failing.Completed += _ => completedOn = Environment.CurrentManagedThreadId;
        RunUntilDone(failing);
        Assert.NotEqual(gameThread, madeOn);
        Assert.Equal(gameThread, completedOn);
        // The error of the maker is kept in the handle and comes out when its task is awaited.
        await Assert.ThrowsAsync<InvalidDataException>(() => failing.Task);

        var second = _assets.LoadAsync<string>("slow");
        RunUntilDone(second);
        Assert.Equal("whole", second.Result);
    }

    [Fact]
    public void Instances_know_their_place_before_their_hooks_run()
    {
        var parent = _host.Scene.AddNew("Parent");
        parent.LocalPosition = new Vector3(10f, 0f, 0f);
        var seen = Vector3.Zero;
        _assets.Register("Prefab/Drop", () =>
        {
            var drop = new SceneObject("Drop");
            // The component reports the position that it sees in its creation hook, the earliest
            // moment at which a wrong place would show.
            drop.AddComponent(new Place(position => seen = position));
            return drop;
        });

        var instance = _assets.Instantiate("Prefab/Drop", parent, new Vector3(12f, 0f, 3f));
        // The given position is in the world: the parent's offset of 10 isn't added to it.
        Assert.Equal(new Vector3(12f, 0f, 3f), seen);
        instance.Release();
        // The released instance leaves its parent by the end of the next step.
        _host.Run(1);
        Assert.Empty(parent.Children);
    }

    [Fact]
    public void Changed_content_is_downloaded_once_and_replaces_the_shipped_file()
    {
        _folder.Write("content/tables/heroes.json", "old");
        _folder.Write("content/tables/same.json", "same");
        _folder.Write("service/tables/heroes.json", "new and longer");
        _folder.Write("service/tables/same.json", "same");
        // The catalogue describes the service folder as it is now, so the files have to be written
        // first.
        Offer("2");

        Assert.Equal(["main"], Finish(_assets.CheckForCatalogUpdates())!);
        // Knowing of an update isn't enough: there is nothing to download until the new catalogue
        // has been taken over.
        Assert.Equal(0, Finish(_assets.GetDownloadSize("Default")));
        Finish(_assets.UpdateCatalogs(["main"]));
        Assert.Empty(Finish(_assets.CheckForCatalogUpdates())!);
        // Just the changed file counts, 14 bytes; the one with equal content is left out.
        Assert.Equal("new and longer".Length, Finish(_assets.GetDownloadSize("Default")));

        var download = _assets.Download("Default");
        RunUntilDone(download);
        Assert.Null(download.Error);
        Assert.Equal(1f, download.Progress);
        // Find now leads to the downloaded file in place of the shipped one, and nothing is left
        // to download.
        Assert.Equal("new and longer", File.ReadAllText(_assets.Files.Find("tables/heroes.json")!));
        Assert.Equal(0, Finish(_assets.GetDownloadSize("Default")));
    }

    [Fact]
    public void A_torn_download_fails_and_the_shipped_file_stays()
    {
        _folder.Write("content/heroes.json", "old");
        _folder.Write("service/heroes.json", "new!");
        Offer("2");
        Finish(_assets.UpdateCatalogs(["main"]));
        // Changed after the catalogue was made and of the same length, so the size can't give it
        // away and the content has to be checked.
        _folder.Write("service/heroes.json", "nev!");

        var download = _assets.Download("Default");
        RunUntilDone(download);
        Assert.IsType<InvalidDataException>(download.Error);
        Assert.Equal("old", File.ReadAllText(_assets.Files.Find("heroes.json")!));

        // The value is missing on the second line, and the error must name both the file and that
        // line.
        _folder.Write("service/catalogue.json", "{ \"name\": \"main\",\n \"version\": }");
        var check = _assets.CheckForCatalogUpdates();
        RunUntilDone(check);
        Assert.Contains("catalogue.json, line 2", Assert.IsType<ContentException>(check.Error).Message);
    }

    /// <summary>
    /// An entry without its fields, one with null for its files, and a text that is cut off.
    /// </summary>
    [Theory]
    [InlineData("[{}]")]
    [InlineData("[{ \"name\": \"main\", \"version\": \"2\", \"files\": null }]")]
    [InlineData("[{ \"name\": \"main\"")]
    public void A_broken_list_of_downloads_is_set_aside(string list)
    {
        _folder.Write("broken/catalogues.json", list);
        var files = new AssetDelivery(_folder["content"], _folder["broken"], new FolderSource(_folder["service"]));
        // The damaged list neither throws nor provides files, and afterwards it no longer lies
        // under its name, so a later start won't read it again.
        Assert.Null(files.Find("heroes.json"));
        Assert.False(File.Exists(Path.Combine(_folder["broken"], "catalogues.json")));
    }

    private void Offer(string version)
    {
        // Describes the folder before the catalogue itself is written into it, so the catalogue
        // doesn't list its own file.
        var catalogue = AssetCatalogue.Describe("main", version, _folder["service"], _ => ["Default"]);
        _folder.Write("service/catalogue.json", System.Text.Json.JsonSerializer.Serialize(catalogue, System.Text.Json.JsonSerializerOptions.Web));
    }

    /// <summary>
    /// For loads that must succeed; a test that expects an error calls RunUntilDone and looks at
    /// the handle.
    /// </summary>
    private T? Finish<T>(AssetHandle<T> handle)
    {
        RunUntilDone(handle);
        Assert.Null(handle.Error);
        return handle.Result;
    }

    /// <summary>
    /// Steps the host on the calling thread, which is the game's thread here, until the handle is
    /// done. A load that never ends fails the test after 20 seconds instead of hanging it.
    /// </summary>
    private void RunUntilDone(AssetHandle handle) =>
        Assert.True(SpinWait.SpinUntil(() =>
        {
            _host.Run(1);
            return handle.IsDone;
        }, TimeSpan.FromSeconds(20)));

    private sealed class Place(Action<Vector3> tell) : Component
    {
        protected override void OnCreated() => tell(Object.Position);
    }
}
