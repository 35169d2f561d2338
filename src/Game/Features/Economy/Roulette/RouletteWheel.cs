using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Roulette;

/// <summary>How the wheel looks.</summary>
public enum ECase
{
    Off = -1,
    Slot_0,

    /// <summary>Something great is coming.</summary>
    Slot_1,
    Slot_2,
}

/// <summary>A round board with a prize on each of its parts. A light runs from one to the next.</summary>
public sealed partial class RouletteWheel : Control
{
    public const int Cells = 8;

    private const float Diameter = 890f;
    private const float ItemAnimTime = 1f;
    private const string Special = "RandomWheel_Special";
    private const string Normal = "RandomWheel_Normal";

    private readonly RewardCell[] _eventRewardCell = [.. Enumerable.Range(0, Cells)
        .Select(static _ => new RewardCell { FrameSize = 148f, Anchor = Anchor.Center })];
    private readonly AnimationPlayer _eventAnimator = new() { UsesRealTime = true };
    private ECase _landing = ECase.Off;

    public RouletteWheel() : base("Wheel")
    {
        (Width, Height) = (Diameter, Diameter);
        foreach (var part in (Control[])[_board, new Light(this), new Painting(Hub) { Width = Diameter, Anchor = Anchor.Center }]) Add(part);
        for (var i = 0; i < Cells; i++)
        {
            var (sin, cos) = MathF.SinCos(AngleOf(i) * MathF.PI / 180f);
            _eventRewardCell[i].Offset = new(cos * Diameter * 0.335f, sin * Diameter * 0.335f);
            Add(_eventRewardCell[i]);
        }
        _eventAnimator.Add(new AnimationState(Special) { Clip = new Clip(0.9f).Move(Channel.Scale, (0f, 1f), (0.25f, 0.94f), (0.55f, 1.06f), (0.9f, 1f)) });
        _eventAnimator.Add(new AnimationState(Normal)
        {
            Clip = new Clip(0.4f).Call(0f, () => Flip()).Move(Channel.Scale, (0f, 1f), (0.2f, 0.96f), (0.4f, 1f)),
        });
        AddComponent(_eventAnimator);
    }

    public ECase Case { get; private set; } = ECase.Off;

    /// <summary>The lit part.</summary>
    public int Selected { get; private set; }

    /// <summary>Rays around the wheel.</summary>
    public bool HasRays { get; set; }

    /// <summary>Shows the prizes of a wheel in its look.</summary>
    public void Show(ECase look, IReadOnlyList<TableRouletteReward> rows)
    {
        Case = look;
        _board.Picture = look == ECase.Slot_2 ? GoldBoard : Board;
        if (look == ECase.Off) Select(0);
        for (var i = 0; i < Cells; i++)
        {
            var package = i < rows.Count ? TableManager.Instance.Get<TablePackage>(rows[i].RewardPackageID) : null;
            _eventRewardCell[i].SetActive(package is not null);
            if (package is null) continue;
            _eventRewardCell[i].SetData(package);
            _eventRewardCell[i].SetCustomTier(RouletteRules.TierOf(rows[i]));
        }
    }

    public void Select(int cell)
    {
        _eventRewardCell[Selected].IsSelected = false;
        Selected = cell;
        _eventRewardCell[cell].IsSelected = Case != ECase.Off;
    }

    /// <summary>The light has come to rest; <see cref="ECase.Off"/> ends the glow.</summary>
    public void Land(ECase effect)
    {
        _landing = effect;
        if (effect != ECase.Off) _eventRewardCell[Selected].EnableEffect();
    }

    /// <summary>Begins to turn golden.</summary>
    /// <param name="isSkipped">It has done so already.</param>
    public void PlaySpecial(bool isSkipped) => _eventAnimator.Play(Special, normalisedTime: isSkipped ? 1f : 0f);

    public void PlayNormal() => _eventAnimator.Play(Normal);

    /// <summary>Turns the prizes over.</summary>
    /// <param name="halfWay">Called while they can't be seen.</param>
    public void Flip(Action? halfWay = null)
    {
        this.StopTweens();
        this.Animate(0f, 1f, ItemAnimTime, at =>
        {
            foreach (var cell in _eventRewardCell) cell.LocalScale = new(MathF.Max(0.01f, MathF.Abs(MathF.Cos(at * MathF.PI))), 1f, 1f);
            if (at < 0.5f) return;
            halfWay?.Invoke();
            halfWay = null;
        });
    }

    /// <summary>Stops whatever moves.</summary>
    public void Calm()
    {
        this.StopTweens();
        _eventAnimator.Stop();
        LocalScale = new(1f, 1f, 1f);
        foreach (var cell in _eventRewardCell) cell.LocalScale = new(1f, 1f, 1f);
        HasRays = false;
        Land(ECase.Off);
    }

    /// <summary>Degrees, clockwise from the right; the first part is at the top.</summary>
    private static float AngleOf(int cell) => cell * 360f / Cells - 90f;
}
