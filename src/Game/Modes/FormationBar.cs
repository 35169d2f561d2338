using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes;

/// <summary>The bar that all lobbies share: which formation goes, how strong it is, and the way to its editor.</summary>
public sealed class FormationBar : BasePanel
{
    private const int PresetCount = 5;

    private readonly DropDown _presets = new() { Width = 372f };
    private readonly Button _editButton = new(kind: ButtonKind.Info) { Width = 246f, Height = 72f };
    private readonly BattlePower _power = new() { TextSize = 44f, TextColor = "butter" };

    public required Func<eDefinePresetType> PresetType { get; init; }

    /// <summary>The chosen formation, from 0.</summary>
    public required Func<int> PresetNum { get; init; }

    /// <summary>The player has chosen another formation.</summary>
    public required Action<int> Choose { get; init; }

    public required Action Edit { get; init; }

    /// <summary>A dot says that more heroes could go.</summary>
    public bool HintsAtFreePlaces { get; init; }

    /// <summary>The names of all formations to choose from, also of those that were never saved.</summary>
    /// <param name="chosen">It is among them in any case.</param>
    public static string[] NamesOf(IReadOnlyList<FormationData> presets, int chosen) =>
    [
        .. Enumerable.Range(0, Math.Max(PresetCount, chosen + 1)).Select(i =>
            i < presets.Count && presets[i].Name.Length > 0 && presets[i].Name != FormationData.DefaultName(i)
                ? Markup.Plain(presets[i].Name)
                : Texts.Format("UI_Formation_Unnamed", i + 1)),
    ];

    public override void ReloadData()
    {
        var (type, num) = (PresetType(), PresetNum());
        var presets = DataManager.Instance.FormationDataDict.GetValueOrDefault(type) ?? [];
        _presets.Entries = NamesOf(presets, num);
        _presets.SelectSilently(num);
        _power.SetData(type, num);
        _editButton.HasDot = HintsAtFreePlaces && HasFreePlace(DataManager.Instance.GetFormationData(type, num));
    }

    protected override Control CreateLayout()
    {
        _presets.Changed += num => Choose(num);
        var power = _power.AsControl();
        power.Grow = 1f;
        _editButton.Clicked += () => Edit();
        return new Plate
        {
            Height = 96f, Corner = 30f, Padding = new Edges(12f, 8f, 12f, 14f),
            Children = [new Row { Gap = 20f, ChildAnchor = Anchor.Middle, Children = [_presets, power, Localized("UI_Hud_Formation", _editButton)] }],
        };
    }

    private static bool HasFreePlace(FormationData formation) =>
        formation.HeroDict.Count < Math.Min(DataManager.Instance.MaxTeamCapacity, DataManager.Instance.HeroDataList.Count);
}
