/*
 * Shows one album with its targets, the chosen hero or pet on a stage, and the steps of that
 * target under one of two conditions. SetData stores the album and hands it to the target
 * scroller, whose OnSelectTarget event comes back and fills the rest through ReloadData. Tab
 * changes take the same way, whereas game events refresh only the banner, the steps, the dots and
 * the claim button. Both reward buttons end in Claim, which keeps a single request under way and
 * checks the steps again before it goes out.
 */
using Honeymoor.Game.Features.Heroes.Pets;
using Honeymoor.Game.Features.Heroes.Roster;
using Network;

namespace Honeymoor.Game.Features.Heroes.Collections;

/// <summary>The page of an album: whoever is in it, and the steps of the one that is chosen.</summary>
public sealed class CollectionInformationPopup : BasePopup
{
    private readonly CollectionBannerCell _bannerCell = new() { Grow = 1f };
    private readonly CollectionSelectTargetScroller _targetSelectScroller = new();
    private readonly HeroStage _selectedHero = new() { Grow = 1f, PedestalWidth = 480f };
    private readonly Image _missing = new("lock") { Height = 84f, Anchor = Anchor.Center };
    private readonly Label _selectedHeroNameText = new() { Size = 52f, Outline = 6f, OutlineColor = "night", Anchor = Anchor.TopLeft };
    private readonly TabBar _tabs = new();
    private readonly Tab[] _tabButtons = [new(), new()];
    private readonly StepScroller _steps;
    private readonly Button _allRewardButton = new(kind: ButtonKind.Primary) { Icon = "gift" };
    private TableCollection? _tableData;
    /// <summary>
    /// The last claim that was sent off. While it is still owed, Claim turns further taps away.
    /// </summary>
    private OwedRequest? _request;

    public CollectionInformationPopup()
    {
        nameTID = "UI_Hud_Collection";
        IsFullScreen = true;
        _steps = new StepScroller(OnClickReward);
        // Fires for a tap, for MoveTo and at the end of the scroller's SetData. The figure has to
        // be set by ReloadData before it plays its entrance.
        _targetSelectScroller.OnSelectTarget += _ =>
        {
            ReloadData();
            _selectedHero.Hero.PlayOnce("appear");
        };
        _allRewardButton.Clicked += OnClickAllReward;
        _tabs.Changed += _ => ReloadData();
    }

    private static DataManager Player => DataManager.Instance;

    public override void OpenPopup()
    {
        // Turning to another album calls OpenPopup on the open page as well; the test lets the
        // player keep the tab then.
        if (!IsActive) _tabs.SelectSilently(0);
        base.OpenPopup();
    }

    public void SetData(long tID)
    {
        if (TableManager.Instance.Get<TableCollection>(tID) is not { } album) return;
        // Has to be stored first: the next call raises OnSelectTarget, and ReloadData gives up
        // without an album.
        _tableData = album;
        _targetSelectScroller.SetData(album);
    }

    public void MoveTo(long targetTID) => _targetSelectScroller.Select(targetTID);

    public override void ReloadData()
    {
        // Opening and SetText can come before an album is set; there is nothing to show then.
        if (_tableData is not { } album) return;
        var target = _targetSelectScroller.SelectedTargetTID;
        _bannerCell.SetData(album);
        _selectedHeroNameText.Text = Album.NameOf(album, target);
        ShowTarget(album, target);
        _steps.SetData(album.ID, target, Album.Conditions[_tabs.Selected]);
        Refresh();
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // The figure and its name are left alone here, so the stage isn't set up anew with every
        // event.
        if (_tableData is null || data.Type is not (EventType.HeroUpdate or EventType.PetUpdate or EventType.CollectionRewarded)) return;
        _bannerCell.SetData(_tableData);
        _steps.Refresh();
        Refresh();
    }

    protected override Control CreateLayout()
    {
        // The place of a tab is also the index into Album.Conditions, in ReloadData as in Refresh.
        // Whoever reorders the tabs has to reorder the conditions too.
        _tabs.Add(Localized("UI_Collection_Level", _tabButtons[0]));
        _tabs.Add(Localized("UI_Collection_Grade", _tabButtons[1]));
        var targets = _targetSelectScroller.AsControl();
        targets.Height = 152f;
        var steps = _steps.AsControl();
        // Room for two steps and a little more: 2 * 164 + 16 = 344.
        steps.Height = 2f * CollectionDetailCell.RowHeight + 16f;
        _selectedHero.Hero.FigureScale = 1.9f;
        _selectedHero.Add(_selectedHeroNameText);
        _selectedHero.Add(_missing);
        return Wire(new Page
        {
            Content =
            [
                new Control
                {
                    Children =
                    [
                        _bannerCell,
                        TurnButton(Anchor.MiddleLeft, GameEvents.SelectPrevCollectionInformation),
                        TurnButton(Anchor.MiddleRight, GameEvents.SelectNextCollectionInformation),
                    ],
                },
                targets, _selectedHero,
                new Plate("sheet") { Padding = new Edges(28f, 26f), Children = [new Column { Gap = 18f, Children = [_tabs, steps] }] },
            ],
            Foot = [Localized("UI_Collection_ClaimAll", _allRewardButton)],
        });
    }

    /// <summary>Whoever is still missing is only a pale thought.</summary>
    private void ShowTarget(TableCollection album, long target)
    {
        // Pets and heroes live in different tables. A pet without a row still gets tier 0 + 1 = 1,
        // while a hero without a row leaves the stage as it was.
        if (album.DefineCollectionType == eDefineCollectionType.Collection_Pet)
        {
            var pet = new PetCellData(target).Data;
            (_selectedHero.Hero.Id, _selectedHero.Hero.Skin) = PetCards.FigureOf(pet);
            _selectedHero.Tier = (int)(pet.Table?.Tier ?? 0) + 1;
        }
        else if (TableManager.Instance.Get<TableCharacter>(target) is { } row)
        {
            (_selectedHero.Hero.Id, _selectedHero.Hero.Skin) = HeroCards.FigureOf(Player.FindHeroData(target) ?? new HeroData { TID = target }, row);
            _selectedHero.Tier = row.Tier + 1;
        }
        var isOwned = Album.IsOwned(album, target);
        _selectedHero.Hero.Opacity = isOwned ? 1f : 0.4f;
        _missing.SetActive(!isOwned);
    }

    private void Refresh()
    {
        // The dots follow the chosen target, each for its own condition, whereas the button below
        // looks at the whole album.
        for (var i = 0; i < _tabButtons.Length; i++)
            _tabButtons[i].HasDot = Player.CheckCollectionDataRedDotState(_tableData!.ID, _targetSelectScroller.SelectedTargetTID, Album.Conditions[i]);
        _allRewardButton.IsEnabled = Album.IsClaimable(_tableData!.ID);
    }

    /// <summary>Leads to the album before or after this one.</summary>
    private RoundButton TurnButton(Anchor side, GameEvent<long> way) => new("next")
    {
        Anchor = side, IsMirrored = side == Anchor.MiddleLeft, Margin = new Edges(-12f, 0f),
        OnClick = () =>
        {
            // Sends the ID of the album on view; CollectionBannerScroller looks up its neighbour
            // and raises ShowCollectionInformation, which comes back to this page as SetData.
            if (_tableData is not null) way.Raise(_tableData.ID);
        },
    };

    private void OnClickReward(TableCollectionData step) => Claim(() => [step]);

    /// <summary>The highest step of each hero or pet in each kind; those below come with it.</summary>
    private void OnClickAllReward()
    {
        // With steps at 10, 20 and 30 of which 10 and 20 can be claimed, only 20 is sent for that
        // target and condition. A group with nothing to claim gives null from MaxBy, and OfType
        // drops it.
        if (_tableData is { } album)
            Claim(() => [.. Album.Steps(album.ID).GroupBy(static step => (step.TargetID, step.DefineCollectionCondition))
                .Select(steps => steps.Where(step => Album.StateOf(album, step) == StepState.Claimable).MaxBy(static step => step.ConditionValue))
                .OfType<TableCollectionData>()]);
    }

    /// <param name="find">Asked when the request can go out: others may have been claimed by then.</param>
    private void Claim(Func<List<TableCollectionData>> find)
    {
        // The album is caught here, so turning the page while the request waits doesn't change
        // which album is claimed.
        if (_request is { IsOwed: true } || _tableData is not { } album) return;
        _request = NetworkManager.Instance.Client.Owe(() =>
        {
            // Filters again even for a single step, since its state may have changed between the
            // tap and this call.
            var steps = find().FindAll(step => Album.StateOf(album, step) == StepState.Claimable);
            // With no step left the answer is false and no request is made. Both lists hold step
            // IDs, grade first and level second, and one of them may be empty.
            return steps.Count > 0 && NetworkManager.Instance.Client.ReqCollectionReward(
                Of(eDefineCollectionCondition.CollectionCondition_Grade), Of(eDefineCollectionCondition.CollectionCondition_Level));

            List<long> Of(eDefineCollectionCondition condition) =>
                [.. steps.Where(step => step.DefineCollectionCondition == condition).Select(static step => step.ID)];
        });
    }

    private sealed class StepScroller : RowScroller<TableCollectionData, CollectionDetailCell>
    {
        /// <summary>
        /// What Load filters by. SetData has to write it before ReloadData, or the list would show
        /// the former choice.
        /// </summary>
        private (long AlbumID, long TargetID, eDefineCollectionCondition Condition) _shown;

        public StepScroller(Action<TableCollectionData> claim) : base(() => new CollectionDetailCell(claim))
        {
            CellSize = CollectionDetailCell.RowHeight;
        }

        public void SetData(long albumID, long targetID, eDefineCollectionCondition condition)
        {
            _shown = (albumID, targetID, condition);
            ReloadData();
        }

        public void Refresh() => ShowChanges();

        /// <summary>
        /// Both parts of the pair have to match: the steps of one target under one condition.
        /// </summary>
        protected override IEnumerable<TableCollectionData> Load() =>
            Album.Steps(_shown.AlbumID).Where(step => (step.TargetID, step.DefineCollectionCondition) == (_shown.TargetID, _shown.Condition));
    }
}
