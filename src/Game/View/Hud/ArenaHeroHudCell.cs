namespace Honeymoor.Game.View.Hud;

/// <summary>One hero of a battle that is replayed: face, grade, health, and the wait for the active skill.</summary>
public sealed class ArenaHeroHudCell : Component
{
    private readonly Portrait _icon = new();
    private readonly HeroGradeView _gradeView = new(starSize: 22f) { Anchor = Anchor.BottomCenter, TakesInput = false };
    private readonly Image _deathView = new("skull") { Anchor = Anchor.Center, Width = 56f, Height = 56f, TakesInput = false };
    private readonly EffectView _skillEffect = new("charge") { Anchor = Anchor.Center };
    private readonly Gauge _health = new("hero") { Height = 14f, Margin = new Edges(6f, 0f), Value = 1f };
    private readonly Gauge _cooltime = new("exp") { Height = 10f, Margin = new Edges(6f, 0f) };

    private ArenaHeroHudCell() { }

    public Orv.Character? Hero { get; private set; }

    public static ArenaHeroHudCell Create()
    {
        var cell = new ArenaHeroHudCell();
        cell._icon.Add(cell._gradeView);
        cell._icon.Add(cell._deathView);
        cell._icon.Add(cell._skillEffect);
        cell._icon.Clicked += cell.OnClickCell;
        cell._deathView.SetActive(false);
        new Column("ArenaHeroHudCell") { Gap = 6f, Children = [cell._icon, cell._health, cell._cooltime] }.AddComponent(cell);
        return cell;
    }

    /// <summary>Shows a hero; for the one that it shows already, only what has changed.</summary>
    public void SetData(Orv.Character hero)
    {
        if (hero != Hero)
        {
            Unbind();
            Hero = hero;
            hero.OnUseSkillEvent += OnUseSkill;
            (_icon.FigureId, _icon.Skin) = GameAssets.FigureIn(hero.CharacterTable?.GetIcon(hero.Costume) ?? "");
            _icon.Tier = (hero.CharacterTable?.Tier ?? 0) + 1;
            _gradeView.SetGrade(hero.GetGrade());
        }
        UpdateHealth();
        UpdateCooltime();
    }

    public void UpdateHealth()
    {
        if (Hero?.SimulationCharacter is not { } combatant) return;
        _health.Value = combatant.Stat.MaxHealth > 0f ? Math.Clamp(combatant.Stat.CurrentHealth / combatant.Stat.MaxHealth, 0f, 1f) : 0f;
        _deathView.SetActive(combatant.IsDead);
    }

    public void UpdateCooltime()
    {
        if (Hero?.CharacterTable?.ActiveSkillTable is not { } skill) return;
        _cooltime.SetActive(skill.SkillType == eDefineSkillType.Skill_Active);
        _cooltime.Value = Hero.GetSkillCooltimeRatio();
    }

    /// <summary>The battle begins again.</summary>
    public void SetReplayReset()
    {
        _health.Value = 1f;
        _deathView.SetActive(false);
        _cooltime.Value = 1f;
    }

    protected override void OnDisabled() => Unbind();

    private void Unbind()
    {
        if (Hero is not null) Hero.OnUseSkillEvent -= OnUseSkill;
        Hero = null;
    }

    private void OnUseSkill()
    {
        if (_cooltime.ActiveSelf && Hero?.SimulationCharacter?.RunningSkillTable is { SkillType: eDefineSkillType.Skill_Active }) _skillEffect.Play();
    }

    private void OnClickCell()
    {
        if (Hero is not null) EventManager.Instance.DispatchEvent(EventType.OpenPartyDetailPopup, Hero);
    }
}
