/*
 * Gives the summon document a typed shape, with one list for each kind of row and a lookup of
 * banners by their key.
 */
using System.Text.Json.Serialization;

namespace Honeymoor.Importer.Design;

/// <summary>The document of summons. Its members carry the names that the document uses.</summary>
public sealed record SummonBook(
    [property: JsonPropertyName("banners")] IReadOnlyList<SummonBook.Banners> AllBanners,
    IReadOnlyList<SummonBook.Rates> HeroRates,
    IReadOnlyList<SummonBook.Rates> PetRates,
    IReadOnlyList<SummonBook.LevelReward> LevelRewards,
    IReadOnlyList<SummonBook.Price> HeroPrices,
    IReadOnlyList<SummonBook.Price> GuestPrices,
    IReadOnlyList<SummonBook.Price> PetPrices,
    IReadOnlyList<SummonBook.Offer> Exchange,
    IReadOnlyList<SummonBook.Bonus> GuestBonus)
{
    /// <summary>
    /// The key must match exactly one banner, case included; none or several make Single throw an
    /// InvalidOperationException.
    /// </summary>
    public Banners Banner(string key) => AllBanners.Single(banner => banner.Key == key);

    /// <summary>
    /// The nested type occupies the name Banners, so the list of them needs another name and a JSON
    /// mapping.
    /// </summary>
    public sealed record Banners(long ID, string Key, string Line, string Name, string Text, string Ticket, string Mileage);

    public sealed record Rates(int GachaLevel, long LeaveAt, int Common, int Fine, int Rare, int Epic, int Legend, int Mythic)
    {
        /// <summary>
        /// Index 0 is Common and index 5 is Mythic; each read builds a new list.
        /// </summary>
        public IReadOnlyList<int> ByTier => [Common, Fine, Rare, Epic, Legend, Mythic];
    }

    public sealed record LevelReward(int Level, string Reward);

    /// <summary>
    /// C# forbids a member named like its enclosing type, hence Text with a mapping to "Price".
    /// </summary>
    public sealed record Price(int Count, short Order, [property: JsonPropertyName("Price")] string Text);

    public sealed record Offer(string Banner, int Tier, string Price);

    public sealed record Bonus(int Count, string Reward);
}
