/*
 * Builds a night scene once in the constructor and then only switches what lies in it. Show
 * creates a picture for each ancient relic in the table on its first run, makes the owned ones
 * visible and puts the icon of a missing one into the dream bubble. The animator is a component of
 * this control and reaches the stone, the owl, the bubble and the snores through the internal
 * properties, so those must exist before it is created.
 */
using System.Numerics;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>A stone head dreams of a relic that is still missing. What the player has lies on the grass before it.</summary>
internal sealed class AncientRelicStage : Control
{
    private const float FindSize = 84f;

    /// <summary>From the left edge of the canvas, the first of them beside the stone.</summary>
    private static readonly float[] Places = [150f, 940f, 268f, 824f, 384f, 708f, 488f, 600f];

    private readonly Painting _scene = new("relic-night") { Corner = 44f, ClipsChildren = true, ClipCorner = 44f };
    private readonly Image _dream = new() { Width = 100f, Height = 100f, Anchor = Anchor.Center, LocalTurn = 12f };
    private readonly Label[] _snores =
        [.. Enumerable.Range(0, 3).Select(static i => new Label("z") { Size = 44f + 17f * i, Color = "#F0E6FF", Outline = 6f, OutlineColor = "#3A2A80" })];
    private readonly Dictionary<long, Image> _finds = [];

    public AncientRelicStage() : base("Dream")
    {
        Head = _scene.Lay("relic-head", new Vector2(540f, 690f));
        Owl = _scene.Put(new FigureView("quince") { FigureScale = 1.12f, Mood = "closed" }, 552f, 338f);
        _scene.Lay("relic-meadow");
        Bubble = _scene.Lay("relic-bubble", new Vector2(588f, 612f));
        Bubble.Add(_dream);
        for (var i = 0; i < _snores.Length; i++) _scene.Put(_snores[i], 790f + 40f * i, 450f - 44f * i);
        _scene.Lay("relic-night-frame");
        Add(_scene);
        Animator = AddComponent(new RelicAncientSummonAnimator(this));
    }

    public RelicAncientSummonAnimator Animator { get; }

    internal Painting Head { get; }

    internal FigureView Owl { get; }

    internal Painting Bubble { get; }

    internal IReadOnlyList<Label> Snores => _snores;

    /// <summary>Lays out what the player has. Whoever has all of them leaves nothing to dream of.</summary>
    public void Show()
    {
        // The pictures are made once and kept by relic ID, so later calls only change their
        // visibility.
        if (_finds.Count == 0)
        {
            foreach (var (index, row) in TableManager.Instance.Rows<TableAncientRelic>().Index())
            {
                // The turn spreads from -20 to 19 without chance: index 0 gives -20, index 1 gives
                // 7, index 2 gives 134 % 40 - 20 = -6.
                var find = new Image { Width = FindSize, Height = FindSize, LocalTurn = index * 67 % 40 - 20 };
                UIAssetHelper.LoadImageFromPath(find, row.Icon);
                // After eight relics the places repeat, so the ninth shares its x with the first.
                _finds.Add(row.ID, _scene.Put(find, Places[index % Places.Length], index < 2 ? 704f : 722f));
            }
        }
        TableAncientRelic? missing = null;
        foreach (var (tID, find) in _finds)
        {
            var isFound = DataManager.Instance.GetRelicData(eDefineRelicType.AncientRelic, tID) is not null;
            find.SetActive(isFound);
            // Keeps the first missing relic that the loop meets; later ones don't replace it.
            if (!isFound) missing ??= TableManager.Instance.Get<TableAncientRelic>(tID);
        }
        Bubble.SetActive(missing is not null);
        UIAssetHelper.LoadImageFromPath(_dream, missing?.Icon);
    }
}
