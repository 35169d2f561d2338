using Korvath.Service;

namespace Honeymoor.Game.Service;

// Which outcomes of the service tell of its servers, and not of the player.
public sealed partial class SignInManager
{
    /// <summary>For each operation on accounts: no network, an answer that can't be read, an error of the server.</summary>
    private static readonly HashSet<int> SignFailCodes =
    [
        20010004, 40040005, 30050006,
        20010010, 40040011, 30050012,
        20010018, 40040019, 30050020,
        20010025, 40040026, 30050027,
        20010031, 40040032, 30050033,
        20010037, 40040038, 30050039,
        20010043, 40040044, 30050045,
        20010048, 40040049, 30050050,
        20017309, 40047310, 30057311,
        20017804, 40047805, 30057806,
        20017905, 40047906, 30057907,
        30057914, ErrorType.NETWORK_UNAVAILABLE, ErrorType.TIMEOUT,
    ];

    /// <summary>The same for the terms.</summary>
    private static readonly HashSet<int> TermsPassCodes =
    [
        20017103, 20017107, 20017111, 20017203, 20017207, 20017211,
        40047104, 40047108, 40047112, 40047204, 40047208, 40047212,
        30057105, 30057109, 30057113, 30057205, 30057209, 30057213,
        ErrorType.NETWORK_UNAVAILABLE, ErrorType.TIMEOUT,
    ];

    public static bool IsSignFailCode(int code) => SignFailCodes.Contains(code);

    public static bool IsTermsPassCode(int code) => TermsPassCodes.Contains(code);
}
