/*
 * Paints the scene behind a banner, with either a crowd behind a closed curtain or a single guest
 * before an open one. The constructor puts every figure into one painting, back to front, and
 * later calls just change and hide them. Mix draws new figures for the crowd, and Show picks the
 * scene for a banner; neither calls the other, so the crowd can be mixed while it is hidden.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.View.Characters;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>The stage of a banner. Whoever may come peeks through the curtain, with their shoes showing below it; a guest stands in the light.</summary>
internal sealed class SummonStage : Control
{
    private const string Closed = "summon-curtain", Open = "summon-curtain-open";
    private const float PetSize = 1.5f;

    /// <summary>From the highest head to the lowest, and then the shoes from left to right, in units of the picture.</summary>
    private static readonly (float X, float Y, float Scale, bool FacesRight)[] Places =
    [
        (566f, 880f, 1.35f, false), (506f, 1018f, 1.35f, true), (556f, 1156f, 1.35f, false),
        (136f, 1150f, 1.25f, false), (246f, 1150f, 1.25f, false), (350f, 1150f, 1.25f, false),
        (730f, 1150f, 1.25f, false), (830f, 1150f, 1.25f, false), (930f, 1150f, 1.25f, false),
    ];

    private readonly Painting _scene = new("summon-stage") { Anchor = Anchor.Bottom };
    /// <summary>
    /// One figure for each entry of Places, in the same order; Mix relies on the shared index.
    /// </summary>
    private readonly FigureView[] _crowd;
    private readonly FigureView _guest;
    private readonly Painting _curtain;
    private readonly FigureView _sleepyFox, _happyFox;
    private readonly Label _title = new() { Kind = TextKind.Title, Size = 60f, Align = TextAlign.Center, Outline = 6f, Width = 540f };
    private readonly Label _line = new() { Kind = TextKind.Body, Size = 30f, Align = TextAlign.Center, Color = "#FFE9C4", Width = 540f };

    public SummonStage() : base("Stage")
    {
        ClipsChildren = true;
        Ground = TextGround.Picture;
        _crowd = [.. Places.Select(place => _scene.Put(new FigureView { FacesRight = place.FacesRight, TakesInput = false }, place.X, place.Y))];
        _guest = _scene.Put(new FigureView { FigureScale = 2f, Mood = "happy", TakesInput = false }, 540f, 1092f);
        // The order of these calls is the order of the layers: the curtain covers the crowd and
        // the guest put in before it, while the foxes, the front and the texts come after and lie
        // over it.
        _curtain = _scene.Lay(Closed);
        _sleepyFox = _scene.Put(new FigureView("lumo") { FigureScale = 1.5f, Mood = "closed", TakesInput = false }, 914f, 1052f);
        _happyFox = _scene.Put(new FigureView("lumo") { FigureScale = 1.5f, Mood = "happy", TakesInput = false }, 880f, 1136f);
        _scene.Lay("summon-front");
        _scene.Put(_title, 540f, 516f, new(0.5f, 0.5f));
        _scene.Put(_line, 540f, 573f, new(0.5f, 0.5f));
        Add(_scene);
    }

    /// <summary>Another mix of heads and shoes.</summary>
    public void Mix(eDefineGachaType type)
    {
        var isPets = type == eDefineGachaType.Gacha_Pet;
        var known = isPets
            ? TableManager.Instance.Rows<TablePet>().Select(static pet => pet.Icon)
            : TableManager.Instance.Group<CharacterDataGroup>()?.GetListByUnitType(eDefineUnitType.Hero).Select(static hero => hero.Icon) ?? [];
        // Rows without an icon drop out. Since the pool is shuffled and then read from its start,
        // no row is used twice in one mix.
        var pool = known.OfType<string>().ToArray();
        CharacterManager.Instance.Random.Shuffle(pool);
        // A pool smaller than the crowd fills the first places: with 4 icons, places 0 to 3 get a
        // figure, and the others get an empty Id and keep their Skin.
        for (var i = 0; i < _crowd.Length; i++)
        {
            (_crowd[i].Id, _crowd[i].Skin) = i < pool.Length ? GameAssets.FigureIn(pool[i]) : ("", _crowd[i].Skin);
            // Worked out from Places and not from the present scale, so repeated mixes don't add
            // up. A head at 1.35 becomes 2.025 for pets and returns to 1.35 for heroes.
            _crowd[i].FigureScale = Places[i].Scale * (isPets ? PetSize : 1f);
        }
    }

    public void Show(TableGacha banner)
    {
        (_title.Text, _line.Text) = (Texts.Find(banner.GachaName), Texts.Find(banner.GachaDesc));
        // This one flag decides picture, curtain, figures and fox together, so that the two scenes
        // don't mix. Without a guest, the guest's figure keeps its last Id and is just hidden.
        var hasGuest = banner.IsLimitedGacha;
        if (hasGuest) (_guest.Id, _guest.Skin) = GameAssets.FigureIn(banner.GachaImage ?? "");
        (_scene.Picture, _curtain.Picture) = hasGuest ? ("summon-light", Open) : ("summon-stage", Closed);
        foreach (var one in _crowd) one.SetActive(!hasGuest);
        _guest.SetActive(hasGuest);
        _happyFox.SetActive(hasGuest);
        _sleepyFox.SetActive(!hasGuest);
    }
}
