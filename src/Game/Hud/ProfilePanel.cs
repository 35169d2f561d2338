using System.Globalization;

namespace Honeymoor.Game.Hud;

/// <summary>The player's picture, name, level and the way to the next one.</summary>
public sealed class ProfilePanel : BasePanel
{
    private readonly Portrait _portrait = new() { Width = 94f, Anchor = Anchor.MiddleLeft, Tier = 5 };
    private readonly Label _name = new() { Grow = 1f };
    private readonly Label _level = new() { Size = 27f, Color = "butter" };
    private readonly Gauge _exp = new("exp") { Height = 15f };

    public Action? OnClick
    {
        init => _portrait.Clicked += value;
    }

    /// <summary>Carries the red dot of the profile.</summary>
    public Pressable Face => _portrait;

    public override void ReloadData()
    {
        var player = DataManager.Instance.BrevansData;
        _portrait.FigureId = GameAssets.FigureIn(FindPicture(player.TID)).Id;
        _name.Text = Engine.Drawing.Lettering.Markup.Plain(player.Name);
        _level.Text = string.Create(CultureInfo.InvariantCulture, $"Lv.{player.Level}");
        _exp.Value = ExpRatio(player.Level, player.Exp);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.BrevansUpdate or EventType.BrevansRename or EventType.BrevanLevelUp) ReloadData();
    }

    protected override Control CreateLayout() => new Control
    {
        Children =
        [
            new Plate
            {
                Corner = 24f, Height = 78f, Anchor = Anchor.Middle, Margin = new Edges(56f, 0f, 0f, 0f), Padding = new Edges(50f, 4f, 16f, 12f),
                Children = [new Column { Children = [new Row { Gap = 8f, Children = [_name, _level] }, _exp] }],
            },
            _portrait,
        ],
    };

    /// <summary>Players show a picture of the album or one of their heroes.</summary>
    public static string FindPicture(long tID) =>
        TableManager.Instance.Get<TableProfile>(tID)?.Icon ?? TableManager.Instance.Get<TableCharacter>(tID)?.Icon ?? "";

    /// <summary>How far the player is within a level; rows hold the experience from the very beginning.</summary>
    private static float ExpRatio(long level, long exp)
    {
        var start = TableManager.Instance.Get<TableBrevansLevel>(level - 1)?.TotalEXP ?? 0;
        var end = TableManager.Instance.Get<TableBrevansLevel>(level)?.TotalEXP ?? 0;
        return end > start ? Math.Clamp((float)(exp - start) / (end - start), 0f, 1f) : 1f;
    }
}
