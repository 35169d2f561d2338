using System.Numerics;
using Honeymoor.Engine.Drawing.Figures;

namespace Orv;

/// <summary>Clothes, the look of those who hide, and when the display above the head is seen.</summary>
public sealed partial class Character
{
    /// <summary>Frames in which a new character finds its place before its distance counts.</summary>
    private const int HudDelayFrames = 3;

    private Routine? _hudActiveRoutine;

    /// <summary>From where it is to where it is seen.</summary>
    internal Vector3 Shift
    {
        get => Skeleton?.Object.LocalPosition ?? Vector3.Zero;
        set
        {
            if (Skeleton is { } skeleton) skeleton.Object.LocalPosition = value;
            if (EffectView is { } effects) effects.LocalPosition = value;
        }
    }

    /// <summary>How solid the figure is: as usual, and hidden.</summary>
    public float[] Materials { get; init; } = [1f, 0.45f];

    /// <summary>One that the figure lacks is drawn as the first.</summary>
    public void SetMaterial(int number)
    {
        if (Materials.Length > 0 && Skeleton?.Player is { } player) player.Opacity = Materials[number >= 0 && number < Materials.Length ? number : 0];
    }

    public string GetSkeletonSkinName() => Skeleton?.Player?.Skin ?? CharacterTable?.Skin ?? Figure.UsualSkin;

    public void SetSkeletonSkin(string name)
    {
        if (GetSkeletonSkinName() != name) Skeleton?.Player?.SetSkin(name);
    }

    /// <summary>Wears what the row says, or the costume that was chosen.</summary>
    public void UpdateSkeletonSkin() =>
        SetSkeletonSkin(Costume?.Skin ?? (CharacterTable is { Skin.Length: > 0 } row ? row.Skin : Figure.UsualSkin));

    /// <summary>Where a bone is in the world; none when the figure lacks it.</summary>
    public Vector3? GetBone(string name) => Skeleton?.GetBone(name);

    public void StopHudActiveRoutine()
    {
        if (_hudActiveRoutine is null) return;
        _hudActiveRoutine.Stop();
        HideHud();
    }

    public void HideHud() => Hud?.Object.SetActive(false);

    /// <summary>Shows the display while the character is near the middle of the player's view.</summary>
    private IEnumerator<Wait> HudActiveRoutine()
    {
        for (var frame = 0; frame < HudDelayFrames; frame++) yield return Wait.NextFrame;
        while (true)
        {
            var pivot = World.WorldBendPivot ?? Characters.MyLeader?.Object;
            if (Hud is { } hud && pivot.Exists())
                hud.Object.SetActive(Vector3.DistanceSquared(pivot.Position, Position) <= Constants.SqrHudDistance);
            yield return ResourceManager.GetWaitForSeconds(1f);
        }
    }
}
