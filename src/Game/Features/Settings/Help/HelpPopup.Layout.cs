/*
 * Builds the help popup: a button with the topic on top, and below it the page and the list of
 * topics in the same place. CreateLayout wires the buttons, puts together board, text and page
 * turner, and starts with the page in view. ShowTopics switches between page and list.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Settings.Help;

public sealed partial class HelpPopup
{
    private readonly Button _helpCategoryTitleText = new(kind: ButtonKind.Violet) { Name = "Topic" };
    private readonly Image _arrow = new("down") { Width = 44f, Height = 44f, Anchor = Anchor.MiddleRight, Offset = new(-34f, -4f) };
    private readonly Column _page = new("Page") { Gap = 20f };
    private readonly Image _helpImage = new() { Width = 856f, Height = 704f };
    private readonly Label _helpDescriptionText = new() { Kind = TextKind.Body, Fit = TextFit.Wrap, Size = 36f, Rise = 0f };
    /// <summary>
    /// Its height is fixed, so a long description scrolls instead of stretching the popup.
    /// </summary>
    private readonly ScrollView _helpPanelScroll = new("Text") { Height = 250f, Margin = new Edges(28f, 0f) };
    private readonly HelpCategoryScroller _scroller = new();
    /// <summary>
    /// Floats over the page, with which it shares a parent.
    /// </summary>
    private readonly Control _categoryContainer = new("Topics") { Floats = true };
    /// <summary>
    /// Uses the picture of the next button, turned round.
    /// </summary>
    private readonly RoundButton _previousPageButton = new("next") { Name = "Previous", IsMirrored = true, Width = 104f };
    private readonly RoundButton _nextPageButton = new("next") { Name = "Next", Width = 104f };
    private readonly Label _pageInformationText = new() { Size = 40f, Align = TextAlign.Center, Grow = 1f };

    /// <summary>Only for topics that have more than one page.</summary>
    private readonly Row _pageTurner = new() { ChildAnchor = Anchor.Middle };

    protected override Control CreateLayout()
    {
        _helpCategoryTitleText.Clicked += OnClickCategoryDropDown;
        _helpCategoryTitleText.Add(_arrow);
        _previousPageButton.Clicked += OnClickPrevPage;
        _nextPageButton.Clicked += OnClickNextPage;
        _helpPanelScroll.Content = _helpDescriptionText;
        _categoryContainer.Add(_scroller.AsControl());
        _page.Add(Board());
        _page.Add(_helpPanelScroll);
        foreach (var part in (Control[])[_previousPageButton, _pageInformationText, _nextPageButton]) _pageTurner.Add(part);
        _page.Add(_pageTurner);
        // Sets list, page and arrow to one common state before the popup is first seen.
        ShowTopics(false);
        return Wire(new Dialog { SheetWidth = 1000f, Content = [_helpCategoryTitleText, new Control { Children = [_page, _categoryContainer] }] });
    }

    /// <summary>The list takes the place of the page, which keeps its room.</summary>
    private void ShowTopics(bool areShown)
    {
        // The three settings belong together. An invisible page would still catch clicks meant for
        // the list, so it gives up its input along with its opacity.
        _categoryContainer.SetActive(areShown);
        (_page.Opacity, _page.TakesInput) = areShown ? (0f, false) : (1f, true);
        _arrow.Icon = areShown ? "up" : "down";
    }

    /// <summary>Quince teaches, and Lumo sleeps through it, whatever is on the board.</summary>
    private Painting Board()
    {
        // Only the picture in _helpImage changes with the topic; the figures and the stick are
        // made once and stay.
        var board = new Painting("help-board");
        board.Put(_helpImage, 540f, 1172f);
        board.Put(new Painting("help-stick") { Width = 170f }, 740f, 1135f);
        board.Put(new FigureView("quince") { FigureScale = 2f }, 868f, 1206f);
        board.Put(new FigureView("lumo") { FigureScale = 1.6f, FacesRight = true, Mood = "closed" }, 202f, 1206f);
        return board;
    }
}
