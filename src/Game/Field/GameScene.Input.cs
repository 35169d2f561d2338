using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Field;

/// <summary>The back key, players who are away, and the events that the scene itself serves.</summary>
public partial class GameScene
{
    /// <summary>Seconds without a touch after which the sleep mode opens. Whoever works beside the game wants to see and hear it.</summary>
    private const float MaxTimeWithoutInput = 1800f;

    private float _timeWithoutInput;

    /// <summary>Saves power while nobody plays; its layout sets it here.</summary>
    public BasePopup? SleepModePopup { get; set; }

    /// <summary>True when nothing was left to close.</summary>
    public override bool EscapeScene()
    {
        if (Service.CloseLastUI()) return false;
        if (IsDungeon)
        {
            if (DungeonWidget?.EscapeWidget() == true) DungeonWidget.OnClickQuit();
            return DungeonWidget is null;
        }
        if (ClosePopup(SleepModePopup) || Widget?.EscapeWidget() == false) return false;
        return base.EscapeScene();
    }

    public override void UpdateEvent(EventData data)
    {
        UpdateBattleEvent(data);
        switch (data.Type)
        {
            case EventType.SleepModePopup:
                SleepModePopup?.SetPopupEnabled(true);
                break;
            case EventType.SleepModePopupClosed:
                _timeWithoutInput = 0f;
                break;
            case EventType.HideWidget:
                if ((IsDungeon ? (HudWidget?)DungeonWidget : Widget) is { } widget) widget.Object.SetActive(!widget.Object.ActiveSelf);
                break;
            case EventType.Popup or EventType.QuestComplete:
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    private void CheckForInput()
    {
        if (World.MapTable is { MapType: eDefineMapType.Field })
        {
            if (SleepModePopup is { IsActive: true } || UIManager.Instance.AutoSummongData is not null) return;
            if (!World.Pause && !Runtime.Input.IsAnyHeld)
            {
                _timeWithoutInput += Clock.RealDelta;
                if (_timeWithoutInput >= MaxTimeWithoutInput) EventManager.Instance.DispatchEvent(EventType.SleepModePopup);
                return;
            }
        }
        _timeWithoutInput = 0f;
    }
}
