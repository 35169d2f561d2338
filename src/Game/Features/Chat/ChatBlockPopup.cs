/*
 * Shows the sender of one chat line and, when the player confirms, hands that line to
 * OnConfirmBlock. The popup blocks nobody by itself: its owner has to give it the line through
 * SetData and set the callback.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Chat;

/// <summary>Asks whether the player doesn't want to hear somebody any more.</summary>
public sealed class ChatBlockPopup : BasePopup
{
    private readonly PlayerFace _face = new(150f) { Anchor = Anchor.Center };
    private readonly Label _nameText = new() { Size = 40f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private ChatDataElement? _chatData;

    public ChatBlockPopup()
    {
        (nameTID, descTID, confirmTID) = ("UI_Chat_Block_Title", "UI_Chat_Block_Desc", "UI_Chat_Block_Confirm");
    }

    public Action<ChatDataElement>? OnConfirmBlock { get; set; }

    /// <summary>
    /// The line is stored even when it is none, so a confirmation after that has nobody to block.
    /// With nobody to ask about, the popup closes.
    /// </summary>
    public void SetData(ChatDataElement? chatData)
    {
        _chatData = chatData;
        if (chatData is null)
        {
            ClosePopup();
            return;
        }
        _face.Show(chatData.PacketData.ProfileTID, chatData.PacketData.ProfileFrameTID);
        _nameText.Text = Markup.Plain(chatData.PacketData.Name);
    }

    /// <summary>The popup closes when the block list has room for one more.</summary>
    public void OnClickBlock()
    {
        // Nothing happens without a line or a listener, and the popup is not closed here.
        if (_chatData is not null) OnConfirmBlock?.Invoke(_chatData);
    }

    public override void OnClickConfirm() => OnClickBlock();

    protected override Control CreateLayout() =>
        Wire(new Dialog { Content = [_face, _nameText, Description()], Buttons = [CancelButton(), ConfirmButton(ButtonKind.Danger)] });
}
