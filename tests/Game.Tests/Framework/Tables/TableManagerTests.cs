/*
 * Follows the static tables from the first languages to a full load, and the records that
 * TableManager saves to disk. TableManager.Instance is reached anew through Manager, and each test
 * starts from a TestGame without tables, so those that need them call WithTables first. Failed
 * loads are provoked by registering another source under the name of an asset. Background work is
 * driven by Wait and Until.
 */
using Honeymoor.Engine;
using Shared.StaticData;

namespace Honeymoor.Game.Tests.Framework;

public sealed class TableManagerTests : IDisposable
{
    private readonly TestGame _game = new();

    private static TableManager Manager => TableManager.Instance;

    [Fact]
    public void Languages_are_there_before_anything_else()
    {
        Assert.Equal("Deutsch", Manager.Get<TableLanguage>(15)!.Name);
        Assert.False(Manager.IsInit);
        Assert.Null(Manager.TableConstant);
        Manager.LoadData();
        // Languages were already there before LoadData, so a load that added instead of replacing
        // would show up as repeated IDs.
        Assert.Equal(Manager.GetGroup<TableLanguage>()!.GetList().Count, Manager.GetGroup<TableLanguage>()!.GetList().Select(row => row.ID).Distinct().Count());
    }

    [Fact]
    public void The_whole_way_of_the_resources_ends_with_loaded_tables()
    {
        ResourceManager.Instance.CheckForCatalogUpdates();
        // The flag has to be up as soon as the call returns, before any frame has run.
        Assert.True(ResourceManager.Instance.UpdateChecking);
        _game.Until(static () => ResourceManager.Instance.ResourceChecked);

        Assert.True(Manager.IsInit);
        Assert.NotEmpty(Manager.GetGroup<TableCharacter>()!.GetList());
        Assert.NotEqual("", Texts.Find("Character_Target_Nearest"));
        Assert.Empty(_game.Host.Errors);
    }

    [Fact]
    public void The_tables_know_how_large_the_screen_is()
    {
        _game.WithTables();
        Assert.Equal((Screen.Width, Screen.LeastHeight), (Manager.TableConstant!.ResolutionX, Manager.TableConstant.ResolutionY));
    }

    [Fact]
    public void A_broken_load_keeps_the_old_tables_and_can_be_read_by_the_title()
    {
        _game.WithTables();
        var assets = _game.Runtime.Services.Get<Assets>();
        // Replaces the table source only after a good load, so that there are old tables to keep.
        // The exception isn't thrown at the caller but kept for GetDownloadException.
        assets.Register<StaticInfoAsset>(GameAssets.Tables, () => throw new InvalidDataException("tables/TableItem.json: broken"), true, GameAssets.Tables);

        _game.Wait(() => ResourceManager.Instance.LoadData());

        Assert.Contains("TableItem", ResourceManager.Instance.GetDownloadException()!.Message);
        Assert.False(ResourceManager.Instance.ResourceChecked);
        Assert.NotEmpty(Manager.GetGroup<TableCharacter>()!.GetList());
    }

    [Fact]
    public void A_language_without_texts_keeps_the_old_ones()
    {
        _game.WithTables();
        var count = Manager.TextTableData.Count;
        _game.Runtime.Services.Get<Assets>().Register<IReadOnlyList<TextFile>>("Table_en", () => [], true);
        _game.Wait(() => Manager.LoadTextAsync());
        Assert.Equal(count, Manager.TextTableData.Count);
    }

    [Fact]
    public void Records_are_stored_in_order_and_unreadable_ones_set_aside()
    {
        var path = Path.Combine(_game.Folder, "Save.sav");
        // A missing file is no error: the single error counted at the end belongs to the
        // unreadable file.
        Assert.Null(Manager.LoadTable<Record>(path, EncryptionType.AES, "p"));

        var record = new Record { Number = 1 };
        // The first save is left running while the record changes and a second one is written. If
        // the older write landed last, the file would hold 1, so the test waits for it before it
        // reads.
        var first = Manager.SaveTableAsync(record, path, EncryptionType.AES, "p");
        record.Number = 2;
        Assert.True(Manager.SaveTable(record, path, EncryptionType.AES, "p"));
        _game.Wait(() => first);
        Assert.Equal(2, Manager.LoadTable<Record>(path, EncryptionType.AES, "p")!.Number);

        record.Number = 3;
        _ = Manager.SaveTableAsync(record, path, EncryptionType.AES, "p");
        // The task is dropped on purpose: FlushSaves alone must see to it that 3 is on disk when
        // it returns.
        Manager.FlushSaves();
        Assert.Equal(3, Manager.LoadTable<Record>(path, EncryptionType.AES, "p")!.Number);

        // A wrong password makes the file unreadable. Loading then gives null, moves the file to a
        // longer name beside it and reports one error, so the player's data isn't overwritten by
        // the next save.
        Assert.Null(Manager.LoadTable<Record>(path, EncryptionType.AES, "another"));
        Assert.False(File.Exists(path));
        Assert.Single(Directory.GetFiles(_game.Folder, "Save.sav.*"));
        Assert.Single(_game.Host.Errors);
    }

    public void Dispose() => _game.Dispose();

    private sealed class Record
    {
        public int Number;
    }
}
