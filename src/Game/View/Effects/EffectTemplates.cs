/*
 * Ties asset paths to factories that build scene objects. Effects share one folder rule that asks
 * the look which names it has, while the floor shapes are registered path by path. Of wraps a
 * component in a named object, and Warning uses it to nest two equal shapes under one indicator.
 * The floor shapes are one unit in size, so the scale of their object sets how large they appear.
 */
using Honeymoor.Engine.Drawing;

namespace Honeymoor.Game.View.Effects;

/// <summary>How effects, missiles and the marks of projectiles on the ground are built, by the paths that rows and characters name.</summary>
public static class EffectTemplates
{
    private static readonly SKColor WarnBack = new(0xFF, 0x5A, 0x4A, 0x58), WarnFront = new(0xFF, 0x5A, 0x4A, 0xA0), Debug = new(0x40, 0xC0, 0xFF, 0x60);

    public static void Register(Runtime runtime)
    {
        var assets = runtime.Services.Get<Engine.Assets>();
        const string effects = Core.AssetDirectory + "effects/";
        // A function rather than a value, so the look is fetched at each use and not while
        // registering.
        Look Look() => Looks.Of(runtime);
        assets.RegisterFolder(effects, name => Look().Effects.Names.Contains(name), name => new Template(() => Build(name)));

        Range("RangeCircle", 360f);
        Range("RangeSemiCircle", 180f);
        // Begins at 180 - 90 / 2 = 135 degrees and ends at 225, so its middle points left.
        Range("RangeFan", 90f);
        assets.Register(Core.AssetDirectory + "Prefab/Temp/RangeRect.prefab", static () => Warning(static () => new FloorRectangle()));
        assets.Register(Core.AssetDirectory + "Debugger/BoxProjectile.prefab", static () => Of("Box", new FloorRectangle { Color = Debug }));
        assets.Register(Core.AssetDirectory + "Debugger/CircleProjectile.prefab", static () => Of("Circle", Sector(360f, Debug)));
        assets.Register(Core.AssetDirectory + "Debugger/CircleProjectile_Type1.prefab", static () => Of("Circle", Sector(180f, Debug)));
        assets.Register(Core.AssetDirectory + "Debugger/CircleProjectile_Type2.prefab", static () => Of("Circle", Sector(90f, Debug)));

        // The default colour is never seen, since Warning overwrites it.
        void Range(string name, float degree) =>
            assets.Register($"{Core.AssetDirectory}Prefab/Temp/{name}.prefab", () => Warning(() => Sector(degree, default)));
    }

    private static SceneObject Build(string name) => Of(name, new EffectVisual(name));

    private static SceneObject Of(string name, Component shape)
    {
        var made = new SceneObject(name);
        made.AddComponent(shape);
        return made;
    }

    /// <summary>A part of a disc that is one unit wide and looks to the left.</summary>
    private static CircularSectorMeshRenderer Sector(float degree, SKColor color) =>
        new() { Degree = degree, BeginOffsetDegree = 180f - degree / 2f, Radius = 0.5f, Color = color };

    private static SceneObject Warning(Func<FloorShape> shape)
    {
        // Called twice because each shape holds its own paint; a shared one would give both the
        // colour set last.
        var (back, front) = (shape(), shape());
        (back.Color, front.Color) = (WarnBack, WarnFront);
        var made = Of("Range", new ProjectileIndicator());
        made.Add(Of("Back", back));
        made.Add(Of("Front", front));
        return made;
    }
}
