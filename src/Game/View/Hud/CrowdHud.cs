using System.Globalization;
using System.Numerics;
using Honeymoor.Engine.Drawing.Effects;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.View.Hud;

/// <summary>
/// Draws the bars, numbers and bubbles of all fighters that a camera sees, so that they cover no face and not each other.
/// Belongs to the object of the camera.
/// </summary>
public sealed class CrowdHud : Component
{
    /// <summary>Beyond the edges of the canvas nobody needs a bar.</summary>
    private const float Margin = 60f;

    /// <summary>Who comes has a bar from here on, as a part of their full colours.</summary>
    private const float LeastPresence = 0.5f;

    /// <summary>Seconds between two shakes of the screen. More of them would tire those who watch for long.</summary>
    private const float ShakeRest = 1.5f;

    /// <summary>Seconds after the last picture from which on numbers are for nobody, as in a window that is hidden.</summary>
    private const float LongestUnseen = 1f;

    private const float ShakeSpeed = 110f;

    /// <summary>How much farther down the controls of the field reach while a boss's gauge shows what has befallen him.</summary>
    private const float EffectsHeight = 88f;

    /// <summary>Numbers above this are written short.</summary>
    private const double LongestNumber = 1_000_000;

    private const string Critical = "critical", Hit = "hit", Lethal = "skill", Hurt = "hurt", HurtBadly = "hurt-badly", Heal = "heal", Word = "miss";

    private WorldCamera? _camera;
    private CrowdLabels? _labels;

    private float _shaken = float.MaxValue;
    private float _unseen;

    /// <summary>The one of the camera that shows the world at present.</summary>
    public static CrowdHud? Current => CameraManager.InstanceOrNone?.MainCamera is { } camera && camera.Exists() ? camera.GetComponent<CrowdHud>() : null;

    /// <summary>Numbers that wait for a place.</summary>
    public int Waiting => _labels?.Waiting ?? 0;

    /// <summary>Adds up how many numbers of a fighter show in each lane.</summary>
    public void CountLanes(long serial, Span<int> counts) => _labels?.CountLanes(KeyOf(serial), counts);

    /// <summary>Shows what happened to a fighter, as soon as there is a place.</summary>
    /// <param name="lane">Where over the fighter the number starts; none for those that have the middle for themselves.</param>
    /// <param name="right">The number leaves its lane to the right.</param>
    /// <param name="isLethal">The hit struck a weak point.</param>
    /// <param name="isMine">It happened to somebody on the player's side, where a critical hit is no triumph.</param>
    public void Say(long serial, DamageType type, float amount, int lane, bool right, bool isLethal, bool isMine = false)
    {
        if (_labels is not { } labels || _unseen > LongestUnseen) return;
        var key = KeyOf(serial);
        if (type == DamageType.CriticalDamage && !isMine && _shaken > ShakeRest) _shaken = 0f;
        if (WordOf(type) is { } text) labels.Say(key, Word, TableManager.Instance.TextTableData.FindText(text));
        else labels.Say(key, KindOf(type, isLethal, isMine), Math.Round(amount), lane, lane == CrowdLabels.NoLane ? 0 : right ? 1 : -1, isLethal);
    }

    /// <summary>What is still to be read of a fight ends with it.</summary>
    public void EndFight() => _labels?.Clear();

    protected override void OnEnabled()
    {
        _camera = GetComponent<WorldCamera>() ?? throw new InvalidOperationException("The bars of a crowd need a camera.");
        var look = Looks.Of(Runtime);
        _labels ??= new CrowdLabels(look.Effects, look.Numbers, look.Gauge, Write);
        _camera.Overlay += Draw;
    }

    protected override void OnDisabled() => _camera!.Overlay -= Draw;

    protected override void OnFrame()
    {
        var rules = Looks.Of(Runtime).Effects.Critical;
        _shaken += Clock.Delta;
        _unseen += Clock.Delta;
        var left = 1f - _shaken / rules.ShakeTime;
        // Whole units, so that nothing on the ground gets blurred.
        _camera!.Shift = left > 0f
            ? new Vector2(MathF.Round(MathF.Sin(_shaken * ShakeSpeed) * rules.Shake * left), MathF.Round(MathF.Cos(_shaken * ShakeSpeed) * rules.Shake * left))
            : Vector2.Zero;
    }

    private static int KeyOf(long serial) => (int)serial;

    private static int Write(string kind, double value, Span<char> letters)
    {
        var before = kind switch { Hurt or HurtBadly => "-", Heal => "+", _ => "" };
        var after = kind == Critical ? "!" : "";
        int count;
        if (value < LongestNumber) letters.TryWrite(Texts.Culture, $"{before}{value:#,0}{after}", out count);
        else letters.TryWrite(CultureInfo.InvariantCulture, $"{before}{new Framework.BigInteger((long)Math.Min(value, long.MaxValue))}{after}", out count);
        return count;
    }

    private static string KindOf(DamageType type, bool isLethal, bool isMine) => type switch
    {
        DamageType.CriticalDamage => isMine ? HurtBadly : Critical,
        DamageType.MyDamage => Hurt,
        DamageType.Heal => Heal,
        _ => isLethal ? Lethal : Hit,
    };

    private static string? WordOf(DamageType type) => type switch
    {
        DamageType.MissDamage => "UI_Battle_Miss",
        DamageType.Block => "UI_Battle_Block",
        DamageType.Guard => "UI_Battle_Guard",
        DamageType.Resist => "UI_Battle_Resist",
        DamageType.Reduction => "UI_Battle_Reduction",
        _ => null,
    };

    private static bool IsGaugeShown =>
        WorldManager.Instance is { IsElsewhere: false } world && (world.BossRemainTimerEnabled || world.IsCalledMonsterFought);

    private void Draw(SKCanvas canvas, WorldCamera camera)
    {
        _unseen = 0f;
        var characters = CharacterManager.Instance;
        _labels!.Begin();
        AddAll(characters.MyHeroList, camera);
        AddAll(characters.MonsterList, camera);
        AddBystanders(characters.NpcList, camera);
        // On a tall screen the fight stands in the middle of what is added.
        var added = Runtime.Screen.Height - Screen.LeastHeight;
        // While a boss is shown, the numbers of the fight before fade away.
        _labels.Arrange(WorldManager.Instance is { Pause: true, SemiPause: false } ? 0f : Clock.Delta,
            (IsGaugeShown ? EffectsHeight : 0f) + added / 2f, added);
        _labels.Draw(canvas);
        DrawBubbles(characters.NpcList, canvas, camera);
        DrawBubbles(characters.MyHeroList, canvas, camera);
        DrawBubbles(characters.MonsterList, canvas, camera);
    }

    private void AddAll(List<Orv.Character> characters, WorldCamera camera)
    {
        for (var i = 0; i < characters.Count; i++)
        {
            var character = characters[i];
            if (!character.Object.IsActive || character is not { Hud: { } hud, SimulationCharacter: { } combatant, Skeleton.Player: { } figure }) continue;
            // Whoever can hardly be seen yet isn't there yet. The last numbers of the fallen stay until they are gone.
            if (figure.Presence < LeastPresence && (figure.Entry is null || !combatant.IsDead)) continue;
            var place = camera.Project(character.Skeleton.Object.Position);
            if (!place.IsInFront || place.X < -Margin || place.X > Screen.Width + Margin) continue;
            var zoom = Skeleton.ZoomOf(camera);
            hud.Health.Update(Clock.Delta);
            _labels!.Add(new LabelledFighter(
                KeyOf(combatant.Serial), place.X, place.Y, Placed(figure.Bounds, place, zoom), Placed(figure.Face, place, zoom), hud.GaugeKind,
                hud.Health.Value, hud.Health.Before, hud.Skill));
        }
    }

    private void AddBystanders(List<Orv.Character> guests, WorldCamera camera)
    {
        for (var i = 0; i < guests.Count; i++)
        {
            if (guests[i] is not { Object.IsActive: true, Skeleton.Player: { } figure } guest) continue;
            var place = camera.Project(guest.Skeleton.Object.Position);
            if (place.IsInFront) _labels!.AddBystander(Placed(figure.Face, place, Skeleton.ZoomOf(camera)));
        }
    }

    private static void DrawBubbles(List<Orv.Character> characters, SKCanvas canvas, WorldCamera camera)
    {
        for (var i = 0; i < characters.Count; i++)
        {
            var character = characters[i];
            if (character is not { Hud: { HasBubble: true } hud, Skeleton.Player: { } figure } || !hud.Object.IsActive) continue;
            var place = camera.Project(character.Skeleton.Object.Position);
            if (place.IsInFront) hud.DrawBubble(canvas, place.X, place.Y + figure.Bounds.Top * Skeleton.ZoomOf(camera));
        }
    }

    private static SKRect Placed(SKRect area, in ScreenPlace place, float zoom) =>
        new(place.X + area.Left * zoom, place.Y + area.Top * zoom, place.X + area.Right * zoom, place.Y + area.Bottom * zoom);
}
