using System.Numerics;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>
/// Lets the stone sleep, and sneeze for a summon: it draws in air, the owl jumps, and only then is the server asked. Whoever
/// leaves before the sneeze has asked for nothing.
/// </summary>
internal sealed class RelicAncientSummonAnimator(AncientRelicStage stage) : Component
{
    private const string SneezeSoundTID = "10041";
    private const float InhaleSeconds = 0.8f;
    private const float SneezeSeconds = 0.45f;

    private float _sleepTime;
    private float? _sneezeTime;
    private int _summonCount;
    private Action<int>? _completed;

    /// <summary>Whether it plays; no other summon begins meanwhile.</summary>
    public bool GetAnimatorEnable() => _sneezeTime is not null;

    public void SetAnimatorDisable() => _sneezeTime = null;

    /// <param name="completed">Told the number of summons at the end, unless somebody stops it before.</param>
    public void PlayAnimation(int summonCount, Action<int> completed)
    {
        (_summonCount, _completed, _sneezeTime) = (summonCount, completed, 0f);
        SoundManager.Instance.PlayUISound(SneezeSoundTID);
    }

    protected override void OnDisabled() => SetAnimatorDisable();

    /// <summary>In real time, whatever the pace of the game.</summary>
    protected override void OnFrame()
    {
        _sleepTime += Clock.RealDelta;
        if (_sneezeTime is { } before)
        {
            var now = before + Clock.RealDelta;
            _sneezeTime = now;
            if (before < InhaleSeconds && now >= InhaleSeconds) stage.Owl.PlayOnce("Hit");
            if (now >= InhaleSeconds + SneezeSeconds) OnCompleteAnimation();
        }
        Move(_sneezeTime ?? 0f);
    }

    private void OnCompleteAnimation()
    {
        SetAnimatorDisable();
        _completed?.Invoke(_summonCount);
    }

    private void Move(float sneeze)
    {
        var breath = MathF.Sin(_sleepTime * 1.6f);
        // In comes the air, slowly; out it goes at once.
        var since = sneeze - InhaleSeconds;
        var air = since < 0f ? sneeze / InhaleSeconds : MathF.Max(0f, 1f - since / 0.1f) - 0.5f * MathF.Sin(since * 14f);
        var lift = 0.012f * breath + 0.07f * air;
        stage.Head.LocalScale = new Vector3(1f - lift * 0.4f, 1f + lift, 1f);
        stage.Owl.LocalPosition = new Vector3(0f, -380f * lift, 0f);
        var size = sneeze > InhaleSeconds ? 0f : 1f + 0.05f * breath + 0.35f * air;
        stage.Bubble.LocalScale = new Vector3(size, size, 1f);
        for (var i = 0; i < stage.Snores.Count; i++)
        {
            var part = (_sleepTime / 4f + i / 3f) % 1f;
            stage.Snores[i].LocalPosition = new Vector3(14f * MathF.Sin(part * 6f), -36f * part, 0f);
            stage.Snores[i].Opacity = sneeze > 0f ? 0f : MathF.Sin(part * MathF.PI);
        }
    }
}
