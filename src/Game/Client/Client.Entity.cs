/*
 * Asks the server to change the player's name, portrait or tutorial progress, and writes the
 * answers into the player's record. The record changes only when the server answers or sends an
 * update. Events follow the writes, so listeners read the new values.
 */
namespace Network;

/// <summary>The player's own record: name, level and portrait.</summary>
public sealed partial class Client
{
    /// <param name="action">Called when the server has taken the name.</param>
    public bool ReqChangeName(string name, Action? action = null) => SendFor<AnsChangeName>(new ReqChangeName { Name = name }, action);

    public bool ReqSaveBrevansProfile(long tID, long frameTID) => Send(new ReqSaveBrevansProfile { TID = tID, FrameTID = frameTID });

    public bool ReqTutorialComplete(long tID) => Send(new ReqTutorialComplete { TID = tID });

    private void AnsChangeName(AnsChangeName message)
    {
        Player.BrevansData.NameUpdateTime = message.ChangeTime;
        Raise(EventType.BrevansRename);
        // Runs the action handed to `ReqChangeName`, after the change time is stored and the event
        // raised.
        RunAnswerAction<AnsChangeName>();
    }

    private void NtfUpdateBrevan(NtfUpdateBrevan message) => Player.UpdateBrevansData(message.Brevans);

    private void AnsBrevansLevelUp(AnsBrevansLevelUp message)
    {
        GameEvents.BrevanLevelUp.Raise(message.BeforeLevel, message.Level, message.Reward);
        // A rise from level 10 to 13 reports 3 levels gained and 13 as the level reached.
        Quests.UpdateQuest(eDefineConditionType.LevelUpBrevans, 0, message.Level - message.BeforeLevel, message.Level, overwrite: true);
    }

    private void AnsSaveBrevansProfile(AnsSaveBrevansProfile message)
    {
        Player.BrevansData.TID = message.TID;
        Player.BrevansData.FrameTID = DataManager.ValidFrameTID(message.FrameTID);
        Raise(EventType.BrevansUpdate);
    }

    private void AnsTutorialComplete(AnsTutorialComplete message) => Player.BrevansData.TutorialTID = message.TID;
}
