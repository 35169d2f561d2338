/*
 * Shows one help row at a time and lets the player page through the rows of its group and
 * subgroup. SetData fetches those rows, and ReloadData fills picture, texts and arrows from the
 * two fields they share, _tableData and _pageList. Turn, behind both arrows, finds the
 * neighbouring row and goes through SetData again, so a turned page is set up like one that the
 * ShowHelp event opens. Once a row has been set, disabling the popup raises HelpClosed with the ID
 * of the latest one.
 */
using System.Numerics;
using Honeymoor.Engine.Motion;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Settings.Help;

/// <summary>The help book: one page with its picture, its neighbours by two arrows, and the list of all topics.</summary>
public sealed partial class HelpPopup : BasePopup
{
    private const float SlideWay = 60f;
    private const float SlideSeconds = 0.18f;

    private List<TableHelp> _pageList = [];
    private TableHelp? _tableData;

    public HelpPopup()
    {
        nameTID = "UI_Help_Title";
    }

    public void SetData(long id) => SetData(TableManager.Instance.Get<TableHelp>(id));

    public void SetData(TableHelp? row)
    {
        if (row is null) return;
        _tableData = row;
        // Has to be in ascending page order, because ShowTexts takes the first and last entries
        // for the lowest and highest page.
        _pageList = TableManager.Instance.Group<HelpDataGroup>()!.GetHelpData(row.Group, row.SubGroup) ?? [];
        ReloadData();
    }

    public override void ReloadData()
    {
        if (_tableData is null) return;
        UIAssetHelper.LoadImageFromPath(_helpImage, _tableData.HelpImageLink);
        ShowTexts();
        ShowTopics(false);
        _helpPanelScroll.ScrollPosition = 0d;
    }

    public override void SetText()
    {
        base.SetText();
        ShowTexts();
    }

    public override void UpdateEvent(EventData data)
    {
        if (data.Type == GameEvents.ShowHelp.Type) SetData(GameEvents.ShowHelp.Read(data));
        else base.UpdateEvent(data);
    }

    public void OnClickPrevPage() => Turn(-1);

    public void OnClickNextPage() => Turn(1);

    public void OnClickCategoryDropDown()
    {
        ShowTopics(!_categoryContainer.ActiveSelf);
        // Fills the list only when this tap has opened it, not when it has closed it.
        if (_categoryContainer.ActiveSelf) _scroller.SetData(_tableData);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (_tableData is not null) GameEvents.HelpClosed.Raise(_tableData.ID);
    }

    private void Turn(int step)
    {
        // Matches page numbers, not list positions: from page 3 a step of 1 looks for page 4, and
        // without such a row nothing changes.
        if (_tableData is null || _pageList.Find(page => page.Page == _tableData.Page + step) is not { } page) return;
        SetData(page);
        // The new picture starts 60 to the side it comes from, positive for the next page and
        // negative for the previous, and slides to zero.
        _helpImage.LocalPosition = new Vector3(SlideWay * step, 0f, 0f);
        _helpImage.MoveTo(Vector3.Zero, SlideSeconds).With(Ease.Out).InRealTime();
    }

    private void ShowTexts()
    {
        if (_tableData is null) return;
        _helpCategoryTitleText.Text = Texts.Find(_tableData.SubGroupNameTID);
        _helpDescriptionText.Text = Texts.Find(_tableData.HelpDescTID);
        if (_pageList.Count == 0) return;
        _pageTurner.SetActive(_pageList.Count > 1);
        _pageInformationText.Text = $"{_tableData.Page}/{_pageList[^1].Page}";
        SetArrow(_previousPageButton, _pageList[0].Page < _tableData.Page);
        SetArrow(_nextPageButton, _tableData.Page < _pageList[^1].Page);
    }

    private static void SetArrow(RoundButton arrow, bool leadsSomewhere)
    {
        arrow.IsEnabled = leadsSomewhere;
        arrow.Kind = leadsSomewhere ? ButtonKind.Primary : ButtonKind.Plain;
    }
}
