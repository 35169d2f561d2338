/*
 * Makes all pages at once and shows one of them by switching the others off, so a hidden page
 * keeps what it holds. Tabs and pages come from one list in one order, which lets a tab's index
 * serve as the page's index.
 */
namespace Honeymoor.Game.DevTools;

/// <summary>The pages of the tools under their tabs, above everything else; the fight stays in sight and in reach.</summary>
internal sealed class DeveloperWindow : Control
{
    public const int AboveAll = 900;
    private const float Depth = 940f;

    private readonly List<Control> _pages;

    public DeveloperWindow(IReadOnlyList<(string Title, Func<Control> Make)> pages) : base(nameof(DeveloperWindow))
    {
        // Pages are made here once, so one added to the list later gets neither tab nor place.
        _pages = [.. pages.Select(static page => page.Make())];
        var tabs = new TabBar { OnChange = Show };
        foreach (var (title, _) in pages) tabs.Add(new Tab(title));
        Add(new Plate
        {
            Anchor = Anchor.Bottom, Pivot = new(0.5f, 1f), Height = Depth, Margin = new Edges(12f),
            Children = [new Column { Gap = 16f, Padding = new Edges(20f), Anchor = Anchor.Fill, Children = [tabs, .. _pages] }],
        });
        AddComponent(new Canvas(AboveAll));
        Show(0);
    }

    private void Show(int page)
    {
        for (var i = 0; i < _pages.Count; i++) _pages[i].SetActive(i == page);
    }
}
