using Honeymoor.Game.Features.Heroes.Details;

namespace Honeymoor.Game.Modes.Dungeon.Common;

/// <summary>The skills of a boss with the note that explains the chosen one, for the lobbies that show him.</summary>
public sealed class BossSkills
{
    private readonly BossSkillScroller _list = new();
    private readonly SkillTooltip _tooltip = new();

    private long _selectedSkillID;

    public BossSkills()
    {
        (List, Tooltip) = (_list.AsControl(), _tooltip.AsControl());
        _list.OnSelectSkill = OnSelectSkill;
        _tooltip.OnClose = Forget;
        Tooltip.SetActive(false);
    }

    public Control List { get; }

    /// <summary>Lies over everything else of the lobby.</summary>
    public Control Tooltip { get; }

    public void SetData(TableCharacter? boss)
    {
        Close();
        _list.SetData(boss);
    }

    public void Close()
    {
        Tooltip.SetActive(false);
        Forget();
    }

    private void OnSelectSkill(TableSkill skill)
    {
        if (_selectedSkillID == skill.ID && Tooltip.ActiveSelf)
        {
            Close();
            return;
        }
        _selectedSkillID = skill.ID;
        _tooltip.SetData(skill);
        _tooltip.Open(_list.ListView.CellAt(_list.SelectedDataNum)?.Control ?? List);
    }

    private void Forget()
    {
        _selectedSkillID = 0;
        if (_list.SelectedDataNum >= 0) _list.ResetSelectedData();
    }
}
