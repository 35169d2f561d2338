/*
 * Draws a surface by running the recipe's steps in order with the colours, lip and offset of one
 * form. Form picks that form by state, and the ink, the offset and the painting go through it, so
 * that they agree with each other.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;

namespace Honeymoor.Engine.Drawing.Surfaces;

/// <summary>How a recipe is drawn in one state.</summary>
internal sealed record RecipeForm(ColorSlots Slots, SurfaceInk Ink, float Lip = 0, float Down = 0, bool Shadow = true, SurfaceStep[]? Over = null);

/// <summary>A surface that is drawn step by step from its recipe. It has one form, or one for each state.</summary>
internal sealed class RecipeSurface : Surface
{
    private readonly SurfaceStep[] _steps;
    private readonly float _usualCorner;
    private readonly Palette _palette;
    private readonly RecipeForm[] _forms;

    /// <summary>
    /// Needs at least one form and one step for each, since Max fails on an empty list.
    /// </summary>
    public RecipeSurface(string name, ImageStore images, SurfaceStep[] steps, float corner, Palette palette, params RecipeForm[] forms) : base(name, images)
    {
        (_steps, _usualCorner, _palette, _forms) = (steps, corner, palette, forms);
        // Takes the form that needs the most room, so the reach is the same in each state.
        Reach = forms.Max(form => steps.Concat(form.Over ?? []).Max(s => s.Reach) + form.Lip + form.Down);
        foreach (var form in forms)
        {
            // The lookups are only a check: a colour that the palette refuses shows here and not
            // while painting.
            foreach (var color in steps.Concat(form.Over ?? []).SelectMany(s => s.Colors)) palette.Get(color, form.Slots);
        }
    }

    protected override bool HasStates => _forms.Length > 1;

    protected override float Reach { get; }

    public override float Down(SurfaceState state) => Form(state).Down;

    public override SurfaceInk Ink(SurfaceState state) => Form(state).Ink;

    /// <summary>
    /// Below 1 the corner is a share of the shorter side; from 1 up it is a length, held to 45
    /// percent of the height. A corner of 30 at height 40 becomes 18.
    /// </summary>
    protected override float UsualCorner(float width, float height) =>
        _usualCorner < 1 ? _usualCorner * Math.Min(width, height) : Math.Min(_usualCorner, height * 0.45f);

    protected override void Paint(SKCanvas canvas, SKRect area, float corner, SurfaceState state)
    {
        var form = Form(state);
        area.Offset(0, form.Down);
        foreach (var step in _steps)
        {
            // A form without shadow leaves out the recipe's shadow steps, but its own extra steps
            // are drawn regardless.
            if (form.Shadow || step.Shadow is null) step.Draw(canvas, area, corner, form.Lip, _palette, form.Slots);
        }
        foreach (var step in form.Over ?? []) step.Draw(canvas, area, corner, form.Lip, _palette, form.Slots);
    }

    /// <summary>
    /// With several forms the state's number is the index, so they must stand in the order of
    /// SurfaceState.
    /// </summary>
    private RecipeForm Form(SurfaceState state) => _forms[_forms.Length > 1 ? (int)state : 0];
}
