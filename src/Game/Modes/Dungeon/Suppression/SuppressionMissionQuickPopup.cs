using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Modes.Dungeon.Common;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.Suppression;

/// <summary>Asks how many requests are to be used on a level at which somebody wanted was beaten before.</summary>
public sealed class SuppressionMissionQuickPopup : BasePopup
{
    private readonly AreaGround _ground = new();
    private readonly FallenHeap _fallen = new();
    private readonly Label _levelText = new() { Size = 44f, Align = TextAlign.Center };
    private readonly CountChoice _count = new();

    private TableEventSummon? _tableData;
    private int _level;

    public SuppressionMissionQuickPopup()
    {
        confirmTID = "UI_Dungeon_QuickMatch";
        _count.Changed += _fallen.SetCount;
    }

    /// <param name="level">0 as long as nobody was beaten.</param>
    public void SetData(TableEventSummon row, int level)
    {
        (_tableData, _level, nameTID) = (row, level, row.TitleTID);
        _ground.SetData(DataManager.Instance.CurrentMapData?.TableData);
        var monster = TableManager.Instance.Group<EventSummonLevelDataGroup>()?.FindData(row.ID).FirstOrDefault()?.EventSummonMonster;
        if (TableManager.Instance.Get<TableCharacter>(monster ?? 0) is { } character) _fallen.SetData(character);
        _count.SetData((eDefineGoods)row.MetaID, Requests.Most(row));
        SetText();
    }

    public override void SetText()
    {
        base.SetText();
        _levelText.Text = Texts.Format("UI_Dungeon_Level", Math.Max(1, _level));
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.EventMonsterRewarded) ClosePopup();
        else if (data.Type == EventType.GoodsUpdate && _tableData is { } row) _count.SetMost(Requests.Most(row));
    }

    public override void OnClickConfirm()
    {
        var (client, row, level, count) = (NetworkManager.Instance.Client, _tableData, _level, _count.Count);
        if (count == 0) ToastMessage.Show("UI_Dungeon_Warning_Message_1");
        else if (level < 1) ToastMessage.Show("UI_Dungeon_QuickMatch_Locked");
        else if (row is not null) client.Owe(() => client.ReqSummonMonsterReward(row.ID, level, count, true));
        base.OnClickConfirm();
    }

    protected override Control CreateLayout()
    {
        var clear = ConfirmButton();
        (clear.Icon, clear.Height) = ("haste", 118f);
        return Wire(new Dialog
        {
            SheetWidth = 892f,
            Content = [new Control { Height = 330f, ClipsChildren = true, ClipCorner = 32f, Children = [_ground, _fallen] }, _levelText, _count],
            Buttons = [clear],
        });
    }
}
