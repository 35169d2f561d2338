/*
 * Builds the table of named surfaces once, in the constructor, and afterwards only looks names up.
 * For each look the constructor works out a RecipeForm of colours and ink, and Add joins it to the
 * steps and the corner that the theme holds for the recipe. Buttons and Button make one such form
 * per SurfaceState, the other recipes get a single form. Ornaments, showpieces and paper goods
 * come last and bring surfaces that are already built. The groups share one dictionary that
 * refuses a name twice, so plates must be added before buttons, which replace some of their tags.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Icons;
using Honeymoor.Engine.Drawing.Images;

namespace Honeymoor.Engine.Drawing.Surfaces;

/// <summary>
/// All surfaces by name. A recipe that comes in several looks has a surface for each: "plate.plum", "well.row",
/// "button.go", "round.danger", "tag.go", "label.4", "frame.4" (a tier, counted from 1).
/// </summary>
public sealed class SurfaceSet
{
    /// <summary>
    /// Stands in for the theme's button lip on round buttons; a state can lower it but not raise
    /// it.
    /// </summary>
    private const float RoundLip = 5;

    /// <summary>
    /// Names match by exact case. Entries go in with Dictionary.Add, which throws on a name already
    /// taken, so no surface silently replaces another.
    /// </summary>
    private readonly Dictionary<string, Surface> _surfaces = new(StringComparer.Ordinal);
    private readonly Theme _theme;
    private readonly Palette _palette;
    private readonly ImageStore _images;

    public SurfaceSet(Theme theme, Palette palette, ImageStore images, IconSet icons)
    {
        (_theme, _palette, _images) = (theme, palette, images);
        var white = new SurfaceInk(SKColors.White);
        var dark = new SurfaceInk(palette["value"]);

        foreach (var (look, slots) in theme.Plates)
        {
            foreach (var recipe in new[] { "plate", "flatPlate", "tag" }) Add($"{recipe}.{look}", recipe, new RecipeForm(slots, white));
        }
        // A well has a single colour, handed to the recipe as the slot "base". Only the look
        // "dark" uses a recipe of its own and white letters.
        foreach (var (look, color) in theme.Wells)
            Add($"well.{look}", look == "dark" ? "darkWell" : "well", new RecipeForm(new() { ["base"] = color }, look == "dark" ? white : dark));
        foreach (var (kind, colors) in theme.Buttons)
            DataFolder.Check(Theme.FileName, $"buttons.{kind}", () =>
            {
                Add($"button.{kind}", "button", Buttons(colors, theme.Button.Lip));
                Add($"round.{kind}", "round", Buttons(colors, RoundLip));
                // A button's colours win over those of a plate.
                _surfaces.Remove($"tag.{kind}");
                // The plate's tag has to be gone before this, or adding the same name would throw.
                // Where no plate had that look, the removal does nothing.
                Add($"tag.{kind}", "tag", new RecipeForm(colors, white));
            });
        // Names count tiers from 1 and the list from 0: "label.1" has the slots of Tiers[0].
        for (var tier = 1; tier <= palette.Tiers.Count; tier++)
        {
            var slots = palette.Tiers[tier - 1].Slots;
            Add($"label.{tier}", "label", new RecipeForm(slots, white));
            // Top and bottom both take the deep colour, so a fill between these two slots is even,
            // unlike that of a label with differing ones.
            Add($"tag.{tier}", "tag", new RecipeForm(new(slots) { ["top"] = slots["deep"], ["bottom"] = slots["deep"] }, white));
        }
        Add("tab", "tab", new RecipeForm(ColorSlots.None, new(palette.Get(theme.Tabs.TextOff))));
        Add("tabOn", "tabOn", new RecipeForm(ColorSlots.None, new(palette.Get(theme.Tabs.Text)), theme.Tabs.Lip));
        // Here the name of the surface is also that of the recipe, so each needs an entry in the
        // theme's Surfaces and Corners.
        foreach (var name in new[] { "sheet", "tray", "stage", "meadow", "bottomTray", "poster", "banner", "selected", "ready", "plus", "scrollTrack", "scrollThumb" })
            Add(name, name, new RecipeForm(ColorSlots.None, name == "sheet" ? dark : white));
        DataFolder.Check(Theme.FileName, "surfaces", () =>
        {
            var ornaments = new Ornaments(theme, palette, images, icons).All();
            foreach (var surface in ornaments.Concat(new Showpieces(palette, images).All()).Concat(new PaperGoods(theme, palette, images).All())) _surfaces.Add(surface.Name, surface);
        });
    }

    public IReadOnlyCollection<string> Names => _surfaces.Keys;

    public Surface this[string name] =>
        _surfaces.TryGetValue(name, out var surface) ? surface : throw new KeyNotFoundException($"There is no surface '{name}'");

    private void Add(string name, string recipe, params RecipeForm[] forms) => DataFolder.Check(Theme.FileName, $"surfaces.{recipe} as {name}", () =>
    {
        // Theme.Load checks that each corner has a recipe but not the reverse, so a recipe without
        // a corner comes to light only here.
        if (!_theme.Surfaces.TryGetValue(recipe, out var steps)) throw new KeyNotFoundException($"There is no recipe '{recipe}'");
        if (!_theme.Corners.TryGetValue(recipe, out var corner)) throw new KeyNotFoundException($"There is no corner for '{recipe}'");
        _surfaces.Add(name, new RecipeSurface(name, _images, steps, corner, _palette, forms));
    });

    /// <summary>
    /// Enum.GetValues sorts by value, so the forms run from Normal at 0 to Disabled at 4, the same
    /// numbers that Surface.Draw passes on as the variant.
    /// </summary>
    private RecipeForm[] Buttons(ColorSlots colors, float lip) => [.. Enum.GetValues<SurfaceState>().Select(state => Button(colors, state, lip))];

    /// <summary>
    /// Disabled borrows the colours of the button kind "off" and the rules of "normal". The theme
    /// therefore needs both, besides rules for "hover", "pressed" and "focus", but none for
    /// "disabled".
    /// </summary>
    private RecipeForm Button(ColorSlots colors, SurfaceState state, float lip)
    {
        var off = state == SurfaceState.Disabled;
        if (off) colors = _theme.Buttons["off"];
        var name = off ? "normal" : state.ToString().ToLowerInvariant();
        var rules = _theme.States.TryGetValue(name, out var found) ? found : throw new KeyNotFoundException($"There is no state '{name}'");

        var top = _palette.Get(colors["top"], colors);
        var bottom = _palette.Get(colors["bottom"], colors);
        var edge = _palette.Get(colors["lip"], colors);
        // The shaded colours go into new slots because the calls for the other states read the
        // same colors; written there, the shades would add up from state to state.
        var slots = new ColorSlots(colors)
        {
            ["top"] = top.Shaded(ColorExpression.ParseShade(rules.Top)),
            ["bottom"] = bottom.Shaded(ColorExpression.ParseShade(rules.Bottom)),
        };
        // A "text" slot gives letters without an outline. Otherwise they are white with an outline
        // from the lip colour, darkened unless the button is off.
        var ink = colors.TryGetValue("text", out var text)
            ? new SurfaceInk(_palette.Get(text))
            : new SurfaceInk(SKColors.White, off ? edge : edge.Darker(0.5f));
        // A state's lip only ever lowers the given one: with a lip of 5, a rule of 2 gives 2, a
        // rule of 8 gives 5, and no rule leaves 5.
        var height = rules.Lip is { } pressed ? Math.Min(pressed, lip) : lip;
        // A pressed button loses its shadow. Focus lays the steps of the recipe "focus" over the
        // button, so the theme must have them although no surface bears that name.
        return new(slots, ink, height, rules.Down, Shadow: state != SurfaceState.Pressed, Over: state == SurfaceState.Focus ? _theme.Surfaces["focus"] : null);
    }
}
