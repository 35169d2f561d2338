/*
 * Shows the rune that a hero wears beside the one that shall replace it, and asks for consent.
 * Open fills both sides and then opens the popup; the controls are made along with the fields, so
 * they can be filled whether or not the layout has been built. The answer is handled by RunePopup,
 * which listens to OnConfirmClicked and sends the request.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Heroes.Runes;

/// <summary>Asks whether a hero shall carry another rune than now.</summary>
public sealed class RuneReplacePopup : BasePopup
{
    /// <summary>
    /// MakeSide runs once for each side, so that the two never share a control.
    /// </summary>
    private readonly (Slot Slot, Label Name, Label Text) _before = MakeSide(), _after = MakeSide();

    public RuneReplacePopup()
    {
        (nameTID, descTID, confirmTID) = ("UI_Rune_Replace", "UI_Rune_Replace_Desc", "UI_Rune_Replace_Confirm");
    }

    public void Open(TableRune before, TableRune after)
    {
        Show(_before, before);
        Show(_after, after);
        OpenPopup();
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content =
        [
            Description(),
            new Row
            {
                Gap = 20f, ChildAnchor = Anchor.Middle,
                Children = [Side(_before), new Image("next") { Width = 60f, Height = 60f }, Side(_after)],
            },
        ],
        Buttons = [CancelButton(), ConfirmButton()],
    });

    private static (Slot, Label, Label) MakeSide() =>
    (
        new Slot { Width = 150f, Anchor = Anchor.Center, TakesInput = false },
        new Label { Size = 32f, Align = TextAlign.Center, Fit = TextFit.Shrink, Color = "value" },
        new Label { Kind = TextKind.Body, Align = TextAlign.Center, Fit = TextFit.Wrap }
    );

    /// <summary>
    /// Both sides grow alike, which keeps the arrow in the middle.
    /// </summary>
    private static Column Side((Slot Slot, Label Name, Label Text) side) => new() { Grow = 1f, Gap = 8f, Children = [side.Slot, side.Name, side.Text] };

    private static void Show((Slot Slot, Label Name, Label Text) side, TableRune rune)
    {
        side.Slot.Show(rune);
        (side.Name.Text, side.Text.Text) = (Texts.Find(rune.RuneName), RewardLook.Describe(eDefineMetaType.Rune, rune.ID, ""));
    }
}
