namespace Network;

/// <summary>The account, what it may enter, and the accessories of its heroes.</summary>
public sealed partial class Client
{
    /// <summary>Tells the server that the account will be closed.</summary>
    public bool ReqWithDrawalRegister() => Send(new ReqWithDrawalRegister());

    /// <summary>The player has thought better of it and keeps the account.</summary>
    public bool ReqWithDrawalCancel()
    {
        PID = Runtime.Services.Find<IPlayerAccount>()?.PID ?? "";
        return Send(new ReqWithDrawalCancel { PID = PID });
    }

    /// <summary>Tells through which provider the player signed in.</summary>
    public bool ReqChannelConnect(int channelID) => Send(new ReqChannelConnect { channelID = channelID });

    /// <param name="action">Called when the content is open; else the player is told that it isn't.</param>
    public bool ReqContentsAccess(eDefineContentsType contentType, long contentSubType, Action action) =>
        SendFor<AnsContentsAccess>(new ReqContentsAccess { ContentType = contentType, ContentSubType = contentSubType }, action);

    /// <summary>Asks whether a part of the game is open, as soon as nothing else is awaited.</summary>
    /// <param name="goOn">Called when it is; else the player is told that it isn't.</param>
    /// <returns>To ask whether the answer may still come; none for a part that is always open to the game alone.</returns>
    public OwedRequest? AskAccess(TableContentAccess? content, Action goOn) =>
        content is null ? null : Owe(() => ReqContentsAccess(content.ContentType, content.ContentSubType, goOn));

    /// <summary>Gives a hero a rune to carry; 0 takes it off. The hero's record tells what came of it.</summary>
    public bool ReqRuneEquip(long runeTID, long heroTID) => Send(new ReqRuneEquip { TID = runeTID, HeroTID = heroTID });

    public bool ReqHeroAccessoryLevelUp(long heroTID, long accessoryTID) =>
        Send(new ReqHeroAccessoryLevelUp { HeroTID = heroTID, AccessoryTID = accessoryTID });

    private void AnsContentsAccess(AnsContentsAccess message)
    {
        if (message.IsLock) ToastMessage.ShowLocked(Texts.Find(ContentAccessData.ToastTID));
        RunAnswerAction<AnsContentsAccess>(isGranted: !message.IsLock);
    }

    private void AnsHeroAccessories(AnsHeroAccessories message)
    {
        Player.SetAccessories(message.AccessoryTIDs);
        Player.CheckAccessoryPopupPackage(checkEnabled: false);
        Raise(EventType.AccessoryUpdate);
    }

    private void AnsHeroAccessoryLevelUp(AnsHeroAccessoryLevelUp message)
    {
        Player.UpdateAccessory(message.HeroTID, [message.AccessoryTID]);
        Player.CheckAccessoryPopupPackage(checkEnabled: true);
        GameEvents.AccessoryLevelUp.Raise(message.HeroTID, message.AccessoryTID);
    }
}
