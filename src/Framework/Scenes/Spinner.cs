namespace Honeymoor.Framework;

/// <summary>Turns its object for as long as something is being waited for.</summary>
public sealed class Spinner : Component
{
    private const float DegreesPerSecond = 200f;

    public static Control Make(float size) => new Image("sun") { Width = size, Height = size }.With(new Spinner());

    protected override void OnFrame() => Object.LocalTurn = (Object.LocalTurn + DegreesPerSecond * Clock.RealDelta) % 360f;
}
