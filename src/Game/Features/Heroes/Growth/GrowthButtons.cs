using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;
using Network;

namespace Honeymoor.Game.Features.Heroes.Growth;

/// <summary>
/// Lets a hero or pet grow: spare cards buy grades, experience buys levels. While the button for levels is held, one follows
/// the other, each after the answer to the one before.
/// </summary>
public sealed class GrowthButtons : BasePanel
{
    private const string EnoughColor = "#ffffff";
    private const string ShortColor = "#ec8f8f";

    private readonly string _notOwnedTID;
    private readonly Func<bool> _tryLevelUp;
    private readonly Gauge _cardGauge = new("exp") { Height = 22f };
    private readonly Row _buttons = new() { Gap = 30f, Even = true, Height = 126f };
    private readonly Button _upgradeButton = new() { Icon = "upgrade", TextSize = 44f };
    private readonly Button _levelUpButton = new(kind: ButtonKind.Primary) { Icon = "exp", TextSize = 44f };
    private readonly GuideHint _levelUpHint = new();
    private readonly GuideHint _upgradeHint = new();
    private readonly Label _notOwnedText = new() { Kind = TextKind.Body, Align = TextAlign.Center, Height = 126f, Fit = TextFit.Wrap };
    private bool _isHeld;
    private OwedRequest? _owed;

    /// <summary>The server was asked for a level that hasn't come yet.</summary>
    private bool _isAwaited;
    private float _sinceLevelUp;
    private long _tID;

    /// <param name="notOwnedTID">Stands in place of the buttons for somebody whom the player doesn't have.</param>
    /// <param name="tryLevelUp">Asks the server for one level, or says why not and returns false.</param>
    public GrowthButtons(string notOwnedTID, Func<bool> tryLevelUp, Action upgrade)
    {
        (_notOwnedTID, _tryLevelUp) = (notOwnedTID, tryLevelUp);
        _levelUpButton.Clicked += () => _isHeld &= LevelUp();
        _levelUpButton.Held += () => (_isHeld, _isAwaited, _sinceLevelUp) = (true, false, LevelUpInterval);
        _upgradeButton.Clicked += upgrade;
    }

    /// <summary>What levels cost.</summary>
    public string ExpIcon
    {
        get => _levelUpButton.Icon;
        init => _levelUpButton.Icon = value;
    }

    private static float LevelUpInterval => TableManager.Instance.TableConstant?.ButtonContinuousClickInterval ?? 0f;

    /// <summary>Shows where somebody stands. A level that still waits for the server is never bought for the next one shown.</summary>
    /// <param name="decomposes">Cards that no grade needs any more can be traded in.</param>
    public void Show(long tID, bool isOwned, GrowthStep level, GrowthStep grade, bool decomposes)
    {
        if (tID != _tID)
        {
            (_tID, _isHeld) = (tID, false);
            _owed?.TakeBack();
        }
        _buttons.SetActive(isOwned);
        _notOwnedText.SetActive(!isOwned);

        _levelUpButton.Kind = level.CanRise ? ButtonKind.Primary : ButtonKind.Violet;
        _levelUpButton.HasDot = level.CanRise;
        _levelUpHint.SetActive(level is { CanRise: true, IsWanted: true });
        _levelUpButton.Text = Texts.Find(level.IsMax ? "UI_Common_MAX_1" : "UI_HeroInfo_LevelUp");
        _levelUpButton.Under = level.IsMax ? "" : Cost(level, static amount => new BigInteger(amount).ToString());

        var isFree = grade.IsMax || grade.Cost == 0;
        _upgradeButton.Kind = grade.CanRise ? ButtonKind.Info : decomposes ? ButtonKind.Special : ButtonKind.Violet;
        _upgradeButton.HasDot = grade.CanRise;
        _upgradeHint.SetActive(grade is { CanRise: true, IsWanted: true });
        _upgradeButton.Text = Texts.Find(decomposes ? "UI_HeroList_Decompose" : grade.IsMax ? "UI_Common_MAX_1" : "UI_HeroInfo_Upgrade");
        _upgradeButton.Under = isFree ? $"{grade.Held}" : Cost(grade, static amount => $"{amount}");
        _cardGauge.Value = isFree ? 1f : (float)grade.Held / grade.Cost;
    }

    /// <summary>Heroes change by themselves, too: only the answer names the one who has risen.</summary>
    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.PetUpdate || (GameEvents.HeroUpdate.TryRead(data, out var tID) && tID == _tID)) _isAwaited = false;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _isHeld = false;
        _owed?.TakeBack();
    }

    protected override void OnFrame()
    {
        _isHeld &= _levelUpButton.IsDown;
        if (!_isHeld) return;
        _sinceLevelUp += Clock.RealDelta;
        // A level that had to wait would come after the finger has left.
        if (_isAwaited || _sinceLevelUp <= LevelUpInterval || !NetworkManager.Instance.Client.IsIdle) return;
        _sinceLevelUp = 0f;
        // Each level sounds like a tap of its own.
        _levelUpButton.Click();
    }

    protected override Control CreateLayout()
    {
        _levelUpButton.Add(_levelUpHint);
        _upgradeButton.Add(_upgradeHint);
        _buttons.Add(_upgradeButton);
        _buttons.Add(_levelUpButton);
        return new Column { Gap = 22f, Children = [_cardGauge, _buttons, Localized(_notOwnedTID, _notOwnedText)] };
    }

    private bool LevelUp()
    {
        var goesOn = true;
        // Another request, such as that for drops, may be on its way: the level follows right after its answer.
        if (_owed is not { IsOwed: true }) _owed = NetworkManager.Instance.Client.Owe(() => _isAwaited = goesOn = _tryLevelUp());
        return goesOn;
    }

    private static string Cost(GrowthStep step, Func<long, string> write) =>
        $"<color={(step.Held < step.Cost ? ShortColor : EnoughColor)}>{write(step.Held)}</color> / {write(step.Cost)}";
}
