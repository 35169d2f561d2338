/*
 * Lists the summed gains of the steps between two points of a trait chain. SetData stores only the
 * two TIDs, and ReloadData works out the sum from them each time.
 */
using Honeymoor.Game.Features.Heroes.Power;

namespace Honeymoor.Game.Features.Heroes.Traits;

/// <summary>What several steps that were learnt at once have brought.</summary>
public sealed class TraitMasteryBundleResultPopup : BasePopup
{
    private readonly GainList _gains = new();
    private long _fromTID;
    private long _toTID;

    public TraitMasteryBundleResultPopup()
    {
        nameTID = "UI_Trait_Learnt";
    }

    /// <param name="fromMasteryTID">The step where the player stood before; 0 for the ground.</param>
    public void SetData(long fromMasteryTID, long toMasteryTID)
    {
        // An unknown target leaves the former data in place.
        if (TableManager.Instance.Get<TableTraitMastery>(toMasteryTID) is null) return;
        (_fromTID, _toTID) = (fromMasteryTID, toMasteryTID);
        ReloadData();
    }

    /// <summary>
    /// Goes down from the step reached and stops at the old one, which isn't counted again. A start
    /// of 0 matches no step, so the sum then runs down to the ground.
    /// </summary>
    public override void ReloadData() =>
        _gains.Show(TraitSteps.SumUp(TraitSteps.Down(TableManager.Instance.Get<TableTraitMastery>(_toTID)).TakeWhile(step => step.ID != _fromTID)));

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [_gains], Buttons = [ConfirmButton()] });
}
