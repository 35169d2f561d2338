using System.Globalization;
using System.Text;

namespace Korvath.Service.Core.Utility;

// What becomes of a recording.
public static partial class SequenceDiagram
{
    private const string ScreenFonts = "Noto Sans KR, Noto Sans, Malgun Gothic, Verdana";
    private const string BookFont = "korvath Medium";

    /// <inheritdoc cref="CreatePlantUmlCode(SequenceDiagramData, string)"/>
    public static string? CreatePlantUmlCode(string option = "uml") => CreatePlantUmlCode(State.Data, option);

    /// <summary>
    /// Cleans a recording up and shows it in the system's browser, by the PlantUML server that the settings name. Without one
    /// it stays on this machine, as a text beside the game's files. For a handbook that text is written in any case.
    /// </summary>
    /// <param name="option">What the server is to make of it, such as "uml" or "png"; pictures show one page each.</param>
    /// <returns>The last address, or where the text lies; none when there is nothing to draw, or when it failed.</returns>
    public static string? CreatePlantUmlCode(SequenceDiagramData? sequenceDiagramData, string option = "uml")
    {
        if (sequenceDiagramData is not { } data) return null;
        try
        {
            DiagramCleaner.Clean(data.Items);
            var hasPages = option.Equals("png", StringComparison.OrdinalIgnoreCase);
            var address = HasServer ? Open(PlantUml.Write(data.Items, IsFriendly, ScreenFonts, hasPages), option, hasPages ? data.Items : []) : null;
            var file = IsFriendly || !HasServer ? WriteFile(data.FileName, PlantUml.Write(data.Items, IsFriendly, IsFriendly ? BookFont : ScreenFonts, hasPages)) : null;
            return address ?? file;
        }
        catch (Exception error)
        {
            Log.Error("SequenceDiagram", error);
            return null;
        }
    }

    public static string GetPlantUmlUrl(string data, string option) => $"{ServiceHost.Current.Settings.DiagramServer}{option}/{PlantUml.Encode(data)}";

    public static string GetPlantUmlUrl(string data, string option, int page) =>
        string.Create(CultureInfo.InvariantCulture, $"{ServiceHost.Current.Settings.DiagramServer}{option}/{page}/{PlantUml.Encode(data)}");

    private static bool HasServer => ServiceHost.Current.Settings.DiagramServer.Length > 0;

    private static string Open(string text, string option, List<ISequenceDiagramItem> items)
    {
        var breaks = items.Count(static item => item is SequenceDiagramItemNewPage);
        var addresses = breaks == 0 ? [GetPlantUmlUrl(text, option)] : Enumerable.Range(0, breaks + 1).Select(page => GetPlantUmlUrl(text, option, page)).ToArray();
        foreach (var address in addresses) GameEngine.OpenUrl(address);
        return addresses[^1];
    }

    private static string? WriteFile(string name, string text)
    {
        if (name.Length == 0) return null;
        var folder = Path.Combine(ServiceHost.Current.Runtime.Services.Get<Honeymoor.Engine.Device>().DataFolder, "Documentation", "plantuml");
        var path = Path.Combine(folder, FileNames.Clean($"{name}.txt"));
        SafeFile.Write(path, Encoding.UTF8.GetBytes(text));
        return path;
    }
}
