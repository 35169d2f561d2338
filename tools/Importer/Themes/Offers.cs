/*
 * Writes the tables of recurring rewards. Import runs five independent steps, each reading its own
 * sheets or parts of the document "modes" and adding rows to the shared content. Rewards are
 * written as text in the design and become package ids through content.Packages. Most row ids are
 * computed from a parent's id and a position, so the multipliers limit how many rows a parent can
 * have.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>What comes back every day, week or season: passes, attendance, puppet shows, letters and the wheel.</summary>
public static class Offers
{
    private const long FirstCalendar = 15201;
    private const int WeekDays = 7;
    private const long LetterGroup = 201;
    private const long LetterMail = 8;
    private const int NoShowsDays = 30;
    private const int NoShowsProduct = 16021;
    /// <summary>
    /// Each count becomes both the id and the threshold of a row, so the counts must differ.
    /// </summary>
    private static readonly int[] ShowsBeforeOffer = [10, 50, 200];

    private const int GoldenWheel = 5;
    /// <summary>
    /// The distance between the ids of two wheels, and so the number of slots a wheel may have
    /// before its ids run into the next one's.
    /// </summary>
    private const int MostSlots = 10;

    public static void Import(DesignFolder design, GameContent content)
    {
        ImportPasses(design, content);
        ImportAttendance(design, content);
        ImportShows(design, content);
        ImportLetters(design, content);
        ImportWheel(design, content);
    }

    private static void ImportPasses(DesignFolder design, GameContent content)
    {
        // Keyed by pass and by row, "Free" or "Second". A missing key yields an empty sequence
        // here, and the failure comes later, in StepReward.
        var rewards = design.Sheet("pass-rewards").ToLookup(reward => (reward.Long("Pass"), reward["Row"]));
        foreach (var pass in design.Sheet("passes"))
        {
            content.Add(new TablePass
            {
                ID = pass.ID,
                TabTID = content.Texts.Add("Pass", "Tab", pass.ID, pass["Name"]),
                TitleTID = content.Texts.Add("Pass", "Title", pass.ID, pass["Title"]),
                DescTID = content.Texts.Add("Pass", "Desc", pass.ID, pass["Text"]),
                PassImage = pass["Picture"],
                ConditionTID = content.Texts.Add("Pass", "Measure", pass.ID, pass["MeasureText"]),
                ConditionType = pass.Enum<eDefineConditionType>("Measure"),
                ProductID = pass.Long("Product"),
                PassIconLink = AssetKey.Icon(pass["Icon"]),
                Order = (int)pass.ID,
            });
            // Both rows need a matching reward for every step, otherwise StepReward finds nothing
            // and the import throws. With rewards every 5 and every 10 steps, step 10 takes the
            // latter, unless a reward names step 10 itself. ConditionValue is a running total: at
            // 20 per step, step 3 asks for 60. Ids leave room for 999 steps.
            content.AddAll(Enumerable.Range(1, pass.Int("Steps")).Select(step => new TablePassOrder
            {
                ID = pass.ID * 1000 + step,
                PassID = pass.ID,
                Order = step,
                ConditionValue = step * pass.Long("ValuePerStep"),
                FreeRewardType = eDefinePassRewardType.PackageReward,
                FreeReward = content.Packages.Of(StepReward(rewards[(pass.ID, "Free")], step)),
                PassRewardType = eDefinePassRewardType.PackageReward,
                PassReward = content.Packages.Of(StepReward(rewards[(pass.ID, "Second")], step)),
            }));
        }
    }

    /// <summary>The reward of a step: its own, else that of the widest interval it ends.</summary>
    private static string StepReward(IEnumerable<SheetRow> rewards, int step) => rewards
        .Where(reward => reward["Step"].Length > 0 ? reward.Int("Step") == step : step % reward.Int("Every") == 0)
        .MaxBy(reward => reward["Step"].Length > 0 ? int.MaxValue : reward.Int("Every"))!["Reward"];

    private static void ImportAttendance(DesignFolder design, GameContent content)
    {
        var modes = design.Document("modes");
        // The everyday calendar starts over when its last day is taken. The other one waits for those who were away for long.
        AddCalendar(
            new TableAttendance { ID = FirstCalendar, AttendanceType = eDefineAttendanceType.Normal, Priority = 2, ChangeNextID = FirstCalendar },
            "Tea with the neighbours", "Drop in once a day. A missed day costs nothing but the tea.", "green-field", modes.Rows("attendance"), content);
        AddCalendar(
            new TableAttendance { ID = FirstCalendar + 1, AttendanceType = eDefineAttendanceType.Return, Priority = 1 },
            "Welcome back", "The kettle is still warm. There is something for each of seven days.", "evening-tree", modes.Rows("welcomeBack"), content);
    }

    /// <summary>
    /// The caller supplies the id and the rules of succession; the rest is filled in here. The id
    /// must be set beforehand, as texts, group and days derive from it.
    /// </summary>
    private static void AddCalendar(
        TableAttendance calendar, string name, string text, string ground, IEnumerable<SheetRow> days, GameContent content)
    {
        calendar.NameTID = content.Texts.Add("Attendance", "Name", calendar.ID, name);
        calendar.DescTID = content.Texts.Add("Attendance", "Desc", calendar.ID, text);
        calendar.IconLink = AssetKey.Icon("calendar");
        calendar.PopupTopImage = AssetKey.View(ground);
        // Numbers the calendars from 1: 15201 gives group 1 and 15202 gives group 2.
        calendar.Group = (int)(calendar.ID - FirstCalendar) + 1;
        content.Add(calendar);
        // Day 7 of the first calendar gets id 1520107 and, as a multiple of seven, the emphasis.
        // Two digits are kept for the day, so a calendar can run to 99 days.
        content.AddAll(days.Select(day => new TableAttendanceOrder
        {
            ID = calendar.ID * 100 + day.Int("Day"),
            AttendanceID = calendar.ID,
            Order = (short)day.Int("Day"),
            AttendanceReward = content.Packages.Of(day["Reward"]),
            IsEmphasis = day.Int("Day") % WeekDays == 0,
        }));
    }

    private static void ImportShows(DesignFolder design, GameContent content)
    {
        foreach (var show in design.Sheet("shows"))
        {
            // Each step of a show gives the same package. Step 3 of group 12 would have id 1203,
            // which leaves 99 steps to a group.
            content.AddAll(Enumerable.Range(1, show.Int("Steps")).Select(step => new TableADReward
            {
                ID = show.Long("Group") * 100 + step,
                ADRewardGroupID = show.Long("Group"),
                Order = step,
                PackageID = content.Packages.Of(show["Reward"]),
                Your_placement_name = show["Placement"],
            }));
        }
        // Exactly one show must carry the group named in the constants; with none or several,
        // Single throws. Its steps and reward are written a second time as the daily cook, so both
        // tables stay in step.
        var cook = design.Sheet("shows").Single(show => show.Long("Group") == content.Constants.ADRewardID_DailyCook);
        content.AddAll(Enumerable.Range(1, cook.Int("Steps")).Select(step => new TableDailyCook
        {
            ID = step,
            CookOrder = (short)step,
            RewardID = content.Packages.Of(cook["Reward"]),
        }));

        content.Add(new TableADRemove
        {
            ID = PackageBook.NoShows,
            RemoveADType = eDefineRemoveADType.ALL,
            ProductID = NoShowsProduct,
            RemoveDate = NoShowsDays,
            NameTID = content.Texts.Add("Shop", "Name", "NoShows", "Front-row ticket"),
            DecriptionTID = content.Texts.Add("Shop", "Desc", "NoShows", "You get the rewards of all puppet shows at once."),
            IconLink = AssetKey.Icon("video"),
        });
        // All thresholds lead to the same product as the row above.
        content.AddAll(ShowsBeforeOffer.Select(count => new TableWatchAD { ID = count, WatchADCount = count, ProductID = NoShowsProduct }));
    }

    private static void ImportLetters(DesignFolder design, GameContent content)
    {
        // Letters wait for weeks, so they outlive the rewards of their day.
        foreach (var old in design.Sheet("old-rewards")) content.Packages.Of(old["Reward"]);
        // Mail ids come straight from the sheet, and the schedule below refers to one of them by
        // LetterMail. Renumbering that mail means changing the constant too.
        content.AddAll(design.Sheet("mails").Select(mail => new TableMail
        {
            ID = mail.ID,
            MailName = content.Texts.Add("Mail", "Name", mail.ID, mail["Name"]),
            MailDesc = content.Texts.Add("Mail", "Desc", mail.ID, mail["Text"]),
            MailType = (int)mail.Enum<eDefineMailType>("Type"),
            ExpireDay = mail.Long("Days"),
            PackageID = content.Packages.Of(mail["Gift"]),
        }));
        // One daily schedule spans the whole calendar, from its day 0 to the last instant that
        // Calendar gives for its length.
        content.Add(new TableMailSchedule
        {
            ID = 1,
            MailScheduleType = eDefineMailScheduleType.MailScheduleType_Daily,
            MailID = LetterMail,
            ADRewardGroupID = (int)LetterGroup,
            ScheduleStartDay = Calendar.Day(0),
            ScheduleEndDay = Calendar.LastInstant(Calendar.Days),
            IsUse = true,
        });
        // The position in the sheet serves as id and as text key, so inserting a push in the
        // middle renumbers those after it.
        content.AddAll(design.Sheet("pushes").Select((push, index) => new TableLocalPush
        {
            ID = index + 1,
            LocalPushGroupID = push.Long("Group"),
            Order = push.Long("Order"),
            Value = push.Int("Seconds"),
            TitleTID = content.Texts.Add("Push", "Title", index + 1, push["Title"]),
            DescriptionTID = content.Texts.Add("Push", "Text", index + 1, push["Text"]),
        }));
    }

    private static void ImportWheel(DesignFolder design, GameContent content)
    {
        var wheels = design.Document("modes").Rows("wheels");
        // The golden wheel reuses the slots and weights of the normal one and multiplies only the
        // rewards, by five.
        foreach (var (type, times) in new[] { (eDefineRouletteType.Normal, 1), (eDefineRouletteType.Gold, GoldenWheel) })
        {
            // Slots must be listed from common to rare, since the grade comes from the position
            // and nothing is sorted. With eight slots, the first four get grade 1 and the others
            // 2, 3, 4 and 5; the last slot gets 5 whatever the count. In the ids, the second wheel
            // of a type starts at 11 past the type's hundred.
            content.AddAll(wheels.Select(wheel => wheel.Rows("Slots")).SelectMany((slots, wheel) => slots.Select((slot, index) => new TableRouletteReward
            {
                ID = (int)type * 100 + wheel * MostSlots + index + 1,
                GroupType = type,
                Group = wheel + 1,
                Number = index + 1,
                // The rarer half of the slots gets the better frames, the rarest the best.
                RewardGrade = (eDefineTier)Math.Max(1, index - (slots.Count - 6)),
                RewardPackageID = content.Packages.Of([.. content.Packages.Parse(slot["Reward"]).Select(reward => reward * times)]),
                Percent = slot.Int("Weight"),
            })));
        }
        // The number of plays is also the id, so two milestones cannot share one.
        content.AddAll(design.Sheet("wheel-milestones").Select(milestone => new TableRoulettePlayCount
        {
            ID = milestone.Long("Plays"),
            Count = milestone.Int("Plays"),
            CountRewardPackageID = content.Packages.Of(milestone["Reward"]),
        }));
    }
}
