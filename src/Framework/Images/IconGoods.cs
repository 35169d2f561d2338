using Common;
using Shared.Extensions;
using Shared.StaticData.Infos;

namespace Honeymoor.Framework;

/// <summary>How much the player has of some goods, always up to date; for goods that grow back also when the next one comes.</summary>
public sealed class IconGoods : BasePanel
{
    private const int ShownDigits = 3;

    /// <summary>Seconds between two looks at the time.</summary>
    private const float TimerStep = 0.25f;

    private readonly Counter _counter = new("");

    /// <summary>It may stand before the sky.</summary>
    private readonly Label _timerText = new()
    {
        Kind = TextKind.Small, Align = Engine.Drawing.Lettering.TextAlign.Center, Color = "cream", Outline = 3.4f, OutlineColor = "night",
    };

    private eDefineGoods _goodsType;
    private float _sinceTimer;

    public IconGoods() : this(eDefineGoods.None) { }

    public IconGoods(eDefineGoods goodsType)
    {
        _goodsType = goodsType;
    }

    /// <summary>Shows the time until all have grown back in place of the next one.</summary>
    public bool ShowsTotalTime { get; init; }

    /// <summary>What a tap on it does; there is a plus then.</summary>
    public Action? OnClick
    {
        init
        {
            _counter.Clicked += value;
            _counter.HasPlus = value is not null;
        }
    }

    public void SetData(eDefineGoods goodsType)
    {
        if (_goodsType == goodsType) return;
        _goodsType = goodsType;
        ReloadData();
    }

    public override void ReloadData()
    {
        if (_goodsType == eDefineGoods.None) return;
        _counter.Icon = IconOf(_goodsType);
        if (Runtime.Services.Find<IPlayerState>() is not { } player) return;
        _counter.Text = player.GetGoodsString(_goodsType);
        RefreshTimerText(player);
    }

    /// <summary>Shows another amount than the player's own.</summary>
    public void SetValue(long value) => _counter.Text = value.ToPrettyString(ShownDigits);

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.GoodsUpdate or EventType.InfluenceFakeLevelUp) ReloadData();
    }

    /// <summary>Name of the icon that the goods' row gives; a star when there is none.</summary>
    public static string IconOf(eDefineGoods type) =>
        TableManager.Instance.Get<TableGoods>((long)type)?.IconResource is { Length: > 0 } path ? Path.GetFileName(path) : "star";

    protected override Control CreateLayout() => new Column { Gap = 2f, Children = [_counter, _timerText] };

    protected override void OnFrame()
    {
        if (!_timerText.ActiveSelf || (_sinceTimer += Clock.RealDelta) < TimerStep) return;
        _sinceTimer = 0f;
        if (Runtime.Services.Find<IPlayerState>() is { } player) RefreshTimerText(player);
    }

    private void RefreshTimerText(IPlayerState player)
    {
        _timerText.Text = player.GetGoodsTimerString(_goodsType, ShowsTotalTime);
        _timerText.SetActive(_timerText.Text.Length > 0);
    }
}
