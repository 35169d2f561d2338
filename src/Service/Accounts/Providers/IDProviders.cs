using Korvath.Service.Internal;

namespace Korvath.Service;

/// <summary>The ways to sign in that come with the SDK.</summary>
internal static class IDProviders
{
    /// <summary>Makes them known to a new service, which starts them with itself.</summary>
    public static void AddTo(IService service)
    {
        service.SetPackage<IGooglePackage>(new GooglePackage(service));
        service.SetPackage<IApplePackage>(new ApplePackage(service));
        service.SetIDProvider<IGoogleIDProvider>(new GoogleIDProvider(service));
        service.SetIDProvider<IPGSIDProvider>(new PGSIDProvider(service));
        service.SetIDProvider<IAppleIDProvider>(new AppleIDProvider(service));
        service.SetIDProvider<IEmailAuth>(new EmailAuth(service));
    }
}
