/*
 * Shows five packs of a summon side by side, each as a hero or pet with a NEW badge and a small
 * bonus icon. The template builds a row of the five places and attaches this cell to it as a
 * component. SetData then takes a slice of the packs from a given start, and each place shows what
 * it finds in its pack.
 */
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>A row of summoned heroes or pets, each with what came with them.</summary>
public sealed class SummonResultCellView : ListCell
{
    /// <summary>Draws in a row.</summary>
    public const int Width = 5;

    private readonly Element[] _elemList = [.. Enumerable.Range(0, Width).Select(static _ => new Element())];

    /// <summary>
    /// Cells come from Template, which also makes the row they belong to.
    /// </summary>
    private SummonResultCellView() { }

    public static CellTemplate Template { get; } = new(static () =>
    {
        var cell = new SummonResultCellView();
        var row = new Row { Even = true, Gap = 14f, Children = [.. cell._elemList.Select(static element => element.Place)] };
        row.AddComponent(cell);
        return row;
    });

    /// <param name="first">The pack that the row begins with.</param>
    public void SetData(IReadOnlyList<List<RewardResultPacket.Reward>> packs, int first)
    {
        // Places past the end get an empty pack, which also clears what they showed before. With
        // 12 packs and first at 10, two places are filled and three are blank.
        for (var i = 0; i < Width; i++) _elemList[i].SetData(first + i < packs.Count ? packs[first + i] : []);
    }

    /// <summary>Draws the eye to what has just come.</summary>
    public void PlayEffect()
    {
        foreach (var element in _elemList) element.PlayEffect();
    }

    private sealed class Element
    {
        private readonly RewardCell _icon = new() { FrameSize = 176f };
        private readonly RewardCell _bonusIcon = new()
        {
            FrameSize = 64f, TakesInput = false, Floats = true, Anchor = Anchor.BottomRight, Offset = new(4f, 4f),
        };
        private readonly Tag _newBadge = new("") { Offset = new(8f, 4f) };

        public Element()
        {
            Place = new Control { Children = [_icon, _newBadge, _bonusIcon] };
        }

        /// <summary>Keeps its room in the row when there is nothing to show.</summary>
        public Control Place { get; }

        public void PlayEffect()
        {
            // A blank place has a hidden icon and nothing to draw the eye to.
            if (_icon.ActiveSelf) _icon.EnableEffect();
        }

        public void SetData(List<RewardResultPacket.Reward> pack)
        {
            // The last hero or pet in the pack wins; an empty pack gives null and hides the icon.
            var draw = pack.FindLast(static reward => reward.Type is eDefineMetaType.Hero or eDefineMetaType.Pet);
            // The brackets matter: without them the pattern would read "not a hero, or a pet" and
            // take pets as a bonus.
            var bonus = pack.FindLast(static reward => reward.Type is not (eDefineMetaType.Hero or eDefineMetaType.Pet));
            _icon.SetActive(draw is not null);
            _bonusIcon.SetActive(bonus is not null);
            _newBadge.SetActive(draw is { IsNew: true });
            _newBadge.Text = Texts.Find("UI_Summon_New");
            if (draw is not null) _icon.SetData(draw.Type, draw.TID, draw.Amount);
            if (bonus is not null) _bonusIcon.SetData(bonus.Type, bonus.TID, bonus.Amount);
        }
    }
}
