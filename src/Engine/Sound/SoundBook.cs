using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Sound.Synthesis;

namespace Honeymoor.Engine;

/// <summary>
/// The game's own sounds and music, written as notes in files and recorded by the built-in synthesiser. Effects are recorded
/// when they are loaded, music when it is first played.
/// </summary>
public sealed class SoundBook
{
    private const string MusicFolder = "music";

    private readonly DataFolder _folder;
    private readonly Dictionary<string, Effect> _effects;
    private readonly Lazy<Studio> _studio;

    /// <param name="folder">The folder of the files "instruments.json", "effects.json" and "music/*.json".</param>
    public SoundBook(string folder)
    {
        _folder = new DataFolder(folder);
        _effects = _folder.Read<Dictionary<string, Effect>>("effects.json");
        _studio = new Lazy<Studio>(() => new Studio(_folder.Read<Dictionary<string, Instrument>>("instruments.json")));
        Music = _folder.Names(MusicFolder);
    }

    public IReadOnlyCollection<string> Effects => _effects.Keys;

    public IReadOnlyList<string> Music { get; }

    /// <summary>
    /// Offers all clips as assets, "sounds/NAME" and "music/NAME" behind the given beginning of the key, and records the
    /// effects in the background, so that the first tap is heard at once.
    /// </summary>
    public void Register(Assets assets, string keyStart, string label)
    {
        foreach (var name in Effects) assets.Register($"{keyStart}sounds/{name}", () => new AudioClip(name, RecordEffect(name)) { IsTuned = _effects[name].Tuned }, inBackground: true, label);
        foreach (var name in Music) assets.Register($"{keyStart}music/{name}", () => new AudioClip(name, () => RecordMusic(name)) { Harmony = FindHarmony(name) }, inBackground: true, label);
        assets.LoadAllAsync<AudioClip>(label);
    }

    /// <summary>Samples as an <see cref="AudioClip"/> takes them.</summary>
    public short[] RecordEffect(string name)
    {
        var effect = _effects[name];
        short[] samples = [];
        DataFolder.Check("effects.json", name, () => samples = _studio.Value.RecordEffect(effect.Read(), effect.Room));
        return samples;
    }

    public Harmony FindHarmony(string name)
    {
        Harmony? harmony = null;
        DataFolder.Check($"{MusicFolder}/{name}.json", "", () => harmony = Arranger.HarmonyOf(_folder.ReadLike<Piece>(MusicFolder, name)));
        return harmony!;
    }

    public short[] RecordMusic(string name)
    {
        var piece = _folder.ReadLike<Piece>(MusicFolder, name);
        short[] samples = [];
        DataFolder.Check($"{MusicFolder}/{name}.json", "", () =>
        {
            var played = Arranger.Perform(piece);
            samples = _studio.Value.RecordLoop(played.Notes, played.Seconds, piece.Room);
        });
        return samples;
    }
}
