/*
 * Lets the player look at runes and heroes, and asks the server to put a rune on a hero or take it
 * off. Selected, _hero and IsEquipping hold the state; clicks, the info button and drags change
 * them and then call Refresh, which redraws both lists and the desk. A drag enters the same
 * waiting state as the button does. Equip only sends the request, and UpdateEvent ends the waiting
 * once the hero's data shows the rune.
 */
using System.Numerics;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Hud;
using Network;

namespace Honeymoor.Game.Features.Heroes.Runes;

/// <summary>Gives each hero a rune, which adds one more trick to what they can do.</summary>
public sealed partial class RunePopup : BasePopup
{
    private const int NoPointer = -1;
    private const float ReturnSeconds = 0.2f;

    /// <summary>
    /// Cleared whenever a rune is chosen or picked up, so during the waiting it is null until a
    /// hero has been clicked. EndEquipping leaves it alone, and the desk then shows what this hero
    /// wears.
    /// </summary>
    private HeroData? _hero;
    private int _dragPointer = NoPointer;

    /// <summary>The rune that isn't in the drawer while it is carried or flies back; 0 for none.</summary>
    private long _away;
    /// <summary>
    /// Where the carried rune flies back to, in the coordinates of _hand.
    /// </summary>
    private Vector3 _home;
    private Tween? _return;

    public RunePopup()
    {
        nameTID = "UI_Rune_Title";
        IsFullScreen = true;
        _heroes = new RuneHeroScroller(this);
        _runes = new RuneScroller(this);
        _runeFilter = new HeroListFilter { HasKeywords = false, IsOneRow = true, Lead = [_types] };
        RegistChildPopup(_replacePopup);
    }

    /// <summary>The rune that the player looks at.</summary>
    public RuneData? Selected { get; private set; }

    /// <summary>The selected rune waits for the hero who shall carry it.</summary>
    public bool IsEquipping { get; private set; }

    /// <summary>The hero whose rune the player looks at.</summary>
    public HeroData? Bearer => Selected is null && _hero is { RuneID: > 0 } ? _hero : null;

    /// <summary>
    /// False as soon as the finger lets go, though _away still keeps the rune out of the drawer
    /// until the flight ends.
    /// </summary>
    public bool IsAnyDragged => _dragPointer != NoPointer;

    /// <summary>
    /// Heroes of the arena lead in either direction, since only the second key turns round.
    /// Directed negates each number for the strongest first: (3, 2, 40, 7) becomes (-3, -2, -40,
    /// -7), which sorts before (-2, -5, -60, -9). A hero without a table row counts as tier 0.
    /// </summary>
    internal IEnumerable<HeroData> FilteredHeroes => Player.HeroDataList
        .Where(hero => _heroFilter.Fits(hero.CharacterTable))
        .OrderByDescending(IsInArena)
        .ThenBy(hero => Directed((hero.CharacterTable?.Tier ?? 0, hero.Grade, hero.Level, hero.TID), _heroFilter.IsAscendingOrder));

    /// <summary>
    /// Every rune of the table gets an entry, with a stack of 0 if the player has none. Those
    /// entries are made anew on each pass, so compare runes by TID. The filter counts tiers from 1
    /// and the table from 0: filter tier 1 finds RuneTier 0.
    /// </summary>
    internal IEnumerable<RuneData> FilteredRunes => TableManager.Instance.Rows<TableRune>()
        .Where(row => _runeFilter.Tier == 0 || (int)row.RuneTier + 1 == _runeFilter.Tier)
        .Where(row => _types.Selected == 0 || (int)row.RuneType == _types.Selected)
        .Select(static row => Player.RuneInventory.FirstOrDefault(rune => rune.TID == row.ID) ?? new RuneData(row.ID, 0))
        .OrderByDescending(static rune => rune.Stack > 0)
        .ThenBy(rune => Directed(((int)rune.Table!.RuneTier, (int)rune.Table.RuneType, rune.TID, 0L), _runeFilter.IsAscendingOrder));

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    internal static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.RunePopup, static () => new RunePopup());
        hud.On(EventType.Rune_OpenPopup, _ => hud.Hub.OpenUnlessOpen<RunePopup>(HudPopup.RunePopup));
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        // The filters go back to their start before ReloadData, because the lists read them while
        // they load.
        _heroFilter.SetData(0, eDefineKeyword.Keyword_All, isAscendingOrder: true);
        _runeFilter.SetData(0, eDefineKeyword.Keyword_All, isAscendingOrder: true);
        _types.SelectSilently(0);
        (Selected, _hero, IsEquipping) = (null, null, false);
        // A flight may be left from the last opening. This ends it and sets _away to 0, so that
        // CountLeft is right when the lists load.
        HideDrag();
        ReloadData();
    }

    public override bool ClosePopup(string aniName = "")
    {
        if (!base.ClosePopup(aniName)) return false;
        EventManager.Instance.DispatchEvent(EventType.ArenaLobbyUpdate);
        return true;
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        _heroes.ReloadData(keepPosition: false);
        _runes.ReloadData(keepPosition: false);
        ShowInfo();
    }

    public override void SetText()
    {
        base.SetText();
        ShowInfo();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // A full reload, since a changed stack can move a rune between those owned and those not.
        // The position stays, as the player didn't ask for another list.
        if (data.Type == EventType.Rune_Update) _runes.ReloadData(keepPosition: true);
        // With no hero clicked yet, the left side of the comparison below is null and can't equal
        // the TID of the waiting rune, so the waiting goes on. An event that comes before the
        // hero's data has changed only redraws.
        if (data.Type is not (EventType.Rune_Update or EventType.HeroUpdate)) return;
        // This also comes with every boss. The choice is over once the rune has reached its hero.
        if (IsEquipping && _hero?.RuneID == Selected?.TID) EndEquipping();
        else Refresh();
    }

    public bool IsInArena(HeroData hero) => Player.GetFormationData(eDefinePresetType.PresetArena, Player.ArenaFormationNum).HeroDict.ContainsKey(hero.TID);

    /// <summary>How many lie in the drawer. Those that heroes wear count as owned, but are not there.</summary>
    public long CountLeft(RuneData rune) => rune.Stack - Player.HeroDataList.Count(hero => hero.RuneID == rune.TID) - (rune.TID == _away ? 1 : 0);

    public void OnClickRune(RuneData rune)
    {
        (Selected, _hero, IsEquipping) = (rune, null, false);
        Refresh();
    }

    /// <summary>Puts the rune that waits on the hero, or shows what the hero carries.</summary>
    public void OnClickHero(HeroData hero)
    {
        // Set before the cases, because UpdateEvent, OnClickReplace and EndDrag read it later. A
        // hero without a rune gets the new one at once, one with another rune brings up the
        // question, and one who already wears the same ends the waiting without a request.
        _hero = hero;
        if (!IsEquipping || Selected is not { Table: { } after } rune)
        {
            Selected = null;
            Refresh();
        }
        else if (TableManager.Instance.Get<TableRune>(hero.RuneID) is not { } before) Equip(rune.TID, hero);
        else if (before != after) _replacePopup.Open(before, after);
        else EndEquipping();
    }

    /// <summary>The button beside the text: it lets the rune wait for a hero, or takes the hero's own off.</summary>
    public void OnClickInfo()
    {
        // While a rune waits, the same button calls the waiting off through the last branch.
        // Taking off needs Selected to be null, and sends 0 as the rune.
        if (Selected is { } rune && CountLeft(rune) > 0 && !IsEquipping)
        {
            IsEquipping = true;
            Refresh();
        }
        else if (Selected is null && _hero is { RuneID: > 0 } hero) Equip(0, hero);
        else EndEquipping();
    }

    internal bool BeginDrag(RuneData rune, Pointer pointer)
    {
        if (IsAnyDragged) return false;
        // This must come before the assignments below, since it resets _dragPointer and _away and
        // would wipe out the new drag.
        HideDrag();
        (_dragPointer, _away) = (pointer.Id, rune.TID);
        (Selected, _hero, IsEquipping) = (rune, null, true);
        _dragSlot.Show(rune.Table);
        _carried.SetActive(true);
        // MoveDrag heeds only the pointer stored above, and _home is taken from the position that
        // it writes.
        MoveDrag(pointer);
        // Half the slot's width of 140 is taken off, so a finger at (300, 500) gives a home of
        // (230, 430), and the rune returns to lie roughly around the point where it was picked up.
        _home = _carried.LocalPosition - new Vector3(_dragSlot.Width!.Value / 2f);
        Refresh();
        return true;
    }

    internal void MoveDrag(Pointer pointer)
    {
        if (!IsDragging(pointer)) return;
        var place = pointer.PositionIn(_hand);
        _carried.LocalPosition = new(place.X, place.Y, 0f);
    }

    /// <summary>Whatever was let go beside a hero flies back to its place.</summary>
    internal void EndDrag(int pointer)
    {
        if (pointer != _dragPointer) return;
        // Cleared before the redraw in EndEquipping, so that the hedgehog is no longer hurt while
        // the rune is still flying.
        _dragPointer = NoPointer;
        // BeginDrag emptied _hero, so a value here means that a hero was chosen during the drag.
        // Then Selected and IsEquipping stay as they are, for the replace dialog and UpdateEvent
        // still need them.
        if (_hero is null)
        {
            EndEquipping();
            _return = _carried.MoveTo(_home, ReturnSeconds).With(Ease.Out).Then(PutBack);
        }
        else PutBack();
    }

    internal bool IsDragging(Pointer pointer) => pointer.Id == _dragPointer;

    /// <summary>In the order that sorts ascending: the strongest first, or last.</summary>
    private static (long, long, long, long) Directed((long A, long B, long C, long D) keys, bool isStrongestFirst) =>
        isStrongestFirst ? (-keys.A, -keys.B, -keys.C, -keys.D) : keys;

    /// <summary>
    /// Changes nothing in the hero's data itself. The rune is given by its TID, with 0 to take off
    /// what the hero wears.
    /// </summary>
    private void Equip(long rune, HeroData hero)
    {
        Client.Owe(() => Client.ReqRuneEquip(rune, hero.TID));
        _hedgehog.PlayOnce("hop");
    }

    private void OnClickReplace()
    {
        // The dialog knows neither the hero nor the request, so both come from the state that
        // OnClickHero left.
        if (Selected is { } rune && _hero is { } hero) Equip(rune.TID, hero);
    }

    /// <summary>
    /// Doesn't redraw; each caller reloads or refreshes afterwards.
    /// </summary>
    private void HideDrag()
    {
        _return?.Stop();
        (_dragPointer, _away) = (NoPointer, 0);
        _carried.SetActive(false);
    }

    private void PutBack()
    {
        HideDrag();
        Refresh();
    }

    private void EndEquipping()
    {
        (Selected, IsEquipping) = (null, false);
        Refresh();
    }

    private void Refresh()
    {
        _heroes.RefreshActiveCellViews();
        _runes.RefreshActiveCellViews();
        ShowInfo();
    }

    private void ShowInfo()
    {
        // A selected rune goes before the one that the hero wears. With neither, the row is null
        // and the desk shows its general text.
        var rune = Selected?.Table ?? TableManager.Instance.Get<TableRune>(_hero?.RuneID ?? 0);
        // Must run before the icon is set below, which is copied from _worn.
        ShowHedgehog(rune);
        _infoName.Text = Texts.Find(IsEquipping ? "UI_Rune_ChooseHero" : rune?.RuneName ?? "UI_Rune_Choose");
        _infoText.Text = rune is null ? Texts.Find("UI_Rune_Desc") : RewardLook.Describe(eDefineMetaType.Rune, rune.ID, "");
        _infoIcon.Icon = _worn.Icon;
        _infoIcon.SetActive(rune is not null);
        _infoButton.SetActive(rune is not null);
        _infoButton.Kind = IsEquipping ? ButtonKind.Plain : ButtonKind.Primary;
        // Taking off and calling off are always possible, but putting on needs one in the drawer:
        // a stack of 3 with two wearers leaves 1, with three wearers 0, and the button is
        // disabled.
        _infoButton.IsEnabled = IsEquipping || Selected is null || CountLeft(Selected) > 0;
        _infoButton.Text = Texts.Find(IsEquipping ? "UI_Common_2" : Selected is null ? "UI_Rune_TakeOff" : "UI_Rune_PutOn");
    }
    /// <summary>He wears what the player looks at, and misses it as soon as it is carried away.</summary>
    private void ShowHedgehog(TableRune? rune)
    {
        _hedgehog.Mood = IsAnyDragged ? "hurt" : rune is null ? "closed" : "happy";
        _worn.Show(rune);
        // A hero's own rune is never grey, because Selected is null then.
        _worn.IsGrey = Selected is { } selected && CountLeft(selected) < 1;
        _worn.SetActive(rune is not null && !IsAnyDragged);
        _light.SetActive(_worn.ActiveSelf);
    }
}
