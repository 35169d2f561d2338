using System.Numerics;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>Behind the shelves: the wall with its awning, and the counter where somebody waits, or sleeps.</summary>
public sealed partial class ShopPopup
{
    /// <summary>Below the last shelf there is room for whoever is behind the counter.</summary>
    private const float CounterHeight = 420f;
    private const float ArenaCounterHeight = 600f;

    /// <summary>With so much bare wall over the counter there is a window in it.</summary>
    private const float WindowRoom = 500f;

    /// <summary>The lamps need some of it, too. Behind shelves only their cords would show.</summary>
    private const float LampRoom = 170f;

    private static readonly Vector2 BellTop = new(0.5f, 0f);

    private readonly Image _bell = new("bell") { Width = 96f, Height = 96f };
    private Painting? _window;
    private Painting? _lamps;
    private ShopJudges? _judges;

    private bool IsArena => _defineShopList is [eDefineShopType.Arena];

    private Control Room()
    {
        var counter = new Painting("shop-glow") { Anchor = Anchor.Bottom };
        _lamps = counter.Lay("shop-lamps");
        _window = counter.Lay("shop-window");
        counter.Put(new FigureView("quince") { FigureScale = 3.2f }, 540f, 1724f);
        counter.Put(new FigureView("pebbin") { FigureScale = 1.5f, Mood = "happy" }, 130f, 1684f);
        counter.Put(new FigureView("marzi") { FigureScale = 1.75f }, 866f, 1692f);
        counter.Lay("shop-counter").Put(_bell, 292f, 1618f, BellTop);
        return new Control { Children = [new Painting("shop-wall") { Anchor = Anchor.Top, GoesOn = true }, counter] };
    }

    /// <summary>The umpire keeps the arena's shop, and sleeps here, too.</summary>
    private Control ArenaRoom()
    {
        _judges = new ShopJudges();
        var counter = new Painting("arena-counter") { Anchor = Anchor.Bottom };
        counter.Put(_bell, 256f, 1658f, BellTop);
        return new Control { Children = [new Painting("arena-wall") { Anchor = Anchor.Top, GoesOn = true }, counter] };
    }

    private void PlayPurchase()
    {
        _bell.Shake();
        _judges?.Hop();
    }
}
