/*
 * Offers two ways on, the list of crews or the form for a new one; either button dispatches the
 * event for the next popup and closes this one.
 */
namespace Honeymoor.Game.Features.Crews;

/// <summary>Into another crew, or into one of the player's own.</summary>
public sealed class CrewAddPopup : BasePopup
{
    private readonly Button _createButton;

    public CrewAddPopup()
    {
        (nameTID, descTID) = ("UI_Crewchat_Add", "UI_Crewchat_AddDesc");
        _createButton = Button("UI_Crewchat_Create", OnClickCreate, ButtonKind.Primary, "crown");
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        // Read only on opening: a player who already leads a crew cannot found another, while the
        // way to the list stays open.
        _createButton.IsEnabled = !DataManager.Instance.CrewData.HasMaster;
    }

    public void OnClickJoin() => Lead(EventType.ShowCrewListPopup);

    public void OnClickCreate() => Lead(EventType.ShowCreateCrewPopup);

    protected override Control CreateLayout() =>
        Wire(new Dialog { Content = [Description()], Buttons = [Button("UI_Crewchat_Find", OnClickJoin, icon: "crew"), _createButton] });

    private void Lead(EventType next)
    {
        EventManager.Instance.DispatchEvent(next);
        ClosePopup();
    }
}
