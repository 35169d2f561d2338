/*
 * Shows one combat power as an icon and a number. The number comes either from a formation of the
 * player, chosen by preset type and number and looked up again whenever the panel comes into view
 * or a listed event arrives, or from a caller who hands it over directly. Both ways end in Show,
 * which remembers the raw number so that a change of language can format it again without a new
 * lookup.
 */
using Common;
using Shared.Extensions;

namespace Honeymoor.Framework;

/// <summary>The combat power of a formation, renewed with everything that makes heroes stronger.</summary>
public sealed class BattlePower : BasePanel
{
    private readonly Label _powerText = new();
    private long? _power;

    public float TextSize { init => _powerText.Size = value; }

    /// <summary>None follows the ground.</summary>
    public Tint TextColor { init => _powerText.Color = value; }

    public eDefinePresetType PresetType { get; private set; } = eDefinePresetType.PresetField;

    public int PresetNum { get; private set; }

    /// <summary>Very large numbers in two short parts, others in full.</summary>
    public static string TextOf(long power) => power > (TableManager.Instance.TableConstant?.BattlePowerShorten ?? long.MaxValue)
        ? power.ToPrettyString2()
        : power.ToString("N0", Texts.Culture);

    public void SetData(eDefinePresetType presetType, int presetNum)
    {
        (PresetType, PresetNum) = (presetType, presetNum);
        ReloadData();
    }

    public override void ReloadData()
    {
        // When there is no player state, or it gives no power, the number shown before stays. With
        // None nothing is looked up, so a number set from outside survives events and reopening.
        if (PresetType != eDefinePresetType.None && Runtime.Services.Find<IPlayerState>()?.GetBattlePower(PresetType, PresetNum) is { } power)
            Show(power);
    }

    /// <summary>Shows the power of somebody else than a formation of the player.</summary>
    public void SetPowerText(long power)
    {
        // Without this the next hero update or reopening would replace the given number with the
        // player's own. SetData with another type ends that state.
        PresetType = eDefinePresetType.None;
        Show(power);
    }

    public override void SetText()
    {
        base.SetText();
        // The label isn't among the localized texts, so the base doesn't renew it, yet its digit
        // grouping depends on the culture. Before the first Show there is nothing to format.
        if (_power is { } power) Show(power);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.HeroUpdate or EventType.FormationUpdate or EventType.PetUpdate or EventType.CostumeUpdate or EventType.InfluenceUpdate
            or EventType.MasteryUpdate or EventType.MasterySkillUnlock or EventType.MasterySkillBundleUnlock or EventType.MasteryResetComplete
            or EventType.RelicUpdate or EventType.RelicPickUp or EventType.AncientRelicUpdate or EventType.AncientRelicPickUp
            or EventType.MonsterLabUpdate or EventType.MonsterLabLevelUp or EventType.CollectionRewarded or EventType.AccessoryLevelUp
            or EventType.UpdatePotential or EventType.Rune_Update) ReloadData();
    }

    protected override Control CreateLayout() => new Row
    {
        Gap = 8f,
        Gather = 0.5f,
        ChildAnchor = Anchor.Center,
        Children = [new Image("power") { Width = 44f, Height = 44f }, _powerText],
    };

    private void Show(long power)
    {
        _power = power;
        _powerText.Text = TextOf(power);
    }
}
