using Honeymoor.Engine.Ui;

namespace Korvath.Service;

/// <summary>Tells all layouts below it how much of the screen notches and bars take, whenever the screen changes.</summary>
public sealed class SetSafeAreaLayoutSizes : Component
{
    public void Refresh()
    {
        var scale = CanvasMeasures.Of(Runtime);
        scale.Apply((Control)Object);
        var edges = UIUtility.GetCanvasScaledSafeAreaAndPaddingOffsets(scale.ScreenSize, scale.SafeArea, null, center: false).SafeAreaEdges;
        List<SetSafeAreaLayout> layouts = [];
        Object.CollectComponents(layouts);
        foreach (var layout in layouts) layout.Set(edges);
    }

    protected override void OnCreated() =>
        Object.AddComponent(new RectTransformEvent { CheckWidthOfTransform = false, CheckHeightOfTransform = false, OnChange = Refresh });
}

/// <summary>A control that goes by the unsafe edges of the screen.</summary>
public abstract class SetSafeAreaLayout : Component
{
    public bool Left { get; init; } = true;

    public bool Right { get; init; } = true;

    public bool Top { get; init; } = true;

    public bool Bottom { get; init; } = true;

    public abstract void Set(EdgeOffsets edges);

    private protected void SetMargin(EdgeOffsets edges, float sign)
    {
        var control = (Control)Object;
        var margin = control.Margin;
        control.Margin = new Edges(
            Left ? edges.Left * sign : margin.Left, Top ? edges.Top * sign : margin.Top,
            Right ? edges.Right * sign : margin.Right, Bottom ? edges.Bottom * sign : margin.Bottom);
    }
}

/// <summary>Keeps its control inside the safe area.</summary>
public sealed class SetSafeAreaLayoutGroup : SetSafeAreaLayout
{
    public override void Set(EdgeOffsets edges) => SetMargin(edges, 1f);
}

/// <summary>Lets its control, which stands inside, reach out to the edge of the screen.</summary>
public sealed class SetSafeAreaLayoutItem : SetSafeAreaLayout
{
    public override void Set(EdgeOffsets edges) => SetMargin(edges, -1f);
}
