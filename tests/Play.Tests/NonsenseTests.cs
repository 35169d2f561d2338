using Honeymoor.Protocol.Tests.Messages;

namespace Honeymoor.Play.Tests;

/// <summary>A server that sends whatever fits into its messages.</summary>
public sealed class NonsenseTests
{
    private const int Rounds = 20;

    /// <summary>Bytes that a frame may allocate, however large the numbers are of which it hears. Three times what they need.</summary>
    private const long MostPerFrame = 1 << 20;

    /// <summary>Amounts that nobody has, and between them heroes, items, dungeons, products, shops and more that there are.</summary>
    private static readonly long[] Numbers =
    [
        -Much, int.MinValue, -1, 0, 1, 1, 2, 3, 100, short.MaxValue, int.MaxValue, Much,
        1100601, 1101601, 1900101, 2202, 4001, 7001, 13201, 15101, 16101, 16002, 1710101, 6001, 8101, 8301,
    ];

    private const long Much = 1_000_000_000_000_000;

    /// <summary>These end the game or its connection, or lead to a map that isn't there.</summary>
    private static readonly string[] Others =
        [nameof(AnsNak), nameof(NtfKick), nameof(AnsServerInfo), nameof(AnsLogin), nameof(AnsSelectBrevans), nameof(NtfUpdateBrevan)];

    [Fact]
    public void Whatever_a_server_says_the_game_goes_on()
    {
        using var play = Begin(isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        var random = new RandomMessage(1, Numbers);
        var most = 0L;
        foreach (var mapper in GameMessages.Table.Where(static message => !message.Name.StartsWith("Req", StringComparison.Ordinal) && !Others.Contains(message.Name)))
        {
            for (var round = 0; round < Rounds; round++)
            {
                play.Server.Server.Faults.Push(random.Fill(mapper.CreateObject()));
                var before = GC.GetAllocatedBytesForCurrentThread();
                play.Game.Host.Run(1);
                most = Math.Max(most, GC.GetAllocatedBytesForCurrentThread() - before);
            }
        }
        play.Until(static () => Client.IsIdle);
        Assert.InRange(most, 0, MostPerFrame);
    }
}
