using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Rewards;

/// <summary>One thing that is given, owned or asked for, of any kind: its picture in the frame of its tier, and how many. A tap explains it.</summary>
public class RewardCell : Control, IRewardCell
{
    private const float PortraitPart = 0.86f;

    private readonly Slot _slot = new() { Anchor = Anchor.TopCenter };
    private readonly Label _nameText = new() { Align = TextAlign.Center, Size = 26f };
    private readonly Label _descriptionText = new() { Kind = TextKind.Small, Align = TextAlign.Center, Fit = TextFit.Wrap };
    private eDefineMetaType _metaType;
    private long _tID;
    private string _nameTID = "";
    private string _descriptionTID = "";
    private bool _showName;
    private bool _showDescription;
    private long _count;

    public RewardCell() : base("Reward")
    {
        _slot.Clicked += OnClickReward;
        _nameText.SetActive(false);
        _descriptionText.SetActive(false);
        Add(new Column { Gap = 4f, Children = [_slot, _nameText, _descriptionText] });
    }

    /// <summary>A tap tells what the thing is.</summary>
    public bool ToolTipEnabled { get; set; } = true;

    /// <summary>What a tap does instead, where things can be chosen.</summary>
    public Action? OnPick { get; set; }

    /// <summary>Side of the frame; none for the usual one.</summary>
    public float? FrameSize { get => _slot.Width; init => _slot.Width = value; }

    public bool IsSelected { get => _slot.IsSelected; set => _slot.IsSelected = value; }

    /// <summary>Without colour: the player has none of it, or has taken it already.</summary>
    public bool IsGrey { get => _slot.IsGrey; set => _slot.IsGrey = value; }

    /// <summary>The surface of a place that can't be reached yet or has been emptied; none shows the tier.</summary>
    public string Surface { get => _slot.Surface; set => _slot.Surface = value; }

    /// <summary>None unless the cell shows goods.</summary>
    public eDefineGoods GoodsType => _metaType == eDefineMetaType.Goods ? (eDefineGoods)_tID : eDefineGoods.None;

    /// <summary>What becomes of a name that is wider than the cell.</summary>
    protected TextFit NameFit { init => _nameText.Fit = value; }

    /// <summary>For marks of their own, such as a cool-down.</summary>
    protected Slot Frame => _slot;

    public bool IsData(eDefineMetaType type, long tID) => _metaType == type && _tID == tID;

    void IRewardCell.SetData(eDefineMetaType metaType, long tID, long amount) => SetData(metaType, tID, amount);

    public void SetData(eDefineMetaType type, long tID, long count, bool showName = false, bool showDescription = false)
    {
        SetDataWithoutCount(type, tID, showName, showDescription);
        SetCount(count);
    }

    /// <summary>Shows the first thing of a package.</summary>
    public void SetData(TablePackage package, bool showName = false) =>
        SetData(package.GetMetaType(0), package.GetMetaID(0), package.GetMetaValue(0), showName);

    /// <summary>Shows another thing and leaves the count. Something unknown changes nothing but what the cell says it holds.</summary>
    public virtual void SetDataWithoutCount(eDefineMetaType type, long tID, bool showName = false, bool showDescription = false)
    {
        (_showName, _showDescription) = (showName, showDescription);
        if (!IsData(type, tID))
        {
            (_metaType, _tID) = (type, tID);
            if (RewardLook.Find(type, tID) is { } look) Show(look);
        }
        RefreshText();
    }

    /// <summary>Large amounts of what comes in large amounts are written short; what can't be counted has no number.</summary>
    public void SetCount(long count, long multi = 1)
    {
        _count = count;
        _slot.Count = _metaType switch
        {
            eDefineMetaType.Goods when GoodsType is eDefineGoods.Gold or eDefineGoods.BrevansExp or eDefineGoods.HeroExp or eDefineGoods.GoldCapsule =>
                (new BigInteger(count) * new BigInteger(multi)).ToString(),
            eDefineMetaType.Buff or eDefineMetaType.Attendance or eDefineMetaType.ADRemove or eDefineMetaType.Stat => "",
            _ => (count * multi).ToString(CultureInfo.InvariantCulture),
        };
    }

    /// <summary>Only a shadow of the thing is left, and no number.</summary>
    public void SetTaken(bool isTaken)
    {
        _slot.PictureOpacity = isTaken ? 0.3f : 1f;
        if (isTaken) _slot.Count = "";
    }

    public void AddCount(long count) => SetCount(_count + count);

    public void Reset() => _count = 0;

    public void RefreshText()
    {
        _nameText.SetActive(_showName);
        _descriptionText.SetActive(_showDescription);
        if (_showName) _nameText.Text = Texts.Find(_nameTID);
        if (_showDescription) _descriptionText.Text = RewardLook.Describe(_metaType, _tID, _descriptionTID);
    }

    /// <summary>Shows the frame of another tier than the thing's own, counted from 0.</summary>
    public void SetCustomTier(int tier) => _slot.Tier = tier + 1;

    /// <summary>The red dot at the corner.</summary>
    public void ShowBadge(bool on) => _slot.HasDot = on;

    /// <summary>Draws the eye to the cell.</summary>
    public void EnableEffect() => _slot.Jump();

    public virtual void OnClickReward()
    {
        if (OnPick is not null) OnPick();
        else if (ToolTipEnabled) GameEvents.RewardToolTip.Raise((int)_metaType, _tID, _descriptionTID);
    }

    private void Show(RewardLook look)
    {
        (_nameTID, _descriptionTID) = (look.Name, look.Description);
        _slot.Tier = look.Tier is { } tier ? tier + 1 : Slot.Plain;
        _slot.PicturePart = look.IsPortrait ? PortraitPart : null;
        if (look.Picture.Length > 0 && Core.LoadAsset<ISprite>(look.Picture) is { } sprite) _slot.Sprite = sprite;
    }
}
