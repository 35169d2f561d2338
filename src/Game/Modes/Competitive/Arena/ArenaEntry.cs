using Network;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>Asks the server for matches, one at a time.</summary>
internal sealed class ArenaEntry
{
    private OwedRequest? _owed;
    private bool _isAsked;

    /// <summary>A match is on its way, or will be asked for as soon as the client is idle.</summary>
    public bool IsWaiting => _isAsked || _owed is { IsOwed: true };

    private static Client Client => NetworkManager.Instance.Client;

    private static DataManager Player => DataManager.Instance;

    /// <param name="isQuick">Only its result is wanted.</param>
    public void Ask(int formation, bool isQuick)
    {
        if (IsWaiting) return;
        _owed = Client.Owe(() =>
        {
            Player.QuickMatchPlaying = isQuick;
            return _isAsked = Client.ReqArenaEnter(Player.ArenaType, formation);
        });
    }

    /// <summary>It has come, was refused, or isn't wanted any more.</summary>
    public void End()
    {
        _owed?.TakeBack();
        (_owed, _isAsked) = (null, false);
    }

    /// <summary>To be asked in each frame. A connection that was lost brings no match.</summary>
    /// <returns>Whether one was just lost.</returns>
    public bool CheckLost()
    {
        if (!IsWaiting || (Client.IsConnect && !Client.IsReconnectFlow)) return false;
        End();
        return true;
    }
}
