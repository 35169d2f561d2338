namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>The dungeon is won. When this closes, by the player or by itself, the party goes back to the lobby.</summary>
public sealed class DungeonResultPopup : ResultPopup
{
    /// <summary>Also tells when it will press itself.</summary>
    private readonly Button _backButton = new(kind: ButtonKind.Primary) { Name = "Back", Height = 134f, TextSize = 48f };
    private readonly TierLabel _noticeFirstClearReward = new(tier: 5) { Anchor = Anchor.TopCenter, Width = 780f };

    public DungeonResultPopup()
    {
        nameTID = "UI_Dungeon_Won";
    }

    protected override (string Backdrop, eDefinePresetType Party, TableCharacter? Lord) Occasion => DungeonQuickResultPopup.Visit;

    /// <param name="firstClear">The level was beaten for the first time, so another reward waits in the lobby.</param>
    public void SetReward(RewardData reward, bool firstClear)
    {
        SetReward(reward);
        _noticeFirstClearReward.SetActive(firstClear);
    }

    public override bool ClosePopup(string aniName = "")
    {
        if (!base.ClosePopup(aniName)) return false;
        DataManager.Instance.DungeonData.UnseenReward = null;
        DataManager.Instance.LeaveDungeon();
        return true;
    }

    /// <summary>The button counts the seconds already.</summary>
    public override void LightFuse(float seconds) { }

    protected override Control CreateLayout()
    {
        _backButton.Clicked += OnClickConfirm;
        return CreateResult([Localized("UI_Dungeon_FirstClear", _noticeFirstClearReward)], Localized("UI_Dungeon_Back", _backButton));
    }

    protected override void ShowTimeLeft(int seconds) => _backButton.Under = Texts.Format("UI_Dungeon_AutoClose", seconds);
}
