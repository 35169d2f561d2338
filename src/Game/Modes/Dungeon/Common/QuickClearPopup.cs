using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes.Dungeon.Common;

/// <summary>Asks how many tickets are to be used on a level that was beaten before, beside a picture of who lies there again.</summary>
public abstract class QuickClearPopup : BasePopup
{
    private readonly Label _levelText = new() { Size = 44f, Align = TextAlign.Center };

    protected QuickClearPopup()
    {
        confirmTID = "UI_Dungeon_QuickMatch";
        Count.Changed += Fallen.SetCount;
    }

    protected FallenHeap Fallen { get; } = new();

    protected CountChoice Count { get; } = new();

    /// <summary>Where they fall.</summary>
    protected abstract Control Place { get; }

    protected abstract int Level { get; }

    public override void SetText()
    {
        base.SetText();
        _levelText.Text = Texts.Format("UI_Dungeon_Level", Level);
    }

    protected override Control CreateLayout()
    {
        var clear = ConfirmButton();
        (clear.Icon, clear.Height) = ("haste", 118f);
        return Wire(new Dialog
        {
            SheetWidth = 892f,
            Content = [new Control { Height = 330f, ClipsChildren = true, ClipCorner = 32f, Children = [Place, Fallen] }, _levelText, Count],
            Buttons = [clear],
        });
    }
}
