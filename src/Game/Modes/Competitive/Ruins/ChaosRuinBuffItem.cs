/*
 * Shows one buff as a sign that can be tapped, with a countdown below it. SetData loads icon and
 * time but leaves the clock stopped; it runs once IsCounting is set from outside. The inner Timer
 * then lowers the time on each frame, and ShowActive stops it at zero and highlights the plate.
 * Running down to zero doesn't highlight anything by itself.
 */
using System.Numerics;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

/// <summary>The turn of a style: its sign, and when it gets the stage. A tap explains it.</summary>
public sealed class ChaosRuinBuffItem : Pressable
{
    private readonly Plate _plate = new("plate.buff") { Width = 108f, Height = 108f, Anchor = Anchor.TopCenter, TakesInput = false };
    private readonly Image _icon = new() { Width = 74f, Height = 74f, Anchor = Anchor.Center };
    private readonly Label _coolTimeText = new() { Size = 28f, Align = TextAlign.Center };
    private float _currentTick;
    /// <summary>
    /// The whole second now on the label, so that the text is rebuilt only when it changes. SetData
    /// puts -1 here, which no time of zero or more matches, to force the first write.
    /// </summary>
    private int _shownSeconds;

    public ChaosRuinBuffItem() : base("Turn")
    {
        (Width, Height) = (120f, 164f);
        _plate.Add(_icon);
        Add(_plate);
        Add(new Plate { Anchor = Anchor.BottomCenter, Width = 112f, Height = 48f, Corner = 18f, TakesInput = false, Children = [_coolTimeText] });
        AddComponent(new Timer(this));
    }

    public long BuffID { get; private set; }

    /// <summary>The time until its turn runs.</summary>
    public bool IsCounting { get; set; }

    /// <summary>Told about a tap.</summary>
    public Action<ChaosRuinBuffItem>? OnClickDelegate { get; init; }

    /// <summary>It is being explained.</summary>
    public bool IsSelected { set => _plate.LocalScale = value ? new(1.15f, 1.15f, 1f) : Vector3.One; }

    /// <param name="seconds">Until its turn.</param>
    public void SetData(TableChaosRuins.BuffInfo buff, float seconds)
    {
        (BuffID, _currentTick, IsCounting, _shownSeconds) = (buff.BuffID, seconds, false, -1);
        _plate.Surface = "plate.buff";
        var style = TableManager.Instance.Get<TableKeyword>(buff.BuffTargetKeywordID)?.KeywordIcon;
        // The buff's own icon is used only if the keyword row is missing or has a null icon.
        UIAssetHelper.LoadImageFromPath(_icon, style ?? TableManager.Instance.Get<TableBuff>(buff.BuffID)?.BuffIcon);
        ShowSeconds();
    }

    public void ShowActive()
    {
        (IsCounting, _currentTick) = (false, 0f);
        _plate.Surface = "plate.honey";
        _plate.Jump();
        ShowSeconds();
    }

    protected override void OnClicked() => OnClickDelegate?.Invoke(this);

    private void ShowSeconds()
    {
        // Rounded up, so 0 appears only when the time is used up: 2.1 seconds left read as 3, and
        // 0.2 as 1.
        var seconds = (int)MathF.Ceiling(_currentTick);
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        _coolTimeText.Text = Texts.Format("UI_Common_Time_4", seconds.ToString(Texts.Culture));
    }

    private sealed class Timer(ChaosRuinBuffItem item) : Component
    {
        protected override void OnFrame()
        {
            if (!item.IsCounting) return;
            // Held at 0, so a long frame can't bring up a negative time.
            item._currentTick = MathF.Max(0f, item._currentTick - Clock.Delta);
            item.ShowSeconds();
        }
    }
}
