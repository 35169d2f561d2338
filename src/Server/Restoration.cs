namespace Honeymoor.Server;

/// <summary>What a server did to its state because it couldn't read it. Whatever was replaced is kept beside it.</summary>
/// <param name="CopyTime">How old the copy is that took its place; null when there was none, so that everybody begins anew.</param>
/// <param name="IsWhole">Everything was replaced; else single entries.</param>
public sealed record Restoration(DateTime? CopyTime, bool IsWhole);
