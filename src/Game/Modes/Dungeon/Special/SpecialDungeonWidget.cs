using Honeymoor.Game.Modes.Dungeon.Common;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.Special;

/// <summary>The screen over a fight of the special dungeon.</summary>
public sealed class SpecialDungeonWidget : OpponentsWidget
{
    private readonly Button _skipButton = new(kind: ButtonKind.Go) { Icon = "haste" };
    private readonly SpecialDungeonClearPopup _clearPopup;

    public SpecialDungeonWidget(Control popupLayer) : base(popupLayer, eDefinePresetType.PresetSpecialDungeon)
    {
        _clearPopup = popupLayer.Place<SpecialDungeonClearPopup>();
        _clearPopup.Leave = Leave;
    }

    /// <summary>Asks for the fight on the next level.</summary>
    public required Action EnterNextLevel { get; init; }

    private static DungeonData Data => DataManager.Instance.DungeonData;

    private static TablePackage? Reward => TableManager.Instance.Get<TablePackage>(Data.LevelTable?.DungeonClearReward ?? 0);

    /// <summary>There is a level after the one that was played.</summary>
    private static bool HasNextLevel =>
        TableManager.Instance.Group<DungeonLevelDataGroup>() is { } levels && levels.GetMaxLevel(Data.CurrentDungeonID) >= Data.GetLevel(Data.CurrentDungeonID);

    /// <summary>Gets ready for the fight in the player's state.</summary>
    public void Begin()
    {
        CloseAllPopup();
        Prepare(Reward);
        _skipButton.IsEnabled = false;
    }

    /// <summary>The first blow is near.</summary>
    public void BeginTimer()
    {
        if (Data.LevelTable is { } level) UpdateEnemyPower(Opponent.Of(level));
        SetTimerEnabled(true);
        _skipButton.IsEnabled = true;
    }

    public override void SetStageName() => stageNameText?.Text = Texts.Format(Data.TableData?.DungeonLevelDesc ?? "", Data.CurrentDungeonLevel);

    public void ShowClearPopup()
    {
        CloseAllPopup();
        _clearPopup.SetData(Reward, HasNextLevel);
        _clearPopup.OpenPopup();
    }

    protected override Control CreateExit()
    {
        _skipButton.Clicked += OnClickSkip;
        return Localized("UI_Battle_Skip", _skipButton);
    }

    /// <summary>The clear popup has closed.</summary>
    private void Leave(bool isNextWanted)
    {
        if (isNextWanted && HasNextLevel && Data.RetryRemainTime <= DataManager.Instance.CurrentServerTime) EnterNextLevel();
        else DataManager.Instance.LeaveDungeon();
    }
}
