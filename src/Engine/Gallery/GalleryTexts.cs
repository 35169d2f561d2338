namespace Honeymoor.Engine.Gallery;

/// <summary>The words of the gallery in one language; the scripts among them are the ones that are hard to set.</summary>
public sealed record GalleryTexts(
    string Language, string Claim, string ClaimDouble, string ShortVideo, string Start, string Details, string Summon, string Delete, string Cancel,
    string Gear, string Items, string All, string DailyReward, string AwayTitle, string UpTo, string Gold, string Experience, string Essence,
    string GoldMissing, string Saved, string SkillTitle, string SkillText, string NothingHere, string WinFirst, string Upgrade, string UpgradeFailed,
    string NameHint, string Sorting)
{
    public static IReadOnlyList<GalleryTexts> Every { get; } =
    [
        new("English", "Claim", "Claim double", "Short video", "Start", "Details", "Summon", "Delete", "Cancel",
            "Gear", "Items", "All", "Daily login", "While you were away", "up to 24 h", "Gold", "Hero exp", "Essence",
            "Gold is not enough", "Formation saved", "Star beam", "Deals <color=#FFE07A>320%</color> of attack to the first enemy and slows it for 3 s.",
            "Nothing here yet", "Win a fight first", "Gear upgrade", "The upgrade failed: 1,250 gold are missing.", "Your name", "Grade"),
        new("German", "Abholen", "Doppelt abholen", "Kurzes Video", "Starten", "Einzelheiten", "Beschwören", "Löschen", "Abbrechen",
            "Ausrüstung", "Gegenstände", "Alle", "Tägliche Anmeldung", "Während du weg warst", "bis zu 24 Std.", "Gold", "Heldenerfahrung", "Essenz",
            "Nicht genügend Gold", "Aufstellung gespeichert", "Sternenstrahl", "Fügt dem ersten Gegner <color=#FFE07A>320 %</color> des Angriffs zu und verlangsamt ihn 3 Sekunden lang.",
            "Hier ist noch nichts", "Gewinne erst einen Kampf", "Ausrüstungsverbesserung", "Ausrüstungsverbesserung fehlgeschlagen: Es fehlen noch 1.250 Goldmünzen.", "Dein Name", "Qualität"),
        new("Korean", "받기", "두 배로 받기", "짧은 영상", "시작", "상세 정보", "소환", "삭제", "취소",
            "장비", "아이템", "전체", "매일 출석 보상", "자리를 비운 동안", "최대 24시간", "골드", "영웅 경험치", "정수",
            "골드가 부족합니다", "진형이 저장되었습니다", "별빛 광선", "첫 번째 적에게 공격력의 <color=#FFE07A>320%</color> 피해를 주고 3초 동안 느리게 합니다.",
            "아직 아무것도 없습니다", "먼저 전투에서 승리하세요", "장비 강화", "장비 강화에 실패했습니다. 골드 1,250개가 더 필요합니다.", "이름", "등급"),
        new("Thai", "รับ\u200bรางวัล", "รับ\u200bรางวัล\u200bสอง\u200bเท่า", "วิดีโอ\u200bสั้น", "เริ่ม", "ราย\u200bละเอียด", "อัญเชิญ", "ลบ", "ยกเลิก",
            "อุปกรณ์", "ไอเทม", "ทั้งหมด", "รางวัล\u200bราย\u200bวัน", "ขณะ\u200bที่\u200bคุณ\u200bไม่\u200bอยู่", "สูงสุด 24 ชม.", "ทอง", "ค่า\u200bประสบการณ์", "แก่น\u200bพลัง",
            "ทอง\u200bไม่\u200bพอ", "บันทึก\u200bรูปขบวน\u200bแล้ว", "ลำแสง\u200bดาว", "สร้าง\u200bความ\u200bเสียหาย <color=#FFE07A>320%</color> ของ\u200bพลัง\u200bโจมตี\u200bแก่\u200bศัตรู\u200bตัว\u200bแรก และ\u200bทำให้\u200bช้า\u200bลง 3 วินาที",
            "ยัง\u200bไม่\u200bมี\u200bอะไร\u200bที่\u200bนี่", "ชนะ\u200bการ\u200bต่อสู้\u200bก่อน", "อัปเกรด\u200bอุปกรณ์", "การ\u200bอัปเกรด\u200bอุปกรณ์\u200bล้มเหลว คุณ\u200bต้องการ\u200bทอง\u200bเพิ่ม\u200bอีก 1,250 เหรียญ", "ชื่อ\u200bของ\u200bคุณ", "ระดับ"),
        new("Arabic", "استلام", "استلام مضاعف", "فيديو قصير", "ابدأ", "التفاصيل", "استدعاء", "حذف", "إلغاء",
            "المعدات", "العناصر", "الكل", "المكافأة اليومية", "أثناء غيابك", "حتى 24 ساعة", "ذهب", "خبرة الأبطال", "جوهر",
            "الذهب غير كافٍ", "تم حفظ التشكيلة", "شعاع النجم", "يسبب <color=#FFE07A>320%</color> من الهجوم للعدو الأول ويبطئه لمدة 3 ثوانٍ.",
            "لا شيء هنا بعد", "اربح قتالاً أولاً", "ترقية المعدات", "فشلت ترقية المعدات. تحتاج إلى 1,250 من الذهب لإكمال الترقية.", "اسمك", "الرتبة"),
    ];
}
