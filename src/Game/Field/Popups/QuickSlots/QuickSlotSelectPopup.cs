/*
 * Keeps the quick slot settings in DataManager and the controls in step with each other.
 * ReloadData copies the stored values into the controls, and the handlers store what the player
 * changes at once, with no step to confirm it. A change of the item or of a toggle also dispatches
 * QuickSlotUpdate. Item events coming in refresh the cells alone.
 */
using System.Globalization;

namespace Honeymoor.Game.Field.Popups;

/// <summary>Chooses what lies in the quick slot and when it uses itself.</summary>
public sealed partial class QuickSlotSelectPopup : BasePopup
{
    public QuickSlotSelectPopup()
    {
        nameTID = "UI_QuickSlot_Title";
    }

    /// <summary>The slot that it was opened for. All slots share one choice.</summary>
    public int CurrentSlotIndex { get; private set; }

    public eDefineItemType CurrentItemType { get; private set; } = eDefineItemType.Potion;

    private static DataManager Player => DataManager.Instance;

    public void SetData(int slotIndex, eDefineItemType itemType)
    {
        (CurrentSlotIndex, CurrentItemType) = (slotIndex, itemType);
        ReloadData();
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        // A type without an entry gives an empty list, which hides all cells.
        var items = Player.ItemsByType.GetValueOrDefault(CurrentItemType) ?? [];
        for (var i = 0; i < _cellList.Length; i++)
        {
            // With three kinds, cells 0 to 2 are filled and 3 to 9 hidden. A hidden cell keeps its
            // former item.
            _cellList[i].SetActive(i < items.Count);
            if (i < items.Count) _cellList[i].SetData(items[i]);
        }
        _autoUseToggle.SetSilently(Player.QuickSlotAutoUse);
        // Rounded because the product may fall just short of a whole number, and RefreshRatioText
        // cuts decimals off: 28.999 would read as 28%.
        _hpRatio.SetSilently(MathF.Round(Player.QuickSlotAutoUseRatio * 100f));
        RefreshOnlyBoss();
        RefreshPriority();
        // Reads the slider and not the stored ratio, so it has to follow the line that sets the
        // slider.
        RefreshRatioText();
    }

    /// <param name="tID">0 empties the slot.</param>
    public void OnClickSelect(long tID)
    {
        // Stored before the cells refresh, because each cell compares its own item with this value
        // to decide whether it is selected.
        Player.QuickSlotRegistItemTID = tID;
        EventManager.Instance.DispatchEvent(EventType.QuickSlotUpdate);
        foreach (var cell in _cellList) cell.Refresh();
    }

    /// <param name="priority">0 prefers the simplest potion when one has run out, 1 the best.</param>
    public void OnClickPriority(int priority)
    {
        Player.QuickSlotAutoUsePriority = priority;
        RefreshPriority();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is not (EventType.ItemUpdate or EventType.ItemCoolTimeUpdate)) return;
        foreach (var cell in _cellList) cell.Refresh();
    }

    private void OnToggleAutoUse(bool isOn)
    {
        Player.QuickSlotAutoUse = isOn;
        // Boss-only cannot outlast auto use. Switching auto use on again does not bring it back.
        if (!isOn) Player.QuickSlotAutoUseOnlyBoss = false;
        RefreshOnlyBoss();
        EventManager.Instance.DispatchEvent(EventType.QuickSlotUpdate);
    }

    private void OnToggleOnlyBoss(bool isOn)
    {
        // Holds the same rule from the other side: boss-only is not stored while auto use is off.
        if (!Player.QuickSlotAutoUse) return;
        Player.QuickSlotAutoUseOnlyBoss = isOn;
        EventManager.Instance.DispatchEvent(EventType.QuickSlotUpdate);
    }

    private void OnChangeAutoUseHPRatioValue(float percent)
    {
        Player.QuickSlotAutoUseRatio = percent / 100f;
        RefreshRatioText();
    }

    private void RefreshOnlyBoss()
    {
        _onlyBossToggle.SetSilently(Player.QuickSlotAutoUseOnlyBoss);
        _onlyBossToggle.IsEnabled = Player.QuickSlotAutoUse;
    }

    private void RefreshPriority()
    {
        for (var i = 0; i < _priorityList.Length; i++) _priorityList[i].IsSelected = i == Player.QuickSlotAutoUsePriority;
    }

    private void RefreshRatioText() => _ratioText.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)_hpRatio.Value}%");
}
