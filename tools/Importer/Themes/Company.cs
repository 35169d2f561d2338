/*
 * Copies the design sheets for profiles, frames, emoticons, chat colours, boasts, loading tips,
 * help pages and error messages into their content tables, adding the texts on the way. Import
 * handles the plain sheets itself, leaves each help page to Help and ends with ImportErrors. Rows
 * take their id from the sheet, from their position in it, or from a computed number.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>How players show themselves to others, and what the game tells them: help, tips and refusals.</summary>
public static class Company
{
    /// <summary>
    /// Stands for a place so low that nobody has it, and so leaves a rank colour open at the
    /// bottom.
    /// </summary>
    private const int Nobody = 9_999_999;

    public static void Import(DesignFolder design, GameContent content)
    {
        content.AddAll(design.Sheet("profiles").Select(profile => new TableProfile
        {
            ID = profile.ID,
            ProfileName = content.Texts.Add("Profile", "Name", profile.ID, profile["Name"]),
            ProfileDesc = content.Texts.Add("Profile", "Desc", profile.ID, profile["Text"]),
            Icon = AssetKey.Portrait(profile["Figure"]),
            Acquire = profile.Int("Acquire"),
        }));
        // Frames are ordered by their ids, so a new id also decides where a frame stands.
        content.AddAll(design.Sheet("frames").Select(frame => new TableProfileFrame
        {
            ID = frame.ID,
            Order = (int)frame.ID,
            ProfileFrameType = frame.Enum<eDefineProfileFrameType>("Type"),
            ProfileFrameName = content.Texts.Add("Frame", "Name", frame.ID, frame["Name"]),
            ProfileFrameDesc = content.Texts.Add("Frame", "Desc", frame.ID, frame["Text"]),
            Icon = AssetKey.Icon(frame["Icon"]),
            Acquire = frame.Int("Acquire"),
        }));
        // An emoticon item is known here by its LinkID, not by its own id.
        content.AddAll(design.Sheet("items")
            .Where(item => item.Enum<eDefineItemType>("ItemType") == eDefineItemType.Emotionicon)
            .Select(item => new TableChatEmoticon { ID = item.Long("LinkID"), Emoticon = AssetKey.Icon(item["Icon"]) }));
        // Stickers go into the same table as the emoticon items, so their ids must differ from
        // those items' LinkIDs.
        content.AddAll(design.Sheet("stickers").Select(sticker => new TableChatEmoticon { ID = sticker.ID, Emoticon = AssetKey.Sticker(sticker["Figure"], sticker["Mood"]) }));
        // RankMin takes the worst place and RankMax the best, so the larger number is in RankMin.
        // A row with Best 11 and no Worst runs from 11 down to 9999999.
        content.AddAll(design.Sheet("chat-colors").Select((color, index) => new TableChatRankColor
        {
            ID = index + 1,
            RankMin = color["Worst"].Length == 0 ? Nobody : color.Int("Worst"),
            RankMax = color.Int("Best"),
            ColorCode = color["Color"],
        }));
        content.AddAll(design.Sheet("boasts").Select(boast => new TableBoasting
        {
            ID = boast.ID,
            BoastingDescription = content.Texts.Add("Chat", "Boast", boast.ID, boast["Text"]),
        }));
        // Tips are numbered by their order in the sheet, and their text keys with them.
        content.AddAll(design.Sheet("tips").Select((tip, index) => new TableLoadingTip
        {
            ID = index + 1,
            IsViewList = true,
            LoadingTipTID = content.Texts.Add("Tip", "Text", index + 1, tip["Text"]),
        }));
        content.AddAll(design.Sheet("help").Select(page => Help(page, content)));
        ImportErrors(design, content);
    }

    private static TableHelp Help(SheetRow page, GameContent content)
    {
        var (group, topic) = (page.Int("Group"), page.Int("SubGroup"));
        // Group 2, topic 3, page 1 becomes 2031. Pages must stay below 10 and topics below 100:
        // page 11 of topic 3 would be 2041, which is page 1 of topic 4.
        var id = (group * 100 + topic) * 10 + page.Int("Page");
        // The names of group and topic are added again with every page under the same key, so all
        // pages of a group should spell them alike.
        return new TableHelp
        {
            ID = id,
            Group = (short)group,
            GroupNameTID = content.Texts.Add("Help", "Group", group, page["GroupName"]),
            SubGroup = (short)topic,
            SubGroupNameTID = content.Texts.Add("Help", "Topic", group * 100 + topic, page["SubGroupName"]),
            Page = (short)page.Int("Page"),
            HelpImageLink = AssetKey.Lesson(page["Model"], page["Image"], page["Facts"]),
            HelpDescTID = content.Texts.Add("Help", "Text", id, page["Text"]),
        };
    }

    private static void ImportErrors(DesignFolder design, GameContent content)
    {
        foreach (var error in design.Sheet("errors"))
        {
            // Added once for each row, so all codes of the row share one text.
            var text = content.Texts.Add("Error", "Text", error["Key"], error["Text"]);
            // Codes are member names of eErrorCode with a bar between them. Enum.Parse throws on
            // an unknown name and on an empty one, so a bar at the end or an empty cell stops the
            // import.
            content.AddAll(error["Codes"].Split('|').Select(code => new TableErrorCodeText
            {
                ID = (long)Enum.Parse<eErrorCode>(code),
                ErrorCode = code,
                ErrorCodeTID = text,
            }));
        }
    }
}
