using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Hud;
using Network;
using Shared.Extensions;

namespace Honeymoor.Game.Features.Heroes.Influence;

/// <summary>What keeps a line of a board from being trained.</summary>
public enum InfluenceState
{
    Open,
    TooExpensive,

    /// <summary>Boards before this one aren't complete, or the player hasn't come far enough along the field.</summary>
    Locked,
    Complete,
}

/// <summary>
/// One stat of a training board. A tap trains it once; while the button is held it rises step by step. The player sees each
/// step at once, and the server hears of them together when the button is let go.
/// </summary>
public sealed class InfluenceElement : BaseView
{
    /// <summary>What a step of attack, defence or anything else sounds like.</summary>
    private const string AttackSound = "10021", DefenseSound = "10022", OtherSound = "10023";

    private readonly Image _icon = new() { Width = 76f, Height = 76f };
    private readonly Label _statNameText = new() { Size = 36f };
    private readonly Label _statLevelText = new() { Kind = TextKind.Small, Size = 28f };
    private readonly Label _statValueText = new() { Size = 40f, Color = "gain" };
    private readonly Button _upgradeButton = new(kind: ButtonKind.Go) { Width = 300f, Height = 104f, Icon = "gold" };
    private readonly GuideHint _hint = new();

    private InfluenceData? _data;
    private int _targetLevel;
    private int _multipleCount = 1;
    private bool _isHeld;
    private float _upgradeInterval;

    public InfluenceElement()
    {
        _upgradeButton.Clicked += OnClickUpgrade;
        _upgradeButton.Held += () => (_isHeld, _upgradeInterval) = (State == InfluenceState.Open, Interval);
        _upgradeButton.Add(_hint);
    }

    /// <summary>The player trained a step, ahead of the server.</summary>
    public event Action? FakeLevelUp;

    /// <summary>The player wants what isn't open yet.</summary>
    public event Action? LockedClicked;

    public InfluenceState State =>
        _data?.TableData is not { } row || _targetLevel >= row.MaxLV ? InfluenceState.Complete
        : !IsUnlocked ? InfluenceState.Locked
        : Goods.GetGoods(eDefineGoods.Gold) < Price ? InfluenceState.TooExpensive
        : InfluenceState.Open;

    /// <summary>Levels of one step.</summary>
    public int MultipleCount
    {
        get => _multipleCount;
        set
        {
            _multipleCount = Math.Max(1, value);
            Refresh();
        }
    }

    /// <summary>The gold for one step; at the end of the line only for what is left of it.</summary>
    public long Price
    {
        get
        {
            if (_data?.TableData is not { } row) return 0;
            var sum = 0L;
            for (var level = _targetLevel; level < Math.Min(_targetLevel + MultipleCount, row.MaxLV); level++)
                sum += InfluenceData.CalculateCost(row.FirstReinforceCost, row.CostRate, level);
            return sum;
        }
    }

    private bool IsUnlocked => TableManager.Instance.Get<TableInfluence>(_data!.TID)!.UnLockFieldRank <= DataManager.Instance.MaxMapRank;

    private static BrevansData Goods => DataManager.Instance.BrevansData;

    private static float Interval => TableManager.Instance.TableConstant?.ButtonContinuousClickInterval ?? 0f;

    public void SetData(InfluenceData? line)
    {
        (_data, _isHeld) = (line, false);
        Control.SetActive(line?.TableData is not null);
        _targetLevel = line?.AskedLevel ?? 0;
        _upgradeButton.HoldSeconds = TableManager.Instance.TableConstant?.ButtonContinuousClickStartDelay ?? 0f;
        UIAssetHelper.LoadImageFromPath(_icon, line?.TableData?.IconLink);
        Refresh();
    }

    /// <summary>Shows the level reached so far, and whether there is gold for more.</summary>
    public void Refresh()
    {
        if (_data?.TableData is not { } row) return;
        _statNameText.Text = Texts.Find(row.NameTID);
        _statLevelText.Text = $"{Texts.Format("UI_Common_Text_1", _targetLevel)}/{row.MaxLV}";
        var gain = CharacterStatTypeHelper.GetDisplayStat(row.StatusType, row.IncreaseStatusQnt * _targetLevel, row.CalculationType, includeSymbol: true);
        _statValueText.Text = $"+{gain}";
        var state = State;
        (_upgradeButton.Kind, _upgradeButton.Icon) = state switch
        {
            InfluenceState.Open => (ButtonKind.Go, "gold"),
            InfluenceState.Locked => (ButtonKind.Violet, "lock"),
            InfluenceState.Complete => (ButtonKind.Plain, "check"),
            _ => (ButtonKind.Violet, "gold"),
        };
        _upgradeButton.Text = state == InfluenceState.Complete
            ? Texts.Find("UI_Common_MAX_1")
            : $"<color=#{(state == InfluenceState.TooExpensive ? "ec8f8f" : "ffffff")}>{Price.ToPrettyString(3)}</color>";
        _hint.SetActive(state == InfluenceState.Open && HeroGuide.WantsTraining(_data.TID, _data.StatType));
    }

    public override void SetText()
    {
        base.SetText();
        Refresh();
    }

    protected override Control CreateLayout() => new Plate("well.row")
    {
        Height = 132f, Padding = new Edges(20f, 10f, 14f, 10f),
        Children =
        [
            new Row
            {
                Gap = 18f, ChildAnchor = Anchor.Middle,
                Children = [_icon, new Column { Grow = 1f, Children = [_statNameText, _statLevelText] }, _statValueText, _upgradeButton],
            },
        ],
    };

    protected override void OnFrame()
    {
        if (!_isHeld) return;
        if (!_upgradeButton.IsDown)
        {
            LetGo();
            return;
        }
        _upgradeInterval -= Clock.RealDelta;
        if (_upgradeInterval > 0f) return;
        _upgradeInterval = Interval;
        if (!PreProcessLevelUp()) LetGo();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (_isHeld) RequestUpgrade();
    }

    private void OnClickUpgrade()
    {
        if (State == InfluenceState.Locked) LockedClicked?.Invoke();
        else if (PreProcessLevelUp()) RequestUpgrade();
    }

    /// <summary>Whoever lets go before the first step gets one all the same.</summary>
    private void LetGo()
    {
        if (_targetLevel == _data?.AskedLevel) PreProcessLevelUp();
        RequestUpgrade();
    }

    /// <summary>Takes the gold and shows the new level before the server knows; its own amounts of gold wait meanwhile.</summary>
    /// <returns>Whether there was a step to take, and gold for it.</returns>
    private bool PreProcessLevelUp()
    {
        if (State != InfluenceState.Open) return false;
        var (gold, isFirst) = (Goods.GetGoods(eDefineGoods.Gold) - Price, _targetLevel == _data!.AskedLevel);
        Goods.SetGoodsLock(eDefineGoods.Gold, (0, false));
        Goods.SetGoods(eDefineGoods.Gold, gold);
        Goods.SetGoodsLock(eDefineGoods.Gold, (isFirst ? 1 : 0, true));
        _targetLevel = Math.Min(_targetLevel + MultipleCount, _data.TableData!.MaxLV);
        _icon.Jump();
        SoundManager.Instance.PlayUISound(_data.TableData.StatusType switch
        {
            eDefineStatType.Attack => AttackSound,
            eDefineStatType.Defense => DefenseSound,
            _ => OtherSound,
        });
        FakeLevelUp?.Invoke();
        return true;
    }

    private void RequestUpgrade()
    {
        _isHeld = false;
        if (_data is null || _targetLevel == _data.AskedLevel) return;
        if (NetworkManager.Instance.Client.ReqUpgradeInfluence(_data.TID, _data.StatType, _targetLevel))
        {
            _data.AskedLevel = _targetLevel;
            return;
        }
        // What didn't go out was never bought; the server's next word brings the gold back.
        Goods.SetGoodsLock(eDefineGoods.Gold, (-1, true));
        SetData(_data);
    }
}
