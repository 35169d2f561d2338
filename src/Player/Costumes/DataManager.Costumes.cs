namespace Honeymoor.Game.Player;

public sealed partial class DataManager
{
    private const string FirstSkin = "_A";

    public Dictionary<long, CostumeData> CostumeDataList { get; } = [];

    public Dictionary<long, List<CostumeData>> CostumeDataListByHero { get; } = [];

    public int CostumeCount => CostumeDataList.Count;

    /// <param name="init">It came with the list of all costumes, so it is no news for quests.</param>
    public void SetCostumeData(long tID, bool init)
    {
        if (CostumeDataList.ContainsKey(tID)) return;
        var costume = new CostumeData(tID);
        CostumeDataList.Add(tID, costume);
        if (!init) QuestManager.Instance.UpdateQuest(eDefineConditionType.BuyCostume, costume.CharacterID, 1, CostumeCount, 0, true);
        if (!CostumeDataListByHero.TryGetValue(costume.CharacterID, out var costumes)) CostumeDataListByHero.Add(costume.CharacterID, costumes = []);
        costumes.Add(costume);
    }

    public CostumeData? GetCostumeData(long tID) => CostumeDataList.GetValueOrDefault(tID);

    public List<CostumeData> GetCostumeList() => [.. CostumeDataList.Values];

    public int GetCharacterCostumeCount(long cid) => CostumeDataListByHero.GetValueOrDefault(cid)?.Count ?? 0;

    /// <summary>The most costumes of any one hero.</summary>
    public int GetCharacterCostumeMaxCount() => CostumeDataListByHero.Values.Select(static costumes => costumes.Count).DefaultIfEmpty().Max();

    /// <summary>The variant of an effect or projectile for a hero in costume: "Archer_A" in skin C is "Archer_C".</summary>
    public static string GetCostumeTemplatePath(string assetPath, string skin)
    {
        var extension = Path.GetExtension(assetPath);
        var stem = assetPath[..^extension.Length];
        if (stem.EndsWith(FirstSkin, StringComparison.Ordinal)) stem = stem[..^FirstSkin.Length];
        return $"{stem}_{skin}{extension}";
    }
}
