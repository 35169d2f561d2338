/*
 * Fills a sideways row with one photo for each member of the selected crew. Load supplies the
 * members, and SetData writes one of them into a cell. SetData sets everything that differs
 * between members, so that a cell given another member keeps nothing of the one before. It also
 * remembers the member, which a tap later hands to CrewPopup.AskForMatch.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Crews;

/// <summary>The members of the selected crew, the player first.</summary>
internal sealed class CrewMemberScroller : RowScroller<CrewMemberData, CrewMemberCellView>
{
    public CrewMemberScroller() : base(static () => new CrewMemberCellView())
    {
        CellSize = CrewMemberCellView.Wide;
        (ListView.IsHorizontal, ListView.Gap, ListView.ShowsBar) = (true, 10f, false);
        ListView.Padding = new Edges(12f, 0f);
    }

    /// <summary>
    /// With no crew selected, or with a member list that is still null, the row is simply empty.
    /// </summary>
    protected override IEnumerable<CrewMemberData> Load() => DataManager.Instance.CrewData.GetSelectedCrewData()?.Members ?? [];
}

/// <summary>A photo of a member on the washing line. A tap tells more about them.</summary>
internal sealed class CrewMemberCellView : Control, IDataCell<CrewMemberData>
{
    public const float Wide = 168f;
    public const float High = 300f;

    private readonly Image _masterIcon = new("crown") { Width = 54f, Height = 54f };
    private readonly Label _nameText = new() { Size = 27f, Width = 146f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly Label _mapRankText = new() { Size = 25f };
    private readonly Label _joinDataText = new() { Kind = TextKind.Body, Size = 20f };
    private readonly PlayerFace _face = new(132f);
    private readonly Painting _photo = new("crew-photo") { Anchor = Anchor.Top, TakesInput = false };
    private CrewMemberData? _member;

    public CrewMemberCellView() : base("Member")
    {
        Ground = TextGround.Paper;
        _photo.Put(_face, 0f, 152f);
        _photo.Put(_nameText, 0f, 194f);
        _photo.Put(new Row { Gap = 6f, ChildAnchor = Anchor.Middle, Children = [new Image("contents") { Width = 28f, Height = 28f }, _mapRankText] }, 0f, 226f);
        _photo.Put(_joinDataText, 0f, 254f);
        _photo.Put(_masterIcon, 56f, 55f);
        Add(_photo);
        Add(new TapArea(OnClickDetail));
    }

    /// <summary>
    /// The tilt is worked out from KID, so a member hangs the same way at each refill: a KID of 13
    /// gives 13 % 5 - 2 = 1. For KIDs from zero up it stays between -2 and 2.
    /// </summary>
    public void SetData(CrewMemberData data)
    {
        _member = data;
        _masterIcon.SetActive(data.Grade == CrewGradeType.Master);
        // Neighbours have a family name, too, for which a photo is too small.
        _nameText.Text = Markup.Plain(data.Name.Split(' ')[0]);
        _mapRankText.Text = data.TopRank.ToString(CultureInfo.InvariantCulture);
        _joinDataText.Text = data.FormatDate();
        _face.Show(data.ProfileTID, data.ProfileFrameTID);
        // Nobody hangs up photos quite straight.
        _photo.LocalTurn = data.KID % 5 - 2f;
    }

    private void OnClickDetail()
    {
        // A tap before the first SetData does nothing. AskForMatch itself ignores the player's own
        // photo.
        if (_member is not null) CrewPopup.AskForMatch(_member.CrewID, _member.KID);
    }
}
