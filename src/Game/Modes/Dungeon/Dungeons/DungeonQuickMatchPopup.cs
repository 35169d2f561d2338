using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>Asks how many keys are to be used on a level that the party has beaten before.</summary>
public sealed class DungeonQuickMatchPopup : QuickClearPopup
{
    private readonly DungeonRoom _room = new() { ClipCorner = 32f };

    private TableDungeon? _dungeonTable;
    private int _dungeonLevel = 1;

    /// <summary>Asks for the rewards: the dungeon, its level and how many times.</summary>
    public Action<TableDungeon, int, int>? OnQuickMatch { get; set; }

    protected override Control Place => _room;

    protected override int Level => _dungeonLevel;

    private int Keys => (int)Math.Min(int.MaxValue, DataManager.Instance.BrevansData.GetGoods(_dungeonTable?.MetaID ?? eDefineGoods.None));

    public void SetData(TableDungeon row, int level)
    {
        (_dungeonTable, _dungeonLevel, nameTID) = (row, level, row.DungeonBannerName);
        _room.SetData(row);
        if (TableManager.Instance.Get<TableCharacter>(row.PortraitCharacter_1) is { } boss) Fallen.SetData(boss);
        Count.SetData(row.MetaID, Math.Max(1, Keys));
        SetText();
    }

    public override void OnClickConfirm()
    {
        if (_dungeonTable is not { } row) return;
        if (Keys < Count.Count)
        {
            ToastMessage.Show("UI_Dungeon_NoKey");
            return;
        }
        base.OnClickConfirm();
        OnQuickMatch?.Invoke(row, _dungeonLevel, Count.Count);
    }
}
