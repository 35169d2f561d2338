using System.Globalization;
using System.Numerics;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Effects;

namespace Honeymoor.Game.View.Pools;

/// <summary>The one way to show an effect. While effects are switched off it shows none.</summary>
public sealed class EffectPool : ResourcePool<Effect>
{
    /// <summary>Ends the template of effects that look different for each skin.</summary>
    private const string FirstSkin = "_A";

    /// <param name="id">A row of the effect table.</param>
    /// <param name="parent">Whom the effect follows; none to let it stay.</param>
    /// <param name="skeleton">The figure whose bone the effect may hang on.</param>
    /// <param name="skinName">Chooses a variant, unless there is a costume.</param>
    public Effect? PlayEffect(long id, bool right, Vector3 position, SceneObject? parent, Skeleton? skeleton, string? skinName, long costumeTID)
    {
        if (!DataManager.Instance.EnableEffect || TableManager.Instance.Get<TableEffect>(id) is not { } row || string.IsNullOrWhiteSpace(row.Template))
            return null;
        var template = VariantOf(row.Template, skinName, costumeTID);
        var effect = GetResourceByTable(row, template == row.Template || HasTemplate(template) ? template : row.Template, position, parent);
        if (effect is null) return null;
        effect.SetDirection(right);
        effect.FollowBone(skeleton?.HasBone(row.BoneName) == true ? skeleton : null, row.BoneName, row.BoneFlip);
        return effect;
    }

    /// <summary>The same for ids that stand in a text.</summary>
    public Effect? PlayEffect(string id, bool right, Vector3 position, SceneObject? parent) =>
        long.TryParse(id, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var tID)
        ? PlayEffect(tID, right, position, parent, null, null, 0)
        : null;

    /// <summary>Shows an effect that has no row.</summary>
    public void PlayEffectByPath(string path, Vector3 position, SceneObject? parent)
    {
        if (DataManager.Instance.EnableEffect && path.Length > 0) GetResource(path, position, parent);
    }

    private static string VariantOf(string template, string? skinName, long costumeTID)
    {
        if (costumeTID != 0)
            return TableManager.Instance.Get<TableCharacterCostume>(costumeTID) is { } costume
                ? DataManager.GetCostumeTemplatePath(template, costume.Skin)
                : template;
        var extension = Path.GetExtension(template.AsSpan());
        var stem = template.AsSpan(0, template.Length - extension.Length);
        return skinName is { Length: > 0 } && stem.EndsWith(FirstSkin, StringComparison.Ordinal)
            ? $"{stem[..^FirstSkin.Length]}_{skinName}{extension}"
            : template;
    }
}
