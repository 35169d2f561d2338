using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Data;

namespace Honeymoor.Engine.Drawing.Surfaces;

/// <summary>Measures of buttons. Icon is a part of the height, TwoLines and SubText parts of the text size.</summary>
public sealed record ButtonRules(float Corner, float Lip, float Text, float Outline, float Icon, float Gap, float Side, float TwoLines, float SubText);

/// <summary>What a state does to the colours of a button, and how far it sinks.</summary>
public sealed record StateRules(string Top, string Bottom, float Down = 0, float? Lip = null);

public sealed record GaugeRules(
    float Border, ColorExpression[] Track, ColorExpression JustLost, ColorExpression Tick, float DetailFrom,
    ColorExpression Gloss, float GlossAt, float GlossHigh, ColorExpression End, float EndWide, float TextOutline);

/// <summary>Measures of item slots as parts of their width. Plain has the colours for what comes in no tiers.</summary>
public sealed record SlotRules(float Corner, float Rim, float Icon, float Count, ColorSlots Plain);

/// <summary>Measures of hero cards. Figure is a scale and Feet the height of the feet in a card of the width Wide.</summary>
public sealed record CardRules(float Corner, float Rim, float Wide, float Figure, float Feet, float Fade);

public sealed record TabRules(float Corner, float Lip, ColorExpression Text, ColorExpression TextOff);
public sealed record DotRules(float Size, float NumberSize, float Text, ColorExpression[] Fill);
public sealed record ToggleRules(
    float Wide, float High, float Knob, ColorExpression[] On, ColorExpression[] Off,
    ColorExpression[] Disabled, ColorExpression[] KnobFill, ColorExpression Sign);
public sealed record SliderRules(float High, float Knob, float Corner, ColorExpression[] Fill, ColorExpression Lip, ColorExpression Sign);

/// <summary>The background of a page: colours from top to bottom and a glow behind the head.</summary>
public sealed record PageRules(ColorExpression[] Fill, ColorExpression? Glow = null);

/// <summary>The measures and colours of all controls, as ui.json holds them.</summary>
/// <param name="Corners">The usual corner of each recipe; below 1 it is a part of the shorter side.</param>
/// <param name="Roles">The icon for each role of a hero.</param>
public sealed record Theme(
    Dictionary<string, SurfaceStep[]> Surfaces, Dictionary<string, float> Corners, Dictionary<string, ColorSlots> Plates, ColorSlots Wells,
    Dictionary<string, ColorSlots> Buttons, ButtonRules Button, Dictionary<string, StateRules> States,
    Dictionary<string, ColorExpression[]> Gauges, GaugeRules Gauge, SlotRules Slot, CardRules Card, TabRules Tabs,
    DotRules Dot, ToggleRules Toggle, SliderRules Slider, Dictionary<string, PageRules> Pages, ColorExpression[] Dim, Dictionary<string, string> Roles)
{
    public const string FileName = "ui.json";

    public static Theme Load(DataFolder folder)
    {
        var theme = folder.Read<Theme>(FileName);
        foreach (var (name, steps) in theme.Surfaces)
        {
            for (var i = 0; i < steps.Length; i++) DataFolder.Check(FileName, $"surfaces.{name}, step {i + 1}", steps[i].Check);
        }
        foreach (var name in theme.Corners.Keys)
        {
            if (!theme.Surfaces.ContainsKey(name)) throw new ContentException(FileName, "corners", $"there is no surface '{name}'");
        }
        return theme;
    }
}
