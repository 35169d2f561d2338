using System.Globalization;
using Honeymoor.Game.View.Characters;
using Network;

namespace Honeymoor.Game.Field.Popups;

/// <summary>Holds a potion that a tap uses, or that uses itself when a hero is weak. A potion that runs out makes room for another one.</summary>
public sealed class QuickSlot : BasePanel
{
    /// <summary>The device and the server don't agree to the moment, so a cool-down counts as over a little later.</summary>
    private static readonly TimeSpan MinCoolTimeValue = TimeSpan.FromMilliseconds(-500);

    private readonly Slot _slot = new() { Width = 86f };
    private readonly CoolTimeObject _coolTime = new();
    private ItemData? _itemData;

    public eDefineItemType ItemType { get; init; } = eDefineItemType.Potion;

    /// <summary>A tap on the empty slot: the player wants to put something in.</summary>
    public Action? OnClickEmpty { get; init; }

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    private bool CanUse => _itemData is not null && _itemData.RemainCoolTime < MinCoolTimeValue;

    public override void ReloadData()
    {
        // Before the items are known nobody can tell that one has run out.
        if (Player.Items is null) return;
        _itemData = Player.FindItemData(Player.QuickSlotRegistItemTID);
        SetItem();
        // The bright line tells that the slot looks after the party by itself.
        _slot.IsReady = Player.QuickSlotAutoUse && _itemData is not null;
    }

    public void OnClickSlot(IGuideTarget? target = null)
    {
        if (_itemData is null) OnClickEmpty?.Invoke();
        if (!CanUse) return;
        Client.ReqUseItem(_itemData!.ItemTable.ID, 1, 0);
        target?.UpdateQuest();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.ItemUpdate or EventType.ItemCoolTimeUpdate or EventType.QuickSlotUpdate) ReloadData();
    }

    protected override Control CreateLayout()
    {
        _slot.Clicked += () => OnClickSlot();
        _slot.Add(_coolTime);
        return _slot;
    }

    protected override void OnFrame()
    {
        if (_itemData is not { StackCount: > 0 } || !Player.QuickSlotAutoUse || ItemType != eDefineItemType.Potion) return;
        if ((Player.QuickSlotAutoUseOnlyBoss && !WorldManager.Instance.IsBossPlaying) || Client.IsWaittingUseItemPacket || !CanUse) return;
        var heroes = CharacterManager.Instance.MyHeroList;
        for (var i = 0; i < heroes.Count; i++)
        {
            if (!heroes[i].Exists() || !heroes[i].IsAlive() || heroes[i].SimulationCharacter is not { } actor || actor.Stat.ActivateUndying) continue;
            if (heroes[i].HealthPt / heroes[i].GetStat(eDefineStatType.Health) > Player.QuickSlotAutoUseRatio) continue;
            OnClickSlot();
            return;
        }
    }

    private void SetItem()
    {
        if (_itemData is null || !Player.QuickSlotAutoUse && _itemData.StackCount == 0) Register(null);
        else if (_itemData.StackCount == 0) Register(FindReplacement());
        Show();
    }

    /// <summary>The next potion by the player's choice: the simplest or the best one. Of equal ones the first.</summary>
    private ItemData? FindReplacement()
    {
        var wanted = Player.QuickSlotAutoUsePriority switch { 0 => -1, 1 => 1, _ => 0 };
        ItemData? found = null;
        if (wanted == 0 || !Player.ItemsByType.TryGetValue(ItemType, out var items)) return null;
        foreach (var item in items)
        {
            if (item.StackCount > 0 && (found is null || item.ItemTable.Tier.CompareTo(found.ItemTable.Tier) == wanted)) found = item;
        }
        return found;
    }

    private void Register(ItemData? item)
    {
        _itemData = item;
        Player.QuickSlotRegistItemTID = item?.ItemTable.ID ?? 0;
    }

    private void Show()
    {
        if (_itemData is null)
        {
            (_slot.Tier, _slot.Icon, _slot.Count) = (0, "potion", "");
            _coolTime.SetCoolTime(TimeSpan.Zero, 1f);
            return;
        }
        var row = _itemData.ItemTable;
        _slot.Tier = row.Tier + 1;
        _slot.Count = _itemData.StackCount.ToString(CultureInfo.InvariantCulture);
        if (Core.LoadAsset<ISprite>(row.IconLink) is { } icon) _slot.Sprite = icon;
        _coolTime.SetCoolTime(_itemData.RemainCoolTime, row.GlobalCoolTime);
    }
}
