using System.Globalization;
using System.Text.Json;

namespace Shared.StaticData;

/// <summary>The texts of the current language. Of a repeated id the text that was added first counts.</summary>
public sealed class TextTableData
{
    private readonly Dictionary<string, string> _texts = new(StringComparer.Ordinal);

    /// <summary>While set, every text is its own id, so that a translator sees which one a screen shows.</summary>
    public bool TextTestEnabled { get; set; }

    /// <summary>How the language of the texts writes numbers and dates.</summary>
    public CultureInfo Culture { get; set; } = CultureInfo.InvariantCulture;

    public int Count => _texts.Count;

    public IReadOnlyCollection<string> Ids => _texts.Keys;

    /// <summary>Adds the texts of a file; nothing of a file that can't be read.</summary>
    /// <returns>Whether the file could be read.</returns>
    public bool AddJson(string json)
    {
        try
        {
            foreach (var row in TableJson.ReadRows<TextTable>(json)) _texts.TryAdd(row.ID, row.Text);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    public void ClearTable() => _texts.Clear();

    public bool ContainKey(string tID) => _texts.ContainsKey(tID);

    /// <summary>The text of an id; empty when there is none.</summary>
    public string FindText(string? id)
    {
        if (id is null) return "";
        return TextTestEnabled ? id : _texts.GetValueOrDefault(id, "");
    }

    /// <summary>The text of an id with its placeholders filled; as it stands when they don't fit the values.</summary>
    public string FormatText(string? id, params ReadOnlySpan<object?> values)
    {
        var text = FindText(id);
        try
        {
            return string.Format(Culture, text, values);
        }
        catch (FormatException)
        {
            return text;
        }
    }

    public string GetSkillTypeText(eDefineSkillType skillType) => FindText(skillType switch
    {
        eDefineSkillType.Attack_Normal => "UI_SkillPopup_1",
        eDefineSkillType.Attack_Critical => "UI_SkillPopup_2",
        eDefineSkillType.Skill_Active => "UI_SkillPopup_3",
        eDefineSkillType.Skill_Passive => "UI_SkillPopup_4",
        eDefineSkillType.Skill_Aura => "UI_SkillPopup_5",
        _ => "",
    });

    public string GetTierText(eDefineTier tierType) => FindText(tierType switch
    {
        eDefineTier.Tier_0 => "UI_Tier_0",
        eDefineTier.Tier_1 => "UI_Tier_1",
        eDefineTier.Tier_2 => "UI_Tier_2",
        eDefineTier.Tier_3 => "UI_Tier_3",
        eDefineTier.Tier_4 => "UI_Tier_4",
        _ => "UI_Tier_5",
    });

    public string GetMasteryTypeText(eDefineMasteryType masteryType) => FindText(masteryType switch
    {
        eDefineMasteryType.TeamCapacity => "Mastery_Title_20990",
        eDefineMasteryType.FieldDropGold => "UI_FieldDropGold_Name",
        eDefineMasteryType.FieldDropHeroExp => "UI_FieldDropHeroExp_Name",
        eDefineMasteryType.AFKRewardGold => "UI_AFKRewardGold AFK_Name",
        eDefineMasteryType.AFKRewardHeroExp => "UI_AFKRewardHeroExp_Name",
        eDefineMasteryType.SkillCoolTimeReduce => "Mastery_Title_20990",
        eDefineMasteryType.EventCoolTimeReduce => "Mastery_Title_20990",
        _ => "",
    });
}
