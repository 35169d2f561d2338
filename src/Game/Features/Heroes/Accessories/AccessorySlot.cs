/*
 * Draws one cushion and decides whether its hero may use it. SetData names the hero, and
 * ReloadData looks up the worn trinket and the required grade and sets pictures, texts and colours
 * from them. IsOpen and RequiredGrade are worked out afresh at each read, but what is drawn
 * changes only with ReloadData or IsSelected. A click passes through CheckOpen before Chosen is
 * raised. The static Worn and RowAt also serve the popup and the upgrade plan.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Surfaces;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Accessories;

/// <summary>
/// The cushion for one kind of trinket. It may be closed until the hero has a higher grade, or for ever; then it tells what
/// opens it.
/// </summary>
internal sealed class AccessorySlot : Pressable
{
    private const float IconSize = 124f;
    private const string Ink = "#5A2A08";

    /// <summary>Fades what isn't worn yet.</summary>
    private const float Unworn = 0.35f;

    private readonly Control _pillow = new("Cushion") { Height = 216f, Anchor = Anchor.Top };
    private readonly Painting _light = new("soft-light") { Width = 340f, Anchor = Anchor.Center };
    private readonly Painting _velvet = new("cushion") { Width = 212f, Anchor = Anchor.Center };
    private readonly Painting _rim = new("cushion-rim") { Width = 212f, Anchor = Anchor.Center };
    private readonly Image _icon = new() { Width = IconSize, Height = IconSize, Anchor = Anchor.Center, Offset = new(0f, -3f) };
    private readonly Image _lock = new("lock") { Width = 70f, Height = 70f, Anchor = Anchor.Center };
    private readonly Plate _plate = new() { Height = 56f, Corner = 22f, Padding = new Edges(18f, 0f), Anchor = Anchor.Bottom, TakesInput = false };
    private readonly Label _nameText = new() { Size = 28f, Fit = TextFit.Shrink, Grow = 1f };
    private readonly Label _levelText = new() { Size = 26f };
    private readonly EffectView _levelUpEffect = new("levelUp") { Anchor = Anchor.BottomCenter, Height = 40f, EffectScale = 1.4f };
    private long _heroTID;

    public AccessorySlot(eDefineAccessoryType type) : base("Trinket")
    {
        AccessoryType = type;
        (Width, Height) = (256f, 258f);
        // Added from back to front: the light lies under the velvet, and the lock over the icon.
        foreach (var part in (Control[])[_light, _velvet, _rim, _icon, _lock, _levelUpEffect]) _pillow.Add(part);
        _plate.Add(new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [_nameText, _levelText] });
        Add(_pillow);
        Add(_plate);
    }

    /// <summary>The player chose it; only an open one tells.</summary>
    public event Action<eDefineAccessoryType>? Chosen;

    public eDefineAccessoryType AccessoryType { get; }

    public bool IsSelected
    {
        get;
        set
        {
            // Written before ShowInk runs, which reads IsSelected to pick the colours.
            field = value;
            _light.SetActive(value);
            _rim.SetActive(value);
            _plate.Surface = value ? "plate.honey" : "plate.plum";
            ShowInk();
        }
    }

    /// <summary>What lies on the cushion, or would.</summary>
    public string Icon => _icon.Icon;

    /// <summary>The grade that opens it; below 0 when heroes of this tier never wear such a thing.</summary>
    public int RequiredGrade => Hero?.CharacterTable is { } row
        ? TableManager.Instance.Group<AccessoryUnLockDataGroup>()?.FindData((eDefineTier)row.Tier, AccessoryType) ?? -1
        : -1;

    /// <summary>
    /// RequiredGrade is 0 or more only when the hero and its table row were found, so Hero can't be
    /// null in the second half. With a required grade of 3, grade 2 is closed and grade 3 is open.
    /// </summary>
    public bool IsOpen => RequiredGrade is >= 0 and var grade && Hero!.Grade >= grade;

    private HeroData? Hero => DataManager.Instance.FindHeroData(_heroTID);

    public void SetData(long heroTID)
    {
        _heroTID = heroTID;
        ReloadData();
    }

    public void ReloadData()
    {
        var worn = Worn(_heroTID, AccessoryType);
        var isOpen = IsOpen;
        _velvet.Picture = isOpen ? "cushion" : "cushion-closed";
        // Falls back to the level 1 row, so that an empty cushion shows, faded, what would lie
        // there. Only the last part of the table's path is kept, and the popup's gull borrows this
        // same name through Icon.
        _icon.Icon = System.IO.Path.GetFileName((worn ?? RowAt(AccessoryType, 1))?.Icon ?? "");
        _icon.IsGrey = !isOpen;
        _icon.Opacity = isOpen && worn is not null ? 1f : Unworn;
        _lock.SetActive(!isOpen);
        _levelText.SetActive(isOpen);
        _levelText.Text = Texts.Format("UI_Common_Text_1", worn?.Level ?? 0);
        _nameText.Align = isOpen ? TextAlign.Left : TextAlign.Center;
        // There are three cases: the trinket's name when open, "never" when the grade is below 0,
        // which includes a hero that wasn't found, and otherwise the grade that is needed.
        _nameText.Text = isOpen ? Texts.Find(RowAt(AccessoryType, 1)?.NameTID ?? "")
            : RequiredGrade < 0 ? Texts.Find("UI_Accessory_Never") : Texts.Format("UI_Accessory_Grade", RequiredGrade);
        ShowInk();
    }

    /// <summary>Tells what opens the place when it is closed.</summary>
    public bool CheckOpen()
    {
        if (IsOpen) return true;
        // Below 0 there is no grade to name, so the click gets no toast; the plate already says
        // so.
        if (RequiredGrade >= 0) ToastMessage.ShowText(Texts.Format("UI_Accessory_Warning_Message_3", RequiredGrade));
        return false;
    }

    public void PlayLevelUp()
    {
        _icon.Jump();
        _levelUpEffect.Play();
    }

    /// <summary>What a hero wears of a kind; none when that is nothing.</summary>
    public static TableAccessory? Worn(long heroTID, eDefineAccessoryType type) => DataManager.Instance.GetAccessoryList(heroTID)?
        .Select(static tID => TableManager.Instance.Get<TableAccessory>(tID)).FirstOrDefault(row => row?.AccessoryType == type);

    /// <summary>
    /// Null when the kind has no row for that level. Callers build on this: asking for one level
    /// above the worn one finds nothing at the top.
    /// </summary>
    public static TableAccessory? RowAt(eDefineAccessoryType type, int level) => TableManager.Instance.Group<AccessoryDataGroup>()?.FindData(type, level);

    protected override void OnClicked()
    {
        // A closed slot can't be chosen by a click, though the popup may still select one by
        // itself.
        if (CheckOpen()) Chosen?.Invoke(AccessoryType);
    }

    /// <summary>
    /// Sets the position before the base draws, so that the cushion follows the press in this same
    /// drawing.
    /// </summary>
    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        // The cushion gives way under the finger; its plate stays.
        _pillow.LocalPosition = new(0f, State == SurfaceState.Pressed ? 5f : Sink, 0f);
        base.OnDraw(canvas, opacity);
    }

    /// <summary>
    /// Has to run after a change of either selection or openness, as the colour of the name depends
    /// on both; selection wins over openness.
    /// </summary>
    private void ShowInk()
    {
        _nameText.Color = IsSelected ? Ink : IsOpen ? SKColors.White : "haze";
        _levelText.Color = IsSelected ? Ink : "butter";
    }
}
