/*
 * Shows one thing with its name, picture and explanation, and for some boxes a button that asks
 * for their contents. SetData stores the type and id, from which the cell, the texts and the
 * button follow. SetText can then run again by itself, since it reads only what is stored.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Rewards;

/// <summary>Explains a thing that can be had: what it is called, how it looks, and what it is good for.</summary>
public sealed class RewardToolTipPopup : BasePopup
{
    private readonly RewardCell _cell = new() { FrameSize = 190f, ToolTipEnabled = false, Anchor = Anchor.TopCenter };
    private readonly Label _description = new() { Kind = TextKind.Body, Align = TextAlign.Center, Fit = TextFit.Wrap, Size = 32f };
    private readonly Button _probabilityButton = new(kind: ButtonKind.Info) { Icon = "info" };

    private eDefineMetaType _type;
    private long _tID;

    /// <summary>
    /// Null for anything but an item with a row in the table, which also hides the button.
    /// </summary>
    private TableItem? Box => _type == eDefineMetaType.Item ? TableManager.Instance.Get<TableItem>(_tID) : null;

    public void SetData(eDefineMetaType type, long tID, string descriptionTID)
    {
        (_type, _tID) = (type, tID);
        _cell.SetDataWithoutCount(type, tID);
        nameTID = RewardLook.Find(type, tID)?.Name ?? "";
        descTID = descriptionTID;
        _probabilityButton.SetActive(Box is { ItemType: eDefineItemType.SelectBox } or { ItemType: eDefineItemType.Box, IsViewProbBtn: true });
        // Comes last, as it reads the type, id and text ids set above.
        SetText();
    }

    public void OnClickProbability()
    {
        if (Box is { } box)
        {
            // The button shows only for Box and SelectBox, so from there whatever isn't a Box is a
            // SelectBox.
            var contents = box.ItemType == eDefineItemType.Box ? GameEvents.ShowItemBoxProbability : GameEvents.ShowItemSelectBoxList;
            contents.Raise(box.LinkID);
        }
        ClosePopup();
    }

    public override void SetText()
    {
        base.SetText();
        _description.Text = RewardLook.Describe(_type, _tID, descTID);
        _description.SetActive(_description.Text.Length > 0);
    }

    protected override Control CreateLayout()
    {
        _probabilityButton.Clicked += OnClickProbability;
        return Wire(new Dialog { SheetWidth = 760f, Content = [_cell, _description, Localized("UI_RewardToolTip_Inside", _probabilityButton)] });
    }
}
