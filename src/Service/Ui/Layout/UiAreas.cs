namespace Korvath.Service;

public readonly record struct Float2(float X, float Y);

/// <summary>An area of the canvas by its lower left and upper right corners, measured from the middle; y grows upwards.</summary>
public readonly record struct UiArea(Float2 Min, Float2 Max)
{
    public Float2 Position => new((Min.X + Max.X) / 2f, (Min.Y + Max.Y) / 2f);

    /// <summary>The area without its edges.</summary>
    public UiArea Inset(EdgeOffsets edges) => new(new(Min.X + edges.Left, Min.Y + edges.Bottom), new(Max.X - edges.Right, Max.Y - edges.Top));
}

/// <summary>How large the SDK's screens are drawn.</summary>
/// <param name="Canvas">Pixels per canvas unit.</param>
/// <param name="Ui">How much larger controls are than on a phone.</param>
/// <param name="ScreenSize">In canvas units.</param>
/// <param name="SafeArea">In canvas units.</param>
/// <param name="LetterBox">Room that a simulated screen leaves at the sides and above, in canvas units.</param>
public readonly record struct UiScale(float Canvas, float Ui, Int2 ScreenSize, FloatRect SafeArea, Int2 LetterBox = default);

/// <summary>The room on a screen.</summary>
/// <param name="Screen">All of it.</param>
/// <param name="Padding">What a padding leaves.</param>
/// <param name="SafeArea">What notches and bars leave.</param>
/// <param name="SafeAreaEdges">What they take.</param>
/// <param name="SafeAreaOrPadding">What both leave.</param>
/// <param name="SafeAreaOrPaddingEdges">What both take.</param>
public readonly record struct UiRoom(
    UiArea Screen, UiArea Padding, UiArea SafeArea, EdgeOffsets SafeAreaEdges, UiArea SafeAreaOrPadding, EdgeOffsets SafeAreaOrPaddingEdges);

/// <summary>Where a panel stands.</summary>
/// <param name="Size">Its size before an extra margin.</param>
/// <param name="FinalSize">Its size with one.</param>
public readonly record struct UiPanel(UiArea Area, Int2 Size, Int2 FinalSize);
