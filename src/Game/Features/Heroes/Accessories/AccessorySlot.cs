using Honeymoor.Engine.Drawing.Lettering;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Accessories;

/// <summary>The place of one kind of trinket on a hero. It may be closed until the hero has a higher grade, or for ever.</summary>
internal sealed class AccessorySlot : Control
{
    private const float Size = 168f;

    private readonly Slot _slot = new() { Width = Size };
    private readonly Label _levelText = new() { Kind = TextKind.Small, Size = 26f, Align = TextAlign.Center, Outline = 4f, OutlineColor = "night" };
    private readonly Image _lock = new("lock") { Width = 64f, Height = 64f, Anchor = Anchor.Center, TakesInput = false };
    private readonly EffectView _levelUpEffect = new("levelUp") { Anchor = Anchor.BottomCenter, Height = 40f, EffectScale = 1.4f };
    private long _heroTID;

    public AccessorySlot(eDefineAccessoryType type) : base("Trinket")
    {
        AccessoryType = type;
        Width = Size;
        _slot.Clicked += OnClick;
        Add(new Column { Gap = 4f, Children = [new Control { Height = Size, Children = [_slot, _lock, _levelUpEffect] }, _levelText] });
    }

    /// <summary>The player chose it; only an open one tells.</summary>
    public event Action<eDefineAccessoryType>? Clicked;

    public eDefineAccessoryType AccessoryType { get; }

    public bool IsSelected { get => _slot.IsSelected; set => _slot.IsSelected = value; }

    /// <summary>The grade that opens it; below 0 when heroes of this tier never wear such a thing.</summary>
    public int RequiredGrade => Hero?.CharacterTable is { } row
        ? TableManager.Instance.Group<AccessoryUnLockDataGroup>()?.FindData((eDefineTier)row.Tier, AccessoryType) ?? -1
        : -1;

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
        _slot.Tier = isOpen && worn is not null ? Slot.Plain : 0;
        _slot.IsGrey = !isOpen || worn is null;
        if (Core.LoadAsset<ISprite>((worn ?? RowAt(AccessoryType, 1))?.Icon ?? "") is { } icon) _slot.Sprite = icon;
        _lock.SetActive(!isOpen);
        _levelText.Text = isOpen ? Texts.Format("UI_Common_Text_1", worn?.Level ?? 0)
            : RequiredGrade < 0 ? Texts.Find("UI_Accessory_Never") : Texts.Format("UI_Accessory_Grade", RequiredGrade);
    }

    /// <summary>Tells what opens the place when it is closed.</summary>
    public bool CheckOpen()
    {
        if (IsOpen) return true;
        if (RequiredGrade >= 0) ToastMessage.ShowText(Texts.Format("UI_Accessory_Warning_Message_3", RequiredGrade));
        return false;
    }

    public void PlayLevelUp()
    {
        _slot.Jump();
        _levelUpEffect.Play();
    }

    /// <summary>What a hero wears of a kind; none when that is nothing.</summary>
    public static TableAccessory? Worn(long heroTID, eDefineAccessoryType type) => DataManager.Instance.GetAccessoryList(heroTID)?
        .Select(static tID => TableManager.Instance.Get<TableAccessory>(tID)).FirstOrDefault(row => row?.AccessoryType == type);

    public static TableAccessory? RowAt(eDefineAccessoryType type, int level) => TableManager.Instance.Group<AccessoryDataGroup>()?.FindData(type, level);

    private void OnClick()
    {
        if (CheckOpen()) Clicked?.Invoke(AccessoryType);
    }
}
