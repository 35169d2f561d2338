/*
 * Hands the carrier replacement keywords at the start and has it set up its keywords again on
 * release, which an update also triggers once the carrier is inactive.
 */
namespace Shared.States;

/// <summary>Gives the carrier other keywords while it lasts.</summary>
public sealed class KeywordChange : TableState<Infos.KeywordChange>
{
    private eDefineKeyword _race;
    private eDefineKeyword _weapon;
    private eDefineKeyword _party;
    private eDefineKeyword _combatStyle;

    public override eDefineStateType StateType => eDefineStateType.KeywordChange;

    public override void SetTable(Infos.KeywordChange row) =>
        SetParam(row.Keyword_Race, row.Keyword_Weapon, row.Keyword_Party, row.Keyword_CombatStyle);

    /// <summary>0 keeps the carrier's own.</summary>
    public void SetParam(
        eDefineKeyword race, eDefineKeyword weapon, eDefineKeyword party, eDefineKeyword combatStyle)
    {
        _race = race;
        _weapon = weapon;
        _party = party;
        _combatStyle = combatStyle;
        // Comes last, because Start passes on the four fields set above.
        Run();
    }

    public override void Start() => Target.ChangeKeywords(_race, _weapon, _party, _combatStyle);

    public override void Update(float dt)
    {
        if (!Target.IsActivate) Release();
    }

    /// <summary>
    /// Isn't told which keywords were changed, so it resets them as a whole and not just those this
    /// state replaced.
    /// </summary>
    protected override void OnReleased() => Target.InitKeywords();
}
