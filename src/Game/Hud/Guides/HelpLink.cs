namespace Honeymoor.Game.Hud;

/// <summary>Leads from a button to a page of help. With <see cref="AutoShow"/> the page opens by itself the first time that a player sees the button.</summary>
public sealed class HelpLink(long helpTID = 0) : Component
{
    private long _helpTID = helpTID;

    public bool AutoShow { get; init; }

    /// <summary>The button for the place that dialogs and pages keep for it.</summary>
    public static RoundButton Button(long helpTID, bool autoShow = true)
    {
        var button = new RoundButton("info") { Name = "Help", Width = 76f };
        button.AddComponent(new HelpLink(helpTID) { AutoShow = autoShow });
        return button;
    }

    public void SetHelpTID(long id)
    {
        _helpTID = id;
        ShowAuto();
    }

    protected override void OnCreated()
    {
        if (Object is Pressable button) button.Clicked += OnClick;
    }

    protected override void OnStart() => ShowAuto();

    private void ShowAuto()
    {
        if (!AutoShow || !HasStarted || DataManager.Instance.BrevansSaveData is not { } save || save.HasHelp(_helpTID)) return;
        save.AddHelp(_helpTID);
        OnClick();
    }

    private void OnClick()
    {
        if (TableManager.Instance.Get<TableHelp>(_helpTID) is not null) GameEvents.ShowHelp.Raise(_helpTID);
    }
}
