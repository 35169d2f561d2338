using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>Asks how many keys are to be used on a level that the party has beaten before.</summary>
public sealed class DungeonQuickMatchPopup : BasePopup
{
    private readonly DungeonRoom _room = new() { ClipCorner = 32f };
    private readonly FallenHeap _fallen = new();
    private readonly Label _levelText = new() { Size = 44f, Align = TextAlign.Center };
    private readonly CountChoice _count = new();

    private TableDungeon? _dungeonTable;
    private int _dungeonLevel = 1;

    public DungeonQuickMatchPopup()
    {
        confirmTID = "UI_Dungeon_QuickMatch";
        _count.Changed += _fallen.SetCount;
    }

    /// <summary>Asks for the rewards: the dungeon, its level and how many times.</summary>
    public Action<TableDungeon, int, int>? OnQuickMatch { get; set; }

    private int Keys => (int)Math.Min(int.MaxValue, DataManager.Instance.BrevansData.GetGoods(_dungeonTable?.MetaID ?? eDefineGoods.None));

    public void SetData(TableDungeon row, int level)
    {
        (_dungeonTable, _dungeonLevel, nameTID) = (row, level, row.DungeonBannerName);
        _room.SetData(row);
        if (TableManager.Instance.Get<TableCharacter>(row.PortraitCharacter_1) is { } boss) _fallen.SetData(boss);
        _count.SetData(row.MetaID, Math.Max(1, Keys));
        SetText();
    }

    public override void SetText()
    {
        base.SetText();
        _levelText.Text = Texts.Format("UI_Dungeon_Level", _dungeonLevel);
    }

    public override void OnClickConfirm()
    {
        if (_dungeonTable is not { } row) return;
        if (Keys < _count.Count)
        {
            ToastMessage.Show("UI_Dungeon_NoKey");
            return;
        }
        base.OnClickConfirm();
        OnQuickMatch?.Invoke(row, _dungeonLevel, _count.Count);
    }

    protected override Control CreateLayout()
    {
        var clear = ConfirmButton();
        (clear.Icon, clear.Height) = ("haste", 118f);
        return Wire(new Dialog
        {
            SheetWidth = 892f,
            Content = [new Control { Height = 330f, ClipsChildren = true, ClipCorner = 32f, Children = [_room, _fallen] }, _levelText, _count],
            Buttons = [clear],
        });
    }
}
