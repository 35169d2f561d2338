using System.Globalization;

namespace Honeymoor.Importer;

/// <summary>
/// The keys under which rows name what is seen and heard. They are made of the ids that the design data and the look share:
/// <list type="bullet">
/// <item><c>figures/bram</c>: an animated figure; <c>portraits/bram</c>: its head as a square picture. A costume adds its
/// skin: <c>portraits/bram/parade-bram</c>.</item>
/// <item><c>maps/1/green-field</c>: a map on its fighting ground; <c>views/green-field</c>: a picture of the ground for lists;
/// <c>grounds/green-field</c>: all of it, to fill a screen.</item>
/// <item><c>pictures/poster-boss-rush</c>: a painted scene; <c>pictures/comic-1/moonpond/pond</c>: one that shows other places or figures than it was painted with.</item>
/// <item><c>lessons/grumbark/skull/-stun/+poison</c>: the board of a page of help with its model, its topic and some facts.</item>
/// <item><c>stickers/jelly/happy</c>: a figure in a mood, cut out of paper.</item>
/// <item><c>icons/ruby</c>: an icon; <c>essences/capling</c>: the bottle with what a monster leaves behind.</item>
/// <item><c>effects/ring</c>: a battle effect.</item>
/// <item><c>sounds/hit</c> and <c>music/meadow</c>: what is heard.</item>
/// </list>
/// </summary>
public static class AssetKey
{
    public static string Figure(string id) => "figures/" + id;

    public static string Figure(string id, string skin) => $"figures/{id}/{skin}";

    public static string Portrait(string figure) => "portraits/" + figure;

    public static string Portrait(string figure, string skin) => $"portraits/{figure}/{skin}";

    public static string Map(long id, string ground) => string.Create(CultureInfo.InvariantCulture, $"maps/{id}/{ground}");

    public static string View(string ground) => "views/" + ground;

    public static string Ground(string ground) => "grounds/" + ground;

    /// <summary>One of the four pictures of the comic that an area begins with.</summary>
    public static string Comic(int panel, string ground, string lord) => string.Create(CultureInfo.InvariantCulture, $"pictures/comic-{panel}/{ground}/{lord}");

    public static string Picture(string name) => "pictures/" + name;

    /// <param name="facts">Icons, divided by bars: + before one that is so, - before one that isn't.</param>
    public static string Lesson(string model, string icon, string facts) =>
        string.Join('/', ["lessons", model, icon, .. facts.Split('|', StringSplitOptions.RemoveEmptyEntries)]);

    public static string Sticker(string figure, string mood) => $"stickers/{figure}/{mood}";

    public static string Essence(string figure) => "essences/" + figure;

    public static string Icon(string id) => "icons/" + id;

    public static string Effect(string id) => "effects/" + id;

    public static string Sound(string id) => "sounds/" + id;

    public static string Music(string id) => "music/" + id;
}
