namespace Honeymoor.Importer.Output;

/// <summary>One thing a package gives: its kind, its id within that kind and how many.</summary>
public readonly record struct Reward(eDefineMetaType Type, long ID, long Count)
{
    public static Reward operator *(Reward reward, long times) => reward with { Count = reward.Count * times };
}
