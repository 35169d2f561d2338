using System.Numerics;
using Shared.Util;

namespace Honeymoor.Game.View.Drops;

/// <summary>
/// Remembers where monsters fell until the server has answered what they lost, and then spreads it there. Each fall has a
/// serial; answers to falls that were passed over show nothing.
/// </summary>
public sealed class DropItemPool : ResourcePool<DropItem>
{
    public const string DictKey = "DropItem";

    private const float SecondsBetweenPasses = 0.05f;

    private const int RandomSteps = 1 << 16;

    // Of its own, so that what the server grants doesn't change how the battle goes on.
    private readonly BattleRandom _random = new();
    private readonly Dictionary<long, float> _radiusDict = [];
    private readonly Dictionary<long, Queue<(int Serial, Vector3 Position)>> _positionQueueDict = [];

    /// <summary>The serial of the last recorded fall. It never begins anew: answers to falls of an earlier map may still come.</summary>
    public int DropItemSerial { get; set; }

    public void AddData(Func<SceneObject> template) => AddData(template, DictKey);

    public void ReturnResource(DropItem drop) => ReturnResource(drop, DictKey);

    public override void ReturnViewResources()
    {
        StopRoutines();
        base.ReturnViewResources();
        _radiusDict.Clear();
        _positionQueueDict.Clear();
    }

    public void EnqueueRadius(long id, float radius) => _radiusDict[id] = radius;

    public float GetRadius(long id) => _radiusDict.GetValueOrDefault(id);

    public void EnqueuePosition(int serial, long id, Vector3 position)
    {
        if (!_positionQueueDict.TryGetValue(id, out var positions)) _positionQueueDict[id] = positions = [];
        positions.Enqueue((serial, position));
    }

    public bool HasPosition(long id) => _positionQueueDict.TryGetValue(id, out var positions) && positions.Count > 0;

    /// <summary>Spreads what the server granted for a fall, as often as told.</summary>
    /// <param name="tID">The row of who fell.</param>
    public void StartLooting(int packetSerial, long tID, RewardResultPacket reward, int repeatCount)
    {
        if (!HasPosition(tID)) return;
        var positions = _positionQueueDict[tID];
        var found = positions.Dequeue();
        while (found.Serial < packetSerial && positions.Count > 0) found = positions.Dequeue();
        if (found.Serial == packetSerial) StartRoutine(OnStartLooting(reward, repeatCount, GetRadius(tID), found.Position));
    }

    /// <summary>A random place on the floor around another one.</summary>
    public Vector3 GetRandPosition(float radius, Vector3 position)
    {
        var (sin, cos) = MathF.SinCos(NextShare() * MathF.Tau);
        var distance = MathF.Sqrt(NextShare()) * (radius + (TableManager.Instance.Context.TableConstant?.DropRadius ?? 0f));
        return position + new Vector3(cos * distance, 0f, sin * distance);
    }

    /// <summary>The icon of the look that shows a kind of reward; empty for kinds that aren't shown.</summary>
    private static string IconOf(eDefineMetaType type, long id) => Path.GetFileName(type switch
    {
        eDefineMetaType.Hero => "icons/heroes",
        eDefineMetaType.Goods => TableManager.Instance.Get<TableGoods>(id)?.IconResource,
        eDefineMetaType.Item => TableManager.Instance.Get<TableItem>(id)?.IconLink,
        eDefineMetaType.MonsterEssence => "icons/essence",
        eDefineMetaType.Relic => TableManager.Instance.Get<TableRelic>(id)?.Icon,
        eDefineMetaType.AncientRelic => TableManager.Instance.Get<TableAncientRelic>(id)?.Icon,
        _ => null,
    }) ?? "";

    private float NextShare() => _random.Next(RandomSteps) / (float)RandomSteps;

    private IEnumerator<Wait> OnStartLooting(RewardResultPacket reward, int repeatCount, float radius, Vector3 position)
    {
        for (var pass = 0; pass < repeatCount; pass++)
        {
            foreach (var line in reward.Rewards)
            {
                if (line.Amount >= 1 && IconOf(line.Type, line.TID) is { Length: > 0 } icon)
                    GetResource(DictKey, GetRandPosition(radius, position))?.StartLooting(icon);
            }
            yield return ResourceManager.GetWaitForSeconds(SecondsBetweenPasses);
        }
    }
}
