/*
 * Turns the boss button into a sign for the requests: a bell with a count, or an attack icon
 * during combat. Its look comes from RefreshMask alone, which runs whenever combat, the enabled
 * state or the content lock changes. The inherited press does nothing here; a tap runs the action
 * given as OnClick.
 */
using System.Globalization;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Field.Hud;

/// <summary>Shows whether wanted monsters can be called today, and leads to where that is done.</summary>
public sealed class EventMonsterButton : BossButton
{
    private readonly ContentConditionBlock _lock;

    public EventMonsterButton() : base(new RoundButton("bell"))
    {
        _lock = new ContentConditionBlock(ContentIDs.Requests) { Corner = 32f, OnUnlockedContents = _ => RefreshMask() };
        Face.Add(_lock.AsControl());
    }

    /// <summary>A tap opens the requests.</summary>
    public Action? OnClick
    {
        init => Face.Clicked += value;
    }

    public bool IsCombat { get; private set; }

    protected override string CaptionTID => "";

    /// <summary>
    /// A maximum of 0 leaves the caption empty; 2 of 5 reads "2/5".
    /// </summary>
    public void SetCount(int count, int maxCount) =>
        Face.Caption = maxCount < 1 ? "" : string.Create(CultureInfo.InvariantCulture, $"{count}/{maxCount}");

    public void SetCombat(bool isCombat)
    {
        IsCombat = isCombat;
        RefreshMask();
    }

    public override void SetButtonEnable(bool enable)
    {
        base.SetButtonEnable(enable);
        RefreshMask();
    }

    /// <summary>
    /// The flag is ignored, so the inherited SetData can neither force the dot on nor disable the
    /// face.
    /// </summary>
    public override void SetOnOff(bool on) => RefreshMask();

    /// <summary>The monsters are called from their own screen.</summary>
    public override void OnClickButton() { }

    private void RefreshMask()
    {
        Face.Icon = IsCombat ? "attack" : "bell";
        // The dot needs all three: the button enabled, no combat under way and the content not
        // blocked.
        Face.HasDot = IsButtonEnabled && !IsCombat && !_lock.CheckBlockCondition();
        Face.Kind = IsCombat ? ButtonKind.Danger : ButtonKind.Violet;
    }
}
