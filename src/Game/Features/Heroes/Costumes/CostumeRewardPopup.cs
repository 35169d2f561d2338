/*
 * Presents a newly won costume on the figure of its hero. A reward bundle is searched for a
 * costume, and the costume found is drawn by the second SetReward, which also remembers it for
 * SetText.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Heroes.Costumes;

/// <summary>Presents a costume that has just come into the wardrobe, on who wears it.</summary>
public sealed class CostumeRewardPopup : CommonRewardPopup
{
    private readonly FigureView _figure = new() { FigureScale = 1.85f, Height = 440f, Anchor = Anchor.BottomCenter, Mood = "happy" };
    private readonly Label _costumeName = new() { Kind = TextKind.Head, Align = TextAlign.Center };
    private TableCharacterCostume? _costume;

    public CostumeRewardPopup()
    {
        nameTID = "UI_Costume_New";
    }

    public override void SetReward(RewardData? rewardData)
    {
        // Takes the first costume in the bundle and passes over any others. Without a bundle or a
        // costume in it, the popup keeps what it showed.
        if (rewardData?.ToList().Find(static reward => reward.MetaType == eDefineMetaType.CharacterCostume) is { } reward)
            SetReward(TableManager.Instance.Get<TableCharacterCostume>(reward.TID));
    }

    public void SetReward(TableCharacterCostume? costume)
    {
        // Covers an ID without a row as well as SetText running before any reward has come.
        if (costume is null) return;
        _costume = costume;
        _costumeName.Text = Texts.Find(costume.NameTID);
        (_figure.Id, _) = GameAssets.FigureIn(TableManager.Instance.Get<TableCharacter>(costume.CharacterID)?.Template ?? "");
        _figure.Skin = costume.Skin;
        _figure.PlayOnce("Appear");
    }

    public override void SetText()
    {
        base.SetText();
        // Goes through the whole of SetReward to translate the name, so the figure plays its
        // entrance again too.
        SetReward(_costume);
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [_figure, _costumeName], Buttons = [ConfirmButton()] });
}
