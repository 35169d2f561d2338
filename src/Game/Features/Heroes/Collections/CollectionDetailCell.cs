/*
 * Shows one step of an album as a row: the reward, the condition, the bonus, and what the player
 * can do about it. SetData asks Album for the state of the step and derives from it which of the
 * claim button, the move button and the check mark is visible. Claiming is handed to the callback
 * from the constructor, while moving raises an event that opens the page of the hero or pet.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Pets;
using Honeymoor.Game.Features.Heroes.Power;

namespace Honeymoor.Game.Features.Heroes.Collections;

/// <summary>A step of a hero or pet in an album, with its reward and its lasting bonus.</summary>
internal sealed class CollectionDetailCell : Control, IDataCell<TableCollectionData>
{
    public const float RowHeight = 164f;

    private readonly Plate _ground = new("well.row") { Padding = new Edges(20f, 14f) };
    private readonly RewardCell _rewardIcon = new() { FrameSize = 128f };
    private readonly Label _titleText = new() { Size = 34f };
    private readonly Label _descText = new() { Kind = TextKind.Body, Size = 30f, Color = "gain" };
    private readonly Button _claimButton = new(kind: ButtonKind.Go) { Width = 230f };
    private readonly Button _moveButton = new(kind: ButtonKind.Plain) { Width = 230f };
    private readonly Image _claimed = new("check") { Width = 76f, Height = 76f };
    private TableCollectionData? _step;

    /// <param name="claim">Asks for a step.</param>
    public CollectionDetailCell(Action<TableCollectionData> claim) : base("Step")
    {
        // The handlers are tied once and read _step at the click, so a reused cell claims the step
        // it shows now. _step is null until SetData has run.
        _claimButton.Clicked += () => claim(_step!);
        _moveButton.Clicked += OnClickMoveDirectly;
        _ground.Add(new Row
        {
            Gap = 22f, ChildAnchor = Anchor.Middle,
            Children = [_rewardIcon, new Column { Grow = 1f, Gap = 8f, Children = [_titleText, _descText] }, _claimButton, _moveButton, _claimed],
        });
        Add(_ground);
    }

    public void SetData(TableCollectionData data)
    {
        _step = data;
        // Without its album the step has neither name nor state, so the row keeps what it showed
        // before.
        if (TableManager.Instance.Get<TableCollection>(data.CollectionID) is not { } album) return;
        if (TableManager.Instance.Get<TablePackage>(data.PackageID) is { } package) _rewardIcon.SetData(package);
        var name = Album.NameOf(album, data.TargetID);
        // An empty name leaves the title empty instead of a sentence with a gap in it.
        _titleText.Text = name.Length == 0 ? "" : Texts.Format(data.ConditionDesc, name, data.ConditionValue);
        _descText.Text = Describe(data);
        var state = Album.StateOf(album, data);
        _claimButton.Text = Texts.Find("UI_Collection_Claim");
        _moveButton.Text = Texts.Find("UI_Collection_Move");
        // At most one of these three is visible, because each is tied to a different value of the
        // same state.
        _claimButton.SetActive(state == StepState.Claimable);
        _moveButton.SetActive(state == StepState.Ahead);
        _claimed.SetActive(state == StepState.Claimed);
        _rewardIcon.IsGrey = state == StepState.Claimed;
        _ground.Surface = state == StepState.Claimable ? "well.now" : "well.row";
    }

    private static string Describe(TableCollectionData step)
    {
        var tables = TableManager.Instance;
        // LinkedID has two readings: for a Mechanism step it names a mechanism, which in turn
        // names the StatusDelta; for other steps it names the StatusDelta itself.
        var mechanism = step.DefineStateType == eDefineStateType.Mechanism ? tables.Get<Mechanism>(step.LinkedID) : null;
        if (tables.Get<StatusDelta>(mechanism?.StatusDelta ?? step.LinkedID) is not { } change) return "";
        var stat = CharacterStatTypeHelper.GetStatName(change.StatType);
        // The size of the bonus comes from the step, while the StatusDelta tells which stat it
        // belongs to and how it is calculated.
        var value = CharacterStatTypeHelper.GetDisplayStat(change.StatType, step.Value, change.CalculationType, includeSymbol: true);
        // The text of a mechanism takes three arguments, keyword, stat and value; a plain one
        // takes stat and value. AbilityDesc in the tables has to match.
        return mechanism is null ? Texts.Format(step.AbilityDesc, stat, value)
            : Texts.Format(step.AbilityDesc, CharacterStatTypeHelper.GetKeywordName(mechanism.MyKeyword), stat, value);
    }

    /// <summary>Leads to the page where the hero or pet grows, whether the player has it or not.</summary>
    private void OnClickMoveDirectly()
    {
        // Whether the target is a pet is told by its row in TablePet, not by the album's type.
        var target = _step!.TargetID;
        if (TableManager.Instance.Get<TablePet>(target) is not null)
            GameEvents.ShowPetInformation.Raise(new PetCellData(target).Data);
        else
        {
            // A hero the player doesn't have gets a bare HeroData with nothing but its TID set, so
            // that the event has something to carry.
            var hero = DataManager.Instance.FindHeroData(target) ?? new HeroData { TID = target };
            GameEvents.OpenHeroInformationDirectly.Raise(hero);
        }
    }
}
