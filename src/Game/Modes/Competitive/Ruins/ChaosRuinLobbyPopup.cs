/*
 * Runs the lobby of the weekly ruins and starts both kinds of run. ReloadData fills the controls
 * from the season's row and the player's record. A run for the score goes through the base class
 * to Enter and so to the server, while practice goes through a routine to ChaosRuinPractice and is
 * fought on the spot. OnFrame watches the season and closes the lobby's offer when it ends.
 */
using Orv;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

/// <summary>From here the party goes against the ruler of the week, for the score or for practice.</summary>
public sealed partial class ChaosRuinLobbyPopup : TicketLobbyPopup
{
    private const byte OpenState = 1;

    /// <summary>
    /// Set when practice starts and cleared only by OpenPopup, so that neither a second practice
    /// nor a scored run can begin behind the loading cover.
    /// </summary>
    private bool _isPractising;

    public ChaosRuinLobbyPopup() : base(eDefinePresetType.PresetRuin) { }

    protected override int PresetNum
    {
        get => Player.ChaosRuinFormationNum;
        set => Player.ChaosRuinFormationNum = value;
    }

    /// <summary>
    /// MetaID is read as a kind of goods only if MetaType says so; any other type, or no season
    /// row, gives no price.
    /// </summary>
    protected override (eDefineGoods Ticket, long Amount, long ShowGroup)? Price =>
        Data.TableData is { MetaType: eDefineMetaType.Goods } row ? ((eDefineGoods)row.MetaID, row.Value, row.ADRewardGroupID) : null;

    protected override string NoTicketTID => "UI_ChaosRuins_NeedPass";

    private static ChaosRuinData Data => Player.ChaosRuinData;

    public override void OpenPopup()
    {
        _isPractising = false;
        base.OpenPopup();
    }

    public override void ReloadData()
    {
        // Without a season row the controls keep what they showed before.
        if (!IsActive || Data.TableData is not { } row) return;
        base.ReloadData();
        nameTID = row.NameTID;
        nameText?.Text = Texts.Find(row.NameTID);
        _buffs.SetData(row);
        if (row.MonsterInfo is [var ruler, ..] && TableManager.Instance.Get<TableCharacter>(ruler.MonsterID) is { } boss)
            (_ruler.Id, _ruler.Skin) = (GameAssets.FigureIn(boss.Template).Id, boss.Skin);
        _highestScoreText.Text = Data.HighestScore.ToString("N0", Texts.Culture);
        // A rank of 0 or less gets a fixed text in place of a number.
        _rankingText.Text = Data.Rank > 0 ? Texts.Format("UI_Arena_Profile_1", Data.Rank) : Texts.Find("UI_Arena_Leaderboard_Info_1");
        if (TableManager.Instance.Get<TablePackage>(row.BaseRewardID) is { } package) _damageRewardIcon.SetData(package);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.ChaosRuinLobbyUpdate) ReloadData();
    }

    /// <summary>One run for the score.</summary>
    public override void OnClickConfirm()
    {
        if (!_isPractising) base.OnClickConfirm();
    }

    /// <summary>One run that nobody counts. It is fought behind the cover.</summary>
    public void OnClickPracticeMode()
    {
        // The map is checked before the cover goes up, because Run returns without switching maps
        // when it is missing, and the cover would already have been raised.
        if (IsEntering || _isPractising || Data.TableData is not { } row || TableManager.Instance.Get<TableMap>(row.MapID) is null) return;
        _isPractising = true;
        StartRoutine(Practise(row));
    }

    /// <summary>Who rules there, and who helps him.</summary>
    public void OnClickInformation()
    {
        if (Data.TableData is not { } row) return;
        _detailPopup.SetData([.. row.MonsterInfo.Select(static monster => monster.MonsterID)]);
        _detailPopup.OpenPopup();
    }

    protected override bool RequestDetails() => Client.ReqChaosRuinsDetail();

    protected override bool Enter() => Client.ReqChaosRuinsEnter(PresetNum);

    protected override void OnFrame()
    {
        base.OnFrame();
        // Either sign is enough to close: the reset is reported, or the state is no longer the
        // open one.
        if (ChaosRuinData.TryGetSeasonReset(out var left) || Data.State != OpenState) CloseSeason("UI_ChaosRuins_Message_1");
        else ShowSeasonTime(left);
    }

    private static IEnumerator<Wait> Practise(TableChaosRuins row)
    {
        // The cover is raised two frames ahead to give it time to appear, since Run computes the
        // whole fight in one call and holds up the frame.
        FrameworkEvents.Loading.Raise(true);
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        ChaosRuinPractice.Run(row);
    }
}
