/*
 * Clears the local storage of the terms extension on each sign-out heard between Initialize and
 * Reset.
 */
namespace Korvath.Service.Internal;

/// <summary>Forgets the agreements of a player who signs out.</summary>
public sealed class AuthToTermsOfService(IAuthEvent auth, ITermsOfService termsOfService) : IInitialize, IReset
{
    private readonly ITermsOfServiceExtension _termsOfService = termsOfService.GetExtension();

    public void Initialize()
    {
        // Removing the handler first keeps a repeated Initialize from subscribing it twice.
        Reset();
        auth.OnSignOutEvent += OnSignOut;
    }

    public void Reset() => auth.OnSignOutEvent -= OnSignOut;

    private void OnSignOut(IAuth sender) => _termsOfService.GetLocalStorage().Clear();
}
