using System.Runtime.CompilerServices;
using Honeymoor.Game.Tests.Player;
using Network;

namespace Honeymoor.Game.Tests.Client;

/// <summary>A running game that is connected with a server which does just what a test says.</summary>
public sealed class ClientGame : IDisposable
{
    public ClientGame(bool isLoggedIn = true)
    {
        Game.Game.Runtime.Services.Add<IGameRequests>(Client);
        GlobalManager.Instance.Started = true;
        DataManager.Instance.ServerListConfig = new ServerListConfig { ServerList = [new() { Type = DataManager.ServerZone, Port = Server.Port }] };
        if (!isLoggedIn) return;
        Client.ConnectClient("127.0.0.1", Server.Port, showNetworkPopup: false);
        Until(() => GlobalManager.Instance.VersionChecked);
        Tell(new AnsLogin { AID = 5 });
    }

    public PlayerGame Game { get; } = new();

    public ScriptedServer Server { get; } = new();

    public static Network.Client Client => NetworkManager.Instance.Client;

    public void Until(Func<bool> condition, float secondsPerFrame = 1f / 60f, [CallerArgumentExpression(nameof(condition))] string awaited = "") => Assert.True(SpinWait.SpinUntil(() =>
    {
        Game.Game.Host.Run(1, secondsPerFrame);
        return condition();
    }, TimeSpan.FromSeconds(60)), $"It never came to {awaited}.");

    /// <summary>Lets the server send messages. Gives the events that followed, up to the end of the frame.</summary>
    public string[] Tell(params IMessage[] messages)
    {
        Game.TakeLog();
        DataManager.Instance.HasNewNotice = false;
        foreach (var message in messages) Server.Send(message);
        Server.Send(new NtfNewNotice());
        Until(static () => DataManager.Instance.HasNewNotice);
        return [.. Game.TakeLog().Where(static line => line is not (nameof(EventType.NoticeUpdate) or nameof(EventType.QuestUpdate)))];
    }

    /// <summary>What was counted for quests since the last call, as "quest:count".</summary>
    public string Counted()
    {
        var counts = new List<string>();
        foreach (var request in AskedAll().OfType<ReqUpdateQuest>()) counts.AddRange(request.TIDs.Select(static quest => $"{quest.TID}:{quest.Count}"));
        return string.Join(' ', counts);
    }

    /// <summary>Names of the requests that arrived at the server since the last call.</summary>
    public string[] Asked() => [.. AskedAll().Select(static request => request.GetType().Name)];

    public void Dispose()
    {
        Game.Dispose();
        Server.Dispose();
    }

    private List<IMessage> AskedAll()
    {
        // Nothing waits for this one, so it always goes out, behind all others.
        Assert.True(Client.Send(new ReqNotice()));
        var requests = new List<IMessage>();
        Until(() =>
        {
            while (Server.Requests.TryDequeue(out var request)) requests.Add(request);
            return requests.Exists(static request => request is ReqNotice);
        }, secondsPerFrame: 0f);
        requests.RemoveAll(static request => request is ReqNotice or ReqKeepAlive);
        return requests;
    }
}
