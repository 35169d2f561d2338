/*
 * Shows one kind of summon as a tab with its level and a gauge below. The owner passes in the tab
 * button, calls ReloadData for the numbers, and sets selection, mark and dot itself. A click goes
 * to OnClickDelegate unless the unlock condition holds it back.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>The tab of one kind of summons, with its level and the way to the next.</summary>
public sealed class SummonShopCategoryItem : Control
{
    private readonly PlateButton _tab;
    private readonly Label _levelValueText = new() { Size = 28f, Color = "butter" };
    private readonly Gauge _gachaCountProgressBar = new("exp") { Height = 30f, Grow = 1f };
    private readonly ContentConditionBlock? _conditionBlock;
    private readonly GuideHint _hint = new();

    /// <param name="unlockTID">What opens it; 0 for what is always open.</param>
    public SummonShopCategoryItem(eDefineGachaType gachaType, PlateButton tab, long unlockTID = 0) : base("Category")
    {
        (GachaType, _tab) = (gachaType, tab);
        _tab.Clicked += OnClick;
        // With 0 there is no block at all, and OnClick goes straight to the delegate.
        if (unlockTID != 0) _tab.Add((_conditionBlock = new ContentConditionBlock(unlockTID) { LockAnchor = Anchor.MiddleRight }).AsControl());
        _tab.Add(_hint);
        _hint.SetActive(false);
        Add(new Column
        {
            Gap = 10f,
            Children = [_tab, new Row { Gap = 14f, ChildAnchor = Anchor.Middle, Children = [_levelValueText, _gachaCountProgressBar] }],
        });
    }

    public eDefineGachaType GachaType { get; }

    public Action<eDefineGachaType>? OnClickDelegate { get; set; }

    public void ReloadData()
    {
        if (DataManager.Instance.GetGachaTypeData(GachaType) is not { } line) return;
        _levelValueText.Text = Texts.Format("UI_Common_Text_1", line.Level);
        // No level row and a count of 0 both mean the top level: the gauge is full and nothing is
        // divided by zero. Otherwise Exp 30 of 120 reads "30/120" and fills 0.25.
        var needed = line.LevelTableData?.LevelUpGachaCount ?? 0;
        _gachaCountProgressBar.Text = needed == 0 ? Texts.Find("UI_Common_MAX_1") : $"{line.Exp}/{needed}";
        _gachaCountProgressBar.Value = needed == 0 ? 1f : (float)line.Exp / needed;
    }

    public void Select(bool on) => _tab.IsSelected = on;

    /// <summary>The guide leads there.</summary>
    public void SetMark(bool on) => _hint.SetActive(on);

    public void SetRedDot(bool on) => _tab.HasDot = on;

    /// <summary>
    /// A tap on a locked tab is answered by the block and doesn't reach the owner. Selection
    /// doesn't change here; that takes a call to Select.
    /// </summary>
    private void OnClick()
    {
        if (_conditionBlock?.CheckBlockCondition() == true) _conditionBlock.OnClickBlock();
        else OnClickDelegate?.Invoke(GachaType);
    }
}
