/*
 * Shows a small plate with an equip and a details button beside the control that displays a pet.
 * Open stores the pet, its target and a visibility check, then switches the panel on; from there
 * OnFrame moves the plate along with the target or closes it. Pet and _target are set and cleared
 * together, and their being null is what marks the panel as closed.
 */
using Network;

namespace Honeymoor.Game.Features.Heroes.Pets;

/// <summary>What can be done with a pet, next to the place that shows it. It follows that place, and closes when it scrolls away.</summary>
public sealed class PetSelectPanel : BasePanel
{
    private readonly Button _equipButton = new(kind: ButtonKind.Go);
    private readonly Tooltip _plate;
    private Control? _target;
    /// <summary>
    /// Bounds of the target when the plate was last placed; OnFrame compares against them so that
    /// the plate is only placed anew after a move.
    /// </summary>
    private SKRect _place;
    private Func<bool> _isOnView = static () => false;

    public PetSelectPanel()
    {
        _equipButton.Clicked += OnClickEquip;
        _plate = new Tooltip(width: 560f)
        {
            Content = [new Row { Gap = 16f, Even = true, Children = [_equipButton, Button("UI_Pet_Details", OnClickDetail)] }],
        };
    }

    public event Action? Closed;

    /// <summary>None while it is closed.</summary>
    public PetData? Pet { get; private set; }

    /// <param name="isOnView">Whether the target still shows the pet.</param>
    public void Open(PetData pet, Control target, Func<bool> isOnView)
    {
        (Pet, _target, _isOnView) = (pet, target, isOnView);
        Object.SetActive(true);
        ReloadData();
        Follow();
    }

    public void Close()
    {
        // Makes a second call harmless, so Closed is raised once per opening. Pet is already
        // cleared when its handlers run.
        if (Pet is null) return;
        (Pet, _target) = (null, null);
        Object.SetActive(false);
        Closed?.Invoke();
    }

    public override void ReloadData() => _equipButton.Text = Texts.Find(Pet is { IsEquipped: true } ? "UI_Pet_Unequip" : "UI_Pet_Equip");

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.PetUpdate) ReloadData();
    }

    protected override Control CreateLayout() => new() { Children = [_plate] };

    protected override void OnFrame()
    {
        if (_target is null) return;
        // Asked before following, so the plate doesn't jump to a target that no longer shows this
        // pet.
        if (!_isOnView()) Close();
        else if (_target.CanvasBounds != _place) Follow();
    }

    private void Follow()
    {
        _place = _target!.CanvasBounds;
        _plate.PointAt(_target);
    }

    private void OnClickEquip()
    {
        // The pet is kept in a local because Close clears the property. The request asks for the
        // opposite of the present state: an equipped pet is sent with false.
        if (Pet is not { } pet) return;
        Close();
        NetworkManager.Instance.Client.ReqPetEquip(pet.TID, !pet.IsEquipped);
    }

    private void OnClickDetail()
    {
        if (Pet is { } pet) GameEvents.ShowPetInformation.Raise(pet);
    }
}
