/*
 * Binds a portrait and a health bar to one hero at a time. Create builds the tree and hangs the
 * cell on its column; SetData then subscribes to the hero's skill event, and its owner repeats the
 * update calls, as nothing here polls. Disabling the cell drops the hero and the subscription, so
 * SetData must follow before it shows anything again.
 */
using Honeymoor.Game.Features.Heroes.Party;

namespace Honeymoor.Game.View.Hud;

/// <summary>One fighter of a battle of its own: face, health, and the wait for the active skill, which runs off as a dark wedge.</summary>
public sealed class ArenaHeroHudCell : Component
{
    private readonly Portrait _icon = new();
    private readonly Image _deathView = new("skull") { Anchor = Anchor.Center, Width = 56f, Height = 56f, TakesInput = false };
    private readonly EffectView _skillEffect = new("charge") { Anchor = Anchor.Center };
    private readonly Gauge _health;

    private ArenaHeroHudCell(bool isMine)
    {
        _health = new Gauge(isMine ? "hero" : "foe") { Height = 14f, Margin = new Edges(4f, 0f), Value = 1f, IsMirrored = !isMine };
    }

    public Orv.Character? Hero { get; private set; }

    /// <param name="isMine">On the player's side.</param>
    public static ArenaHeroHudCell Create(bool isMine = true)
    {
        var cell = new ArenaHeroHudCell(isMine);
        cell._icon.Add(cell._deathView);
        cell._icon.Add(cell._skillEffect);
        cell._icon.Clicked += cell.OnClickCell;
        cell._deathView.SetActive(false);
        new Column("ArenaHeroHudCell") { Gap = 4f, Children = [cell._icon, cell._health] }.AddComponent(cell);
        return cell;
    }

    /// <summary>Shows a hero; for the one that it shows already, only what has changed.</summary>
    public void SetData(Orv.Character hero)
    {
        if (hero != Hero)
        {
            // Must run before Hero is replaced, since it unsubscribes through that property.
            Unbind();
            Hero = hero;
            hero.OnUseSkillEvent += OnUseSkill;
            (_icon.FigureId, _icon.Skin) = GameAssets.FigureIn(hero.CharacterTable?.GetIcon(hero.Costume) ?? "");
            _icon.Tier = (hero.CharacterTable?.Tier ?? 0) + 1;
            // Clears what the previous hero left, because both updates below return early for a
            // hero without a combatant or an active skill.
            SetReplayReset();
        }
        UpdateHealth();
        UpdateCooltime();
    }

    public void UpdateHealth()
    {
        if (Hero?.SimulationCharacter is not { } combatant) return;
        _health.RunTo(Math.Clamp(combatant.Stat.CurrentHpRatio, 0f, 1f));
        _deathView.SetActive(combatant.IsDead);
    }

    /// <summary>A bright rim says that the skill can be used.</summary>
    public void UpdateCooltime()
    {
        if (Hero?.CharacterTable?.ActiveSkillTable is not { SkillType: eDefineSkillType.Skill_Active }) return;
        var isFallen = Hero.SimulationCharacter is { IsDead: true };
        // The ratio grows towards ready: 0.25 leaves a wedge of 0.75, and 1 leaves none. The
        // fallen get the full wedge whatever their ratio.
        var left = 1f - Hero.GetSkillCooltimeRatio();
        _icon.Wait = isFallen ? 1f : left;
        _icon.IsReady = !isFallen && left <= 0f;
    }

    /// <summary>The battle begins again.</summary>
    public void SetReplayReset()
    {
        _health.Value = 1f;
        _deathView.SetActive(false);
        (_icon.Wait, _icon.IsReady) = (0f, false);
    }

    protected override void OnDisabled() => Unbind();

    private void Unbind()
    {
        if (Hero is not null) Hero.OnUseSkillEvent -= OnUseSkill;
        // With no hero kept, even the same one counts as new in SetData and is subscribed again.
        Hero = null;
    }

    private void OnUseSkill()
    {
        // The event names no skill, so the one running at this moment decides whether to flash.
        if (Hero?.SimulationCharacter?.RunningSkillTable is { SkillType: eDefineSkillType.Skill_Active }) _skillEffect.Play();
    }

    private void OnClickCell()
    {
        if (Hero is not null) PartyScreens.OpenFighter.Raise(Hero);
    }
}
