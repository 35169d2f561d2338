namespace Korvath.Service.Internal;

/// <summary>Stands for players without an account in lists of providers. They sign in with the channel manager's own operations for guests.</summary>
public sealed class GuestIDProvider(IService service) : IIDProvider
{
    public string TypeName => "Korvath.Service.Auth.Provider.Internal.GuestIDProvider";

    public string PackageName => ServiceConstants.PackageName;

    public int ChannelCode => IDProviderConstants.GUEST_CHANNEL_CODE;

    public string ChannelKey => IDProviderConstants.GUEST_CHANNEL_KEY;

    public int Tier => 1000;

    /// <summary>A device that forgets its guest would lose them.</summary>
    public bool Supported => service.GetPlayer().UseSave();

    public bool Initialized => true;

    public void SignIn(ResultDelegate<IResult>? listener) => listener?.Invoke(ResultFactory.CreateResult(ErrorType.NOT_SUPPORTED));
}
