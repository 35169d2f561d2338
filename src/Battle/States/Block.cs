/*
 * Writes the blocked keyword to the carrier at the start and puts Keyword_All back on release. The
 * carrier holds a single keyword, so the latest write counts, whichever state made it.
 */
namespace Shared.States;

/// <summary>Blocks every hit of attackers with one keyword.</summary>
public sealed class Block : TableState<Infos.Block>
{
    private eDefineKeyword _blockKeyword;

    public override eDefineStateType StateType => eDefineStateType.Block;

    public override void SetTable(Infos.Block row) => SetParam(row.BlockKeyword);

    public void SetParam(eDefineKeyword blockKeyword)
    {
        _blockKeyword = blockKeyword;
        Run();
    }

    public override void Start() => Target.BlockKeyword = _blockKeyword;

    protected override void OnReleased() => Target.BlockKeyword = eDefineKeyword.Keyword_All;
}
