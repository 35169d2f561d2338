/*
 * Builds three gallery pages: a fixed sample of hero cards, and two walls filled from the figures
 * handed in. Cast and Clips each turn their figures into Shown columns and leave the grid to Wall.
 * Clips keeps the first figure found for each role, leaves out those without a role, and skips
 * clips that the figure lacks. Both queries are lazy and run when Wall spreads them into its
 * children.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Engine.Ui.Lists;
using Figure = Honeymoor.Engine.Drawing.Figures.Figure;

namespace Honeymoor.Engine.Gallery;

/// <summary>Hero cards, the whole cast, and every clip.</summary>
internal static class FigurePages
{
    public static Page Heroes(GalleryTexts texts)
    {
        // The order decides what each card shows. Tiers fall by one every two cards, from 6 to 3,
        // and stars every three, from 5 to 3. The first four are in the team, "ada" has the dot
        // and "bram" is selected.
        string[] ids = ["yun", "ada", "odo", "sable", "ivy", "bram", "korr", "fenn"];
        // Paired with ids by index; a shorter list would throw while the cards are built.
        string[] roles = ["attack", "regen", "essence", "speed", "essence", "defense", "upgrade", "regen"];
        // The eight known heroes and the first four again as unknown ones make 12 cards, three
        // full rows of four. The 0.4 of the shards matches the written 12 / 30.
        return new Page(texts.Summon)
        {
            Counters = [new Counter("gold") { Text = "1.23M" }, new Counter("ruby") { Text = "4,850", HasPlus = true }],
            Content =
            [
                new Plate { Height = 84f, Corner = 28f, Padding = new Edges(28f, 8f, 12f, 12f), Children = [SortingRow(texts)] },
                new Grid
                {
                    Columns = 4, ColumnGap = 12f, RowGap = 16f,
                    Children =
                    [
                        .. ids.Select((id, i) => new HeroCard
                        {
                            FigureId = id, Title = char.ToUpperInvariant(id[0]) + id[1..], Tier = 6 - i / 2, Role = roles[i], Level = $"Lv.{42 - i * 2}",
                            Stars = 5 - i / 3, Power = $"{184 - i * 9},100", IsInTeam = i < 4, HasDot = i == 1, IsSelected = i == 5,
                        }),
                        .. ids.Take(4).Select(id => new HeroCard { FigureId = id, IsUnknown = true, Shards = 0.4f, ShardsText = "12 / 30" }),
                    ],
                },
                new Row
                {
                    ChildAnchor = Anchor.Bottom, Even = true, Height = 330f,
                    Children =
                    [
                        new FigureView("bram") { FigureScale = 1.6f, FacesRight = true }, new FigureView("mina") { FigureScale = 1.6f, Clip = "Win" },
                        new FigureView("odo") { FigureScale = 1.6f },
                    ],
                },
            ],
        };
    }

    /// <summary>Everybody there is, alive.</summary>
    public static Page Cast(IEnumerable<Figure> figures) => Wall("Cast", figures.Select(figure =>
        Shown(figure.Id, "Idle", figure.Name, MathF.Min(1.1f, 200f / (figure.Bounds.Height * figure.Scale)))));

    /// <summary>One figure of each way to fight, in every clip that it knows.</summary>
    public static Page Clips(IEnumerable<Figure> figures, IEnumerable<string> clips) => Wall("Clips",
        from figure in figures.Where(figure => figure.Role is not null).DistinctBy(figure => figure.Role)
        from clip in clips
        where figure.FindClip(clip) is not null
        select Shown(figure.Id, clip, clip, 0.9f));

    private static Row SortingRow(GalleryTexts texts) => new()
    {
        Gap = 16f,
        ChildAnchor = Anchor.Center,
        Children =
        [
            new Image("power") { Width = 52f, Height = 52f }, new Label(texts.Experience) { Color = "haze" },
            new Label("2,481,906") { Kind = TextKind.Head, Color = "butter", Grow = 1f, Anchor = Anchor.Middle },
            new DropDown { Entries = [texts.Sorting, texts.Gold, texts.Essence], Width = 260f, Height = 60f },
        ],
    };

    /// <summary>
    /// The title is plain text rather than one of GalleryTexts, as these pages are registered once
    /// and not per language.
    /// </summary>
    private static Page Wall(string title, IEnumerable<Control> things) => new(title)
    {
        Content = [new ScrollView { Grow = 1f, Content = new Grid { Columns = 5, RowGap = 30f, Children = [.. things] } }],
    };

    /// <summary>
    /// The view is 230 high whatever the scale. Cast aims at a figure 200 high but caps the scale
    /// at 1.1: bounds of 400 at a figure scale of 1 give 0.5, while bounds of 100 would give 2 and
    /// stay at 1.1. Clips passes 0.9 throughout.
    /// </summary>
    private static Column Shown(string id, string clip, string name, float scale) => new()
    {
        Children =
        [
            new FigureView(id) { Clip = clip, FigureScale = scale, Height = 230f },
            new Label(name) { Kind = TextKind.Small, Align = Drawing.Lettering.TextAlign.Center },
        ],
    };
}
