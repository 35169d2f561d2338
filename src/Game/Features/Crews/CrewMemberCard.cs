using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Crews;

/// <summary>Who it is about, in the questions before somebody leaves a crew.</summary>
internal sealed class CrewMemberCard : Control
{
    private readonly PlayerFace _face = new(150f) { Anchor = Anchor.Center };
    private readonly Label _nameText = new() { Size = 42f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly Label _dateText = new() { Kind = TextKind.Body, Size = 28f, Align = TextAlign.Center };

    public CrewMemberCard() : base("Member")
    {
        Add(new Column { Gap = 8f, Children = [_face, _nameText, _dateText] });
    }

    /// <param name="dateTID">What happened on the day when they joined.</param>
    public void Show(CrewMemberData member, string name, string dateTID)
    {
        _face.Show(member.ProfileTID, member.ProfileFrameTID);
        _nameText.Text = Markup.Plain(name);
        _dateText.Text = $"{Texts.Find(dateTID)} : {member.FormatDate()}";
    }
}
