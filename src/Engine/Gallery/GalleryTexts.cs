/*
 * Holds the same set of strings in five languages, each an immutable record created once when
 * Every is initialised. KitGallery crosses Every with its pages, so one entry becomes one scene
 * per page. The chosen record is then handed to the page builders, as it is in HeroPages and
 * HudPage, and they put its strings straight into controls. Since the properties are required, the
 * compiler rejects an entry that leaves one out; a new property therefore has to be filled in for
 * each language at once.
 */
namespace Honeymoor.Engine.Gallery;

/// <summary>The words of the gallery in one language; the scripts among them are the ones that are hard to set.</summary>
public sealed record GalleryTexts
{
    public static IReadOnlyList<GalleryTexts> Every { get; } =
    [
        new()
        {
            Language = "English",
            Claim = "Claim",
            ClaimDouble = "Claim double",
            ShortVideo = "Short video",
            Start = "Start",
            Details = "Details",
            Summon = "Summon",
            Delete = "Delete",
            Cancel = "Cancel",
            Gear = "Gear",
            Items = "Items",
            All = "All",
            DailyReward = "Daily login",
            AwayTitle = "While you were away",
            UpTo = "up to 24 h",
            Gold = "Gold",
            Experience = "Hero exp",
            Essence = "Essence",
            GoldMissing = "Gold is not enough",
            Saved = "Formation saved",
            SkillTitle = "Star beam",
            SkillText = "Deals <color=#FFE07A>320%</color> of attack to the first enemy and slows it for 3 s.",
            NothingHere = "Nothing here yet",
            WinFirst = "Win a fight first",
            Upgrade = "Gear upgrade",
            UpgradeFailed = "The upgrade failed: 1,250 gold are missing.",
            NameHint = "Your name",
            Sorting = "Grade",
        },
        new()
        {
            Language = "German",
            Claim = "Abholen",
            ClaimDouble = "Doppelt abholen",
            ShortVideo = "Kurzes Video",
            Start = "Starten",
            Details = "Einzelheiten",
            Summon = "Beschwören",
            Delete = "Löschen",
            Cancel = "Abbrechen",
            Gear = "Ausrüstung",
            Items = "Gegenstände",
            All = "Alle",
            DailyReward = "Tägliche Anmeldung",
            AwayTitle = "Während du weg warst",
            UpTo = "bis zu 24 Std.",
            Gold = "Gold",
            Experience = "Heldenerfahrung",
            Essence = "Essenz",
            GoldMissing = "Nicht genügend Gold",
            Saved = "Aufstellung gespeichert",
            SkillTitle = "Sternenstrahl",
            SkillText = "Fügt dem ersten Gegner <color=#FFE07A>320 %</color> des Angriffs zu und verlangsamt ihn 3 Sekunden lang.",
            NothingHere = "Hier ist noch nichts",
            WinFirst = "Gewinne erst einen Kampf",
            Upgrade = "Ausrüstungsverbesserung",
            UpgradeFailed = "Ausrüstungsverbesserung fehlgeschlagen: Es fehlen noch 1.250 Goldmünzen.",
            NameHint = "Dein Name",
            Sorting = "Qualität",
        },
        new()
        {
            Language = "Korean",
            Claim = "받기",
            ClaimDouble = "두 배로 받기",
            ShortVideo = "짧은 영상",
            Start = "시작",
            Details = "상세 정보",
            Summon = "소환",
            Delete = "삭제",
            Cancel = "취소",
            Gear = "장비",
            Items = "아이템",
            All = "전체",
            DailyReward = "매일 출석 보상",
            AwayTitle = "자리를 비운 동안",
            UpTo = "최대 24시간",
            Gold = "골드",
            Experience = "영웅 경험치",
            Essence = "정수",
            GoldMissing = "골드가 부족합니다",
            Saved = "진형이 저장되었습니다",
            SkillTitle = "별빛 광선",
            SkillText = "첫 번째 적에게 공격력의 <color=#FFE07A>320%</color> 피해를 주고 3초 동안 느리게 합니다.",
            NothingHere = "아직 아무것도 없습니다",
            WinFirst = "먼저 전투에서 승리하세요",
            Upgrade = "장비 강화",
            UpgradeFailed = "장비 강화에 실패했습니다. 골드 1,250개가 더 필요합니다.",
            NameHint = "이름",
            Sorting = "등급",
        },
        new()
        {
            Language = "Thai",
            Claim = "รับ\u200bรางวัล",
            ClaimDouble = "รับ\u200bรางวัล\u200bสอง\u200bเท่า",
            ShortVideo = "วิดีโอ\u200bสั้น",
            Start = "เริ่ม",
            Details = "ราย\u200bละเอียด",
            Summon = "อัญเชิญ",
            Delete = "ลบ",
            Cancel = "ยกเลิก",
            Gear = "อุปกรณ์",
            Items = "ไอเทม",
            All = "ทั้งหมด",
            DailyReward = "รางวัล\u200bราย\u200bวัน",
            AwayTitle = "ขณะ\u200bที่\u200bคุณ\u200bไม่\u200bอยู่",
            UpTo = "สูงสุด 24 ชม.",
            Gold = "ทอง",
            Experience = "ค่า\u200bประสบการณ์",
            Essence = "แก่น\u200bพลัง",
            GoldMissing = "ทอง\u200bไม่\u200bพอ",
            Saved = "บันทึก\u200bรูปขบวน\u200bแล้ว",
            SkillTitle = "ลำแสง\u200bดาว",
            SkillText = "สร้าง\u200bความ\u200bเสียหาย <color=#FFE07A>320%</color> ของ\u200bพลัง\u200bโจมตี\u200bแก่\u200bศัตรู\u200bตัว\u200bแรก และ\u200bทำให้\u200bช้า\u200bลง 3 วินาที",
            NothingHere = "ยัง\u200bไม่\u200bมี\u200bอะไร\u200bที่\u200bนี่",
            WinFirst = "ชนะ\u200bการ\u200bต่อสู้\u200bก่อน",
            Upgrade = "อัปเกรด\u200bอุปกรณ์",
            UpgradeFailed = "การ\u200bอัปเกรด\u200bอุปกรณ์\u200bล้มเหลว คุณ\u200bต้องการ\u200bทอง\u200bเพิ่ม\u200bอีก 1,250 เหรียญ",
            NameHint = "ชื่อ\u200bของ\u200bคุณ",
            Sorting = "ระดับ",
        },
        new()
        {
            Language = "Arabic",
            Claim = "استلام",
            ClaimDouble = "استلام مضاعف",
            ShortVideo = "فيديو قصير",
            Start = "ابدأ",
            Details = "التفاصيل",
            Summon = "استدعاء",
            Delete = "حذف",
            Cancel = "إلغاء",
            Gear = "المعدات",
            Items = "العناصر",
            All = "الكل",
            DailyReward = "المكافأة اليومية",
            AwayTitle = "أثناء غيابك",
            UpTo = "حتى 24 ساعة",
            Gold = "ذهب",
            Experience = "خبرة الأبطال",
            Essence = "جوهر",
            GoldMissing = "الذهب غير كافٍ",
            Saved = "تم حفظ التشكيلة",
            SkillTitle = "شعاع النجم",
            SkillText = "يسبب <color=#FFE07A>320%</color> من الهجوم للعدو الأول ويبطئه لمدة 3 ثوانٍ.",
            NothingHere = "لا شيء هنا بعد",
            WinFirst = "اربح قتالاً أولاً",
            Upgrade = "ترقية المعدات",
            UpgradeFailed = "فشلت ترقية المعدات. تحتاج إلى 1,250 من الذهب لإكمال الترقية.",
            NameHint = "اسمك",
            Sorting = "الرتبة",
        },
    ];

    /// <summary>
    /// Forms the last part of the scene name, as in "Gallery/Lists/Thai", so changing it renames
    /// the scenes of that language. The pages themselves do not display it.
    /// </summary>
    public required string Language { get; init; }
    public required string Claim { get; init; }
    public required string ClaimDouble { get; init; }
    /// <summary>
    /// Stands as the Under text of the ClaimDouble button in the away dialog, so the two share the
    /// width of one button.
    /// </summary>
    public required string ShortVideo { get; init; }
    /// <summary>
    /// Besides labelling buttons, this word names the attack stat in HeroPages.Detail, so a longer
    /// translation has to fit in that row as well.
    /// </summary>
    public required string Start { get; init; }
    public required string Details { get; init; }
    public required string Summon { get; init; }
    public required string Delete { get; init; }
    public required string Cancel { get; init; }
    public required string Gear { get; init; }
    public required string Items { get; init; }
    public required string All { get; init; }
    /// <summary>
    /// RewardRow.Show adds a space and the row number, as in "Daily login 8", while HudPage.Quest
    /// shows the text bare. A translation has to read well both ways.
    /// </summary>
    public required string DailyReward { get; init; }
    public required string AwayTitle { get; init; }
    /// <summary>
    /// The hours are part of the text and not formatted in, so each language places and shortens
    /// the unit itself, as in "up to 24 h" and "bis zu 24 Std.".
    /// </summary>
    public required string UpTo { get; init; }
    public required string Gold { get; init; }
    public required string Experience { get; init; }
    public required string Essence { get; init; }
    public required string GoldMissing { get; init; }
    public required string Saved { get; init; }
    public required string SkillTitle { get; init; }
    /// <summary>
    /// Contains colour markup around the percentage. KitGallery.Buttons swaps the colour through an
    /// ordinal search for "#FFE07A", so a translation must keep that code letter for letter: with
    /// "#ffe07a" the search would find nothing and the text would keep its old colour. The tooltip
    /// on the Controls page takes the string unchanged. Both places wrap it over several lines.
    /// </summary>
    public required string SkillText { get; init; }
    public required string NothingHere { get; init; }
    /// <summary>
    /// Goes with NothingHere into one EmptyState: that text says what is empty, this one says what
    /// to do about it.
    /// </summary>
    public required string WinFirst { get; init; }
    public required string Upgrade { get; init; }
    /// <summary>
    /// The amount is written into the sentence with the digit grouping of the language, "1.250" in
    /// German and "1,250" in the others, because no number formatting runs on it.
    /// </summary>
    public required string UpgradeFailed { get; init; }
    public required string NameHint { get; init; }
    /// <summary>
    /// Serves both as the caption of a TierLabel, next to a tier number, and as the first entry of
    /// the drop-down in KitGallery.SortingRow, so it has to be a noun that suits both.
    /// </summary>
    public required string Sorting { get; init; }
}
