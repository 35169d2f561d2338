namespace Honeymoor.Engine.Ui;

/// <summary>The way of the tab key: through the tree from the front, and only to what a pointer could reach too.</summary>
internal static class FocusOrder
{
    public static Control? After(Control? focused, IReadOnlyList<Canvas> canvases, Interaction interaction)
    {
        var order = new List<Control>();
        foreach (var canvas in canvases) Collect(canvas.Root, interaction, order);
        if (order.Count == 0) return null;
        var at = focused is null ? -1 : order.IndexOf(focused);
        return order[(at + 1) % order.Count];
    }

    private static void Collect(Control control, Interaction interaction, List<Control> into)
    {
        if (!control.ActiveSelf || !control.TakesInput) return;
        if (control.Answers<IFocusTarget>() && interaction.Reaches(control)) into.Add(control);
        foreach (var child in control.Children)
        {
            if (child is Control below) Collect(below, interaction, into);
        }
    }
}
