/*
 * Shows one crew's name, leader and member count and, on confirmation, asks the server to let the
 * player in. SetData has to come before OpenPopup, which draws the texts from the element stored
 * there. The same element supplies the ID and join code of the request.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Network;

namespace Honeymoor.Game.Features.Crews;

/// <summary>Asks whether the player wants to join a crew.</summary>
public sealed class CrewJoinPopup : BasePopup
{
    private readonly Label _crewNameText = new() { Size = 46f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly Label _memberCountText = new() { Size = 32f, Align = TextAlign.Center };
    private readonly Label _masterNameText = new() { Size = 34f };
    private CrewSimpleDataElement? _cache;

    public CrewJoinPopup()
    {
        (nameTID, descTID, confirmTID) = ("UI_Crewchat_Join", "UI_Crewchat_JoinDesc", "UI_Crewchat_Join");
    }

    protected override bool IsAskedFor => true;

    /// <summary>
    /// Only stores the crew; the labels change with the next ReloadData, which OpenPopup calls.
    /// </summary>
    public void SetData(CrewSimpleDataElement cache) => _cache = cache;

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        // Without a crew the labels stay as they are, and confirming sends no request.
        if (_cache is null) return;
        // Crew and leader names are typed by players, so they pass through Markup.Plain before
        // they reach a label.
        _crewNameText.Text = Markup.Plain(_cache.CrewName);
        _memberCountText.Text = $"({_cache.MemberCount}/{TableManager.Instance.Constants.Crew_Max_Member})";
        _masterNameText.Text = Markup.Plain(_cache.MasterName);
    }

    /// <summary>
    /// The crew is taken into a local before the request is made, so a later SetData cannot change
    /// which crew this confirmation asks for.
    /// </summary>
    public override void OnClickConfirm()
    {
        base.OnClickConfirm();
        // Whoever found the crew by its code needs that to get in, too.
        if (_cache is { } crew) NetworkManager.Instance.Client.Owe(() => NetworkManager.Instance.Client.ReqJoinCrew(crew.CrewID, crew.JoinCode));
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content =
        [
            _crewNameText, _memberCountText,
            new Row { Gap = 10f, Gather = 0.5f, ChildAnchor = Anchor.Middle, Children = [new Image("crown") { Width = 50f, Height = 50f }, _masterNameText] },
            Description(),
        ],
        Buttons = [CancelButton(), ConfirmButton()],
    });
}
