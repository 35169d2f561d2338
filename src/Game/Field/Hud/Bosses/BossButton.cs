/*
 * Offers one boss to summon and remembers whether the last fight against it was lost. ResetData
 * empties the button and starts listening for changes of the automatic summon; without that call
 * no loss is noted. SetData then assigns a boss and turns the button on, and a press raises the
 * spawn event and turns it off again.
 */
namespace Honeymoor.Game.Field.Hud;

/// <summary>Calls one of the bosses of the present rank.</summary>
public class BossButton : TimerButton
{
    /// <summary>Says that the last fight against this boss was lost.</summary>
    private readonly Plate _failedObj = new("plate.warning")
    {
        Height = 34f, Corner = 12f, Padding = new Edges(10f, 0f), Floats = true, Anchor = Anchor.TopLeft, Pivot = new(0.3f, 0.4f), TakesInput = false,
    };

    /// <summary>
    /// Carries a loss from the summon event to the next SetData. ResetData leaves it alone, so the
    /// mark survives a reset between the two.
    /// </summary>
    private bool _enableFailedObj;

    public BossButton() : this(new RoundButton("skull", ButtonKind.Danger)) { }

    protected BossButton(RoundButton face)
    {
        Face = face;
        Face.Clicked += OnClickButton;
        _failedObj.Add(Localized("UI_Hud_Boss_Lost", new Label { Size = 22f, Anchor = Anchor.Center }));
        Face.Add(_failedObj);
        _failedObj.SetActive(false);
    }

    /// <summary>The boss's place among those of the rank; -1 for none.</summary>
    public int Num { get; private set; } = -1;

    public long CharacterTID { get; private set; }

    public eDefineUnitType SpawnUnitType { get; private set; }

    protected RoundButton Face { get; }

    protected virtual string CaptionTID => "UI_Hud_Boss";

    private static WorldManager World => WorldManager.Instance;

    public void ResetData()
    {
        (CharacterTID, SpawnUnitType, Num) = (0, eDefineUnitType.None, -1);
        // Taking the handler off first keeps it registered once, however often ResetData runs;
        // removing one that isn't there does nothing.
        World.OnChangeBossSummon -= OnChangeBossSummon;
        World.OnChangeBossSummon += OnChangeBossSummon;
    }

    public void SetData(long characterTID, eDefineUnitType unitType, int num)
    {
        (CharacterTID, SpawnUnitType, Num) = (characterTID, unitType, num);
        SetOnOff(true);
        // The flag is used up here: the mark shows for this one assignment, and the next SetData
        // hides it unless another loss came in between.
        _failedObj.SetActive(_enableFailedObj);
        _enableFailedObj = false;
    }

    /// <summary>Ready to be pressed, or used.</summary>
    public virtual void SetOnOff(bool on)
    {
        Face.HasDot = on;
        Face.IsEnabled = on;
    }

    public override void OnClickButton()
    {
        if (!IsButtonEnabled) return;
        // Other unit types raise nothing, yet the press still turns the button off and clears the
        // mark.
        if (SpawnUnitType == eDefineUnitType.BossMonster) GameEvents.BossMonsterSpawn.Raise(Num, CharacterTID);
        SetOnOff(false);
        _enableFailedObj = false;
        _failedObj.SetActive(false);
    }

    protected override Control CreateLayout() => CaptionTID.Length > 0 ? Localized(CaptionTID, Face) : Face;

    protected override void OnDestroyed()
    {
        // Asks for an existing world only, as there is nothing to unsubscribe from without one.
        if (WorldManager.InstanceOrNone is { } world) world.OnChangeBossSummon -= OnChangeBossSummon;
        base.OnDestroyed();
    }

    /// <summary>A lost fight ended the automatic summon: the next button shows it.</summary>
    private void OnChangeBossSummon(bool enable)
    {
        // Reads the type the button holds at that moment, so a change that arrives after
        // ResetData, when the type is None, is not counted as a loss.
        if (!enable && SpawnUnitType == eDefineUnitType.BossMonster) _enableFailedObj = true;
    }
}
