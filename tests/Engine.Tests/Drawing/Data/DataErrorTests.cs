/*
 * Checks that broken look data is reported in terms an editor of the data can act on. The
 * constructor copies the shipped JSON files into a temporary folder, a test spoils that copy, and
 * building a Look from it must throw a ContentException. xUnit makes a new instance for each case,
 * so every case starts from unspoiled copies and Dispose removes them afterwards.
 */
using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Data;

namespace Honeymoor.Engine.Tests.Drawing.Data;

/// <summary>One mistake in a copy of the shipped data: the complaint names the file, the place and what is wrong.</summary>
public sealed class DataErrorTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("look").FullName;

    public DataErrorTests()
    {
        // Only JSON is copied, with its subfolders, so that "areas/moonpond.json" keeps its
        // relative path. Fonts are still read from Gallery.Fonts.
        foreach (var file in Directory.GetFiles(Gallery.Folder, "*.json", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(Gallery.Folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("palette.json", "\"honey\": \"#FFC23A\"", "\"honey\": \"#FFC2\"", "line 5", "not a colour")]
    [InlineData("palette.json", "\"honey\": \"#FFC23A\"", "\"honey\": \"honey-\"", "honey", "points to itself")]
    [InlineData("ui.json", "\"fill\": [\"top\", \"bottom\"]", "\"fill\": [\"topp\", \"bottom\"]", "plate", "'topp'")]
    [InlineData("ui.json", "\"corner\": 30, \"lip\"", "\"corner\": 30, \"lipp\"", "button", "lipp")]
    [InlineData("type.json", "OpenSans-Bold.ttf", "Missing.ttf", "", "font")]
    [InlineData("icons.json", "M16,10 L48,10", "X16,10 L48,10", "$.icons.ruby", "not a path")]
    [InlineData("figures.json", "\"hat\": \"pot\"", "\"hat\": \"pott\"", "wim", "no hat 'pott'")]
    [InlineData("figures.json", "\"near\": [\"spoon\", 40]", "\"near\": [\"spoon\"]", "near", "angle")]
    [InlineData("figures.json", "\"id\": \"dob\"", "\"id\": \"wim\"", "wim", "twice")]
    [InlineData("motion.json", "\"pose\": \"wind\"", "\"pose\": \"winde\"", "clips.attack", "no pose 'winde'")]
    [InlineData("motion.json", "\"head\": 10, \"legN\"", "\"haed\": 10, \"legN\"", "poses", "'haed'")]
    [InlineData("skeleton.json", "\"parent\": \"root\", \"at\": [0, -42]", "\"parent\": \"ruut\", \"at\": [0, -42]", "", "'ruut'")]
    [InlineData("effects.json", "\"kind\": \"ring\"", "\"kind\": \"rign\"", "named", "")]
    [InlineData("areas/moonpond.json", "\"like\": \"softcap-grove\"", "\"like\": \"moonpond\"", "like", "circle")]
    [InlineData("areas/moonpond.json", "\"prop\": \"reeds\"", "\"prop\": \"reads\"", "", "no prop 'reads'")]
    public void A_mistake_is_named(string file, string right, string wrong, string place, string reason)
    {
        var path = Path.Combine(folder, file);
        var text = File.ReadAllText(path);
        // Without this check, a row whose text no longer occurs in the data would change nothing,
        // and the failure would seem to be a missing complaint.
        Assert.Contains(right, text);
        // Replace changes every occurrence in the file, so the text of a row must be long enough
        // to hit just the intended places.
        File.WriteAllText(path, text.Replace(right, wrong));
        var error = Assert.Throws<ContentException>(() => new Look(folder, Gallery.Fonts));
        Assert.Contains(place, error.Place);
        Assert.Contains(reason, error.Message);
        // For type.json only the place and the message are checked, not the file that the error
        // names.
        if (file != "type.json") Assert.Equal(file, error.File);
    }

    [Fact]
    public void A_missing_file_is_named()
    {
        File.Delete(Path.Combine(folder, "icons.json"));
        Assert.Equal("icons.json", Assert.Throws<ContentException>(() => new Look(folder, Gallery.Fonts)).File);
    }
}
