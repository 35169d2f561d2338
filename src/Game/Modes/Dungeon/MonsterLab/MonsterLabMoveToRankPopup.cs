/*
 * Asks for a confirmation before the party moves to the map of a given rank. SetData stores the
 * rank, allows the confirm button only up to MaxMapRank and rewrites the text; confirming raises
 * the map change and then lets the base finish.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.MonsterLab;

/// <summary>Asks whether the party shall go where a monster lives.</summary>
public sealed class MonsterLabMoveToRankPopup : BasePopup
{
    private readonly Button _confirmButton;

    private long _mapRank;

    public MonsterLabMoveToRankPopup()
    {
        nameTID = "UI_MonsterLab_Move";
        confirmTID = "UI_MonsterLab_Go";
        _confirmButton = ConfirmButton(ButtonKind.Go);
    }

    private static DataManager Player => DataManager.Instance;

    public void SetData(long rank)
    {
        _mapRank = rank;
        _confirmButton.IsEnabled = Player.MaxMapRank >= rank;
        // The text contains the rank, so it has to be rewritten after _mapRank is set.
        SetText();
    }

    public override void SetText()
    {
        base.SetText();
        descText?.Text = Texts.Format("UI_RankMovePopup_Text_1", _mapRank);
    }

    public override void OnClickConfirm()
    {
        // If the party is already there, no change is raised and the popup simply confirms.
        if (Player.MapRank != _mapRank)
        {
            if (Player.MaxMapRank < _mapRank)
            {
                ToastMessage.Show("UI_Common_Warning_Message_9");
                // Returning here skips the base, so a refused move does not count as confirmed.
                return;
            }
            if (TableManager.Instance.Group<MapDataGroup>()?.GetTableByRegionRank(_mapRank) is { } map)
                FrameworkEvents.MapRankChange.Raise(map.ID, _mapRank);
        }
        base.OnClickConfirm();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [Description()], Buttons = [CancelButton(), _confirmButton] });
}
