namespace Honeymoor.Server.State;

/// <summary>All things of one kind that a player has.</summary>
internal interface IRecords
{
    /// <summary>What the kind is called in the store.</summary>
    string Kind { get; }

    /// <summary>Takes one thing from the store.</summary>
    void Load(string json);

    /// <summary>What changed since the last <see cref="Commit"/>; the text is null for what is gone.</summary>
    IEnumerable<(long ID, string? Json)> Changes();

    void Commit();

    /// <summary>Takes back every change since the last <see cref="Commit"/>.</summary>
    void Undo();

    /// <summary>The game has just been told everything.</summary>
    void ForgetNews();
}
