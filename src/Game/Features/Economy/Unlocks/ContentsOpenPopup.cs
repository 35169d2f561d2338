using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Unlocks;

/// <summary>Tells that a part of the game has opened, among all that are open, and leads there.</summary>
public sealed class ContentsOpenPopup : BasePopup
{
    private readonly ContentsOpenScroller _scroller = new();
    private readonly FigureView _fox = new("lumo") { Mood = "happy", FigureScale = 2f, Clip = "Win", Anchor = Anchor.BottomCenter };
    private readonly Label _explanation = new() { Kind = TextKind.Body, Align = TextAlign.Center, Fit = TextFit.Wrap, Size = 32f, Height = 132f };

    public ContentsOpenPopup()
    {
        _scroller.Changed += ShowWay;
        nameTID = "UI_ContentsOpen_Title";
    }

    /// <param name="tID">The row of the content that has just opened.</param>
    public void OpenPopup(long tID)
    {
        _scroller.SetCurrData(tID);
        OpenPopup();
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        _scroller.ReloadData();
    }

    public override void OnClickConfirm()
    {
        base.OnClickConfirm();
        if (_scroller.CurrData is { } row) GameEvents.QuestShortcut.Raise((int)row.UiMoveType, row.ID);
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content = [_fox, _scroller.AsControl(), _explanation],
        Buttons = [ConfirmButton()],
    });

    /// <summary>Some contents need no screen of their own.</summary>
    private void ShowWay()
    {
        SetConfirmTID(_scroller.CurrData is { UiMoveType: not eDefineUiMoveType.None } ? "UI_ContentsOpen_Go" : "UI_Common_1");
        confirmText?.Text = Texts.Find(confirmTID);
        _explanation.Text = Texts.Find(_scroller.CurrData is { } row ? $"UI_ContentsOpen_Desc_{row.ID}" : "");
    }
}
