using System.Globalization;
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
    private float _currentTick;
    private int _shownSecond = -1;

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

    protected float SecondsLeft => _currentTick;

    public override void OpenPopup()
    {
        if (IsActive) return;
        (_currentTick, _shownSecond) = (TableManager.Instance.TableConstant?.RewardPopupAutoCancelTime ?? 0f, -1);
        base.OpenPopup();
    }

    public override void SetText()
    {
        base.SetText();
        _shownSecond = -1;
    }

    /// <param name="content">Between the number and the rewards.</param>
    protected Dialog CreateResult(IReadOnlyList<SceneObject> content, params IReadOnlyList<SceneObject> buttons)
    {
        _numberText.SetActive(Number is not null);
        var dialog = CreateBareDialog([Photo, _numberText, .. content], buttons);
        dialog.Sheet.Width = SheetWidth;
        return dialog;
    }

    protected virtual string DescribeNumber(long number) => number.ToString("N0", CultureInfo.CurrentCulture);

    /// <summary>Tells how long the result stays by itself, in whole seconds.</summary>
    protected virtual void ShowTimeLeft(int seconds) { }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        var (backdrop, party, lord) = Occasion;
        StartRoutine(Photo.Take(backdrop, party, lord));
        _numberText.StopTweens();
        if (Number is not null) Count();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        _currentTick = MathF.Max(0f, _currentTick - Clock.Delta);
        var second = (int)MathF.Ceiling(_currentTick);
        if (second == _shownSecond) return;
        _shownSecond = second;
        ShowTimeLeft(second);
    }

    private void Count()
    {
        _numberText.Text = "";
        _numberText.Animate(0f, 1f, CountTime, ShowNumber).After(CountEnd - CountTime).InRealTime();
    }

    private void ShowNumber(float part) => _numberText.Text = Number is { } number ? DescribeNumber((long)(number * (double)part)) : "";
}
