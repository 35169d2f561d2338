using System.Globalization;
using System.Text;
using Honeymoor.Engine.Drawing.Lettering;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Chat;

/// <summary>How lines and names read. What others have written shows as it is, whatever tags it holds.</summary>
public static class ChatHelper
{
    /// <summary>Stands in for letters that no font has.</summary>
    private const char Unknown = '\u25C8';

    private const short HallOfFame = 1;
    private const short Boast = 2;

    /// <summary>The name in front of a line of the world's chat, in the colour of its place in the ranking.</summary>
    /// <param name="rank">Below 1 for none.</param>
    public static string GetColorNameTag(int rank, string name) => Texts.Format(
        "UI_Chat_Rank_1", TableManager.Instance.Group<TableChatRankColorGroup>()?.GetColorCode(rank),
        rank < 1 ? "-" : rank.ToString(CultureInfo.InvariantCulture), Markup.Plain(name));

    public static string GetColorNameTagOnCrew(string worldName, string name) =>
        $"<#79c6e2>[{worldName}]</color> <#f5ce73>{Markup.Plain(name)}</color>";

    public static string GetEmotIconPath(long tID) => TableManager.Instance.Get<TableChatEmoticon>(tID)?.Emoticon ?? "";

    /// <summary>What a line of the system tells. Heroes and pets in it are links to themselves.</summary>
    public static string GetSystemMessage(ChatDataElement chatData)
    {
        var (line, tables) = (chatData.PacketData, TableManager.Instance);
        var name = Markup.Plain(line.Name);
        return line switch
        {
            { MetaType: eDefineMetaType.Pet } when tables.Get<TablePet>(line.MetaTID) is var pet =>
                Announce("UI_Chat_SystemMessage_4", "UI_Chat_SystemMessage_5", pet?.PetName, "Pet", pet?.ID ?? 0),
            { MetaType: eDefineMetaType.Hero } when tables.Get<TableCharacter>(line.MetaTID) is var hero =>
                Announce("UI_Chat_SystemMessage_1", "UI_Chat_SystemMessage_3", hero?.NameTID, "Hero", hero?.ID ?? 0),
            { ChatSubType: Boast } => tables.Get<TableBoasting>(line.MetaTID) is { } row ? Texts.Format(row.BoastingDescription, name) : "",
            { ChatSubType: HallOfFame } => Texts.Format("UI_HallOfFame_SystemMessage_1", name, line.Value + 1),
            _ => "",
        };

        string Announce(string newTID, string gradeTID, string? itemTID, string kind, long id)
        {
            var (item, link) = (Texts.Find(itemTID ?? ""), string.Create(CultureInfo.InvariantCulture, $"{kind}.{id}"));
            return line.Grade == 0 ? Texts.Format(newTID, name, item, link) : Texts.Format(gradeTID, name, item, line.Grade, link);
        }
    }

    /// <summary>Whether a player or a crew may be called so.</summary>
    /// <param name="input">Where it was typed, in whose font it has to be drawn.</param>
    public static NameResultType IsCorrectName(string name, InputField input) => NameRules.Check(name, TableManager.Instance.TableBannedText, input.CanDraw);

    /// <summary>Keeps a name that is being typed within its length. Writes only what had to be cut, or the caret would jump.</summary>
    /// <returns>Whether something is left.</returns>
    public static bool ConvertCorrectNameLength(InputField input)
    {
        var name = NameRules.Cut(input.Text);
        if (name != input.Text) input.Text = name;
        return name.Length > 0;
    }

    /// <summary>The text with a mark in place of each letter that the input's font can't draw.</summary>
    public static string ConvertValidateString(InputField? input, string text)
    {
        if (input is null) return text;
        var valid = new StringBuilder(text.Length);
        foreach (var letter in text.EnumerateRunes())
        {
            if (input.CanDraw(letter)) valid.Append(letter.ToString());
            else valid.Append(Unknown, letter.Utf16SequenceLength);
        }
        return valid.ToString();
    }
}
