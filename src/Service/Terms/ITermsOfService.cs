namespace Korvath.Service;

/// <summary>What the player agrees to.</summary>
public interface ITermsOfService
{
    ITermsOfServiceExtension GetExtension();
}

public interface ITermsOfServiceExtension
{
    ITermsOfServiceLocalStorage GetLocalStorage();
}

/// <summary>The agreements that are known here.</summary>
public interface ITermsOfServiceLocalStorage
{
    void Clear();
}

public record struct AgreementListItemData
{
    /// <summary>The code of the term.</summary>
    [JsonKey("type")]
    public string? Type { get; set; }

    [JsonKey("agreementFlag")]
    public string? AgreementFlag { get; set; }

    public readonly bool Agree => AgreementFlag == "Y";
}

/// <summary>How a player has left the terms.</summary>
/// <param name="Agreements">The terms that were shown.</param>
/// <param name="IsApplied">The server knows of it.</param>
public readonly record struct TermsOfServiceShowCloseResponse(AgreementListItemData[]? Agreements, bool IsApplied);
