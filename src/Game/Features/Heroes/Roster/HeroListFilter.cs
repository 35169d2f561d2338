namespace Honeymoor.Game.Features.Heroes.Roster;

/// <summary>The bar over a list of heroes: combat styles in tabs, tiers to choose from, and the direction of the order.</summary>
public sealed class HeroListFilter : BasePanel
{
    private static readonly eDefineKeyword[] Keywords =
    [
        eDefineKeyword.Keyword_All, eDefineKeyword.Keyword_CombatStyle_1, eDefineKeyword.Keyword_CombatStyle_2, eDefineKeyword.Keyword_CombatStyle_3,
        eDefineKeyword.Keyword_CombatStyle_4,
    ];

    private readonly TabBar _keywordFilters = new();
    private readonly DropDown _gradeFilters = new() { Width = 250f };
    private readonly RoundButton _orderButton = new("down", ButtonKind.Plain) { Width = 76f };

    public HeroListFilter()
    {
        _keywordFilters.Changed += _ => OnChangeValue?.Invoke();
        _gradeFilters.Changed += _ => OnChangeValue?.Invoke();
        _orderButton.Clicked += () =>
        {
            SetAscendingOrderFilter(!IsAscendingOrder);
            OnChangeValue?.Invoke();
        };
    }

    /// <summary>The player chose something else.</summary>
    public event Action? OnChangeValue;

    /// <summary>0 for all tiers, else one more than the tier of a row.</summary>
    public int Tier => _gradeFilters.Selected;

    public eDefineKeyword Keyword => Keywords[_keywordFilters.Selected];

    /// <summary>The strongest come first.</summary>
    public bool IsAscendingOrder { get; private set; } = true;

    /// <summary>What stands before the choices, in the same line.</summary>
    public IReadOnlyList<SceneObject> Lead { get; init; } = [];

    /// <summary>Off for lists of those who have no combat styles.</summary>
    public bool HasKeywords { get; init; } = true;

    /// <summary>Off for lists of those who are all of one tier.</summary>
    public bool HasTiers { get; init; } = true;

    /// <summary>For screens with two lists: everything side by side, without a ground of its own.</summary>
    public bool IsOneRow { get; init; }

    /// <summary>Whether a hero is one of those whom the player wants to see.</summary>
    public bool Fits(TableCharacter? hero) =>
        hero is not null && (Tier == 0 || hero.Tier + 1 == Tier) && (Keyword == eDefineKeyword.Keyword_All || hero.Keyword_CombatStyle == Keyword);

    /// <summary>Shows other choices without telling anybody.</summary>
    public void SetData(int tier, eDefineKeyword keyword, bool isAscendingOrder)
    {
        _gradeFilters.SelectSilently(tier);
        _keywordFilters.SelectSilently(Math.Max(0, Array.IndexOf(Keywords, keyword)));
        SetAscendingOrderFilter(isAscendingOrder);
        _gradeFilters.Close();
    }

    public override void SetText()
    {
        base.SetText();
        var texts = TableManager.Instance.TextTableData;
        _gradeFilters.Entries =
        [
            Texts.Find("UI_HeroList_AllTiers"), .. Enum.GetValues<eDefineTier>().Select(texts.GetTierText).Where(static text => text.Length > 0),
        ];
    }

    protected override Control CreateLayout()
    {
        foreach (var keyword in Keywords)
            _keywordFilters.Add(keyword == eDefineKeyword.Keyword_All ? Tab("UI_HeroList_All") : new Tab(icon: HeroCards.KeywordIcon(keyword)));
        _keywordFilters.SetActive(HasKeywords);
        _gradeFilters.SetActive(HasTiers);
        if (Lead.Count == 0 || IsOneRow) (_gradeFilters.Width, _gradeFilters.Grow) = (null, 1f);
        if (IsOneRow)
        {
            _keywordFilters.Width = 560f;
            return new Row { Gap = 14f, ChildAnchor = Anchor.Middle, Children = [.. Lead, _keywordFilters, _gradeFilters, _orderButton] };
        }
        return new Column
        {
            Gap = 18f,
            Children =
            [
                _keywordFilters,
                new Plate
                {
                    Corner = 28f, Padding = new Edges(20f, 8f, 12f, 8f),
                    Children = [new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [.. Lead, _gradeFilters, _orderButton] }],
                },
            ],
        };
    }

    private void SetAscendingOrderFilter(bool isAscendingOrder)
    {
        IsAscendingOrder = isAscendingOrder;
        _orderButton.LocalTurn = isAscendingOrder ? 0f : 180f;
    }
}
