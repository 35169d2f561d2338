namespace Honeymoor.Game.Field.Hud;

/// <summary>One hero of the party in a fight: health, the wait for the active skill, and whether they still stand.</summary>
public sealed class PartyCell : Component
{
    private readonly Portrait _portrait = new();
    private readonly Image _keyword = new() { Width = 34f, Height = 34f, Anchor = Anchor.TopLeft, Offset = new(2f, 2f), TakesInput = false };
    private readonly Image _death = new("revive") { Anchor = Anchor.Center, Width = 62f, Height = 62f, TakesInput = false };
    private readonly EffectView _skillEffect = new("charge") { Anchor = Anchor.Center, Width = 0f, Height = 0f, EffectScale = 2f };
    private readonly Gauge _health = new("hero") { Height = 14f, Margin = new Edges(6f, 0f) };

    private bool _hasActiveSkill;

    private PartyCell() { }

    public HeroData? Data { get; private set; }

    /// <summary>The hero on the field; none while they are not there.</summary>
    public IFighter? Character { get; private set; }

    public bool IsLocked { get; private set; }

    /// <summary>A tap does the same as a long press: it lets the hero grow in place of telling about the fight.</summary>
    public bool IsForGrowth { get; set; }

    private IFieldFight? Fight => Runtime.Services.Find<IFieldFight>();

    public static PartyCell Create()
    {
        var cell = new PartyCell();
        cell._portrait.Add(cell._keyword);
        cell._portrait.Add(cell._death);
        cell._portrait.Add(cell._skillEffect);
        cell._portrait.Clicked += cell.OnClickCell;
        cell._portrait.Held += cell.OnHoldCell;
        new Column("PartyCell") { Gap = 8f, Children = [cell._portrait, cell._health] }.AddComponent(cell);
        return cell;
    }

    public void SetData(HeroData? hero)
    {
        Data = hero;
        Bind(hero is null ? null : Fight?.FindMyHero(hero.TID));
        var row = hero?.CharacterTable;
        _hasActiveSkill = row?.ActiveSkillTable is { SkillType: eDefineSkillType.Skill_Active };
        (_portrait.FigureId, _portrait.Skin) = GameAssets.FigureIn(row?.GetIcon() ?? "");
        _portrait.Tier = (row?.Tier ?? 0) + 1;
        UIAssetHelper.LoadImageFromPath(_keyword, TableManager.Instance.Get<TableKeyword>((long)(row?.Keyword_Weapon ?? 0))?.KeywordIcon);
        _keyword.SetActive(row is not null);
        _health.Opacity = row is null ? 0f : 1f;
        ShowFight();
    }

    /// <param name="isLocked">The player's party is not that large yet.</param>
    /// <param name="condition">What opens the place, if it is the next one.</param>
    public void SetLock(bool isLocked, string condition = "")
    {
        IsLocked = isLocked;
        _portrait.WaitText = isLocked ? condition : "";
        _portrait.EmptyIcon = isLocked ? "lock" : "plus";
    }

    protected override void OnFrame()
    {
        if (Data is null) return;
        // Heroes come to the field after their places here, and for the next fight as somebody new.
        if (Fight?.FindMyHero(Data.TID) is { } fighter && fighter != Character) Bind(fighter);
        ShowFight();
    }

    protected override void OnDisabled() => Bind(null);

    private void ShowFight()
    {
        if (Character is not { } fighter)
        {
            _death.SetActive(false);
            _portrait.Wait = 0f;
            if (Data is not null) _portrait.WaitText = "";
            _health.Value = Data is null ? 0f : 1f;
            return;
        }
        var isAlive = fighter.IsAlive();
        _health.Value = isAlive && fighter.MaxHealth > 0f ? fighter.HealthPt / fighter.MaxHealth : 0f;
        _death.SetActive(!isAlive);
        var ready = _hasActiveSkill ? fighter.GetSkillCooltimeRatio() : 1f;
        // The ratio is 0 too when nothing is being waited for.
        _portrait.Wait = isAlive ? ready > 0f ? 1f - ready : 0f : 1f;
        _portrait.IsReady = isAlive && _hasActiveSkill && _portrait.Wait <= 0f;
    }

    private void Bind(IFighter? character)
    {
        if (Character is not null) Character.OnUseSkillEvent -= OnUseSkill;
        Character = character;
        if (character is not null) character.OnUseSkillEvent += OnUseSkill;
    }

    private void OnUseSkill()
    {
        if (_hasActiveSkill && Character is { IsUsingActiveSkill: true }) _skillEffect.Play();
    }

    private void OnHoldCell()
    {
        if (!IsLocked && Data is not null) GameEvents.PartyInfoPanel.Raise(Data);
    }

    private void OnClickCell()
    {
        if (IsForGrowth && Data is not null)
        {
            OnHoldCell();
            return;
        }
        if (IsLocked) return;
        if (Data is null || Character is null) EventManager.Instance.DispatchEvent(EventType.OpenFormationPopup);
        else (Character.IsAlive() ? GameEvents.OpenPartyDetailPopup : GameEvents.OpenHeroRevivePopup).Raise(Data);
    }
}
