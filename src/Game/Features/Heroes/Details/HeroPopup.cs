/*
 * Shows a hero's portrait, stats and active skill, and offers the next level. SetPopupEnabled
 * takes the hero and opens or closes the popup, and ReloadData then looks up the rows for tier and
 * level and fills the controls. OnClickLevelUp relies on the rows found there, and either shows a
 * caution or sends the request. While the popup is open, goods and hero events reload it, so a
 * level gained shows up through the same path.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Features.Heroes.Roster;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Details;

/// <summary>A hero in short, with what the next level costs, for screens that don't want to be left for its page.</summary>
public sealed class HeroPopup : BasePopup
{
    /// <summary>
    /// The stat types with the values 1 to 10. A stat and its label share the same index, so
    /// _statTexts is made from this array.
    /// </summary>
    private static readonly eDefineStatType[] Stats = [.. Enumerable.Range(1, 10).Select(static type => (eDefineStatType)type)];

    private readonly HeroCard _portrait = new() { Width = 220f, TakesInput = false };
    private readonly Label[] _statTexts = [.. Stats.Select(static _ => new Label { Kind = TextKind.Body, Size = 27f })];
    private readonly Slot _skillIcon = new() { Width = 96f, TakesInput = false };
    private readonly Label _skillNameText = new() { Size = 30f };
    private readonly Label _skillDescText = new() { Kind = TextKind.Body, Size = 26f, Fit = TextFit.Wrap };
    private readonly Row _cards = new() { Gap = 12f, Gather = 0.5f, ChildAnchor = Anchor.Middle };
    private readonly Label _cardCountText = new() { Size = 30f, Align = TextAlign.Center };
    private readonly Button _levelUpButton = new(kind: ButtonKind.Primary) { Icon = "exp", Height = 120f };
    private readonly CautionText _cautionText = new();
    private HeroData? _data;
    private TableHeroTier? _tierTable;
    private TableHeroTier? _nextTierTable;

    private static long HeroExp => DataManager.Instance.BrevansData.GetGoods(eDefineGoods.HeroExp);

    /// <summary>
    /// The old rows are cleared along with the hero, so OnClickLevelUp can't work with the costs of
    /// the hero before. Without data the popup doesn't open, even if enabled is true.
    /// </summary>
    public void SetPopupEnabled(bool enabled, HeroData? data)
    {
        (_data, _tierTable, _nextTierTable) = (data, null, null);
        // Has to come before ReloadData, which does nothing while the popup is inactive.
        SetPopupEnabled(enabled && data is not null);
        ReloadData();
    }

    public override void ReloadData()
    {
        if (!IsActive || _data?.CharacterTable is not { } character) return;
        var tables = TableManager.Instance;
        _portrait.Show(_data);
        _tierTable = tables.Group<HeroTierDataGroup>()?.FindTable(character.Tier, _data.Level);
        // No next row means the highest level; the button then shows the text for the maximum, and
        // a click sends no request.
        _nextTierTable = tables.Get<TableHeroTier>(_tierTable?.NextLevel ?? 0);
        nameTID = character.NameTID;
        nameText?.Text = Texts.Find(nameTID);
        ShowStats(character, tables.Group<LevelDataGroup>()?.FindTable(character.LevelLink, _data.Level), HeroCards.GradeRow(_data));

        // A hero may have no active skill; icon, name and description are then filled from empty
        // texts, so nothing of the skill shown before remains.
        var skill = character.ActiveSkillTable;
        (_skillIcon.Icon, _skillIcon.Tier) = (System.IO.Path.GetFileName(skill?.SkillIcon ?? ""), character.Tier + 1);
        _skillNameText.Text = Texts.Find(skill?.SkillNameTID ?? "");
        _skillDescText.Text = skill is null ? "" : SkillTooltip.Describe(skill);

        // Most levels take no cards.
        _cards.SetActive(_tierTable is { HeroCost: > 0 });
        // Cards in hand against cards needed, such as 3/5. Without a tier row the second number is
        // missing, but the whole row is hidden then.
        _cardCountText.Text = $"{_data.Stack}/{_tierTable?.HeroCost}";
        var canPay = _tierTable is not null && HeroExp >= _tierTable.HeroExpCost;
        // The kind only changes the look. The button still takes clicks, so that OnClickLevelUp
        // can say what is missing.
        _levelUpButton.Kind = canPay && _nextTierTable is not null ? ButtonKind.Primary : ButtonKind.Violet;
        _levelUpButton.Text = Texts.Find(_nextTierTable is null ? "UI_Common_MAX_1" : "UI_HeroInfo_LevelUp");
        _levelUpButton.Under = _tierTable is null ? "" : new BigInteger(_tierTable.HeroExpCost).ToString();
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.BrevansUpdate or EventType.HeroUpdate) ReloadData();
    }

    public void OnClickLevelUp()
    {
        if (_data is null || _tierTable is null) return;
        // The checks run in this order, and only the first that fails is told. With too little exp
        // and too few cards the player reads about the exp. The portrait jumps only if
        // ReqHeroLevelUp returns true.
        if (HeroExp < _tierTable.HeroExpCost) _cautionText.ShowText("UI_HeroInfo_ExpCaution");
        else if (_data.Stack < _tierTable.HeroCost) _cautionText.ShowText("UI_HeroInfo_CardCaution");
        else if (_nextTierTable is null) _cautionText.ShowText("UI_HeroInfo_MaxLevel");
        else if (NetworkManager.Instance.Client.ReqHeroLevelUp(_data.TID)) _portrait.Jump();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // A caution from the last time the popup was open would otherwise still be there.
        _cautionText.Object.SetActive(false);
    }

    protected override Control CreateLayout()
    {
        _levelUpButton.Clicked += OnClickLevelUp;
        _cards.Add(new Image("heroes") { Width = 44f, Height = 44f });
        _cards.Add(_cardCountText);
        var dialog = Wire(new Dialog
        {
            Content =
            [
                new Row
                {
                    Gap = 24f, ChildAnchor = Anchor.Middle,
                    Children = [_portrait, new Grid { Grow = 1f, Columns = 2, ColumnGap = 16f, RowGap = 10f, Children = _statTexts }],
                },
                new Row
                {
                    Gap = 18f, ChildAnchor = Anchor.Middle,
                    Children = [_skillIcon, new Column { Grow = 1f, Gap = 4f, Children = [_skillNameText, _skillDescText] }],
                },
                _cards,
            ],
            Buttons = [_levelUpButton],
        });
        // The caution lies beside the dialog and not in it, so it takes no room among the dialog's
        // content.
        return new Control { Children = [dialog, _cautionText.AsControl()] };
    }

    private void ShowStats(TableCharacter character, TableLevel? level, TableHeroGrade? grade)
    {
        if (level is null || grade is null) return;
        // The grade value is a share added on top of the level value: 200 from the level and 0.15
        // from the grade give 200 * 1.15 = 230. A grade value of 0 leaves the level value as it
        // is.
        for (var i = 0; i < Stats.Length; i++)
            _statTexts[i].Text = CharacterStatTypeHelper.GetStatText(Stats[i], level.GetStat(Stats[i], 0) * (grade.GetStat(Stats[i]) + 1f),
                character.BasicSkillTable, true);
    }
}
