namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>Lets a finger carry a hero from the list to a place of the formation.</summary>
public sealed class FormationCellController(FormationPopup popup, FormationCell cell) : LongPressDrag
{
    protected override bool Take(Pointer pointer)
    {
        if (cell.Data is not { } hero || popup.IsDragging) return false;
        if (popup.IsSlotData(hero))
        {
            ToastMessage.Show("UI_Form_Warning_Message_6");
            return false;
        }
        popup.BeginDrag(hero, pointer);
        return true;
    }

    protected override void Carry(Pointer pointer) => popup.MoveDrag(pointer);

    protected override void LetGo(int pointer) => popup.EndDrag(pointer);
}
