using System.Globalization;
using System.Security.Cryptography;

namespace Honeymoor.Server.Platform.Mail;

/// <summary>
/// Passwords as they are kept: salted, and so slow to reckon that a stolen file is of little use to whoever guesses. Few are
/// reckoned at a time, so that nobody can busy the whole machine with them.
/// </summary>
internal static class PasswordHash
{
    private const int Rounds = 600_000;
    private const int Bytes = 32;

    private static readonly SemaphoreSlim Room = new(2);

    /// <summary>Nobody's, for addresses that nobody has: to tell by the time whether one has an account would be too easy.</summary>
    private static readonly string Nobody = Join(Rounds, new byte[Bytes], new byte[Bytes]);

    public static async Task<string> Create(string password, CancellationToken stop)
    {
        var salt = RandomNumberGenerator.GetBytes(Bytes);
        return Join(Rounds, salt, await Reckon(password, salt, Rounds, stop).ConfigureAwait(false));
    }

    /// <param name="hash">None for an account that isn't there; that takes as long, and fits no password.</param>
    public static async Task<bool> Fits(string password, string? hash, CancellationToken stop)
    {
        var parts = (hash ?? Nobody).Split('.');
        var rounds = int.Parse(parts[0], CultureInfo.InvariantCulture);
        var reckoned = await Reckon(password, Convert.FromBase64String(parts[1]), rounds, stop).ConfigureAwait(false);
        return CryptographicOperations.FixedTimeEquals(reckoned, Convert.FromBase64String(parts[2])) && hash is not null;
    }

    private static string Join(int rounds, byte[] salt, byte[] hash) =>
        string.Create(CultureInfo.InvariantCulture, $"{rounds}.{Convert.ToBase64String(salt)}.{Convert.ToBase64String(hash)}");

    private static async Task<byte[]> Reckon(string password, byte[] salt, int rounds, CancellationToken stop)
    {
        await Room.WaitAsync(stop).ConfigureAwait(false);
        try
        {
            return await Task.Run(() => Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA256, Bytes), stop).ConfigureAwait(false);
        }
        finally
        {
            Room.Release();
        }
    }
}
