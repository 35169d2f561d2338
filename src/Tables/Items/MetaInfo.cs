namespace Shared.StaticData;

/// <summary>
/// What a reward or cost shows of itself: icon and texts are empty and the tier is 0 where its kind has none. Heroes
/// show their own icon here; a costume the player wears goes before it.
/// </summary>
public readonly record struct MetaInfo(string? Icon = "", int Tier = 0, string? NameTID = "", string? DescTID = "");
