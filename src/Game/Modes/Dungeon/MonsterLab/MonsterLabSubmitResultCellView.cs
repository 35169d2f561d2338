/*
 * Lays out one row of the results: the monster's name, its level before and its level now. The
 * constructor builds the controls once and attaches them to the cell, and SetData changes only
 * their texts, so a cell can be filled again with another result.
 */
namespace Honeymoor.Game.Modes.Dungeon.MonsterLab;

/// <summary>A monster with its level before and now.</summary>
public sealed class MonsterLabSubmitResultCellView : ListCell
{
    private readonly Label _nameText = new() { Size = 32f, Grow = 1f };
    private readonly Label _prevLevelText = new() { Size = 32f };
    private readonly Label _currentLevelText = new() { Size = 32f, Color = "gain" };

    public MonsterLabSubmitResultCellView()
    {
        new Plate("well.row")
        {
            Corner = 30f, Padding = new Edges(24f, 0f),
            Children =
            [
                new Row
                {
                    Gap = 16f, ChildAnchor = Anchor.Middle,
                    Children = [_nameText, _prevLevelText, new Image("next") { Width = 32f, Height = 32f }, _currentLevelText],
                },
            ],
        }.AddComponent(this);
    }

    public void SetData((long TID, int Level, int Gain) result)
    {
        _nameText.Text = Texts.Find(TableManager.Instance.Get<TableMonsterResearch>(result.TID)?.NameTID ?? "");
        // The level before is worked out from the gain: Level 7 with Gain 3 shows 4, then 7.
        _prevLevelText.Text = Texts.Format("UI_Common_Text_1", result.Level - result.Gain);
        _currentLevelText.Text = Texts.Format("UI_Common_Text_1", result.Level);
    }
}
