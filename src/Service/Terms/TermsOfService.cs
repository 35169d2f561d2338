namespace Korvath.Service.Internal;

/// <summary>There are no terms to agree to yet.</summary>
public sealed class TermsOfService : ITermsOfService, ITermsOfServiceExtension, ITermsOfServiceLocalStorage, IInitialize, IReset
{
    /// <summary>Raised when the terms close.</summary>
    public NotificationDelegate<IResult, TermsOfServiceShowCloseResponse>? OnShowEvent { get; set; }

    public ITermsOfServiceExtension GetExtension() => this;

    public ITermsOfServiceLocalStorage GetLocalStorage() => this;

    public void Clear() { }

    public void Initialize() { }

    public void Reset() { }
}
