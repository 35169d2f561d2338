/*
 * Lists the states that one immunity row blocks, each as a kind and an id.
 */
namespace Shared.StaticData.Infos;

/// <summary>Blocks named states.</summary>
public sealed class Immune : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.Immune;

    public List<ImmuneStateInfo> ImmuneInfos { get; set; } = [];

    /// <summary>One state that an immunity blocks.</summary>
    public sealed class ImmuneStateInfo
    {
        public eDefineStateType StateType { get; set; }
        /// <summary>
        /// The StateType beside it selects the table for this id, so change both together.
        /// </summary>
        [StateRef(nameof(StateType))] public long StateID { get; set; }
    }
}
