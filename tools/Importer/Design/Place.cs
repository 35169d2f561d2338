namespace Honeymoor.Importer.Design;

/// <summary>A line of a file of the design data.</summary>
public readonly record struct Place(string File, int Line)
{
    public override string ToString() => FormattableString.Invariant($"{File}, line {Line}");
}
