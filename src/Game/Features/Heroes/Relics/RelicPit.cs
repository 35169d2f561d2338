using System.Numerics;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>
/// The lantern fox digs head first, in the layer of the summon level. What was dug up sticks in the layer of its tier, and
/// below him glimmers what the next level brings.
/// </summary>
internal sealed class RelicPit : Control
{
    private const float LayerHeight = 73f;
    private const float FindSize = 70f;
    private const float SinkSeconds = 0.6f;

    /// <summary>The layer that the fox stands in while the ground is where its picture has it.</summary>
    private const int PaintedLevel = 2;

    /// <summary>From the left edge of the canvas; the pit is between them.</summary>
    private static readonly float[] Places = [112f, 250f, 836f, 972f];

    private readonly Painting _scene = new("relic-ground") { Corner = 44f, ClipsChildren = true, ClipCorner = 44f };
    private readonly Painting _layers;
    private readonly Painting _fox;
    private readonly Painting _tail;
    private readonly Painting _left;
    private readonly Painting _right;
    private readonly Painting[] _clods;
    private readonly Dictionary<long, Image> _finds = [];
    private int _level;

    public RelicPit() : base("Pit")
    {
        _layers = _scene.Lay("relic-layers");
        _scene.Lay("relic-pit");
        _tail = _scene.Lay("relic-fox-tail", new Vector2(548f, 436f));
        _left = _scene.Lay("relic-fox-left", new Vector2(492f, 492f));
        _right = _scene.Lay("relic-fox-right", new Vector2(588f, 492f));
        _fox = _scene.Lay("relic-fox", new Vector2(540f, 560f));
        _clods = [.. Enumerable.Range(0, 6).Select(_ => _scene.Put(new Painting("relic-clod") { Width = 48f }, 668f, 520f))];
        _scene.Lay("relic-mound");
        _scene.Lay("relic-frame");
        Add(_scene);
        AddComponent(new Digger(this));
    }

    private static DataManager Player => DataManager.Instance;

    /// <summary>Shows the ground of a summon level with the relics in it. At a new level the fox sinks one layer deeper.</summary>
    public void Show(int level)
    {
        if (_finds.Count == 0) BuryRelics();
        foreach (var (tID, find) in _finds)
        {
            var tier = TableManager.Instance.Get<TableRelic>(tID)!.Tier;
            var isFound = Player.GetRelicData(eDefineRelicType.Relic, tID) is not null;
            find.SetActive(isFound || tier == level + 1);
            find.Opacity = isFound ? 1f : 0.45f;
        }
        if (_level == level) return;
        var place = new Vector3(0f, (PaintedLevel - level) * LayerHeight, 0f);
        if (_level == 0) _layers.LocalPosition = place;
        else _layers.MoveTo(place, SinkSeconds).With(Ease.InOut);
        _level = level;
    }

    /// <summary>Something came to light.</summary>
    public void Dig() => _fox.Jump();

    private void BuryRelics()
    {
        foreach (var layer in TableManager.Instance.Rows<TableRelic>().GroupBy(static row => row.Tier))
        {
            foreach (var (index, row) in layer.Index())
            {
                var shift = layer.Key % 2 == 0 ? 0f : 30f;
                var find = new Image { Width = FindSize, Height = FindSize, LocalTurn = (index * 67 + layer.Key * 41) % 50 - 25 };
                UIAssetHelper.LoadImageFromPath(find, row.Icon);
                _finds.Add(row.ID, _layers.Put(find, Places[index % Places.Length] + shift, 336f + LayerHeight * (layer.Key + 0.56f), new Vector2(0.5f, 0.5f)));
            }
        }
    }

    /// <summary>Legs kick, the lamp on the tail sways, earth flies.</summary>
    private sealed class Digger(RelicPit pit) : Component
    {
        private const float ClodSeconds = 1.5f;

        private float _time;

        protected override void OnFrame()
        {
            _time += Clock.Delta;
            pit._tail.LocalTurn = 7f * MathF.Sin(_time * 2.6f);
            pit._left.LocalTurn = 13f * MathF.Sin(_time * 11f);
            pit._right.LocalTurn = 13f * MathF.Sin(_time * 11f + 2f);
            pit._fox.LocalTurn = 1.6f * MathF.Sin(_time * 5.5f);
            for (var i = 0; i < pit._clods.Length; i++)
            {
                // Each flies its own arc out of the pit, one after the other.
                var part = (_time / ClodSeconds + (float)i / pit._clods.Length) % 1f;
                var clod = pit._clods[i];
                clod.LocalPosition = new Vector3((40f + 52f * (i * 5 % 6)) * part, (-520f - 60f * (i % 3)) * part + 380f * part * part, 0f);
                clod.LocalTurn = 300f * part;
                clod.Opacity = MathF.Min(1f, 4f * (1f - part));
            }
        }
    }
}
