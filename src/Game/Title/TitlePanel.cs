using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Title;

/// <summary>
/// The hill sleeps under his quilt, and everybody with him. His snore bubble carries the start text; while the game gets ready it
/// is small and grows with what is done.
/// </summary>
public sealed class TitlePanel : BaseView
{
    /// <summary>Sizes of the bubble while the game gets ready, so that there is room for a text below it.</summary>
    private const float SmallBubble = 0.4f, GrownBubble = 0.54f;

    private readonly TitleBubble _bubble = new();
    private readonly Label _progressText = new() { Size = 40f, Color = "white", Outline = 5f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly Gauge _downloadGauge = new() { Width = 620f, Height = 40f };
    private readonly RoundButton _accountButton = new("account") { Name = "Account", Width = 84f };
    private readonly Label _versionText = new() { Size = 24f, Color = "white", Outline = 3f };
    private readonly Painting _scene = new("title") { Anchor = Anchor.Bottom, GoesOn = true };
    private Painting _asleep = null!;
    private Painting _awake = null!;

    private Control _snore = null!;

    /// <summary>Holds her fork at the bubble.</summary>
    private Painting _caro = null!;
    private string _progressTID = "";

    /// <summary>Anywhere but on a button.</summary>
    public event Action? Tapped;

    public event Action? AccountClicked;

    /// <summary>A tap leads to the field.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Ends when the title can be shown without holding up a frame.</summary>
    public Task PrepareAsync() => _scene.PrepareAsync();

    /// <summary>Shows what is being done, and how far a download has come.</summary>
    public void ShowProgress(string tid, float? download = null)
    {
        (IsReady, _progressTID) = (false, tid);
        _bubble.Show(SmallBubble + (download ?? 0.5f) * (GrownBubble - SmallBubble), "");
        _progressText.SetActive(true);
        _progressText.Text = Texts.Find(tid);
        _downloadGauge.SetActive(download is not null);
        _downloadGauge.Value = download ?? 0f;
        _downloadGauge.Text = FormattableString.Invariant($"{(download ?? 0f) * 100f:F2}%");
        _accountButton.SetActive(false);
        SetAwake(false);
    }

    public void ShowStart()
    {
        IsReady = true;
        _bubble.Show(1f, Texts.Find("System_Title_10"));
        _progressText.SetActive(false);
        _downloadGauge.SetActive(false);
        _accountButton.SetActive(true);
        SetAwake(false);
    }

    /// <summary>Caro thrusts, the bubble bursts, and everybody opens their eyes.</summary>
    public IEnumerator<Wait> Burst()
    {
        const float glance = 0.22f;
        IsReady = false;
        _accountButton.SetActive(false);
        SetAwake(true);
        _bubble.Burst();
        yield return Wait.RealSeconds(glance);
    }

    public override void SetText()
    {
        base.SetText();
        if (IsReady) ShowStart();
        else _progressText.Text = Texts.Find(_progressTID);
    }

    protected override void OnStart()
    {
        base.OnStart();
        _versionText.Text = Runtime.Services.Get<Device>().Version;
    }

    protected override Control CreateLayout()
    {
        _asleep = _scene.Lay("title-asleep");
        _awake = _scene.Lay("title-awake");
        _caro = _scene.Lay("title-caro");
        // A language's own picture brings its own lettering.
        var own = TableManager.InstanceOrNone?.Get<TableLanguage>(PrefsManager.GetInitLanguage())?.TitleImage;
        if (string.IsNullOrWhiteSpace(own)) _scene.Lay("title-logo");
        else _scene.Picture = own;
        _snore = _scene.Put(new TitleSnore(), 921f, 642f, new(0.5f, 0.5f));
        _scene.Put(_bubble, 530f, 1204f, new(0.5f, 0f));
        _scene.Put(_progressText, 540f, 1486f, new(0.5f, 1f));
        _scene.Put(_downloadGauge, 540f, 1532f);
        _accountButton.Clicked += () => AccountClicked?.Invoke();
        _accountButton.Anchor = Anchor.BottomRight;
        _accountButton.Offset = new(-28f, -28f);
        _versionText.Anchor = Anchor.BottomLeft;
        _versionText.Offset = new(30f, -20f);
        return new Control("TitlePanel")
        {
            Children =
            [
                _scene,
                new TapArea(() => Tapped?.Invoke()),
                new SafeArea { Children = [_versionText, _accountButton] },
            ],
        };
    }

    private void SetAwake(bool isAwake)
    {
        _asleep.Opacity = isAwake ? 0f : 1f;
        _awake.Opacity = isAwake ? 1f : 0f;
        _snore.SetActive(!isAwake);
        _caro.Opacity = IsReady ? 1f : 0f;
    }
}
