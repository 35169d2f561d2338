/*
 * Lists the servers of DataManager's configuration and keeps one of them as the selection. Opening
 * picks the first, a click on a row picks another, and both rebuild the rows to move the mark.
 * Only confirming writes the choice to DataManager.
 */
namespace Honeymoor.Game.Title.Popups;

/// <summary>Lets the player choose where to play.</summary>
public sealed class ServerListPopup : BasePopup
{
    private readonly Column _list = new("Servers") { Gap = 14f };

    public ServerListPopup()
    {
        nameTID = "UI_Server_Title";
        confirmTID = "System_Popup_11";
    }

    public ServerListConfig.ServerInfo? SelectedServerInfoData { get; private set; }

    public override void OpenPopup()
    {
        base.OpenPopup();
        // Set before ReloadData, which compares each row with it. An earlier choice isn't kept on
        // reopening, and an empty list gives null.
        SelectedServerInfoData = Servers.FirstOrDefault();
        ReloadData();
    }

    public override void ReloadData()
    {
        // Loops over a copy, since destroying a row changes the children being walked.
        foreach (var row in _list.Children.ToArray()) row.DestroyNow();
        foreach (var server in Servers)
        {
            var row = new RowButton { Text = server.Type, Icon = "villager", IsSelected = server == SelectedServerInfoData };
            row.Clicked += () => OnSelectedItem(server);
            _list.Add(row);
        }
    }

    /// <summary>The start waits for the choice, so there is no way out without one.</summary>
    public override bool EscapePopup() => false;

    public override void OnClickConfirm()
    {
        // With nothing selected the click has no effect, and the popup stays open.
        if (SelectedServerInfoData is not { } server) return;
        DataManager.ServerZone = server.Type;
        DataManager.Instance.ServerListConfig?.ResetCurrentServerInfo();
        DataManager.Instance.IsSelectServer = true;
        base.OnClickConfirm();
    }

    protected override Control CreateLayout()
    {
        var dialog = new Dialog { Content = [new ScrollView { MostHeight = 900f, Content = _list }], Buttons = [ConfirmButton()] };
        // Goes with EscapePopup: both ways of leaving without a choice are shut.
        dialog.CloseButton.SetActive(false);
        return Wire(dialog);
    }

    private static IReadOnlyList<ServerListConfig.ServerInfo> Servers => DataManager.Instance.ServerListConfig?.ServerList ?? [];

    private void OnSelectedItem(ServerListConfig.ServerInfo server)
    {
        SelectedServerInfoData = server;
        ReloadData();
    }
}
