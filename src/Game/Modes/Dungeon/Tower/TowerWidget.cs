using Honeymoor.Game.Features.Economy.Items;
using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>The screen over the fight for a floor. A victory shows what it brought, and the way up.</summary>
public sealed class TowerWidget(Control popupLayer) : OpponentsWidget(popupLayer, eDefinePresetType.PresetTower)
{
    private bool _isOver;

    /// <summary>Nobody knows how such a fight ends before it has.</summary>
    protected override bool IsSkippable => false;

    private static TableTowerFloor? Floor => DataManager.Instance.TowerFloorTable;

    /// <summary>Gets ready for the chosen floor.</summary>
    public void Begin()
    {
        _isOver = false;
        CloseAllPopup();
        Prepare(TableManager.Instance.Get<TablePackage>(Floor?.RewardPackageID ?? 0));
    }

    /// <summary>The last blow has fallen. From now on the result leads out, and running away would throw a victory away.</summary>
    public void End()
    {
        _isOver = true;
        SetTimerEnabled(false);
        Hub.Own<TowerQuitPopup>().ClosePopup();
    }

    public override void SetStageName() => stageNameText?.Text = Texts.Format("UI_Tower_Step_1", Floor?.Floor);

    public void OnClickQuit()
    {
        if (!_isOver) Hub.Own<TowerQuitPopup>().OpenPopup();
    }

    protected override void AddReactions()
    {
        On(GameEvents.TowerReward, reward =>
        {
            var popup = Hub.Own<TowerResultPopup>();
            CloseAllPopup();
            popup.SetReward(reward);
            popup.OpenPopup();
        });
        On(GameEvents.ShowItemBoxProbability, item =>
        {
            var popup = Hub.Own<ItemBoxProbabilityPopup>();
            popup.OpenPopup();
            popup.SetData(item);
        });
    }

    protected override Control CreateExit() => Button("UI_Dungeon_Quit", OnClickQuit, ButtonKind.Violet, "back");
}
