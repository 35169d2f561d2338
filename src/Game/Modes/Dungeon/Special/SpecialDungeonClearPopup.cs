using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Game.Modes.Dungeon.Special;

/// <summary>A level is won. Its reward waits in the lobby; from here the next level can be fought at once.</summary>
public sealed class SpecialDungeonClearPopup : ResultPopup
{
    private readonly Button _nextButton = new(kind: ButtonKind.Primary) { Name = "Next", Icon = "up", Height = 130f };
    private bool _isNextWanted;

    public SpecialDungeonClearPopup()
    {
        (nameTID, descTID) = ("UI_SpecialDungeon_Won", "UI_SpecialDungeon_Won_Desc");
    }

    /// <summary>Told when it has closed, and whether the player wants to go on.</summary>
    public Action<bool>? Leave { get; set; }

    protected override (string Backdrop, eDefinePresetType Party, TableCharacter? Lord) Occasion
    {
        get
        {
            var fight = DataManager.Instance.DungeonData;
            return (AreaGround.PathOf(TableManager.Instance.Get<TableMap>(fight.TableData?.DungeonMap ?? 0)), eDefinePresetType.PresetSpecialDungeon,
                fight.LevelTable is { } level ? Opponent.Of(level).LastOrDefault().Row : null);
        }
    }

    public void SetData(TablePackage? reward, bool hasNextLevel)
    {
        ResetCells();
        if (reward is not null) SetReward(reward.GetMetaType(0), reward.GetMetaID(0), reward.GetMetaValue(0));
        // Its row goes with it.
        _nextButton.ParentControl!.SetActive(hasNextLevel);
    }

    public override void OpenPopup()
    {
        _isNextWanted = false;
        base.OpenPopup();
    }

    public override bool ClosePopup(string aniName = "")
    {
        if (!base.ClosePopup(aniName)) return false;
        Leave?.Invoke(_isNextWanted);
        return true;
    }

    public override void OnClickConfirm()
    {
        _isNextWanted = true;
        base.OnClickConfirm();
    }

    protected override Control CreateLayout()
    {
        _nextButton.Clicked += OnClickConfirm;
        return CreateResult([Description()], Localized("UI_SpecialDungeon_Next", _nextButton));
    }
}
