using System.Text;
using Common;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Framework;

public sealed partial class UIManager
{
    private bool _itemLogChanged;

    /// <summary>Id of the dialog event that is being played; 0 for none.</summary>
    public long DialogEventTID { get; private set; }

    /// <summary>Days, hours and minutes that there are, and always the seconds, with spaces between them; empty below zero.</summary>
    public static string GetRemainTimeText(TimeSpan remainTime)
    {
        if (remainTime < TimeSpan.Zero) return "";
        var text = new StringBuilder();
        if (remainTime.Days > 0) text.Append(Texts.Format(TimeTexts.DayTID, remainTime.Days)).Append(' ');
        if (remainTime.Hours > 0) text.Append(Texts.Format(TimeTexts.HourTID, remainTime.Hours)).Append(' ');
        if (remainTime.Minutes > 0) text.Append(Texts.Format(TimeTexts.MinuteTID, remainTime.Minutes)).Append(' ');
        return text.Append(Texts.Format(TimeTexts.SecondTID, remainTime.Seconds)).ToString();
    }

    /// <summary>Tells the player what the server refused, in a toast.</summary>
    /// <param name="showDefaultCode">Shows the bare code when there is no text for it; else nothing.</param>
    public static void ShowPacketErrorMessage(int errorCode, bool showDefaultCode)
    {
        var code = (eErrorCode)errorCode;
        if (TableManager.Instance.Context.Group<ErrorCodeTextDataGroup>()?.GetTID(code) is { Length: > 0 } tID) ToastMessage.Show(tID);
        else if (showDefaultCode) ToastMessage.ShowText($"Error({errorCode}) {code} ");
    }

    /// <summary>Any number of changes in one frame tell the item log's listeners once.</summary>
    public void ReserveItemLogUpdate() => _itemLogChanged = true;

    /// <summary>Plays the dialogs and cut scenes of a moment on the field, each once in the player's life. False when there is nothing to play.</summary>
    public bool PlayDialogEvent(eDefineDialogEventType eventType, long mapID, long mapRank)
    {
        if (eventType == eDefineDialogEventType.BossSpawned) WarpToBossMonster();
        if (FindDialogEvent(eventType, mapID, mapRank) is not { } row || Runtime.Services.Find<IPlayerState>() is not { } player) return false;
        player.LastSeenDialogEventTID = Math.Max(player.LastSeenDialogEventTID, row.ID);
        DialogEventTID = row.ID;
        if (row.PortraitID != 0) FrameworkEvents.PortraitDialog.Raise(row.PortraitID);
        if (row.CutsceneID != 0) FrameworkEvents.CutscenePopup.Raise(row.CutsceneID);
        return true;
    }

    /// <summary>What a moment on the field would play; null when there is nothing, or the player has seen it.</summary>
    public TableDialogEvent? FindDialogEvent(eDefineDialogEventType eventType, long mapID, long mapRank) =>
        TableManager.Instance.Context.Group<DialogEventDataGroup>()?.FindTable(eventType, mapID, mapRank) is { } row and not { PortraitID: 0, CutsceneID: 0 }
        && Runtime.Services.Find<IPlayerState>() is { } player && (row.ID > player.LastSeenDialogEventTID || player.ForcedPlayDialogEvent)
            ? row
            : null;

    public void WarpToBossMonster()
    {
        if (Runtime.Services.Find<IGameWorld>()?.MapTable is { MapType: eDefineMapType.Field })
            EventManager.Instance.DispatchEvent(EventType.WarpToBossMonster);
    }

    /// <summary>What played has ended: the field goes on from where it waited.</summary>
    public void EndDialogEvent()
    {
        var row = TableManager.Instance.Get<TableDialogEvent>(DialogEventTID);
        DialogEventTID = 0;
        switch ((eDefineDialogEventType?)row?.Type)
        {
            case eDefineDialogEventType.RankUp:
                EventManager.Instance.DispatchEvent(EventType.CheckAutoBossMonsterSpawn);
                break;
            case eDefineDialogEventType.BossKilled:
                GoOnAfterBoss();
                break;
        }
    }

    protected override void OnLateFrame()
    {
        if (!_itemLogChanged) return;
        _itemLogChanged = false;
        EventManager.Instance.DispatchEvent(EventType.ItemLogUpdate);
    }

    private void GoOnAfterBoss()
    {
        if (Runtime.Services.Find<IPlayerState>() is not { } player) return;
        if (player.MapRank == player.MaxMapRank) Runtime.Services.Find<IGameConnection>()?.ReqClearMap();
        else if (TableManager.Instance.Context.Group<MapDataGroup>()?.GetTableByRegionRank(player.MapRank + 1) is { } next)
            FrameworkEvents.MapRankChange.Raise(next.ID, player.MapRank + 1);
    }
}
