using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.Boot;

/// <summary>Tells the player, once the party stands on the field, that their progress couldn't be read and what became of it.</summary>
public sealed class StateNotice : Component
{
    private readonly DateTime? _copyTime;
    private readonly bool _isWhole;

    private StateNotice(DateTime? copyTime, bool isWhole) => (_copyTime, _isWhole) = (copyTime, isWhole);

    /// <param name="copyTime">How old the copy is that took the place of what couldn't be read; none when there was no copy.</param>
    /// <param name="isWhole">It was everything; else single things.</param>
    public static void Tell(DateTime? copyTime, bool isWhole) =>
        GlobalManager.Instance.Object.AddComponent(new StateNotice(copyTime, isWhole));

    protected override void OnStart() => StartRoutine(Tell());

    private IEnumerator<Wait> Tell()
    {
        yield return Wait.Until(static () => CharacterManager.Instance.MyLeader is not null && SystemMessagePopup.IsInit);
        var text = (_isWhole, _copyTime) switch
        {
            (true, null) => "System_State_Lost",
            (true, _) => "System_State_Restored",
            _ => "System_State_Mended",
        };
        var popup = SystemMessagePopup.Show(SystemMessagePopup.ButtonType.OneButton, "System_PopupTitle_1", text, "System_Popup_11", "");
        popup?.SetDescTID(text, _copyTime?.ToString("g", Texts.Culture));
        popup?.SetText();
    }
}
