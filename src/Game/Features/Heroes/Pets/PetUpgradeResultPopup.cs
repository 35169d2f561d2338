/*
 * Shows one upgraded pet, comparing the weight of its new grade with that of the grade before.
 */
using Honeymoor.Game.Features.Heroes.Growth;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Pets;

/// <summary>The new grade of a pet, and what it adds to the pet's stats.</summary>
public sealed class PetUpgradeResultPopup : UpgradeResultPopup
{
    private PetData? _petData;

    public void SetData(long tID)
    {
        // A miss also sets _petData to null, so later calls of ShowTexts do nothing.
        if (!DataManager.Instance.PetDictionary.TryGetValue(tID, out _petData)) return;
        ShowGrade(eDefineMetaType.Pet, tID, _petData.Grade);
        ShowTexts();
    }

    public override void SetText()
    {
        base.SetText();
        ShowTexts();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Gap = 16f, Content = Head });

    private void ShowTexts()
    {
        if (_petData?.Table is not { } row) return;
        // For grade 3 this finds the row of grade 2; without such a row the earlier value is
        // passed as null.
        var before = TableManager.Instance.Group<PetGradeDataGroup>()?.FindTable(row.Tier, _petData.Grade - 1);
        ShowTexts(row.PetName ?? "", before?.DefaultValueWeight, _petData.GradeTable?.DefaultValueWeight);
    }
}
