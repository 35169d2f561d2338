/*
 * Shows one crew member from two sources: CrewMatchData holds their profile, heroes and arena
 * result, the crew's member list their grade, world and top rank. CrewMatchData has to be filled
 * before OpenPopup, which copies its IDs and draws everything through ReloadData. From here the
 * player can look at the member's formation, start a friendly match or, as leader, open the popup
 * for sending the member away, which is part of this layout.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Field;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Modes.Competitive.Rankings;

namespace Honeymoor.Game.Features.Crews;

/// <summary>Another member of a crew: how far they are, whom they fight with, and a match for fun.</summary>
public sealed class CrewMemberDetailPopup : BasePopup
{
    private readonly PlayerFace _face = new(190f);
    private readonly Label _nameText = new() { Size = 44f, Fit = TextFit.Shrink };
    private readonly Label _serverText = new() { Kind = TextKind.Body, Size = 28f };
    private readonly Image _masterIcon = new("crown") { Width = 54f, Height = 54f };
    private readonly RankingCellView _fieldRankingCell = new() { Height = RankingCellView.RowHeight, TakesInput = false };
    private readonly RankingCellView _arenaRankingCell = new() { Height = RankingCellView.RowHeight, TakesInput = false };
    private readonly Button _kickButtonObject;
    private readonly CrewMemberKickPopup _crewMemberKickPopup = new();
    /// <summary>
    /// Crew and member as of the last ReloadData. The kick uses these copies, whereas formation and
    /// match read CrewMatchData at the moment of the tap.
    /// </summary>
    private long _crewID;
    private long _kid;

    public CrewMemberDetailPopup()
    {
        nameTID = "UI_Crewchat_Member";
        _kickButtonObject = Button("UI_Crewchat_Kick", OnClickMemberKick, ButtonKind.Danger);
    }

    private static CrewData Crews => DataManager.Instance.CrewData;

    private static CrewMatchData Match => Crews.CrewMatchData;

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        (_crewID, _kid) = (Match.CrewChatID, Match.KID);
        // Null if the member is no longer in the list. The popup still opens then, with no crown,
        // world 0 and a top rank of 0, while name and face come from CrewMatchData.
        var member = Crews.GetCrewMemberData(_crewID, _kid);
        // Looks up the player's own entry in the same crew, not that of the member shown: only the
        // leader of this crew sees the button.
        _kickButtonObject.SetActive(Crews.GetCrewMemberData(_crewID, DataManager.Instance.BrevansData.KID) is { Grade: CrewGradeType.Master });
        _masterIcon.SetActive(member is { Grade: CrewGradeType.Master });
        _face.Show(Match.Profile, Match.ProfileFrame);
        _nameText.Text = Markup.Plain(Match.Name);
        _serverText.Text = Texts.Format("UI_Profile_World", WorldManager.GetServerName(member?.WorldID ?? 0));
        // Their place is that in the arena; on the field the rank tells how far they have come.
        _fieldRankingCell.SetData(Entry(eDefineMapType.Field, rank: 0, Match.Heroes.Sum(static hero => hero.Grade), (int)(member?.TopRank ?? 0)));
        // Leaves fieldRank at its default of 0; the field's cell above does the reverse, with rank
        // 0, the sum of the heroes' grades as score and TopRank as fieldRank.
        _arenaRankingCell.SetData(Entry(eDefineMapType.Arena, Match.Rank, Match.Score));
    }

    /// <summary>Shows whom the member fights with.</summary>
    public void OnClickDetail()
    {
        // The formation, like the match, needs at least one hero; without any, CheckParty shows
        // the message and nothing is raised.
        if (CheckParty()) GameEvents.CrewFormation.Raise(Match.KID, Match);
    }

    public void OnClickCrewMatch()
    {
        if (CheckParty()) FriendlyMatch.Start(Match);
    }

    public void OnClickMemberKick()
    {
        // The IDs go in first, because OpenPopup looks the member up by them straight away.
        _crewMemberKickPopup.SetData(_crewID, _kid);
        _crewMemberKickPopup.OpenPopup();
    }

    /// <summary>The members have come anew, as after a lost connection.</summary>
    public void CloseIfSentAway()
    {
        // Closes only if a kick of this very member was requested from here, is no longer under
        // way and the member is missing from the list. A missing member alone is not enough.
        if (_crewMemberKickPopup.HasSentAway(_crewID, _kid)) ClosePopup();
    }

    protected override Control CreateLayout() => new()
    {
        Children =
        [
            Wire(new Dialog
            {
                Content =
                [
                    new Row
                    {
                        Gap = 26f, ChildAnchor = Anchor.Middle,
                        Children = [_face, new Column { Grow = 1f, Gap = 6f, Children = [_nameText, _serverText] }, _masterIcon],
                    },
                    _fieldRankingCell, _arenaRankingCell,
                    new Row { Gap = 24f, Even = true, Children = [Button("UI_Hud_Formation", OnClickDetail, icon: "formation"), _kickButtonObject] },
                ],
                Buttons = [Button("UI_Crewchat_UserInfo_Match", OnClickCrewMatch, ButtonKind.Primary, "arena")],
            }),
            _crewMemberKickPopup.AsControl(),
        ],
    };

    /// <summary>
    /// Builds the entry for either ranking cell from CrewMatchData, so both show the same person
    /// and differ only in map type, rank, score and field rank.
    /// </summary>
    private static RankingDataElement Entry(eDefineMapType mapType, int rank, double score, int fieldRank = 0) => new(mapType)
    {
        KID = Match.KID, Rank = rank, Name = Match.Name, Level = Match.Level, ProfileTID = Match.Profile, ProfileFrameTID = Match.ProfileFrame,
        Score = score, FieldRank = fieldRank,
    };

    /// <summary>Tells the player when the member has nobody to fight with.</summary>
    private static bool CheckParty()
    {
        if (Match.Heroes.Count > 0) return true;
        ToastMessage.Show("UI_Crewchat_UserInfo_Match_Fail");
        return false;
    }
}
