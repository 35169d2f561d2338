/*
 * Shows the combatant's states as animations and effects. OnAttachedState and OnDetachedState
 * share a dictionary that counts attachments by type and ID, so the effect ends with the last
 * detachment rather than the first.
 */
using Honeymoor.Game.View.Effects;

namespace Orv;

/// <summary>States of the combatant, as they show: one effect for each, however often it is attached.</summary>
public sealed partial class Character
{
    private const string NoAnimation = "0";

    private readonly Dictionary<(eDefineStateType Type, long ID), (ShownEffect Effect, int Count)> _stateEffectListDict = [];

    public void OnAttachedState((eDefineStateType Type, long ID) state)
    {
        var (animation, effectID) = Tables.Context.GetStateAniEff(state.Type, state.ID);
        // Who has just fallen falls on: the end of that animation takes them from the field.
        if (!string.IsNullOrWhiteSpace(animation) && animation != NoAnimation && HealthPt > 0f)
        {
            var isStiff = state.Type == eDefineStateType.CrowdControl && state.ID == Constants.StiffStateID;
            PlaySkeletonAnimation(isStiff ? CharacterActionType.Stiff : CharacterActionType.Stun, animation, loop: true);
        }
        // Such an attachment isn't counted, so OnDetachedState has to cope with a state that has
        // no entry.
        if (effectID == 0 || Player.IsSleepMode) return;
        var (shown, count) = _stateEffectListDict.GetValueOrDefault(state);
        // The earlier effect must end before its handle is overwritten, or nothing here could end
        // it later. Attached twice, a state has count 2 and one effect; the first detachment
        // leaves 1, the second removes it.
        shown.End();
        _stateEffectListDict[state] = (new ShownEffect(PlayEffect(effectID, FaceDirectionIsRight, 0)), count + 1);
        SetDrawOrder();
    }

    public void OnDetachedState((eDefineStateType Type, long ID) state)
    {
        if (_stateEffectListDict.TryGetValue(state, out var shown))
        {
            if (shown.Count > 1)
            {
                _stateEffectListDict[state] = (shown.Effect, shown.Count - 1);
            }
            else
            {
                _stateEffectListDict.Remove(state);
                shown.Effect.End();
            }
        }
        SetDrawOrder();
    }

    public void ResetState() => _stateEffectListDict.Clear();
}
