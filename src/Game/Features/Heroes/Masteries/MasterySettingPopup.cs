/*
 * Shows a row of plan buttons for each kind of content and sends a choice to the server client.
 * The MasterySettingChanged event then reloads all rows from the player's data.
 */
using Network;

namespace Honeymoor.Game.Features.Heroes.Masteries;

/// <summary>Says which plan works where.</summary>
public sealed class MasterySettingPopup : BasePopup
{
    /// <summary>
    /// The position here ties a content to its buttons in _plans. The enum name is also part of the
    /// text key, so Field looks up "UI_Common_Field_1" and renaming a member would lose its label.
    /// </summary>
    private static readonly eContentsType[] Contents = [eContentsType.Field, eContentsType.Arena, eContentsType.Labyrinth, eContentsType.Scenario];

    private readonly PlanButtons[] _plans =
        [.. Contents.Select(static content => new PlanButtons(plan => NetworkManager.Instance.Client.SelectMasteryPreset(content, plan)))];

    public MasterySettingPopup()
    {
        (nameTID, descTID) = ("UI_Mastery_Setting", "UI_Mastery_SettingDesc");
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        for (var i = 0; i < Contents.Length; i++) _plans[i].Show(DataManager.Instance.GetMasteryPreset(Contents[i]));
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.MasterySettingChanged) ReloadData();
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content =
        [
            Description(),
            .. Contents.Select((content, i) => new Column { Gap = 10f, Children = [Text($"UI_Common_{content}_1"), _plans[i]] }),
        ],
    });
}
