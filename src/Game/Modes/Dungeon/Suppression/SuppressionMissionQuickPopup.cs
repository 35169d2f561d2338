/*
 * Spends several requests at once on a beaten level of the wanted monster. SetData takes the row
 * and level and fills the pictures and the counter, whose limit then follows each goods update.
 * Confirming sends the reward request, and the event that answers it closes the popup.
 */
using Honeymoor.Game.Modes.Dungeon.Common;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.Suppression;

/// <summary>Asks how many requests are to be used on a level at which somebody wanted was beaten before.</summary>
public sealed class SuppressionMissionQuickPopup : QuickClearPopup
{
    private readonly AreaGround _ground = new();

    private TableEventSummon? _tableData;
    private int _level;

    protected override Control Place => _ground;

    /// <summary>
    /// Shows at least 1, while _level keeps its 0 for OnClickConfirm to refuse.
    /// </summary>
    protected override int Level => Math.Max(1, _level);

    /// <param name="level">0 as long as nobody was beaten.</param>
    public void SetData(TableEventSummon row, int level)
    {
        (_tableData, _level, nameTID) = (row, level, row.TitleTID);
        _ground.SetData(DataManager.Instance.RegionMap);
        // The picture is that of the first level's monster, whichever level is cleared.
        var monster = TableManager.Instance.Group<EventSummonLevelDataGroup>()?.FindData(row.ID).FirstOrDefault()?.EventSummonMonster;
        if (TableManager.Instance.Get<TableCharacter>(monster ?? 0) is { } character) Fallen.SetData(character);
        // With 7 held at a price of 2, the counter allows up to 3.
        Count.SetData((eDefineGoods)row.MetaID, Requests.Most(row));
        SetText();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.EventMonsterRewarded) ClosePopup();
        else if (data.Type == EventType.GoodsUpdate && _tableData is { } row) Count.SetMost(Requests.Most(row));
    }

    public override void OnClickConfirm()
    {
        // Copied to locals, so that the owed request keeps these values even if the fields change
        // before it is sent.
        var (client, row, level, count) = (NetworkManager.Instance.Client, _tableData, _level, Count.Count);
        if (count == 0) ToastMessage.Show("UI_Dungeon_Warning_Message_1");
        else if (level < 1) ToastMessage.Show("UI_Dungeon_QuickMatch_Locked");
        else if (row is not null) client.Owe(() => client.ReqSummonMonsterReward(row.ID, level, count, true));
        base.OnClickConfirm();
    }
}
