using Honeymoor.Engine.Ui;
using Korvath.Service.Internal;

namespace Korvath.Service;

/// <summary>Gives a panel the size of its contents, between a least and a most one, where notches and paddings leave room.</summary>
/// <param name="panel">Stands in the middle of what carries this component.</param>
public abstract class SafeAreaPanel(Control panel) : Component
{
    private Routine? _setContentsSizeRoutine;
    private bool _isChangedFirst = true;
    private Developer? _developer;

    /// <summary>Names the screen in developers' pictures.</summary>
    public string UiName { get; init; } = "";

    /// <summary>Kept free around the panel.</summary>
    public EdgeOffsets Padding { get; set; } = new(0, 0, 0, 0);

    public Int2 MinSizeOfContents { get; set; }

    public Int2 SizeOfContents { get; set; } = new(int.MaxValue, int.MaxValue);

    /// <summary>Seconds before a change is answered; the first look never waits.</summary>
    public float StartDelay { get; init; }

    protected Control Panel => panel;

    /// <summary>To be called when the contents or the screen changed.</summary>
    public void OnScrollContentsChange()
    {
        _setContentsSizeRoutine?.Stop();
        if (_isChangedFirst || StartDelay == 0f) SetContentsSize();
        else _setContentsSizeRoutine = StartRoutine(SetLater());
        _isChangedFirst = false;
    }

    protected abstract void SetContentsSize();

    protected override void OnDestroyed()
    {
        if (_developer.Exists()) _developer.Object.Destroy();
    }

    /// <summary>Places a panel of a height in the room of the device.</summary>
    protected UiPanel Place(UiScale scale, int height)
    {
        var room = UIUtility.GetCanvasScaledSafeAreaAndPaddingOffsets(scale.ScreenSize, scale.SafeArea, Padding, center: true);
        var place = UIUtility.GetUiOffset(
            new Int2(SizeOfContents.X, height), MinSizeOfContents, 0f, null, null, scale.ScreenSize, room.SafeArea, room.SafeAreaOrPadding);
        Explain(scale, room.Screen, place, room.SafeAreaOrPaddingEdges, room.SafeAreaEdges);
        return place;
    }

    /// <summary>Shows developers what the panel was given to stand on.</summary>
    /// <param name="webView">The size of the page that the panel stands in, if it does.</param>
    private protected void Explain(UiScale scale, UiArea screen, UiPanel place, EdgeOffsets edges, EdgeOffsets? cutout = null, Int2? webView = null)
    {
        if (!Developer.Follow(ref _developer, UiName)) return;
        var detail = DeveloperTexts.ExplainPanel(place, MinSizeOfContents, SizeOfContents, scale.Ui, Padding, cutout, webView);
        _developer.Set(new DeveloperView(scale, screen, place.Area, DeveloperTexts.Describe("UI 크기", place.FinalSize, scale.Ui), detail)
        {
            Cutout = cutout, Padding = Padding, Screen = edges,
        });
    }

    private IEnumerator<Wait> SetLater()
    {
        yield return Wait.RealSeconds(StartDelay);
        SetContentsSize();
    }
}

/// <summary>A panel with a part that scrolls, which gives way when the room is short.</summary>
public class SetSafeAreaFlexibleHeight(Control panel, Action<float> setMostHeight) : SafeAreaPanel(panel)
{
    /// <summary>Finds the place for contents of a height.</summary>
    public virtual UiPanel SetSize(float viewSizeY)
    {
        var scale = CanvasMeasures.Of(Runtime);
        scale.Apply((Control)Object);
        return Place(scale, HeightFor(viewSizeY));
    }

    protected int HeightFor(float viewSizeY) => Math.Max(MinSizeOfContents.Y, Math.Min(UIUtility.Round(viewSizeY), SizeOfContents.Y));

    protected sealed override void SetContentsSize()
    {
        // What the contents would like to have, if there were no end to the screen.
        setMostHeight(float.PositiveInfinity);
        Panel.Width = SizeOfContents.X;
        // Half a unit less would make them scroll.
        var place = SetSize(MathF.Ceiling(Panel.PreferredSize().Height));
        place.Area.ApplyWidth(Panel);
        setMostHeight(place.Area.Max.Y - place.Area.Min.Y);
    }
}

/// <summary>The same inside the panel of a web view.</summary>
public sealed class SetSafeAreaFlexibleHeightInWebView(Control panel, Action<float> setMostHeight) : SetSafeAreaFlexibleHeight(panel, setMostHeight)
{
    public override UiPanel SetSize(float viewSizeY)
    {
        var scale = CanvasMeasures.Of(Runtime);
        scale.Apply((Control)Object);
        var screen = scale.ScreenSize;
        var room = UIUtility.GetCanvasScaledSafeAreaAndPaddingOffsets(screen, scale.SafeArea, WebViewLayout.GetPaddingOfWebView(true, screen), center: true);
        var page = UIUtility.GetUiOffset(
            WebViewLayout.GetSizeOfWebView(screen, screen, scale.Ui, useDim: true), default, WebViewLayout.GetRatioOfWebView(screen),
            WebViewLayout.GetMarginOfWebView(true, true, screen), WebViewLayout.GetExtraMarginOfWebView(true, false, screen, 1f),
            screen, room.SafeArea, room.SafeAreaOrPadding);
        var place = UIUtility.GetUiOffset(
            new Int2(SizeOfContents.X, HeightFor(viewSizeY)), MinSizeOfContents, 0f, null, null, screen, page.Area,
            UIUtility.GetCanvasScaledPaddingOffsets(page.Area, Padding, center: true));
        Explain(scale, page.Area, place, Padding, webView: page.FinalSize);
        return place;
    }
}

/// <summary>A panel that is never smaller than its most size: a filler takes what its contents leave.</summary>
/// <param name="inner">The contents without the filler.</param>
public sealed class SetSafeAreaFlexiblePadding(Control panel, Control inner, Control filler) : SafeAreaPanel(panel)
{
    protected override void SetContentsSize()
    {
        var scale = CanvasMeasures.Of(Runtime);
        scale.Apply((Control)Object);
        var height = inner.PreferredSize(SizeOfContents.X).Height;
        var place = Place(scale, Math.Max(UIUtility.Round(height), SizeOfContents.Y));
        place.Area.Apply(Panel);
        filler.Height = MathF.Max(0f, place.FinalSize.Y - height);
    }
}
