/*
 * Draws one group of the help's topics and raises ShowHelp when a line is clicked. SetData looks
 * up the first page of each topic, fills the title and picture from the first of them and gives
 * each page a line. SetSelectData then marks the topic being read, so it must follow SetData,
 * which pairs lines with pages. Lines are kept and used again when the cell gets another group.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Features.Settings.Help;

/// <summary>A group of topics: its name, who it is about, and a line for each topic.</summary>
public sealed class HelpCategoryCell : Control
{
    public const float TitleHeight = 124f;

    private const float LineHeight = 72f;
    private const float LineStep = 80f;
    /// <summary>
    /// Space under the last line: a group of three topics takes 3 * 80 + 50 = 290 below its title.
    /// </summary>
    private const float Below = 50f;

    private readonly Label _titleText = new() { Size = 42f };
    private readonly Image _model = new() { Width = 150f, Height = 106f, Anchor = Anchor.BottomRight, Offset = new(-60f, 0f) };
    private readonly Column _container = new("Topics") { Gap = LineStep - LineHeight };
    /// <summary>
    /// Holds only the lines in use, each with the page it shows now; marking and clicking both go
    /// by it.
    /// </summary>
    private readonly List<(RowButton Line, TableHelp Page)> _subItemList = [];

    public HelpCategoryCell() : base("Group")
    {
        var title = new Row
        {
            Anchor = Anchor.BottomLeft, Gap = 16f, ChildAnchor = Anchor.Middle, Margin = new Edges(14f, 0f, 0f, 12f),
            Children = [new Image("starHot") { Width = 40f, Height = 40f }, _titleText],
        };
        Add(new Column
        {
            Children = [new Control { Height = TitleHeight, Padding = new Edges(0f, 0f, 0f, 5f), Children = [title, _model] }, _container],
        });
    }

    /// <summary>Room that the lines of a group take below its title.</summary>
    public static float HeightOf(int topics) => topics == 0 ? 0f : topics * LineStep + Below;

    public void SetData(short group)
    {
        var pages = TableManager.Instance.Group<HelpDataGroup>()!;
        // A topic may have several pages, but one line stands for it, so the first page is taken.
        // Topics without a page drop out here.
        var first = (pages.GetGroupList(group) ?? []).Select(topic => pages.GetHelpData(group, topic)?.FirstOrDefault()).OfType<TableHelp>().ToList();
        if (first.Count == 0) return;
        _titleText.Text = Texts.Find(first[0].GroupNameTID);
        UIAssetHelper.LoadImageFromPath(_model, "figures/" + GameAssets.FigureIn(first[0].HelpImageLink).Id);
        while (_container.Children.Count < first.Count) AddLine();
        _subItemList.Clear();
        for (var i = 0; i < _container.Children.Count; i++)
        {
            // Lines are never removed, only hidden: if five exist and the group has three topics,
            // the last two are switched off and stay out of the list.
            var line = (RowButton)_container.Children[i];
            line.SetActive(i < first.Count);
            if (i >= first.Count) continue;
            _subItemList.Add((line, first[i]));
            line.Icon = LessonSprite.TopicOf(first[i].HelpImageLink);
            // Where no text is found, the id itself is shown, so that the line isn't blank.
            line.Text = Texts.Find(first[i].SubGroupNameTID) is { Length: > 0 } name ? name : first[i].SubGroupNameTID;
        }
    }

    public void SetSelectData(short group, short topic)
    {
        foreach (var (line, page) in _subItemList) line.IsSelected = page.Group == group && page.SubGroup == topic;
    }

    private void AddLine()
    {
        var line = new RowButton { Height = LineHeight };
        // Looks the page up at the click, not when the line is made, because the same line may
        // show another topic by then.
        line.Clicked += () => GameEvents.ShowHelp.Raise(_subItemList.Find(item => item.Line == line).Page.ID);
        _container.Add(line);
    }
}
