using Honeymoor.Game.Service;

namespace Honeymoor.Game.Features.Settings.Accounts;

/// <summary>Who's there? The player chooses how to sign in, or adds another way back to their account.</summary>
public sealed class AccountChannelPopup : BasePopup
{
    private readonly AccountChannelPanel _panel = new(mostColumns: 2);

    public AccountChannelPopup()
    {
        nameTID = "UI_Account_Title";
    }

    /// <summary>Nobody is signed in yet, so the game waits for the choice.</summary>
    public bool IsNeeded { get; init; }

    public AccountChannelPanel Panel => _panel;

    public override void OpenPopup()
    {
        base.OpenPopup();
        if (IsNeeded) SignInManager.Instance.SetAuthCanceled(false);
    }

    public override void OnClickClose()
    {
        if (IsNeeded) SignInManager.Instance.SetAuthCanceled(true);
        base.OnClickClose();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [_panel.AsControl()] });
}
