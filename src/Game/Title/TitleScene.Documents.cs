using System.Security.Cryptography;
using Korvath.Service;
using Korvath.Service.Core.Utility;

namespace Honeymoor.Game.Title;

// What the publisher tells the game before it asks any server: how it is configured, and which servers there are.
public sealed partial class TitleScene
{
    private const int MostAttempts = 2;
    private const float SecondsBetweenAttempts = 1f;

    /// <summary>The player belongs to those who start with another configuration.</summary>
    private bool _needConnectMirror;

    private IEnumerator<Wait> DownloadCDNConfig() =>
        Download($"{DataManager.CDNUrl}{(_needConnectMirror ? "_mirror" : "")}/cdn.config", static json => Player.CDNConfig = CDNConfig.Read(json));

    private IEnumerator<Wait> DownloadServerListConfig() =>
        Download(DataManager.BaseUrl + Player.CDNConfig!.PathServerList, static json => Player.ServerListConfig = ServerListConfig.Read(json));

    /// <summary>The first look at a kind of document takes its time, which the frame doesn't have.</summary>
    private static void ReadDocumentsAhead() => _ = Task.Run(static () =>
    {
        CDNConfig.Read("{}");
        ServerListConfig.Read("""{"ServerList":[{}]}""");
    });

    /// <summary>Leaves what is known when nothing better can be had.</summary>
    private IEnumerator<Wait> Download(string address, Action<string> take)
    {
        var settings = Runtime.Services.Find<BuildSettings>() ?? new BuildSettings();
        for (var attempt = 0; attempt < MostAttempts; attempt++)
        {
            var answer = new ResultAndResponseDelegateToYieldInstruction<IResult, string>(
                (Action<ResultDelegate<IResult, string>>)(listener => ServiceFactory.GetService().GetNetworkManager().CreateGet(address, null, listener)));
            yield return answer;
            if (answer.Result.IsSuccess && TryTake(answer.Response)) yield break;
            yield return Wait.RealSeconds(SecondsBetweenAttempts);
        }

        bool TryTake(string text)
        {
            try
            {
                take(CryptHelper.Decrypt(text, settings.DocumentKey, settings.DocumentVector));
                return true;
            }
            catch (Exception error) when (error is FormatException or CryptographicException or InvalidDataException or ArgumentException)
            {
                Runtime.Log.Warning($"{address} can't be read: {error.Message}");
                return false;
            }
        }
    }
}
