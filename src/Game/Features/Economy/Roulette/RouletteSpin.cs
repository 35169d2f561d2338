namespace Honeymoor.Game.Features.Economy.Roulette;

/// <summary>The steps of a spin. Each begins when the one before it is over.</summary>
public enum EStep
{
    /// <summary>The light runs around the wheel.</summary>
    Step_0,

    /// <summary>The wheel is about to turn golden.</summary>
    Step_1,
    Step_2,

    /// <summary>The light runs out on the wheel with the prize.</summary>
    Step_3,

    /// <summary>It rests on the prize.</summary>
    Step_4,

    /// <summary>The prize is shown.</summary>
    Step_5,

    End,
}

/// <summary>
/// The course of one spin whose prize is known: where the light is, and what happens when. Times are counted in rounds of the
/// light; a golden wheel needs more of them, for it begins as an ordinary one.
/// </summary>
public sealed class RouletteSpin
{
    /// <summary>Seconds for a round at full speed.</summary>
    public const float RouletteSecond = 1f;

    private const float CountFirstEffect = 3f;
    private const float CountChangeGold = 5.33f;
    private const float CountTotal = 8f;
    private const float CountFirstGoldPlus = 4f;
    private const float CountNextGoldPlus = 3f;
    private const float CountWaitSelect = 8.83f;
    private const float CountWaitReward = 11.33f;

    /// <summary>Over this many places the light slows down, but never below the slow speed.</summary>
    private const int SlowRestCount = 6;
    private const float SlowSpeed = 0.2f;

    private readonly int _cell;
    private readonly int _cells;
    private readonly bool _isGold;
    private float _nowTime;

    /// <param name="cell">The place of the prize, counted from 0.</param>
    /// <param name="isSkipped">The light is on the prize at once.</param>
    public RouletteSpin(eDefineRouletteType type, int cell, int cells, bool isSkipped)
    {
        (_cell, _cells, _isGold) = (cell, cells, type == eDefineRouletteType.Gold);
        if (!isSkipped) return;
        Step = EStep.Step_3;
        _nowTime = Landing * RouletteSecond;
    }

    public EStep Step { get; private set; }

    /// <summary>The place that is lit.</summary>
    public int Cell => Step >= EStep.Step_4 ? _cell : Math.Min((int)(Rounds % 1f * _cells), _cells - 1);

    private float Rounds => _nowTime / RouletteSecond;

    /// <summary>The rounds that a golden wheel takes more than another up to this step.</summary>
    private float Extra => !_isGold ? 0f : Step < EStep.Step_3 ? CountFirstGoldPlus : CountFirstGoldPlus + CountNextGoldPlus;

    private float Part => (float)_cell / _cells;

    private float Landing => CountTotal + Part + (_isGold ? CountFirstGoldPlus + CountNextGoldPlus : 0f);

    /// <summary>Goes on.</summary>
    /// <returns>Whether a step has begun.</returns>
    public bool Advance(float seconds)
    {
        _nowTime += seconds * Speed();
        if (Step == EStep.End || Rounds < EndOfStep()) return false;
        Step = Step == EStep.Step_0 && !_isGold ? EStep.Step_3 : Step + 1;
        return true;
    }

    private float Speed()
    {
        var rest = (float)SlowRestCount / _cells;
        var slow = Rounds - (Landing - rest);
        return Step >= EStep.Step_4 || slow <= 0f ? 1f : MathF.Max((rest - slow) / rest, SlowSpeed);
    }

    private float EndOfStep() => Step switch
    {
        EStep.Step_0 => CountFirstEffect,
        EStep.Step_1 => Extra + CountFirstEffect,
        EStep.Step_2 => Extra + CountChangeGold,
        EStep.Step_3 => Landing,
        EStep.Step_4 => Extra + CountWaitSelect + Part,
        _ => Extra + CountWaitReward + Part,
    };
}
