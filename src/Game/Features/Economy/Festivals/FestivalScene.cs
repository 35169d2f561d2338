namespace Honeymoor.Game.Features.Economy.Festivals;

/// <summary>
/// Where a festival is held. A string of lights tells its time: one after the other goes on, and the host stands below the last.
/// Each festival hangs up something of its own.
/// </summary>
internal sealed class FestivalScene : Control
{
    /// <summary>In the units of the painted scene.</summary>
    private const float SceneWidth = 1080f;
    private const float SceneHeight = 660f;
    private const float HostWidth = 380f;
    private const float HostFeet = 648f;

    /// <summary>Nearer to the edges he would be cut.</summary>
    private const float HostRoom = 190f;

    private static readonly SKPoint[] Places =
    [
        new(50f, 204f), new(125f, 220f), new(201f, 239f), new(276f, 246f), new(352f, 236f), new(427f, 217f), new(502f, 202f),
        new(578f, 202f), new(653f, 217f), new(729f, 236f), new(804f, 246f), new(879f, 239f), new(955f, 220f), new(1030f, 204f),
    ];

    private readonly Painting _ground = new("festival-lanternpatch") { Anchor = Anchor.Top };
    private readonly Painting _host = new("festival-lanternpatch-host") { Floats = true };
    private readonly Lights _lights = new() { Floats = true };

    public FestivalScene() : base("Festival")
    {
        TakesInput = false;
        foreach (var part in (Control[])[_ground, _lights, _host]) Add(part);
        Progress = 0f;
    }

    /// <summary>The scene of the festival; the things on the string and the host have pictures of the same name.</summary>
    public string Picture
    {
        set
        {
            if (value.Length == 0 || value == _ground.Picture) return;
            (_ground.Picture, _host.Picture, _lights.Picture) = (value, value + "-host", value + "-light");
        }
    }

    /// <summary>The part of the festival that has passed, from 0 to 1.</summary>
    public float Progress
    {
        set
        {
            _lights.Count = Math.Clamp((int)MathF.Ceiling(value * Places.Length), 1, Places.Length);
            var x = Math.Clamp(Places[_lights.Count - 1].X, HostRoom, SceneWidth - HostRoom);
            _host.Anchor = new Anchor((x - HostWidth / 2f) / SceneWidth, HostFeet / SceneHeight, (x + HostWidth / 2f) / SceneWidth, HostFeet / SceneHeight);
            _host.Pivot = new(0.5f, 1f);
        }
    }

    private sealed class Lights : Control
    {
        private const float Size = 0.96f;

        private static readonly SKRect Area = new(-36f, -12f, 36f, 88f);
        private static readonly SKRect Glow = new(-96f, -64f, 96f, 128f);
        private static readonly SKColor[] Colors =
            [new(0xFF, 0x8E, 0x7E), new(0xFF, 0xD2, 0x4A), new(0x8F, 0xF0, 0xB8), new(0x9A, 0xC8, 0xFF), new(0xFF, 0xAA, 0x6E)];
        private static readonly SKColor Off = new(0x84, 0x76, 0xA8);

        public string Picture { get; set; } = "festival-lanternpatch-light";

        /// <summary>So many are on.</summary>
        public int Count { get; set; }

        protected override void OnDraw(SKCanvas canvas, float opacity)
        {
            var (thing, glow, scale) = (Look.Pictures[Picture], Look.Pictures["festival-glow"], Bounds.Width / SceneWidth);
            for (var i = 0; i < Places.Length; i++)
            {
                var color = (i < Count ? Colors[i % Colors.Length] : Off).WithAlpha((byte)(opacity * 255f));
                if (i < Count) glow.Draw(canvas, Look.Images, At(Glow, Places[i], scale), color);
                thing.Draw(canvas, Look.Images, At(Area, Places[i], scale), color);
            }
        }

        private static SKRect At(SKRect area, SKPoint place, float scale) => SKRect.Create(
            (place.X + area.Left * Size) * scale, (place.Y + area.Top * Size) * scale, area.Width * Size * scale, area.Height * Size * scale);
    }
}
