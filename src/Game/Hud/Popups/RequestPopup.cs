using Network;

namespace Honeymoor.Game.Hud;

/// <summary>
/// Asks before something is requested. The question stays until the request went out, which may have to wait for another answer;
/// closing it takes the request back.
/// </summary>
public abstract class RequestPopup : BasePopup
{
    private OwedRequest? _owed;

    /// <summary>Sends a request as soon as that is possible, and closes then.</summary>
    protected void CloseWith(Func<Client, bool> request)
    {
        if (_owed is { IsOwed: true }) return;
        var client = NetworkManager.Instance.Client;
        _owed = client.Owe(() =>
        {
            if (!request(client)) return false;
            base.OnClickConfirm();
            return true;
        });
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _owed?.TakeBack();
    }
}
