/*
 * Runs the list of pets and what can be done from it. OpenPopup restores the saved choice, resets
 * the filter and draws; from then on each change of filter or toggle goes through RefreshFilter,
 * which hands the settings to the scroller. A tap on an owned pet or on the walking one opens the
 * select panel, and closing that panel gives back the room the list made for it. SetPetSlot keeps
 * _walkingPet in step with the equipped pet.
 */
using Honeymoor.Game.Features.Heroes.Roster;
using Network;

namespace Honeymoor.Game.Features.Heroes.Pets;

/// <summary>All pets of the game, or those that the player has, below the one that walks along.</summary>
public sealed partial class PetPopup : BasePopup
{
    private readonly PetPopupData _pets;
    /// <summary>
    /// The pet last put on the stage, null for nobody; SetPetSlot compares with it to see whether
    /// the figure must change.
    /// </summary>
    private PetData? _walkingPet;

    public PetPopup(PetPopupData pets)
    {
        nameTID = "UI_Hud_Pet";
        IsFullScreen = true;
        _pets = pets;
        _petScroller = new PetScroller(pets);
        _petScroller.Clicked += OnClickCell;
        _petFilter = new HeroListFilter
        {
            HasKeywords = false,
            Lead = [new Image("pet") { Width = 54f }, _countText, _showExistOnlyText, _showExistOnlyToggle],
        };
        _petFilter.OnChangeValue += () => RefreshFilter(scrolled: false);
        _showExistOnlyToggle.Changed += _ => RefreshFilter(scrolled: false);
        // Takes back the empty cells that ShowSelectPanel may have asked for, however the panel
        // came to close.
        _selectPanel.Closed += () => _petScroller.SetEmptyCellCount(null, reload: true);
    }

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    public override void OpenPopup() => OpenPopup(flag: false);

    /// <param name="flag">The list stays where it was.</param>
    public override void OpenPopup(bool flag)
    {
        base.OpenPopup();
        // The toggle needs the saved choice before RefreshFilter runs, since that method writes
        // the toggle's state back to the player's data.
        _showExistOnlyToggle.SetSilently(Player.ShowExistPetOnly);
        _petFilter.SetData(0, eDefineKeyword.Keyword_All, isAscendingOrder: true);
        SetPetSlot();
        RefreshFilter(flag);
        RefreshUpgradeButton();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        SetPetSlot();
        _petScroller.ReloadData();
    }

    public override void SetText()
    {
        base.SetText();
        SetPetSlot();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type != EventType.PetUpdate) return;
        RefreshUpgradeButton();
        SetPetSlot();
    }

    /// <summary>Offers what can be done with a pet of the player's; another tap takes the offer back. Others only have a page.</summary>
    public void OnClickCell(PetCellData pet)
    {
        // Compared before Close, while the panel still holds the pet of the last tap. Tapping A
        // twice opens and closes it; tapping A and then B moves the panel to B.
        var isChosen = _selectPanel.Pet == pet.Data;
        _selectPanel.Close();
        if (!pet.IsOwned) GameEvents.ShowPetInformation.Raise(pet.Data);
        else if (!isChosen) StartRoutine(ShowSelectPanel(pet));
    }

    public void OnClickSlot()
    {
        var isChosen = _selectPanel.Pet == _walkingPet;
        _selectPanel.Close();
        // The slot has a fixed place on the page, so its condition is constantly true, unlike that
        // of a card in the list.
        if (_walkingPet is not null && !isChosen) _selectPanel.Open(_walkingPet, _slot, static () => true);
    }

    public void OnClickAllUpgrade()
    {
        var pets = Player.PetDictionary.Values.Where(static pet => pet.IsGradeUpEnabled()).Select(static pet => pet.TID).ToList();
        // All the pets go in one request, and none is sent for an empty list.
        if (pets.Count > 0) Client.ReqPetUpgrade(pets);
    }

    public void OnClickAllDecompose()
    {
        var pets = Player.PetDictionary.Values.Where(static pet => pet.IsDecomposeEnabled()).Select(static pet => pet.TID).ToList();
        if (pets.Count > 0) Client.ReqPetConversion(pets);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _selectPanel.Close();
    }

    /// <summary>The list moves first where the panel would have no room.</summary>
    private IEnumerator<Wait> ShowSelectPanel(PetCellData pet)
    {
        // If the list had to move, the routine waits a frame before it looks for the card.
        if (_petScroller.SetEmptyCellCount(pet, reload: true)) yield return Wait.NextFrame;
        // The pet may have no card in the list, and then nothing opens. The condition fails once
        // the scroller finds another card for the pet, or none.
        if (_petScroller.FindCard(pet) is { } card) _selectPanel.Open(pet.Data, card, () => _petScroller.FindCard(pet) == card);
    }

    /// <param name="scrolled">The list stays where it is.</param>
    private void RefreshFilter(bool scrolled)
    {
        // Closing comes first because it reloads the list through the Closed handler, and the card
        // it was opened at may vanish with the new filter.
        _selectPanel.Close();
        var showExistOnly = _showExistOnlyToggle.IsOn;
        Player.ShowExistPetOnly = showExistOnly;
        _petScroller.SetFilter(_petFilter.Tier, showExistOnly, _petFilter.IsAscendingOrder);
        _petScroller.ReloadData(scrolled);
        // Counts ignore the filter: 12 pets owned out of 40 read "12/40" in either view.
        _countText.Text = $"{Player.PetDictionary.Count}/{_pets.AllList.Count}";
    }

    private void SetPetSlot()
    {
        var pet = Player.PetDictionary.Values.FirstOrDefault(static pet => pet.IsEquipped);
        // Written before the early return, so that a change of language renews the name even when
        // the pet is the same.
        _slotText.Text = Texts.Find(pet?.Table?.PetName ?? "UI_Pet_Nobody");
        // Without this, every PetUpdate would play the entrance again.
        if (pet == _walkingPet) return;
        _walkingPet = pet;
        // Tier 0 becomes 1, and an empty stage gets 1 as well.
        _stage.Tier = (int)(pet?.Table?.Tier ?? 0) + 1;
        (_stage.Hero.Id, _stage.Hero.Skin) = pet is null ? ("", "") : PetCards.FigureOf(pet);
        _stage.Hero.PlayOnce("appear");
    }

    /// <summary>Surplus copies go first, wherever the game lets players trade them.</summary>
    private void RefreshUpgradeButton()
    {
        // Needs both the switch in the constant table and a pet with something to give; otherwise
        // the upgrade button has the place, enabled only if some pet can rise.
        var decomposes = TableManager.Instance.TableConstant?.EnableDecomposeCard == true && Player.HasDecomposablePet();
        _allDecomposeButton.SetActive(decomposes);
        _allUpgradeButton.SetActive(!decomposes);
        _allUpgradeButton.IsEnabled = Player.HasUpgradablePet();
    }
}
