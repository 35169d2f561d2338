/*
 * Shows the trinkets of one hero and asks the server to raise them, one at a time or all together.
 * SetData picks the hero and a slot, and ReloadData then redraws everything from the player's data
 * and the tables; clicks on slots, events and new texts lead back to it. Nothing is raised
 * locally: Ask sends a request, and the display changes when an event reports the result. The plan
 * for all trinkets goes through the result popup, whose confirmation comes back to the handler in
 * the constructor.
 */
using System.Numerics;
using Honeymoor.Engine.Drawing.Surfaces;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Features.Heroes.Roster;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Accessories;

/// <summary>The trinkets of one hero: four places, and what the chosen one gives now and a level higher.</summary>
public sealed partial class AccessoryPopup : BasePopup
{
    private const float HeroWidth = 520f;
    private const float HeroHeight = 900f;
    private const float SparkSeconds = 0.35f;

    private long _heroTID;
    private eDefineAccessoryType _selectedAccessoryType = eDefineAccessoryType.Earring;
    /// <summary>
    /// The request asked for last. While it is under way, neither upgrade button's path asks for
    /// more, which keeps one order from being sent twice.
    /// </summary>
    private OwedRequest? _request;

    public AccessoryPopup()
    {
        nameTID = "UI_Accessory_Title";
        IsFullScreen = true;
        _currentStat = new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [_statValueText, new Image("next") { Width = 36f }] };
        // Asks once for each trinket, going straight to its target level. Each request but the
        // first depends on the one before: with Ring to 3 and then brooch to 2, the brooch is
        // asked for only if the hero wears the level 3 ring by then. As _request ends up holding
        // the last of them, the guard covers the end of the chain.
        _upgradeResultPopup.Confirmed += steps =>
        {
            if (_request is { IsUnderWay: true }) return;
            TableAccessory? before = null;
            foreach (var step in steps)
            {
                Ask(step.Target, before);
                before = step.Target;
            }
        };
        RegistChildPopup(_upgradeResultPopup);
    }

    private static DataManager Player => DataManager.Instance;

    private TableAccessory? Worn => AccessorySlot.Worn(_heroTID, _selectedAccessoryType);

    /// <summary>
    /// Level 1 when nothing is worn. Null means that no higher row exists, which the popup shows as
    /// the highest level.
    /// </summary>
    private TableAccessory? Next => AccessorySlot.RowAt(_selectedAccessoryType, (Worn?.Level ?? 0) + 1);

    private AccessorySlot SelectedSlot => _slots.First(slot => slot.AccessoryType == _selectedAccessoryType);

    /// <summary>Begins with the first trinket that the hero may wear, or else with the first that a higher grade allows.</summary>
    public void SetData(long heroTID)
    {
        _heroTID = heroTID;
        // The slots need the hero first, since IsOpen and RequiredGrade below are worked out from
        // it.
        foreach (var slot in _slots) slot.SetData(heroTID);
        // With all slots closed and required grades of 3, -1, 2 and 4, the third is chosen: -1
        // can't be opened by any grade and is left out. If all are -1, it is the first slot.
        _selectedAccessoryType = (_slots.FirstOrDefault(static slot => slot.IsOpen)
            ?? _slots.Where(static slot => slot.RequiredGrade >= 0).MinBy(static slot => slot.RequiredGrade) ?? _slots[0]).AccessoryType;
        ReloadData();
    }

    /// <summary>
    /// Redraws everything from current data, so it may be called at any time. For a hero the player
    /// doesn't have it returns at once and leaves the last display standing. The slots reload
    /// before ShowGull, which borrows the icon that a slot has just set.
    /// </summary>
    public override void ReloadData()
    {
        if (Player.FindHeroData(_heroTID) is not { CharacterTable: { } character } hero) return;
        (_hero.Id, _hero.Skin) = HeroCards.FigureOf(hero, character);
        _hero.Mood = Player.GetAccessoryList(_heroTID) is { Count: > 0 } ? "happy" : null;
        FitHero();
        _heroNameText.Text = Texts.Find(character.NameTID);
        foreach (var slot in _slots)
        {
            slot.ReloadData();
            slot.IsSelected = slot.AccessoryType == _selectedAccessoryType;
        }
        ShowGull();
        ShowSelected();
        // Changes only the look. OnClickAllLevelUp makes the plan anew and answers an empty one
        // with a toast.
        _allUpgradeButton.ShownState = MakePlan().Count > 0 ? null : SurfaceState.Disabled;
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        switch (data.Type)
        {
            case EventType.AccessoryLevelUp:
                var (hero, accessory) = GameEvents.AccessoryLevelUp.Read(data);
                // The rest of what another hero was promised may still come.
                if (hero == _heroTID && TableManager.Instance.Get<TableAccessory>(accessory) is { } row)
                {
                    _upgradeResultPopup.ClosePopup();
                    PlayLevelUp(_slots.First(slot => slot.AccessoryType == row.AccessoryType));
                }
                // Runs for other heroes too, since what they spent changes what this one can
                // afford.
                ReloadData();
                break;
            case EventType.AccessoryUpdate or EventType.GoodsUpdate:
                ReloadData();
                break;
        }
    }

    /// <summary>Hats, hair and weapons end before the cushions, whoever it is.</summary>
    private void FitHero()
    {
        // Without a loaded figure there is nothing to measure, and scale and offset stay as they
        // are.
        if (_hero.Player?.Figure is not { } figure) return;
        var reach = figure.ReachOf(_hero.Skin);
        // The tighter side decides. A reach of 1040 by 1000 gives 520 / 1040 = 0.5 and 900 / 1000
        // = 0.9, so 0.5 is taken and both sides fit.
        var scale = MathF.Min(HeroWidth / reach.Width, HeroHeight / reach.Height);
        // The skin's own scale is divided out: for a wanted 0.5 and a ScaleOf of 2, FigureScale
        // becomes 0.25. The offset below uses the whole 0.5, because the reach is measured without
        // that scale.
        _hero.FigureScale = scale / figure.ScaleOf(_hero.Skin);
        _hero.Offset = new(reach.MidX * scale, 0f);
    }

    /// <summary>The gull has put on one of those that are still closed, or else looks at the chosen one.</summary>
    private void ShowGull()
    {
        var closed = _slots.FirstOrDefault(static slot => !slot.IsOpen);
        _borrowed.Icon = closed?.Icon ?? "";
        _gull.Mood = closed is null ? "open" : "cheeky";
        // Index 2 and 3 are the slots in the right column.
        _gull.FacesRight = closed is null && Array.IndexOf(_slots, SelectedSlot) > 1;
    }

    /// <summary>The trinket hops, and its light runs over to the hero.</summary>
    private void PlayLevelUp(AccessorySlot slot)
    {
        slot.PlayLevelUp();
        // Another level-up may arrive during a flight, so the old one is stopped before the spark
        // is set to a new start.
        _spark.StopTweens();
        // The start is given relative to the spark's own place: with the slot's middle at x 200
        // and the spark's at 540, it is -340. Moving to zero therefore brings it home to the hero.
        _spark.LocalPosition = new(slot.Bounds.MidX - _spark.Bounds.MidX, slot.Bounds.MidY - _spark.Bounds.MidY, 0f);
        _spark.SetActive(true);
        _spark.MoveTo(Vector3.Zero, SparkSeconds).With(Ease.In).Then(() =>
        {
            _spark.SetActive(false);
            _hero.PlayOnce("hop");
        });
    }

    private void OnClickSlot(eDefineAccessoryType type)
    {
        _selectedAccessoryType = type;
        ReloadData();
    }

    private void OnClickLevelUp()
    {
        // The chosen slot can be closed, because SetData falls back to one when the hero can wear
        // nothing yet. CheckOpen comes last, so its toast appears only when there is a next level
        // and no request is running.
        if (_request is { IsUnderWay: true } || Next is not { } next || !SelectedSlot.CheckOpen()) return;
        if (Player.BrevansData.GetGoods(next.PriceGoodsType) < next.PriceValue) ToastMessage.Show("UI_Accessory_Warning_Message_1");
        else Ask(next, before: null);
    }

    private void OnClickAllLevelUp()
    {
        var plan = MakePlan();
        if (plan.Count == 0)
        {
            ToastMessage.Show("UI_Accessory_Warning_Message_2");
            return;
        }
        _upgradeResultPopup.OpenPopup();
        _upgradeResultPopup.SetData(plan);
    }

    /// <summary>
    /// Only open slots are passed on, since AccessoryPlan looks at prices and goods but not at
    /// grades.
    /// </summary>
    private List<AccessoryStep> MakePlan() => AccessoryPlan.Make(_heroTID, _slots.Where(static slot => slot.IsOpen).Select(static slot => slot.AccessoryType));

    /// <param name="before">What the hero has to wear by then: after a refusal, nothing that was to follow is asked for.</param>
    private void Ask(TableAccessory wanted, TableAccessory? before)
    {
        // Copied, because the condition below may run after the popup has turned to another hero;
        // reading the field there would ask for the wrong one.
        var hero = _heroTID;
        _request = NetworkManager.Instance.Client.Owe(() => (before is null || AccessorySlot.Worn(hero, before.AccessoryType) == before)
            && NetworkManager.Instance.Client.ReqHeroAccessoryLevelUp(hero, wanted.ID));
    }

    private void ShowSelected()
    {
        var (worn, next) = (Worn, Next);
        // The worn row gives the name, or the first level when nothing is worn. With neither there
        // is nothing to describe.
        if ((worn ?? next) is not { } row) return;
        // Takes the last row's level as the highest, so the rows have to be in rising order of
        // level.
        var maxLevel = TableManager.Instance.Group<AccessoryDataGroup>()?.FindData(_selectedAccessoryType)?.LastOrDefault()?.Level ?? 0;
        _nameText.Text = Texts.Find(row.NameTID);
        _levelText.Text = Texts.Format("UI_Common_Text_1", $"{worn?.Level ?? 0}/{maxLevel}");
        ShowStat(worn, next);

        _upgradeButton.SetActive(next is not null);
        _maxLevelText.SetActive(next is null);
        if (next is null) return;
        var held = Player.BrevansData.GetGoods(next.PriceGoodsType);
        _upgradeButton.Icon = IconGoods.IconOf(next.PriceGoodsType);
        _upgradeButton.Under = string.Create(Texts.Culture, $"{held:N0} / {next.PriceValue:N0}");
        // Looks disabled when goods are short or the slot is closed; holding exactly the price is
        // enough.
        _upgradeButton.ShownState = held >= next.PriceValue && SelectedSlot.IsOpen ? null : SurfaceState.Disabled;
    }

    /// <summary>
    /// Shows the value now, an arrow and the value one level up. With nothing worn, the kind of
    /// stat comes from the next level and the value now is written as 0. At the highest level the
    /// first value and its arrow are hidden, and the last label shows the current value instead.
    /// </summary>
    private void ShowStat(TableAccessory? worn, TableAccessory? next)
    {
        var tables = TableManager.Instance;
        var (now, then) = (tables.Get<StatusDelta>(worn?.StateID ?? 0), tables.Get<StatusDelta>(next?.StateID ?? 0));
        if ((now ?? then) is not { } stat) return;
        _statIcon.Icon = HeroCards.StatIcon(stat.StatType);
        _statNameText.Text = CharacterStatTypeHelper.GetStatNameText(stat.StatType, stat.CalculationType);
        _statValueText.Text = Write(now?.Value ?? 0f);
        _statNextValueText.Text = Write((then ?? now)!.Value);
        _currentStat.SetActive(next is not null);

        string Write(float value) => CharacterStatTypeHelper.GetStatValueText(value, stat.StatType, stat.CalculationType, plusSymbol: true);
    }
}
