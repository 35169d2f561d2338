using Honeymoor.Server.Tests;

namespace Honeymoor.Play.Tests;

/// <summary>Another player at the same server, who does what a test tells them.</summary>
internal sealed class Guest(TestGame game) : IDisposable
{
    public long KID => game.Entity.KID;

    public static Guest Join(Play play, string name) => new(Do(() => play.Server.Join(name)));

    /// <summary>The same player on a new connection.</summary>
    public static Guest Return(Play play, string name) => new(Do(async () =>
    {
        var game = await play.Server.Connect();
        await game.LogIn(name);
        await game.Select();
        return game;
    }));

    public T Ask<T>(IMessage request) where T : IMessage => Do(() => game.Ask<T>(request));

    public List<IMessage> Everything(IMessage request) => Do(() => game.Everything(request));

    public void Dispose() => Do(() => game.DisposeAsync().AsTask());
}
