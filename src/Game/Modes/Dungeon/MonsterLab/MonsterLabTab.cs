/*
 * Shows a region as a tab with the symbol of one of its lands, and raises MonsterLabRegionSelect
 * when clicked. A click doesn't change the tab itself: the new selection shows only when SetData
 * is called again.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.MonsterLab;

/// <summary>A region, by the farthest of its lands that the player has reached.</summary>
public sealed class MonsterLabTab : Pressable
{
    public const float RowWidth = 186f, RowHeight = 118f;

    private readonly Control _window = new() { ClipsChildren = true, ClipCorner = 34f };
    private readonly Image _areaIcon = new() { Stretches = true, TakesInput = false };

    private long _region;
    private bool _isSelected;

    public MonsterLabTab() : base("Region")
    {
        _window.Add(_areaIcon);
        Add(_window);
        Clicked += () => GameEvents.MonsterLabRegionSelect.Raise(_region);
    }

    public void SetData(long region, bool isSelected)
    {
        (_region, _isSelected) = (region, isSelected);
        var maps = TableManager.Instance.Group<MapDataGroup>()?.FindTableListByGroupID(region) ?? [];
        // With lands that start at ranks 1, 20 and 40 and a MaxMapRank of 25, the one at 20 is
        // taken. If none is reached yet, the first land stands in, and a region without lands
        // gives null.
        var map = maps.Where(static map => map.StartRank <= DataManager.Instance.MaxMapRank).MaxBy(static map => map.StartRank) ?? maps.FirstOrDefault();
        UIAssetHelper.LoadImageFromPath(_areaIcon, map?.SymbolIcon);
        _areaIcon.Opacity = isSelected ? 1f : 0.55f;
        HasDot = DataManager.Instance.HasReceivableMonsterResearchReward(region);
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        if (_isSelected) Look.Surfaces["selected"].Draw(canvas, Box, tint: opacity.AsTint());
    }
}
