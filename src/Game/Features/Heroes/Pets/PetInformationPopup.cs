/*
 * Shows one pet and sends what the player wants done with it. SetData keeps the pet and ReloadData
 * draws the stage, the bonuses and the buttons from it, again after each PetUpdate or
 * BrevansUpdate, so the handlers send their requests without touching the numbers on the page. The
 * stage calls SetNextData to move to a neighbour in the PetPopupData given to the constructor.
 * Level and grade requests are checked here first, and a toast names what stands in the way.
 */
using Honeymoor.Game.Features.Heroes.Growth;
using Honeymoor.Game.Features.Heroes.Power;
using Network;

namespace Honeymoor.Game.Features.Heroes.Pets;

/// <summary>The page of one pet, where the player lets it grow and takes it along. It may be one whom the player doesn't have yet.</summary>
public sealed class PetInformationPopup : BasePopup
{
    /// <summary>
    /// Sets the number of stat lines that exist; ReloadData leaves out bonuses beyond it.
    /// </summary>
    private const int MostStats = 3;

    private readonly PetPopupData _pets;
    private readonly GrowthStage _stage;
    private readonly GrowthButtons _growthButtons;
    private readonly StatLine[] _statLines = [.. Enumerable.Range(0, MostStats).Select(static _ => new StatLine())];
    private readonly Button _equipButton = new(kind: ButtonKind.Go) { Anchor = Anchor.BottomCenter, Width = 380f };
    private PetData? _petData;

    public PetInformationPopup(PetPopupData pets)
    {
        nameTID = "UI_Hud_Pet";
        IsFullScreen = true;
        _pets = pets;
        _stage = new GrowthStage(SetNextData) { FigureScale = 3.6f };
        ToastPlace = _stage.ToastPlace;
        _growthButtons = new GrowthButtons("UI_PetInfo_NotOwned", TryLevelUp, () =>
        {
            // One button does two things, chosen at the tap by the same CanDecompose that
            // ReloadData hands to the buttons. It is true only with a pet set, hence no null check
            // on _petData.
            if (CanDecompose) Client.ReqPetConversion([_petData!.TID]);
            else OnClickGradeUp();
        }) { ExpIcon = IconGoods.IconOf(eDefineGoods.PetExp) };
        _equipButton.Clicked += OnClickEquip;
    }

    private static Client Client => NetworkManager.Instance.Client;

    private static long PetExp => DataManager.Instance.BrevansData.GetGoods(eDefineGoods.PetExp);

    /// <summary>
    /// Comparing with true turns a missing pet or a missing constant table into a no.
    /// </summary>
    private bool CanDecompose => _petData?.IsDecomposeEnabled() == true && TableManager.Instance.TableConstant?.EnableDecomposeCard == true;

    public void SetData(PetData pet)
    {
        // A celebration belongs to the pet that grew and must not run on over the next one.
        _stage.StopCelebrating();
        _petData = pet;
        ReloadData();
    }

    public override void ReloadData()
    {
        // SetText and events can arrive before a pet is set; nothing is drawn then, nor for a pet
        // without a table row.
        if (_petData is not { Table: { } row } pet) return;
        _stage.Show(PetCards.FigureOf(pet), (int)row.Tier, row.PetName ?? "", pet.Grade, pet.Level, pet.MaxLevel);
        var bonuses = GrowthBonuses.Of(pet).ToArray();
        for (var i = 0; i < MostStats; i++)
        {
            _statLines[i].SetActive(i < bonuses.Length);
            if (i < bonuses.Length) _statLines[i].Show(bonuses[i]);
        }
        // Level 0 stands for a pet that the player doesn't have; such a pet can't be equipped.
        var isOwned = pet.Level > 0;
        _equipButton.SetActive(isOwned);
        _equipButton.Kind = pet.IsEquipped ? ButtonKind.Plain : ButtonKind.Go;
        _equipButton.Text = Texts.Find(pet.IsEquipped ? "UI_Pet_Unequip" : "UI_Pet_Equip");

        // At the top level the step is never offered, whatever IsLevelUpEnabled says. A missing
        // level or grade row makes the cost 0.
        var isMaxLevel = pet.Level >= pet.MaxLevel;
        _growthButtons.Show(
            pet.TID,
            isOwned,
            new GrowthStep(PetExp, pet.LevelTable?.PetCostExp ?? 0, isMaxLevel, !isMaxLevel && pet.IsLevelUpEnabled()),
            new GrowthStep(pet.Count, pet.GradeTable?.PetCostGrade ?? 0, pet.Grade >= pet.MaxGrade, pet.IsGradeUpEnabled()),
            CanDecompose);
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // The second type matters because the experience shown is read from BrevansData, not from
        // the pet.
        if (data.Type is EventType.PetUpdate or EventType.BrevansUpdate) ReloadData();
    }

    protected override Control CreateLayout()
    {
        _stage.Add(_equipButton);
        _stage.Add(new RoundButton("info") { Anchor = Anchor.TopRight, OnClick = static () => EventManager.Instance.DispatchEvent(EventType.ShowPetStat) });
        return Wire(new Page
        {
            Surface = "page.honey",
            Counters = [new IconGoods(eDefineGoods.PetExp).AsControl()],
            Content =
            [
                _stage,
                new Plate("sheet")
                {
                    Corner = 50f, Padding = new Edges(38f, 34f, 38f, 44f),
                    Children = [new Column
                    {
                        // The stat column below has a fixed height, so the growth buttons stay in
                        // place when a pet has fewer lines.
                        Gap = 22f,
                        Children =
                        [
                            Paragraph("UI_PetInfo_Stats"),
                            new Column { Height = 228f, Gap = 12f, Children = _statLines },
                            _growthButtons.AsControl(),
                        ],
                    }],
                },
            ],
        });
    }

    private void SetNextData(int step)
    {
        if (_petData is not null && _pets.Neighbour(_petData.TID, step) is { } next) SetData(next.Data);
    }

    private void OnClickEquip()
    {
        // Asks for the opposite of the present state; the button changes when the update makes
        // ReloadData run.
        if (_petData is { } pet) Client.ReqPetEquip(pet.TID, !pet.IsEquipped);
    }

    private void OnClickGradeUp()
    {
        if (_petData is not { GradeTable: { } row } pet) return;
        // The top grade is checked first, so that a finished pet isn't said to lack cards. Below
        // it, 3 copies against a cost of 5 bring the card message.
        if (pet.Grade >= pet.MaxGrade) ToastMessage.Show("UI_PetInfo_MaxGrade");
        else if (pet.Count < row.PetCostGrade) ToastMessage.Show("UI_PetInfo_CardCaution");
        else Client.ReqPetUpgrade([pet.TID]);
    }

    /// <returns>Whether the server was asked.</returns>
    private bool TryLevelUp()
    {
        if (_petData is not { LevelTable: { } row } pet) return false;
        if (pet.Level >= pet.MaxLevel || PetExp < row.PetCostExp)
        {
            // When both the level and the experience stand in the way, the toast names the level.
            ToastMessage.Show(pet.Level >= pet.MaxLevel ? "UI_PetInfo_MaxLevel" : "UI_PetInfo_ExpCaution");
            return false;
        }
        // Level and experience suffice here. The celebration starts at the tap, without waiting
        // for the server.
        _stage.CelebrateLevelUp();
        return Client.ReqPetLevelUp(pet.TID);
    }
}
