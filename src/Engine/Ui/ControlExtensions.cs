namespace Honeymoor.Engine.Ui;

public static class ControlExtensions
{
    /// <summary>Attaches a component within a layout and hands the control back.</summary>
    public static T With<T>(this T control, Component component) where T : Control
    {
        control.AddComponent(component);
        return control;
    }
}
