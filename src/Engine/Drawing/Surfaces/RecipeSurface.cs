using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;

namespace Honeymoor.Engine.Drawing.Surfaces;

/// <summary>How a recipe is drawn in one state.</summary>
internal sealed record RecipeForm(ColorSlots Slots, SurfaceInk Ink, float Lip = 0, float Down = 0, bool Shadow = true, SurfaceStep[]? Over = null);

/// <summary>A surface that is drawn step by step from its recipe. It has one form, or one for each state.</summary>
internal sealed class RecipeSurface : Surface
{
    private readonly SurfaceStep[] steps;
    private readonly float usualCorner;
    private readonly Palette palette;
    private readonly RecipeForm[] forms;

    public RecipeSurface(string name, ImageStore images, SurfaceStep[] steps, float corner, Palette palette, params RecipeForm[] forms) : base(name, images)
    {
        (this.steps, usualCorner, this.palette, this.forms) = (steps, corner, palette, forms);
        Reach = forms.Max(form => steps.Concat(form.Over ?? []).Max(s => s.Reach) + form.Lip + form.Down);
        foreach (var form in forms)
            foreach (var color in steps.Concat(form.Over ?? []).SelectMany(s => s.Colors)) palette.Get(color, form.Slots);
    }

    protected override bool HasStates => forms.Length > 1;

    protected override float Reach { get; }

    private RecipeForm Form(SurfaceState state) => forms[forms.Length > 1 ? (int)state : 0];

    public override float Down(SurfaceState state) => Form(state).Down;

    public override SurfaceInk Ink(SurfaceState state) => Form(state).Ink;

    protected override float UsualCorner(float width, float height) =>
        usualCorner < 1 ? usualCorner * Math.Min(width, height) : Math.Min(usualCorner, height * .45f);

    protected override void Paint(SKCanvas canvas, SKRect area, float corner, SurfaceState state)
    {
        var form = Form(state);
        area.Offset(0, form.Down);
        foreach (var step in steps)
            if (form.Shadow || step.Shadow == null) step.Draw(canvas, area, corner, form.Lip, palette, form.Slots);
        foreach (var step in form.Over ?? []) step.Draw(canvas, area, corner, form.Lip, palette, form.Slots);
    }
}
