using Honeymoor.Game.Features.Heroes.Details;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

/// <summary>The turns of all styles, with the note that explains the chosen one.</summary>
public sealed class ChaosRuinBuffs
{
    private const int MostBuffs = 4;

    private readonly SkillTooltip _tooltip = new();
    private ChaosRuinBuffItem? _selected;
    private TableChaosRuins? _row;

    public ChaosRuinBuffs()
    {
        Items = [.. Enumerable.Range(0, MostBuffs).Select(_ => new ChaosRuinBuffItem { OnClickDelegate = OnClickBuffItem })];
        Tooltip = _tooltip.AsControl();
        Tooltip.SetActive(false);
        _tooltip.OnClose = Forget;
    }

    public IReadOnlyList<ChaosRuinBuffItem> Items { get; }

    /// <summary>Lies over everything else of the screen.</summary>
    public Control Tooltip { get; }

    /// <summary>The turns of this week, each with the time at which it begins.</summary>
    public IReadOnlyList<TableChaosRuins.BuffInfo> Buffs { get; private set; } = [];

    public void SetData(TableChaosRuins? row)
    {
        if (row != _row) Close();
        _row = row;
        Buffs = [.. (row?.ChaosRuinsBuff ?? []).Take(Items.Count)];
        for (var i = 0; i < Items.Count; i++)
        {
            Items[i].SetActive(i < Buffs.Count);
            if (i < Buffs.Count) Items[i].SetData(Buffs[i], Buffs[i].StanbyTime);
        }
    }

    /// <summary>Another tap on the same one closes the note.</summary>
    private void OnClickBuffItem(ChaosRuinBuffItem item)
    {
        var isOpen = _selected == item;
        Close();
        if (isOpen || TableManager.Instance.Get<TableBuff>(item.BuffID) is not { } buff) return;
        _selected = item;
        item.IsSelected = true;
        _tooltip.SetData(buff.SkillID);
        _tooltip.Open(item);
    }

    private void Close()
    {
        Forget();
        Tooltip.SetActive(false);
    }

    private void Forget()
    {
        _selected?.IsSelected = false;
        _selected = null;
    }
}
