using Honeymoor.Importer;
using Honeymoor.Importer.Design;

// Writes the design data into the content folder. Run it at the root of the repository after every change of the design.
var root = args.Length > 0 ? args[0] : Directory.GetCurrentDirectory();
var content = Path.Combine(root, "content");
IReadOnlyDictionary<string, string> files;
try
{
    files = ContentImport.Run(new DesignFolder(Path.Combine(root, "design")));
}
catch (InvalidDataException refusal)
{
    Console.Error.WriteLine(refusal.Message);
    return 1;
}
foreach (var (name, text) in files)
{
    var path = Path.Combine(content, name);
    Directory.CreateDirectory(Path.GetDirectoryName(path)!);
    File.WriteAllText(path, text);
}

Console.WriteLine($"{files.Count} files, {files.Values.Sum(text => (long)text.Length) / 1024} KB");
return 0;
