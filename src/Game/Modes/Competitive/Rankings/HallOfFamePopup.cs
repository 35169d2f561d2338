using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;
using Network;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>The best of the last season, on a board that everybody passes.</summary>
public sealed class HallOfFamePopup : BasePopup
{
    private const int PlaceCount = 10;

    private readonly HallOfFameRankCell[] _rankCells = [.. Enumerable.Range(1, PlaceCount).Select(static rank => new HallOfFameRankCell(rank))];

    public HallOfFamePopup()
    {
        nameTID = "UI_Hud_HallOfFame";
    }

    public override bool CanOpenDirectly => false;

    private static Client Client => NetworkManager.Instance.Client;

    public override IEnumerator<Wait> WaitForOpenPopup()
    {
        if (WaitForOpen) yield break;
        WaitForOpen = true;
        var request = Client.Owe(Client.ReqFameRanks);
        yield return Wait.Until(() => !request.IsOwed && Client.LastSendedPacketType is null);
        WaitForOpen = false;
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        foreach (var cell in _rankCells) cell.Show(RankingData.Instance.GetHallOfFameRankingData(cell.Rank));
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    protected override Control CreateLayout() => Wire(new Dialog { SheetWidth = 1000f, Gap = 10f, Content = _rankCells });

    protected override void OnDisabled()
    {
        base.OnDisabled();
        WaitForOpen = false;
    }

    /// <summary>A place of the board, which may be free.</summary>
    private sealed class HallOfFameRankCell : Control
    {
        private readonly Label _rankText = new() { Size = 34f, Color = "value", Width = 136f, Align = TextAlign.Center, Fit = TextFit.Shrink };
        private readonly PlayerFace _face = new(98f);
        private readonly Label _nameText = new() { Size = 36f, Color = "value", Fit = TextFit.Shrink };
        private readonly Label _timeText = new() { Kind = TextKind.Small };

        public HallOfFameRankCell(int rank) : base("Row")
        {
            Rank = rank;
            Height = 122f;
            Add(new Plate(rank <= 3 ? "well.now" : "well.row")
            {
                Corner = 34f, Padding = new Edges(16f, 10f),
                Children = [new Row { Gap = 20f, ChildAnchor = Anchor.Middle, Children = [_rankText, _face, new Column { Grow = 1f, Children = [_nameText, _timeText] }] }],
            });
        }

        public int Rank { get; }

        public void Show(HallOfFameRankingDataElement? entry)
        {
            _rankText.Text = Texts.Format("UI_Arena_Profile_1", Rank);
            _face.SetActive(entry is not null);
            _nameText.Text = entry is null ? "-" : Markup.Plain(entry.Name);
            _timeText.Text = entry?.ClearTime is { } time
                ? Texts.Format("UI_HallOfFame_Time_1", time.Year, time.Month, time.Day, time.Hour, time.Minute, time.Second)
                : "";
            if (entry is not null) _face.Show(entry.ProfileTID, entry.ProfileFrameTID);
        }
    }
}
