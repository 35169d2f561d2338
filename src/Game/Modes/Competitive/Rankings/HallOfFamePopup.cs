/*
 * Shows the ten places of the hall, their lamps and the moth. WaitForOpenPopup asks the server for
 * the ranks and waits, OpenPopup restarts the time of the lamps, and ReloadData fills the cells
 * from RankingData. Each frame passes the time since opening on to the cells, which work out their
 * own light.
 */
using Network;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>The best of the last season, each with a lamp of their own.</summary>
public sealed class HallOfFamePopup : BasePopup
{
    private const int PlaceCount = 10;

    /// <summary>
    /// Must stay in order of rank, from the top down: ReloadData takes an index as a position in
    /// the column.
    /// </summary>
    private readonly HallOfFameRankCell[] _rankCells = [.. Enumerable.Range(1, PlaceCount).Select(static rank => new HallOfFameRankCell(rank))];
    private readonly LampMoth _moth = new();
    private float _openFor;

    public HallOfFamePopup()
    {
        nameTID = "UI_Hud_HallOfFame";
    }

    public override bool CanOpenDirectly => false;

    private static Client Client => NetworkManager.Instance.Client;

    public override IEnumerator<Wait> WaitForOpenPopup()
    {
        // A second call during the wait ends at once and sends no second request.
        if (WaitForOpen) yield break;
        WaitForOpen = true;
        var request = Client.Owe(Client.ReqFameRanks);
        yield return Wait.Until(() => !request.IsOwed && Client.LastSendedPacketType is null);
        WaitForOpen = false;
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        _openFor = 0f;
        ReloadData();
    }

    public override void ReloadData()
    {
        foreach (var cell in _rankCells) cell.Show(RankingData.Instance.GetHallOfFameRankingData(cell.Rank));
        // With three places taken, free is 3, and the moth gets a top of 186 + 154 + 154 = 494 and
        // a height of 136. With none free, FindIndex gives -1 and she gets the last place.
        var free = Array.FindIndex(_rankCells, static cell => !cell.IsTaken);
        var place = free < 0 ? PlaceCount - 1 : free;
        _moth.FlyTo(free >= 0, _rankCells.Take(place).Sum(static cell => cell.Height ?? 0f), _rankCells[place].Height ?? 0f);
    }

    public override void SetText()
    {
        base.SetText();
        // The cells format their texts in Show, so new texts need a full reload.
        ReloadData();
    }

    protected override Control CreateLayout()
    {
        // Between the rims of the frame, and below the ribbon.
        const float besideText = 22f, belowRibbon = 50f, aboveFoot = 18f, firstShelf = 34f;
        var dialog = Wire(new Dialog
        {
            SheetWidth = 1000f,
            Content =
            [
                new Control
                {
                    Margin = new Edges(-besideText, -belowRibbon, -besideText, -aboveFoot), ClipsChildren = true, ClipCorner = 34f,
                    Children = [new Painting("hall-wall"), new Column { Padding = new Edges(0f, firstShelf, 0f, 0f), Children = [.. _rankCells, _moth] }],
                },
            ],
        });
        (dialog.Sheet.Surface, dialog.Sheet.Corner) = ("poster", 52f);
        return dialog;
    }

    /// <summary>The lamps light up one after the other, and then only flicker a little.</summary>
    protected override void OnFrame()
    {
        _openFor += Clock.RealDelta;
        foreach (var cell in _rankCells) cell.Shine(_openFor);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // A wait that is broken off never reaches its own reset, and the flag left set would end
        // each later wait at once.
        WaitForOpen = false;
    }
}
