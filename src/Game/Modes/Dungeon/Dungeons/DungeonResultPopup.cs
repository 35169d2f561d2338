using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>The dungeon is won. When this closes, by the player or by itself, the party goes back to the lobby.</summary>
public sealed class DungeonResultPopup : CommonRewardPopup
{
    /// <summary>Also tells when it will press itself.</summary>
    private readonly Button _backButton = new(kind: ButtonKind.Primary) { Name = "Back" };
    private readonly TierLabel _noticeFirstClearReward = new(tier: 5) { Anchor = Anchor.TopCenter };

    private float _currentTick;
    private int _shownSecond = -1;

    public DungeonResultPopup()
    {
        nameTID = "UI_Dungeon_Won";
    }

    /// <param name="firstClear">The level was beaten for the first time, so another reward waits in the lobby.</param>
    public void SetReward(RewardData reward, bool firstClear)
    {
        SetReward(reward);
        _noticeFirstClearReward.SetActive(firstClear);
    }

    public override void OpenPopup()
    {
        if (IsActive) return;
        _currentTick = TableManager.Instance.TableConstant?.RewardPopupAutoCancelTime ?? 0f;
        _shownSecond = -1;
        base.OpenPopup();
    }

    public override bool ClosePopup(string aniName = "")
    {
        if (!base.ClosePopup(aniName)) return false;
        DataManager.Instance.DungeonData.UnseenReward = null;
        DataManager.Instance.LeaveDungeon();
        return true;
    }

    public override void SetText()
    {
        base.SetText();
        _shownSecond = -1;
    }

    protected override Control CreateLayout()
    {
        _backButton.Clicked += OnClickConfirm;
        return CreateDialog([Localized("UI_Dungeon_FirstClear", _noticeFirstClearReward)], [Localized("UI_Dungeon_Back", _backButton)]);
    }

    protected override void OnFrame()
    {
        _currentTick = MathF.Max(0f, _currentTick - Clock.Delta);
        var second = (int)MathF.Ceiling(_currentTick);
        if (second == _shownSecond) return;
        _shownSecond = second;
        _backButton.Under = Texts.Format("UI_Dungeon_AutoClose", second);
    }
}
