using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Modes;

/// <summary>
/// Base of the results of all modes: a photograph of everybody who was there, a large number where the mode counts something,
/// the rewards, and the way on if there is one.
/// </summary>
public abstract class ResultPopup : CommonRewardPopup
{
    /// <summary>Seconds after which the number stands.</summary>
    protected const float CountEnd = 0.75f;

    private const float CountTime = 0.5f;

    private const float SheetWidth = 960f;

    private readonly Label _numberText = new() { Size = 88f, Color = "value", Align = TextAlign.Center, Fit = TextFit.Shrink };
    private float _countedPart = 1f;
    private int _shownSecond = -1;

    protected ResultPopup()
    {
        SoundTID = UISoundPlay.Victory;
    }

    /// <summary>What the mode counts; none for nothing.</summary>
    protected long? Number
    {
        get;
        set
        {
            field = value;
            _numberText.SetActive(value is not null);
            ShowNumber(1f);
        }
    }

    /// <summary>Where it was, whose chosen formation fought, and who lost.</summary>
    protected abstract (string Backdrop, eDefinePresetType Party, TableCharacter? Lord) Occasion { get; }

    protected GroupPhoto Photo { get; } = new();

    /// <summary>Until the result goes by itself.</summary>
    protected float SecondsLeft { get; private set; }

    public override void OpenPopup()
    {
        if (IsActive) return;
        (SecondsLeft, _shownSecond) = (TableManager.Instance.TableConstant?.RewardPopupAutoCancelTime ?? 0f, -1);
        base.OpenPopup();
    }

    public override void SetText()
    {
        base.SetText();
        _shownSecond = -1;
        ShowNumber(_countedPart);
    }

    /// <param name="content">Between the number and the rewards.</param>
    protected Dialog CreateResult(IReadOnlyList<SceneObject> content, params IReadOnlyList<SceneObject> buttons)
    {
        _numberText.SetActive(Number is not null);
        var dialog = CreateBareDialog([Photo, _numberText, .. content], buttons);
        dialog.Sheet.Width = SheetWidth;
        return dialog;
    }

    protected virtual string DescribeNumber(long number) => number.ToString("N0", Texts.Culture);

    /// <summary>Tells how long the result stays by itself, in whole seconds.</summary>
    protected virtual void ShowTimeLeft(int seconds) { }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        var (backdrop, party, lord) = Occasion;
        StartRoutine(Photo.Take(backdrop, party, lord));
        _numberText.StopTweens();
        ShowNumber(0f);
        _numberText.Animate(0f, 1f, CountTime, ShowNumber).After(CountEnd - CountTime).InRealTime();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        SecondsLeft = MathF.Max(0f, SecondsLeft - Clock.Delta);
        var second = (int)MathF.Ceiling(SecondsLeft);
        if (second == _shownSecond) return;
        _shownSecond = second;
        ShowTimeLeft(second);
    }

    private void ShowNumber(float part)
    {
        _countedPart = part;
        _numberText.Text = Number is not { } number || part <= 0f ? "" : DescribeNumber(part < 1f ? (long)(number * (double)part) : number);
    }
}
