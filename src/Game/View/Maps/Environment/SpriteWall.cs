using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.View.Maps;

/// <summary>A wall through which the leader shows while they are behind it.</summary>
public sealed class SpriteWall : Component
{
    private SpriteView? _spriteRenderer;

    /// <summary>How much of the wall is left then.</summary>
    public float Alpha { get; init; } = 0.5f;

    protected override void OnCreated() => _spriteRenderer = Object.GetComponentInChildren<SpriteView>();

    protected override void OnLateFrame()
    {
        if (_spriteRenderer is not { } sprite) return;
        var leader = CharacterManager.Instance.MyLeader;
        if (leader?.Skeleton is { } figure) sprite.SortingOrder = figure.SortingOrder;
        var isHiding = leader is not null && leader.Object.Position.Z >= Object.Position.Z;
        sprite.Color = SKColors.White.WithAlpha((byte)MathF.Round(255f * (isHiding ? Alpha : 1f)));
    }
}
