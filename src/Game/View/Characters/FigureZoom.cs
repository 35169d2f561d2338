using Honeymoor.Engine.Drawing.Figures;
using Orv;

namespace Honeymoor.Game.View.Characters;

/// <summary>
/// How large the images of figures are made. A camera on its way stretches them; once it rests, they are made anew for it
/// beside the game, so that figures are sharp through every camera that the player can choose. Images that weren't seen for
/// a minute or two go, so that a game that runs for days stays as small as what it shows.
/// </summary>
internal sealed class FigureZoom
{
    /// <summary>Seconds; what a story shows is over sooner.</summary>
    private const float RestTime = 2f;

    /// <summary>Seconds; what comes back later is put together anew.</summary>
    private const float KeptTime = 60f;

    private readonly HashSet<(string FigureID, string Skin)> _prepared = [];
    private float _seen = 1f;
    private float _rested;
    private float _kept;
    private Task? _making;

    /// <summary>1 for the size in which figures are drawn.</summary>
    public float Value { get; private set; } = 1f;

    public void Update(WorldCamera? camera, List<Character> heroes, List<Character> monsters, float seconds)
    {
        if (!camera.Exists() || camera.FloorScale <= 0f) return;
        if ((_kept += seconds) >= KeptTime && camera.Runtime.ShowedAll)
        {
            _kept = 0f;
            Looks.Of(camera.Runtime).ForgetUnseen();
        }
        var zoom = Skeleton.ZoomOf(camera);
        // Before anybody was drawn, there is nothing to make anew.
        if (_prepared.Count == 0) Value = zoom;
        if (zoom != _seen)
        {
            (_seen, _rested, _making) = (zoom, 0f, null);
            return;
        }
        _rested += seconds;
        if (zoom == Value || _rested < RestTime) return;
        if (_making is null)
        {
            _prepared.Clear();
            _making = PrepareAll(camera.Runtime, heroes, monsters);
        }
        else if (_making.IsCompleted)
        {
            Value = zoom;
        }
    }

    /// <summary>Makes the usual images of a figure beside the game, when the first of its kind is seen.</summary>
    public void Prepare(FigurePlayer player) => _ = PrepareAsync(player, Value);

    /// <summary>On its own, since what a lambda holds is made when its method begins, and the other one runs in each frame.</summary>
    private Task PrepareAll(Runtime runtime, List<Character> heroes, List<Character> monsters) => Looks.Of(runtime).Images.With(
        runtime.Screen.RenderScale, () => Task.WhenAll(PrepareAll(heroes).Concat(PrepareAll(monsters))));

    private List<Task> PrepareAll(List<Character> characters)
    {
        List<Task> tasks = [];
        foreach (var character in characters)
        {
            if (character.Skeleton?.Player is { } player) tasks.Add(PrepareAsync(player, _seen));
        }
        return tasks;
    }

    private Task PrepareAsync(FigurePlayer player, float zoom) =>
        _prepared.Add((player.Figure.Id, player.Skin))
        ? player.Figure.PrepareAsync(Skeleton.ImageScale * zoom, player.FacesRight, player.Skin)
        : Task.CompletedTask;
}
