namespace Honeymoor.Game.Service;

// Pages of the publisher. There is nothing to show them yet, so each counts as closed at once.
public sealed partial class ZED5Manager
{
    public void ShowWebView(string address) { }

    public void ShowForumIntroWebView(Action closed) => closed();

    public void ShowPromotionWebView(int location) { }
}
