namespace Honeymoor.Framework;

/// <summary>
/// Base of every scene: the back key, the messages that any moment may need, the waits and the announcements. What it
/// shows beside them is the scene's own <see cref="BaseView.CreateLayout"/>.
/// </summary>
public abstract partial class BaseScene : BaseView
{
    /// <summary>Covers everything while a map is loaded; scenes may have one of their own, or none.</summary>
    protected BasePopup? loadingPopup;

    /// <summary>Shown while the server keeps the game waiting.</summary>
    protected Control? NetworkConnectionPopup;

    protected BasePopup? ExitPopup;

    private Watermark? _watermark;

    /// <summary>Says how a scene is made: its view on the canvas, and above it the overlay with all messages.</summary>
    public static void Register<T>(Runtime runtime, string name) where T : BaseScene, new() => runtime.Scenes.Register(name, scene =>
    {
        var view = new T();
        // The messages come first: whatever the scene does when it wakes may need them.
        scene.Add(view.CreateOverlay());
        scene.Add(new Control(UIManager.RootCanvasName).With(new Canvas())).Place(view);
    });

    public override void ReloadData()
    {
        UIManager.Instance.InitGetter();
        if (ExitPopup is not null)
        {
            ExitPopup.OnConfirmClicked -= OnClickExitGame;
            ExitPopup.OnConfirmClicked += OnClickExitGame;
        }
        OnExposeAnnounce();
    }

    /// <summary>The world was stopped, went on, or changed its speed.</summary>
    public virtual void PauseScene() { }

    /// <summary>The back key. Scenes close what is open first, in their own order.</summary>
    public virtual bool EscapeScene()
    {
        if (UIManager.Instance.EscapeTarget is SystemMessagePopup message) ClosePopup(message);
        else if (ExitPopup is { IsActive: true }) ExitPopup.ClosePopup();
        else ExitPopup?.OpenPopup();
        return true;
    }

    /// <summary>Marks the screen with who plays, for players whose configuration asks for it.</summary>
    public virtual void SetWatermark()
    {
        _watermark?.Destroy();
        _watermark = null;
        if (Runtime.Services.Find<IPlayerState>() is not { ShowsWatermark: true }) return;
        if (Runtime.Services.Find<IGameConnection>() is { WatermarkText: var mark } && !string.IsNullOrWhiteSpace(mark))
            Overlay.Add(_watermark = new Watermark(mark));
    }

    public virtual void SetLoadingPopupEnabled(bool enabled) => loadingPopup?.SetPopupEnabled(enabled);

    public bool IsLoadingPopupEnabled() => loadingPopup is { IsActive: true };

    /// <summary>Runs once, when the scene begins.</summary>
    public virtual void SetResolution() { }

    /// <summary>Closes an open popup as its close button would, unless others of its group wait for that. False when it isn't open.</summary>
    public static bool ClosePopup(BasePopup? popup)
    {
        if (!popup.Exists() || !popup.IsActive) return false;
        if (UIManager.Instance.GetQueueCount(popup.GroupID) == 0) popup.OnClickClose();
        return true;
    }

    /// <summary>The same for the one of a scene's own popups that lies on top. Nothing closes below a message or another popup.</summary>
    protected static bool CloseOnTop(IReadOnlyList<BasePopup> own) => UIManager.Instance.EscapeTarget is { } top && own.Contains(top) && ClosePopup(top);

    public bool CloseExitPopup() => ClosePopup(ExitPopup);

    public void OnClickExitGame() => Runtime.Quit();

    /// <summary>Gives the sounds the volumes that the player chose.</summary>
    public void ResetSoundVolume()
    {
        if (Runtime.Services.Find<IPlayerState>() is not { } player) return;
        SoundManager.Instance.SetMusicVolume(player.MusicVolume);
        SoundManager.Instance.SetEffectVolume(player.EffectVolume);
        SoundManager.Instance.SetUIVolume(player.EffectVolume);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        switch (data.Type)
        {
            case EventType.Pause or EventType.TimeScale:
                PauseScene();
                break;
            case EventType.Loading:
                SetLoadingPopupEnabled(data.Get<bool>(0));
                break;
            case EventType.AccountChannelRefresh:
                Runtime.Services.Find<IServiceBridge>()?.ReportPlayerId();
                break;
            case EventType.DuplicateLogin:
                GlobalManager.Instance.Quitted = true;
                SystemMessagePopup.Show(SystemMessagePopup.ButtonType.OneButton, "System_PopupTitle_1", "System_AccountMessage_4", "System_Popup_11",
                    "System_Popup_12")
                    ?.AddOnClosed(Runtime.Quit);
                break;
            case EventType.AnnounceUpdate:
                OnExposeAnnounce();
                break;
        }
    }

    protected override void OnStart()
    {
        // Popups of the scene before must neither be closed by the back key nor keep anybody waiting.
        UIManager.Instance.ResetEscapePopupTargets();
        UIManager.Instance.FlushingAllQueue();
        // A story that was being told there has ended with it, and a victory may wait for that.
        UIManager.Instance.EndDialogEvent();
        base.OnStart();
        SetResolution();
        ReloadData();
        SetWatermark();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (HasStarted) ReloadData();
    }

    protected override void OnFrame()
    {
        if (Runtime.Input.WasReleased(Key.Back))
        {
            if (Interaction.Of(Runtime).OpenDropDown is { IsOpen: true } choice) choice.Close();
            else EscapeScene();
        }
        if (GlobalManager.Instance.Started) NetworkConnectionPopup?.SetActive(IsWaiting);
    }

    protected override void OnDestroyed()
    {
        Runtime.Services.Find<IPlayerState>()?.SaveArena();
        ResourceManager.InstanceOrNone?.ReturnViewResources(character: true);
        base.OnDestroyed();
    }

    protected override void OnQuit()
    {
        // A victory may wait for the end of its story.
        UIManager.Instance.EndDialogEvent();
        GlobalManager.Instance.Quitted = true;
        GlobalManager.Instance.DisconnectNetwork();
    }

    private bool IsWaiting =>
        Runtime.Services.Find<IGameConnection>() is { IsReconnectFlow: true } or { ShowNetworkConnectionPopup: true }
        || Runtime.Services.Find<IServiceBridge>() is { IsWaiting: true };
}
