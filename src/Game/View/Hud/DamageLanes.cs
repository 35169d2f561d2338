using Shared.Util;

namespace Honeymoor.Game.View.Hud;

/// <summary>Spreads the numbers of a fighter over a few lanes, so that those which come together don't cover each other.</summary>
public sealed class DamageLanes
{
    public const int MaxDamageCount = 3;

    // Of its own: whether anybody looks mustn't change how the battle goes on.
    private readonly BattleRandom _random = new();
    private int _lastDamageNum = -1;

    /// <summary>The emptiest lane. Of equally busy ones the last one used is avoided, and chance decides the rest.</summary>
    /// <param name="shown">How many numbers each lane shows.</param>
    public int Choose(ReadOnlySpan<int> shown)
    {
        var (choice, least) = (0, int.MaxValue);
        for (var lane = 0; lane < shown.Length; lane++)
        {
            var count = shown[lane];
            if (count > least || (count == least && !IsPreferred(lane, choice, count))) continue;
            (choice, least) = (lane, count);
        }
        return _lastDamageNum = choice;
    }

    private bool IsPreferred(int lane, int choice, int count)
    {
        if (count > 0 && choice == _lastDamageNum) return true;
        return (count == 0 || lane != _lastDamageNum) && _random.Next(100) < 50;
    }
}
