namespace Shared.StaticData.Infos;

/// <summary>
/// What a character looks like: a worn costume goes before the character's own pictures where it has some. The game knows
/// what the player's heroes wear, so there these ask for it by themselves.
/// </summary>
public sealed partial class TableCharacter
{
    public string GetIcon(TableCharacterCostume? costume) => GetPath(costume?.CostumeIcon, Icon);

    public string GetFullImage(TableCharacterCostume? costume) => GetPath(costume?.FullImage, FullImage);

    public string GetPartyIcon(TableCharacterCostume? costume) => GetPath(costume?.CostumePartyIcon, PartyIcon);

    public string GetSkeletonIllustImage(TableCharacterCostume? costume) =>
        GetPath(costume?.SkeletonIllustImage, SkeletonIllustImage);

    /// <summary>Where the illustration stands; a costume places only an illustration of its own.</summary>
    public ImagePlacement GetImagePlacement(TableCharacterCostume? costume) => HasFullImage(costume)
        ? new(costume!.ImageScale, costume.LocationX, costume.LocationY)
        : new(ImageScale, LocationX, LocationY);

    /// <summary>Where the illustration stands in the profile picture.</summary>
    public ImagePlacement GetProfilePlacement(TableCharacterCostume? costume) => HasFullImage(costume)
        ? new(costume!.ProfileScale, costume.ProfileLocationX, costume.ProfileLocationY)
        : new(ProfileScale, ProfileLocationX, ProfileLocationY);

    public static string GetPath(string? costumePath, string path) =>
        string.IsNullOrWhiteSpace(costumePath) ? path : costumePath;

    private static bool HasFullImage(TableCharacterCostume? costume) => !string.IsNullOrWhiteSpace(costume?.FullImage);
}

/// <summary>Scale and offset of a picture.</summary>
public readonly record struct ImagePlacement(float Scale, int X, int Y);
