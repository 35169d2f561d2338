/*
 * Drives the hero list: a change in the filter or the toggle leads to RefreshFilter, which
 * collects the matching heroes, hands them to the scroller and reloads it. The two buttons share
 * AskForAll, which gathers the TIDs of fitting heroes and sends one request for them. Hero updates
 * refresh only the buttons here, as the scroller handles that event for its own cards.
 */
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Roster;

/// <summary>All heroes of the game, or those whom the player has, and what can be done for all of them at once.</summary>
public sealed partial class HeroListPopup : BasePopup
{
    private OwedRequest? _request;

    public HeroListPopup()
    {
        nameTID = "UI_Hud_Hero";
        IsFullScreen = true;
        _listFilter = new HeroListFilter { Lead = [new Image("heroes") { Width = 54f }, _heroCountText, _showExistOnlyText, _showExistOnlyToggle] };
        _listFilter.OnChangeValue += () => RefreshFilter(scrolled: false);
        _showExistOnlyToggle.Changed += _ => RefreshFilter(scrolled: false);
    }

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    public override void OpenPopup()
    {
        base.OpenPopup();
        // Must come before RefreshFilter, because the scroller skips reloads while this lock is
        // set.
        UIManager.Instance.HeroListUpdateLock = false;
        // Set silently, so that Changed doesn't refresh the list before the filter below is reset.
        _showExistOnlyToggle.SetSilently(Player.ShowExistHeroOnly);
        _listFilter.SetData(0, eDefineKeyword.Keyword_All, isAscendingOrder: true);
        RefreshFilter(scrolled: false);
        RefreshUpgradeButton();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.HeroUpdate) RefreshUpgradeButton();
    }

    public void OnClickAllUpgrade() => AskForAll(static hero => hero.IsUpgradable(), Client.ReqHeroUpgrade);

    public void OnClickAllDecompose() => AskForAll(HasSurplus, static heroes => Client.ReqHeroConversion(heroes));

    private static int MaxGrade(HeroData hero) => TableManager.Instance.Group<HeroGradeDataGroup>()?.GetMaxGrade(hero.CharacterTable?.Tier ?? 0) ?? 0;

    /// <summary>
    /// The check for a grade row matters: without the grade group MaxGrade is 0, which any grade
    /// from 0 up would pass.
    /// </summary>
    private static bool HasSurplus(HeroData hero) => hero.Stack > 0 && HeroCards.GradeRow(hero) is not null && hero.Grade >= MaxGrade(hero);

    private void AskForAll(Predicate<HeroData> fits, Func<List<long>, bool> request)
    {
        // A second tap is dropped while a request is under way; upgrade and decompose share this
        // field, so either one holds back the other.
        if (_request is { IsUnderWay: true }) return;
        // Heroes are gathered inside the lambda, at the time it is called. With none that fit it
        // returns false and sends nothing.
        _request = Client.Owe(() => Player.HeroDataList.FindAll(fits).ConvertAll(static hero => hero.TID) is { Count: > 0 } heroes && request(heroes));
    }

    /// <param name="scrolled">The list stays where it is.</param>
    private void RefreshFilter(bool scrolled)
    {
        var showExistOnly = _showExistOnlyToggle.IsOn;
        // Stored with the player's data, from where OpenPopup reads it back.
        Player.ShowExistHeroOnly = showExistOnly;
        _heroListScroller.SetData(CollectHeroes(showExistOnly), _listFilter.IsAscendingOrder);
        _heroListScroller.ReloadData(scrolled);
    }

    private IEnumerable<HeroData> CollectHeroes(bool showExistOnly)
    {
        var rows = TableManager.Instance.Group<CharacterDataGroup>()?.GetListByUnitType(eDefineUnitType.Hero) ?? [];
        // Counts all heroes, whatever the filter hides. As this is an iterator, the text is set
        // only once enumeration starts, which the scroller's SetData does at once by copying.
        _heroCountText.Text = $"{Player.HeroDataList.Count}/{rows.Count}";
        foreach (var row in rows)
        {
            if (!_listFilter.Fits(row)) continue;
            if (Player.FindHeroData(row.ID) is { } hero) yield return hero;
            else if (!showExistOnly) yield return new HeroData { TID = row.ID };
        }
    }

    /// <summary>Surplus copies go first, wherever the game lets players trade them.</summary>
    private void RefreshUpgradeButton()
    {
        // A missing constant table counts as not enabled, which leaves the upgrade button shown.
        var decomposes = TableManager.Instance.TableConstant?.EnableDecomposeCard == true && Player.HeroDataList.Exists(HasSurplus);
        _allDecomposeButton.SetActive(decomposes);
        _allUpgradeButton.SetActive(!decomposes);
        _allUpgradeButton.IsEnabled = Player.HasUpgradableHero();
        _allUpgradeHint.SetActive(_allUpgradeButton.IsEnabled && HeroGuide.WantsGrades);
    }
}
