/*
 * Tells the player how many heroes the team may now hold and offers a button towards the
 * formation. SetText puts the present capacity into the sentence, and OpenPopup calls it again on
 * each opening. Confirming sends OpenFormationPopup through the event manager, so this popup needs
 * no link to the screen it leads to.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Field.Popups;

/// <summary>One more hero may fight: says so and leads to the formation.</summary>
public sealed class AccountSlotOpenPopup : BasePopup
{
    private readonly Label _text = new() { Kind = TextKind.Body, Align = TextAlign.Center };

    public AccountSlotOpenPopup()
    {
        nameTID = "UI_TeamSlot_Title";
        confirmTID = "UI_TeamSlot_Go";
        GroupID = FightPopups.NewsGroup;
    }

    public override void SetText()
    {
        base.SetText();
        _text.Text = Texts.Format("UI_TeamSlot_Desc", DataManager.Instance.MaxTeamCapacity);
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        // The capacity is read at this moment, so a popup that is opened a second time shows the
        // new number and not the earlier one.
        SetText();
    }

    public override void OnClickConfirm()
    {
        base.OnClickConfirm();
        EventManager.Instance.DispatchEvent(EventType.OpenFormationPopup);
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content =
        [
            new Row
            {
                Gap = 10f, Gather = 0.5f, ChildAnchor = Anchor.Bottom,
                Children =
                [
                    new FigureView("bram") { Mood = "happy", FigureScale = 1.5f, Clip = "Win", FacesRight = true },
                    new Image("plus") { Width = 60f, Height = 60f },
                    new FigureView("lumo") { Mood = "happy", FigureScale = 1.5f, Clip = "Win" },
                ],
            },
            _text,
        ],
        Buttons = [ConfirmButton()],
    });
}
