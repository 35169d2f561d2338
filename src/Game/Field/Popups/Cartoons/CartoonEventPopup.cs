using System.Numerics;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Field.Popups;

/// <summary>
/// A strip of four pictures that some areas begin with. They come one after the other; until the last one is there the
/// strip can't be closed, then it closes by a tap or by itself.
/// </summary>
public sealed partial class CartoonEventPopup : BasePopup
{
    private const float PanelSeconds = 0.5f;
    private const float AppearSeconds = 0.3f;

    /// <summary>How long the finished strip stays when it closes by itself.</summary>
    private const float AutoCloseTime = 2.5f;

    private Routine? _routine;

    /// <summary>Closes without a tap.</summary>
    public bool AutoClose { get; init; } = true;

    /// <summary>The pictures are still coming.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Playing, or waiting for the player to close it.</summary>
    public bool IsShown => IsPlaying || IsActive;

    public void Play(TableCartoonEvent cartoon)
    {
        SetData(cartoon);
        OpenPopup();
    }

    public void SetData(TableCartoonEvent data)
    {
        for (var i = 0; i < _cartoonImages.Length; i++)
        {
            UIAssetHelper.LoadImageFromPath(_cartoonImages[i], data.GetCartoonImage(i));
            if (data.GetCartoonEffect(i) is { Length: > 0 } effect) _cartoonEffectsAnims[i].SetSkeleton(effect);
        }
    }

    public override void OpenPopup()
    {
        if (IsActive) return;
        base.OpenPopup();
        if (!IsActive) return;
        IsPlaying = true;
        _routine = StartRoutine(Show());
    }

    /// <summary>Refused while the pictures come.</summary>
    public override bool ClosePopup(string aniName = "")
    {
        if (IsPlaying) return false;
        _routine?.Stop();
        _routine = null;
        return base.ClosePopup(aniName);
    }

    protected override void OnDisabled()
    {
        // Whatever takes the strip away ends it, so that the map behind it never waits for ever.
        IsPlaying = false;
        base.OnDisabled();
    }

    private IEnumerator<Wait> Show()
    {
        foreach (var panel in _panels) panel.Opacity = 0f;
        foreach (var panel in _panels)
        {
            panel.FadeTo(1f, AppearSeconds).InRealTime();
            panel.LocalScale = new Vector3(0.94f, 0.94f, 1f);
            panel.ScaleTo(Vector3.One, AppearSeconds).With(Ease.OutBack).InRealTime();
            yield return ResourceManager.GetWaitForSeconds(PanelSeconds);
        }
        IsPlaying = false;
        if (!AutoClose) yield break;
        yield return ResourceManager.GetWaitForSeconds(AutoCloseTime);
        _routine = null;
        ClosePopup();
    }
}
