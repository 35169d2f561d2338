using Honeymoor.Game.Title;
using Network;

namespace Honeymoor.Game.Boot;

/// <summary>
/// The hand that taps through the title for whoever watches a game and doesn't want to: it ends the clip, plays as a guest and
/// starts.
/// </summary>
public sealed class LocalSignIn : Component
{
    private TitleScene? _title;

    /// <summary>A player is in play.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Taps until somebody is in play. The title must be on its way.</summary>
    public static LocalSignIn Begin() => GlobalManager.Instance.Object.AddComponent<LocalSignIn>();

    protected override void OnFrame()
    {
        if (IsDone = NetworkManager.Instance.Client.IsInPlay)
        {
            Object.RemoveComponent(this);
            return;
        }
        if (!_title.Exists())
        {
            _title = GlobalManager.Instance.GetLastScene()?.Roots
                .Select(static root => root.GetComponentInChildren<TitleScene>()).FirstOrDefault(static title => title is not null);
        }
        _title?.TapOn();
    }
}
