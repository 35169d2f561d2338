/*
 * Shows one hero of the party and lets the player ask for the next level. SetData keeps the hero
 * and ReloadData draws everything from it, so that events and a change of language can repeat the
 * drawing. RefreshStats takes the fighter from the party cell, which therefore has to know the
 * hero first, and RefreshLevel compares what the player holds with the costs of the current level.
 * A tap leaves an owed request in _levelUp, which is taken back when another hero is shown or the
 * panel is disabled.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Details;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Field.Hud;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Party;

/// <summary>One hero of the party: skill, stats as the fight has them beside those of the first level, and the next level.</summary>
public sealed class PartyInfoPanel : BasePanel
{
    private const string IncreaseStatColor = "#cfff71";
    private const string LoweredStatColor = "#ec8f8f";

    /// <summary>
    /// The order here is the order on the screen: RefreshStats pairs entry i with _statTexts[i],
    /// and that array is built with one line for each entry. Six entries fill three rows of the
    /// grid with two columns.
    /// </summary>
    private static readonly eDefineStatType[] StatTypes =
    [
        eDefineStatType.Attack, eDefineStatType.Health, eDefineStatType.Defense, eDefineStatType.AttackSpeed, eDefineStatType.CriticalRate,
        eDefineStatType.CriticalFactor,
    ];

    private readonly PartyCell _partyCell = PartyCell.Create();
    private readonly Label _nameText = new() { Kind = TextKind.Head, Size = 42f };
    private readonly Label _levelText = new() { Size = 32f };
    private readonly Slot _skillIcon = new() { Width = 108f, TakesInput = false };
    private readonly Label _skillNameText = new() { Size = 30f };
    private readonly Label _skillDescText = new() { Kind = TextKind.Body, Size = 26f, Fit = TextFit.Wrap };
    private readonly StatLine[] _statTexts = [.. StatTypes.Select(static _ => new StatLine())];
    private readonly Label _cardCountText = new() { Size = 32f };
    private readonly Row _cards = new() { Gap = 8f, Gather = 0.5f, ChildAnchor = Anchor.Middle };
    private readonly CostText _levelUpCostText = new(eDefineGoods.HeroExp);
    private readonly Button _levelUpButton = new(kind: ButtonKind.Primary) { Icon = "exp", Width = 380f, Height = 116f };
    private readonly EffectView _levelUpEffect = new("levelUp") { Anchor = Anchor.BottomCenter, Height = 40f };
    private HeroData? _heroData;
    private OwedRequest? _levelUp;

    public void SetData(HeroData hero)
    {
        // A request still owed for the former hero must not outlive the switch. Setting the same
        // hero again keeps it.
        if (hero != _heroData) _levelUp?.TakeBack();
        _heroData = hero;
        // Has to come before ReloadData, because RefreshStats reads the fighter from this cell.
        _partyCell.SetData(hero);
        // The effect sits in the cell, where it would otherwise go on playing for the next hero.
        _levelUpEffect.Stop();
        ReloadData();
    }

    public override void ReloadData()
    {
        // Events and SetText can come before the first SetData; without a hero or a table row
        // nothing is drawn.
        if (_heroData is not { CharacterTable: { } row } hero) return;
        _nameText.Text = Texts.Find(row.NameTID);
        _levelText.Text = Texts.Format("UI_Common_Text_1", hero.Level);
        // A hero may have no active skill. The icon name and the description are then emptied, so
        // that nothing of the former hero's skill remains.
        var skill = row.ActiveSkillTable;
        (_skillIcon.Icon, _skillIcon.Tier) = (Path.GetFileName(skill?.SkillIcon ?? ""), row.Tier + 1);
        _skillNameText.Text = Texts.Find(skill?.SkillNameTID ?? "");
        _skillDescText.Text = skill is null ? "" : SkillTooltip.Describe(skill);
        RefreshStats(row);
        RefreshLevel(hero, row);
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // Goods count here because the level button depends on the experience held, not only on
        // the hero.
        if (data.Type is EventType.BrevansUpdate or EventType.HeroUpdate or EventType.GoodsUpdate) ReloadData();
    }

    public void OnClickLevelUp()
    {
        // Further taps are ignored while a request is owed, so at most one is pending for this
        // panel.
        if (_heroData is not { } hero || _levelUp is { IsOwed: true }) return;
        var client = NetworkManager.Instance.Client;
        // The callback holds on to the hero of the tap instead of reading _heroData later. It
        // returns false when ReqHeroLevelUp does, and the effect plays only once that call has
        // returned true.
        _levelUp = client.Owe(() =>
        {
            if (!client.ReqHeroLevelUp(hero.TID)) return false;
            _levelUpEffect.Play();
            return true;
        });
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // A hidden panel must not go on asking for a level.
        _levelUp?.TakeBack();
    }

    protected override Control CreateLayout()
    {
        _levelUpButton.Clicked += OnClickLevelUp;
        var cell = (Control)_partyCell.Object;
        cell.Width = 138f;
        cell.Add(_levelUpEffect);
        _cards.Add(new Image("heroes") { Width = 44f });
        _cards.Add(_cardCountText);
        return new Column
        {
            Gap = 20f,
            Children =
            [
                new Row
                {
                    Gap = 22f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        cell,
                        new Column { Width = 210f, Gap = 4f, Children = [_nameText, _levelText] },
                        _skillIcon,
                        new Column { Grow = 1f, Gap = 4f, Children = [_skillNameText, _skillDescText] },
                    ],
                },
                new Grid { Columns = 2, ColumnGap = 12f, RowGap = 8f, Children = _statTexts },
                new Row
                {
                    Gap = 26f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        new Column
                        {
                            Grow = 1f, Gap = 8f,
                            Children =
                            [
                                _cards,
                                _levelUpCostText.AsControl(),
                            ],
                        },
                        _levelUpButton,
                    ],
                },
            ],
        };
    }

    /// <summary>Only who is on the field has stats of the fight; what has changed since the first level stands out.</summary>
    private void RefreshStats(TableCharacter row)
    {
        // Null when the cell has no character or one of another type; the loop then hides all the
        // lines.
        var fighter = _partyCell.Character as Orv.Character;
        for (var i = 0; i < StatTypes.Length; i++)
        {
            _statTexts[i].SetActive(fighter is not null);
            if (fighter is null) continue;
            var stat = fighter.GetStat(StatTypes[i]);
            var text = CharacterStatTypeHelper.GetStatText(StatTypes[i], stat, row.BasicSkillTable, appendStatName: false);
            var before = fighter.GetSrcStat_Lv1(StatTypes[i]);
            // With 100 at the first level, 120 gets the increase color and 80 the lowered one. An
            // equal value picks the lowered color too, but the next line leaves it out.
            var color = stat > before ? IncreaseStatColor : LoweredStatColor;
            _statTexts[i].Show(StatTypes[i], IsAlmost(stat, before) ? text : $"<color={color}>{text}</color>");
        }
    }

    private void RefreshLevel(HeroData hero, TableCharacter character)
    {
        // The row belongs to the hero's tier and current level, so its costs are those of leaving
        // this level. Without a row the controls keep what they showed.
        if (TableManager.Instance.Group<HeroTierDataGroup>()?.FindTable(character.Tier, hero.Level) is not { } row) return;
        // The top level is known by its NextLevel leading to no row.
        var isMax = TableManager.Instance.Get<TableHeroTier>(row.NextLevel) is null;
        // Levels that cost no copies hide the count, while the cost in experience depends on isMax
        // alone.
        _cards.SetActive(row.HeroCost > 0);
        _cardCountText.Text = $"{hero.Stack}/{row.HeroCost}";
        _levelUpCostText.SetCost(row.HeroExpCost);
        _levelUpCostText.Object.SetActive(!isMax);
        // Both costs must be covered: 3 copies of 5 keep the button disabled however much
        // experience there is.
        _levelUpButton.IsEnabled = !isMax && DataManager.Instance.BrevansData.GetGoods(eDefineGoods.HeroExp) >= row.HeroExpCost && hero.Stack >= row.HeroCost;
        _levelUpButton.Text = Texts.Find(isMax ? "UI_Common_MAX_1" : "UI_HeroInfo_LevelUp");
    }

    /// <summary>
    /// The tolerance grows with the values: at 1000 it is about 0.001, so 999.9995 counts as equal.
    /// Two zeros are equal, but zero and 0.5 are not, which keeps small rates from passing as
    /// unchanged.
    /// </summary>
    private static bool IsAlmost(float a, float b) => MathF.Abs(a - b) <= 0.000001f * MathF.Max(MathF.Abs(a), MathF.Abs(b));
}
