using System.Globalization;
using System.Numerics;
using Honeymoor.Engine.Drawing.Effects;
using Honeymoor.Engine.Drawing.Surfaces;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Pools;
using Shared.Actor;

namespace Honeymoor.Game.View.Hud;

/// <summary>
/// What a character shows over its head: its health once it is hurt, what happened to it, what it says, and a sign that it
/// has something to give.
/// </summary>
public sealed class CharacterHud : Component
{
    /// <summary>A missing sliver of health isn't worth a bar.</summary>
    private const float Unhurt = 0.995f;

    private const string SkillFlash = "effects/charge";

    private readonly SpeechBubble _bubble = new();
    private readonly DamageLanes _lanes = new();
    private float _showTime;
    private string _dialogID = "";
    private bool _questRequested;
    private bool? _isHeroSide;

    public Orv.Character? Character { get; set; }

    /// <summary>The developer's switch: says in the bubble how long the next skill takes.</summary>
    public bool ShowCooltime { get; set; }

    public bool DialogEnabled => _bubble.Text.Length > 0;

    /// <summary>Somebody on the field has something to give.</summary>
    public bool InteractionEnabled { get; private set; }

    internal GaugeMotion Health { get; } = new(1f);

    internal bool HasBubble => DialogEnabled || InteractionEnabled;

    /// <summary>None for the unhurt and the fallen, and for bosses, whose health stands at the top of the screen.</summary>
    internal string? GaugeKind =>
        Health.Value >= Unhurt || Health.Before <= 0f || Character is null or { IsNpc: true } or { IsBossMonster: true } ? null : IsMine ? "hero" : "foe";

    /// <summary>How far the way of a hero's skill back to ready is, from 0 to 1; none while there is nothing to wait for.</summary>
    internal float Skill =>
        Health.Value > 0f && Character is { CharacterTable.ActiveSkillTable.SkillType: eDefineSkillType.Skill_Active, IsHero: true } hero
            && hero.GetSkillCooltimeRatio() is < 1f and var ratio
            ? ratio
            : LabelledFighter.NoSkill;

    /// <summary>On the player's side; a scene that shows two parties of heroes decides it itself.</summary>
    private bool IsMine => _isHeroSide ?? Character?.IsMyHero == true;

    public void ResetHud()
    {
        _isHeroSide = null;
        Health.Jump(1f);
        SetDialogEnabled(false, "");
        SetInteractionEnabeld(false);
    }

    public void SetHeroHealth() => _isHeroSide = true;

    public void SetEnemyHealth() => _isHeroSide = false;

    public void SetHealth(float hp, float maxHp) => Health.Set(maxHp > 0f ? Math.Clamp(hp / maxHp, 0f, 1f) : 0f);

    /// <summary>Shows a hit or a heal, unless the player wants no numbers.</summary>
    /// <param name="right">The number leaves to the right.</param>
    public void SetDamage(float damage, HitType hitType, bool right)
    {
        if (hitType == 0 || !DataManager.Instance.DamageFont || Character?.SimulationCharacter is not { Serial: var serial }
            || CrowdHud.Current is not { } crowd)
        {
            return;
        }
        var type = DamageTypes.Of(hitType, IsMine);
        if (type == DamageType.None) return;
        var lane = type is DamageType.MyDamage or DamageType.EnemyDamage or DamageType.Heal ? GetDamageNum(crowd, serial) : CrowdLabels.NoLane;
        crowd.Say(serial, type, damage, lane, right, (hitType & HitType.Lethal) != 0, IsMine);
        if ((hitType & HitType.Reduction) != 0) crowd.Say(serial, DamageType.Reduction, damage, lane, right, isLethal: false);
    }

    /// <summary>Says a text, by its id; a blank one ends the talk.</summary>
    public void SetDialogEnabled(bool enabled, string id)
    {
        _dialogID = enabled ? id : "";
        _bubble.Text = Texts.Find(_dialogID);
        (_showTime, _questRequested) = (0f, false);
    }

    public void SetInteractionEnabeld(bool enabled) => InteractionEnabled = enabled;

    /// <summary>A hero who uses a skill of their own flashes.</summary>
    public void OnUseSkill()
    {
        if (Character is { IsHero: true, SimulationCharacter.RunningSkillTable.SkillType: eDefineSkillType.Skill_Active, EffectView: { } view } character)
            ResourceManager.Instance.EffectPool.PlayEffectByPath(SkillFlash, character.Object.Position, view);
    }

    internal void DrawBubble(SKCanvas canvas, float x, float top) =>
        _bubble.Draw(canvas, Looks.Of(Runtime), x, top, Runtime.Screen.SafeArea.Top, InteractionEnabled, Clock.Time);

    protected override void OnFrame()
    {
        UpdateDialog();
        RefreshInteractionView();
        if (ShowCooltime && Character?.SimulationCharacter is { RemainActiveSkillCoolTimes: [var (_, left), ..] }) Tell(left);
        if (Runtime.Services.Find<ICheats>() is { ShowMonsterDistance: true } && Character is { IsMonster: true } monster
            && CharacterManager.Instance.MyLeader is { } leader)
            Tell(Vector3.Distance(leader.Object.Position, monster.Object.Position));
    }

    private int GetDamageNum(CrowdHud crowd, long serial)
    {
        Span<int> shown = stackalloc int[DamageLanes.MaxDamageCount];
        shown.Clear();
        crowd.CountLanes(serial, shown);
        return _lanes.Choose(shown);
    }

    private void Tell(float value) => _bubble.Text = value.ToString("0.00", CultureInfo.InvariantCulture);

    /// <summary>Who has listened long enough has visited.</summary>
    private void UpdateDialog()
    {
        if (!DialogEnabled)
        {
            (_showTime, _questRequested) = (0f, false);
            return;
        }
        // The player may choose another language meanwhile.
        if (_dialogID.Length > 0) _bubble.Text = Texts.Find(_dialogID);
        _showTime += Clock.Delta;
        if (_showTime < (TableManager.Instance.Context.TableConstant?.NpcDialogShowTime ?? 0f)) return;
        _showTime = 0f;
        if (_questRequested) return;
        _questRequested = true;
        QuestManager.Instance.UpdateQuest(eDefineConditionType.VisitNPC, Character?.Table?.ID ?? 0, 1);
    }

    private void RefreshInteractionView()
    {
        if (Character is not { IsNpc: true, CharacterTable: { NPCType: eDefineNPCType.FieldNPCDrop } row })
        {
            if (InteractionEnabled) SetInteractionEnabeld(false);
            return;
        }
        var player = DataManager.Instance;
        SetInteractionEnabeld(player.GetNpcData(row.ID) is { } npc && npc.CoolTime <= player.CurrentServerTime);
    }
}
