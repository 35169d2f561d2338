using Honeymoor.Game.View.Characters;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Party;

/// <summary>
/// Describes one fighter beside the fight: skills, stats and running buffs, which follow the battle. It can also show what a
/// row promises before a fight, such as an enemy of the tower.
/// </summary>
public sealed partial class PartyDetailPopup : BasePopup
{
    /// <summary>Shows a hero of the player, who may come back as another character after a fall.</summary>
    private bool _checkTargetCharacterRealTime;

    private Orv.Character? _targetCharacter;
    private TableCharacter? _characterTable;
    private string _portrait = "";
    private long _level;
    private int _grade;

    /// <summary>The row of whom it shows; 0 for nobody.</summary>
    public long TID { get; private set; }

    private Orv.Character? Target => _targetCharacter.Exists() && _targetCharacter!.CharacterTable?.ID == TID ? _targetCharacter : null;

    /// <summary>Shows a fighter as they are at each moment.</summary>
    public void SetData(Orv.Character? character)
    {
        if (character is null) return;
        (_targetCharacter, _characterTable, _checkTargetCharacterRealTime) = (character, character.CharacterTable, true);
        TID = _characterTable?.ID ?? 0;
        (_level, _grade, _portrait) = (character.GetFightingLevel(), character.GetGrade(), _characterTable?.GetPartyIcon(character.Costume) ?? "");
        Refresh();
        Follow(character);
    }

    /// <summary>Shows what a character of a level will be like.</summary>
    public void SetData(TableCharacter? table, long level, int grade)
    {
        if (table is null) return;
        (_targetCharacter, _characterTable, _checkTargetCharacterRealTime) = (null, table, false);
        TID = table.ID;
        (_level, _grade, _portrait) = (level, grade, table.GetPartyIcon());
        Refresh();
        _buffListPanel.ResetData();
        _heroStatScroller.SetData(table.ID, TableManager.Instance.Group<LevelDataGroup>()?.FindTable(table.LevelLink, level), null, table.BasicSkillTable);
    }

    /// <summary>Answers a tap on a fighter: shows them, in place of another one, or closes what shows them already.</summary>
    public void Toggle(Orv.Character character)
    {
        if (IsActive && TID == character.CharacterTable?.ID)
        {
            ClosePopup();
            return;
        }
        SetData(character);
        OpenPopup();
    }

    public override void OpenPopup()
    {
        if (IsActive) return;
        base.OpenPopup();
        Calm();
    }

    public override bool ClosePopup(string aniName = "")
    {
        Calm();
        return base.ClosePopup(aniName);
    }

    public override void SetText()
    {
        base.SetText();
        Refresh();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.MapRankUp or EventType.MapRankUpdate or EventType.MapRankChange or EventType.MapInitialized) _buffListPanel.ResetData();
    }

    public void OnClickHeroInformation()
    {
        if (Target is null) return;
        GameEvents.RewardToolTip.Raise((int)eDefineMetaType.Hero, TID, "");
        ClosePopup();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Target is not null) _buffListPanel.ReloadData();
        else if (_checkTargetCharacterRealTime && CharacterManager.Instance.FindMyHero(TID) is { } hero)
        {
            _targetCharacter = hero;
            Follow(hero);
        }
    }

    private void Calm()
    {
        _buffListPanel.ResetData();
        _skillTooltip.Object.SetActive(false);
    }

    private void Follow(Orv.Character character)
    {
        _buffListPanel.SetData(character);
        _heroStatScroller.SetData(character);
    }

    private void ShowSkill(TableSkill? skill, Control place)
    {
        if (skill is null) return;
        _skillTooltip.SetData(skill);
        _skillTooltip.Open(place);
    }
}
