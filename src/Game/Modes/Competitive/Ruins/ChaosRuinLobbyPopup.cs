using System.Globalization;
using Honeymoor.Game.Features.Economy.Shows;
using Honeymoor.Game.Hud;
using Network;
using Orv;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

/// <summary>From here the party goes against the ruler of the week, for the score or for practice.</summary>
public sealed partial class ChaosRuinLobbyPopup : LobbyPopup, IEventLobby
{
    private const byte OpenState = 1;

    private OwedRequest? _entry;
    private bool _isPractising;
    private int _shownMinute = -1;

    public ChaosRuinLobbyPopup() : base(eDefinePresetType.PresetRuin) { }

    public bool OpenContentsEventPopup { get; set; }

    protected override int PresetNum
    {
        get => Player.ChaosRuinFormationNum;
        set => Player.ChaosRuinFormationNum = value;
    }

    private static ChaosRuinData Data => Player.ChaosRuinData;

    private static bool HasPass => Data.TableData is not { MetaType: eDefineMetaType.Goods } row || Player.BrevansData.GetGoods((eDefineGoods)row.MetaID) >= row.Value;

    public override void OpenPopup()
    {
        (OpenContentsEventPopup, _isPractising) = (false, false);
        base.OpenPopup();
    }

    public override bool EscapePopup()
    {
        OpenContentsEventPopup = true;
        return base.EscapePopup();
    }

    public override bool ClosePopup(string aniName = "") => this.AfterClosing(base.ClosePopup(aniName));

    public override void ReloadData()
    {
        if (!IsActive || Data.TableData is not { } row) return;
        base.ReloadData();
        nameTID = row.NameTID;
        nameText?.Text = Texts.Find(row.NameTID);
        for (var i = 0; i < _buffIcons.Length; i++)
        {
            var buff = row.ChaosRuinsBuff.ElementAtOrDefault(i);
            _buffIcons[i].SetActive(buff is not null);
            if (buff is not null) _buffIcons[i].SetData(buff, buff.StanbyTime);
        }
        if (row.MonsterInfo is [var ruler, ..] && TableManager.Instance.Get<TableCharacter>(ruler.MonsterID) is { } boss)
            (_ruler.Id, _ruler.Skin) = (GameAssets.FigureIn(boss.Template).Id, boss.Skin);
        _highestScoreText.Text = Data.HighestScore.ToString("N0", CultureInfo.CurrentCulture);
        _rankingText.Text = Data.Rank > 0 ? Texts.Format("UI_Arena_Profile_1", Data.Rank) : Texts.Find("UI_Arena_Leaderboard_Info_1");
        if (TableManager.Instance.Get<TablePackage>(row.BaseRewardID) is { } package) _damageRewardIcon.SetData(package);
        _counter.SetData((eDefineGoods)row.MetaID);
        var hasVideo = !HasPass && Player.IsAdRewardable(row.ADRewardGroupID);
        _enterButton.SetActive(!hasVideo);
        _videoButton.SetActive(hasVideo);
    }

    public override void SetText()
    {
        base.SetText();
        _shownMinute = -1;
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.AdvRewared or EventType.ChaosRuinLobbyUpdate or EventType.GoodsUpdate) ReloadData();
    }

    /// <summary>One run for the score.</summary>
    public void OnClickEnter()
    {
        if (_entry is { IsUnderWay: true } || _isPractising || Data.TableData is null) return;
        if (HasPass) _entry = Client.Owe(() => Client.ReqChaosRuinsEnter(PresetNum));
        else ToastMessage.Show("UI_ChaosRuins_NeedPass");
    }

    /// <summary>One run that nobody counts. It is fought behind the cover.</summary>
    public void OnClickPracticeMode()
    {
        if (_entry is { IsUnderWay: true } || _isPractising || Data.TableData is not { } row) return;
        _isPractising = true;
        StartRoutine(Practise(row));
    }

    /// <summary>A show brings another pass.</summary>
    public void OnClickShowAdv()
    {
        if (Data.TableData is not { ADRewardGroupID: var group }) return;
        var step = Math.Max(1, Player.GetAdvData(group).Step);
        if (TableManager.Instance.Group<AdRewardDataGroup>()?.FindData(group, step) is { } show)
            ShowRewards.Earn(Runtime, show);
    }

    protected override bool RequestDetails() => Client.ReqChaosRuinsDetail();

    protected override void OnFrame()
    {
        base.OnFrame();
        if (ChaosRuinData.TryGetSeasonReset(out var left) || Data.State != OpenState)
        {
            ToastMessage.Show("UI_ChaosRuins_Message_1");
            CloseAllChildPopup();
            ClosePopup();
            return;
        }
        if ((int)left.TotalMinutes == _shownMinute) return;
        _shownMinute = (int)left.TotalMinutes;
        _remainSeasonTimeText.Text = Texts.Format("UI_Arena_Season_Info_1", left.Days, left.Hours, left.Minutes);
    }

    private static IEnumerator<Wait> Practise(TableChaosRuins row)
    {
        EventManager.Instance.DispatchEvent(EventType.Loading, true);
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        ChaosRuinPractice.Run(row);
    }
}
