namespace Honeymoor.Game.View.Maps;

/// <summary>Shows its object between two ranks of the map only. It goes on listening while the object is hidden.</summary>
public sealed class MapObjectEnableByCondition : Component, IEventListener
{
    public long MinimumMapRank { get; init; }

    public long MaximumMapRank { get; init; }

    public void CheckCondition() => Object.SetActive(MinimumMapRank <= DataManager.Instance.MapRank && DataManager.Instance.MapRank <= MaximumMapRank);

    public void UpdateEvent(EventData data)
    {
        if (data.Type is EventType.MapRankUpdateComplete or EventType.EnterMap) CheckCondition();
    }

    protected override void OnCreated() => EventManager.Instance.AddListener(this);

    protected override void OnDestroyed() => EventManager.InstanceOrNone?.RemoveListener(this);
}
