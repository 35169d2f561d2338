namespace Korvath.Service;

/// <summary>The devices that developers can look at the SDK's screens on.</summary>
internal static class SimulatedDevices
{
    /// <summary>Phones, tablets and desktops with their safe areas held upright, upside down, to the left and to the right.</summary>
    public static readonly IReadOnlyList<DeviceDisplayData> All =
    [
        Make("iPhoneSE", OsCode.iOS, 320f, 2f, new(640, 1136), new(320, 568),
            new(0, 0, 640, 1136), new(0, 0, 640, 1136), new(0, 0, 1136, 640), new(0, 0, 1136, 640)),
        Make("iPhone6S+", OsCode.iOS, 401f, 3f, new(1080, 1920), new(414, 736),
            new(0, 0, 1080, 1920), new(0, 0, 1080, 1920), new(0, 0, 1920, 1080), new(0, 0, 1920, 1080)),
        Make("iPhone8", OsCode.iOS, 326f, 2f, new(750, 1334), new(375, 667),
            new(0, 0, 750, 1334), new(0, 0, 750, 1334), new(0, 0, 1334, 750), new(0, 0, 1334, 750)),
        Make("iPhone8+", OsCode.iOS, 401f, 3f, new(928, 1651), new(414, 736),
            new(0, 0, 928, 1651), new(0, 0, 928, 1651), new(0, 0, 1651, 928), new(0, 0, 1651, 928)),
        Make("iPhoneX", OsCode.iOS, 458f, 3f, new(1125, 2436), new(375, 812),
            new(0, 63, 1125, 2241), new(0, 195, 1125, 2241), new(0, 63, 2304, 1062), new(132, 63, 2304, 1062)),
        Make("iPhone11ProMax", OsCode.iOS, 458f, 3f, new(1084, 2141), new(414, 896),
            new(0, 90, 1084, 2141), new(0, 90, 1084, 2141), new(0, 90, 2141, 1084), new(0, 90, 2141, 1084)),
        Make("iPhone12Pro", OsCode.iOS, 460f, 3f, new(1170, 2532), new(390, 844),
            new(0, 63, 1170, 2328), new(0, 204, 1170, 2328), new(0, 63, 2391, 1107), new(141, 63, 2391, 1107)),
        Make("iPhone12ProMax", OsCode.iOS, 458f, 3f, new(1284, 2778), new(428, 926),
            new(0, 63, 1284, 2574), new(0, 204, 1284, 2574), new(0, 63, 2637, 1221), new(141, 63, 2637, 1221)),
        Make("iPhone13ProMax", OsCode.iOS, 458f, 3f, new(1284, 2778), new(428, 926),
            new(0, 63, 1284, 2574), new(0, 204, 1284, 2574), new(0, 63, 2637, 1221), new(141, 63, 2637, 1221)),
        Make("GalaxyNote10+", OsCode.Android, 560f, 4f, new(1440, 3040), new(360, 760),
            new(0, 0, 1440, 2927), new(0, 113, 1440, 2927), new(0, 0, 2927, 1440), new(113, 0, 2927, 1440)),
        Make("GalaxyFold", OsCode.Android, 420f, 3f, new(1536, 2152), new(512, 717),
            new(0, 0, 1536, 2048), new(0, 104, 1536, 2048), new(0, 0, 2048, 1536), new(104, 0, 2048, 1536)),
        Make("GalaxyFold2", OsCode.Android, 420f, 3f, new(1768, 2208), new(589, 736),
            new(0, 0, 1768, 2120), new(0, 88, 1768, 2120), new(0, 0, 2120, 1768), new(88, 0, 2120, 1768)),
        Make("GalaxyFold2(Folded)", OsCode.Android, 420f, 3f, new(840, 2326), new(280, 775),
            new(0, 0, 840, 2246), new(0, 80, 840, 2246), new(0, 0, 2246, 840), new(80, 0, 2246, 840)),
        Make("GalaxyS20", OsCode.Android, 566f, 4f, new(1440, 3200), new(360, 800),
            new(0, 0, 1440, 3087), new(0, 113, 1440, 3087), new(0, 0, 3087, 1440), new(113, 0, 3087, 1440)),
        Make("GalaxyS21+", OsCode.Android, 394f, 3f, new(1080, 2400), new(360, 800),
            new(0, 0, 1080, 2400), new(0, 0, 1080, 2400), new(0, 0, 2400, 1080), new(0, 0, 2400, 1080)),
        Make("GalaxyS22+", OsCode.Android, 394f, 3f, new(1080, 2340), new(360, 780),
            new(0, 0, 1080, 2340), new(0, 0, 1080, 2340), new(0, 0, 2340, 1080), new(0, 0, 2340, 1080)),
        Make("GalaxyS22+(big)", OsCode.Android, 640f, 4f, new(1080, 2340), new(270, 585),
            new(0, 0, 1080, 2340), new(0, 0, 1080, 2340), new(0, 0, 2340, 1080), new(0, 0, 2340, 1080)),
        Make("iPadMini", OsCode.iOS, 324f, 2f, new(1536, 2048), new(768, 1024),
            new(0, 40, 1536, 2008), new(0, 40, 1536, 2008), new(0, 40, 2048, 1496), new(0, 40, 2048, 1496)),
        Make("iPadPro11_3rdGen", OsCode.iOS, 264f, 2f, new(1668, 2388), new(834, 1194),
            new(0, 40, 1668, 2348), new(0, 40, 1668, 2348), new(0, 40, 2388, 1628), new(0, 40, 2388, 1628)),
        Make("iPadPro12", OsCode.iOS, 264f, 2f, new(2048, 2732), new(1024, 1366),
            new(0, 40, 2048, 2692), new(0, 40, 2048, 2692), new(0, 40, 2732, 2008), new(0, 40, 2732, 2008)),
        Make("GalaxyTabS5e", OsCode.Android, 360f, 3f, new(1600, 2560), new(533, 853),
            new(0, 0, 1600, 2560), new(0, 0, 1600, 2560), new(0, 0, 2560, 1600), new(0, 0, 2560, 1600)),
        Make("PC(HD)", OsCode.Windows, 96f, 1f, new(900, 1600), new(900, 1600),
            new(0, 0, 900, 1600), new(0, 0, 900, 1600), new(0, 0, 1600, 900), new(0, 0, 1600, 900)),
        Make("PC(FHD)", OsCode.Windows, 96f, 1f, new(1080, 1920), new(1080, 1920),
            new(0, 0, 1080, 1920), new(0, 0, 1080, 1920), new(0, 0, 1920, 1080), new(0, 0, 1920, 1080)),
        Make("PC(QHD)", OsCode.Windows, 96f, 1f, new(1440, 2560), new(1440, 2560),
            new(0, 0, 1440, 2560), new(0, 0, 1440, 2560), new(0, 0, 2560, 1440), new(0, 0, 2560, 1440)),
        Make("PC(4K)", OsCode.Windows, 96f, 1f, new(2160, 3840), new(2160, 3840),
            new(0, 0, 2160, 3840), new(0, 0, 2160, 3840), new(0, 0, 3840, 2160), new(0, 0, 3840, 2160)),
    ];

    private static DeviceDisplayData Make(
        string name, OsCode os, float dpi, float scaleFactor, Int2 screen, Int2 viewport, params FloatRect[] safeAreas) => new()
    {
        Use = true,
        Name = name,
        Os = os,
        Dpi = dpi,
        ScaleFactor = scaleFactor,
        OrientationData = [.. Enum.GetValues<DeviceDisplayOrientation>().Select((orientation, i) => new DeviceDisplayOrientationData
        {
            Orientation = orientation,
            ScreenSize = i < 2 ? screen : new Int2(screen.Y, screen.X),
            ViewportSize = i < 2 ? viewport : new Int2(viewport.Y, viewport.X),
            SafeArea = safeAreas[i],
        })],
    };
}
