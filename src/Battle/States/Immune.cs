/*
 * Raises the carrier's immunity for each listed pair of kind and id at the start, and lowers it
 * for the same pairs on release.
 */
namespace Shared.States;

/// <summary>Refuses new states of the listed kinds and ids; those already attached stay.</summary>
public sealed class Immune : TableState<Infos.Immune>
{
    private IReadOnlyList<Infos.Immune.ImmuneStateInfo> _immuneInfos = [];

    public override eDefineStateType StateType => eDefineStateType.Immune;

    public override void SetTable(Infos.Immune row) => SetParam(row.ImmuneInfos);

    public void SetParam(IReadOnlyList<Infos.Immune.ImmuneStateInfo> immuneInfos)
    {
        // The list is kept, not copied, and walked again on release, so it must not change
        // meanwhile or raises and lowers would no longer match.
        _immuneInfos = immuneInfos;
        Run();
    }

    public override void Start()
    {
        for (var index = 0; index < _immuneInfos.Count; index++)
        {
            Target.IncreaseImmuneState(_immuneInfos[index].StateType, _immuneInfos[index].StateID);
        }
    }

    protected override void OnReleased()
    {
        for (var index = 0; index < _immuneInfos.Count; index++)
        {
            Target.DecreaseImmuneState(_immuneInfos[index].StateType, _immuneInfos[index].StateID);
        }
    }
}
