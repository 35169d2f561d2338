using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>
/// What battle rows show and let hear. A lasting state loops a ring in its own colour below its bearer and names its sign
/// as the linked effect.
/// </summary>
public static class Effects
{
    public const long Hit = 1;
    public const long Slash = 2;
    public const long Shot = 3;
    public const long Burst = 4;
    public const long Revival = 5;
    public const long Vampiric = 6;
    public const long Undying = 7;
    public const long LevelUp = 8;
    public const long Heal = 9;
    public const long Aura = 10;
    public const long Smash = 11;
    public const long Thrust = 12;
    public const long Magic = 13;
    public const long Critical = 14;
    public const long Ready = 15;
    public const long Cheer = 16;
    public const long StrongAura = 17;
    public const long OwnAura = 18;

    public const long Taunt = FirstState;
    public const long Stealth = FirstState + 1;

    /// <summary>The one pair of effects that all auras share.</summary>
    public const long AuraPair = 1;

    private const long FirstState = 101;

    /// <summary>Blows land in the middle of a figure; what has no bone begins at its feet.</summary>
    private const string Middle = "M";

    /// <summary>The signs of lasting states, by the icon that the state's buff shows.</summary>
    private static readonly string[] StateSigns =
        ["taunt", "hide", "stun", "freeze", "sleep", "silence", "snare", "nocure", "burn", "poison", "block"];

    public static void Import(DesignFolder design, GameContent content)
    {
        AddOnce(Hit, "hit", Middle);
        AddOnce(Slash, "slash", Middle);
        AddOnce(Shot, "shot", Middle);
        AddOnce(Burst, "blast");
        AddOnce(Revival, "revival");
        AddOnce(Vampiric, "drain");
        AddOnce(Undying, "shield");
        AddOnce(LevelUp, "levelUp");
        AddOnce(Heal, "heal");
        AddOnce(Smash, "smash", Middle);
        AddOnce(Thrust, "thrust", Middle);
        AddOnce(Magic, "magic", Middle);
        AddOnce(Critical, "critical", Middle);
        AddOnce(Ready, "ready", Middle);
        AddOnce(Cheer, "buff");
        AddLasting(Aura, "aura");
        AddLasting(StrongAura, "auraStrong");
        AddLasting(OwnAura, "auraOwn");
        foreach (var sign in StateSigns)
            content.Add(new TableEffect { ID = State(sign), Template = AssetKey.Effect(sign), Loop = true, LinkEffect = AssetKey.Icon(sign) });
        content.Add(new TableAuraEffect { ID = AuraPair, SkillUserEffectID = OwnAura, TargetLevelEffectIDs = [Aura, Aura, StrongAura] });

        foreach (var sound in design.Sheet("sounds"))
        {
            var type = sound.Enum<SoundType>("Type");
            content.Add(new TableSound
            {
                ID = sound.ID,
                Type = type,
                Loop = type == SoundType.BGM,
                Volume = sound.Float("Volume"),
                Sound = type == SoundType.BGM ? AssetKey.Music(sound["Key"]) : AssetKey.Sound(sound["Key"]),
            });
        }

        void AddLasting(long id, string shape) => content.Add(new TableEffect { ID = id, Template = AssetKey.Effect(shape), Loop = true });

        void AddOnce(long id, string shape, string bone = "") =>
            content.Add(new TableEffect { ID = id, Template = AssetKey.Effect(shape), BoneName = bone, BoneFlip = false });
    }

    /// <summary>The effect of a lasting state, by the icon of its buff.</summary>
    public static long State(string icon) => FirstState + Array.IndexOf(StateSigns, icon) is var id and >= FirstState
        ? id
        : throw new InvalidDataException($"No lasting state shows the sign {icon}");

    /// <summary>The id of a sound by its key.</summary>
    public static long Sound(DesignFolder design, string key) =>
        design.Sheet("sounds").FirstOrDefault(sound => sound["Key"] == key)?.ID
        ?? throw new InvalidDataException($"No sound is called {key}");
}
