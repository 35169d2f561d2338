namespace Honeymoor.Game.Service;

// Messages that reach the player while the game is closed.
public sealed partial class ZED5Manager
{
    public void SetLocalPush() { }

    public void CancelAllLocalPush() { }

    public void GetPushAllow() { }
}
