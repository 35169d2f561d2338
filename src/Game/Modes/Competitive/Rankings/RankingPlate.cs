namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>Base of the rows of rankings. What is about the player lies on honey paper, so that the eye finds it in a long list.</summary>
public abstract class RankingPlate : Control
{
    protected const string Plum = "plate.raised", Honey = "plate.mine", Dark = "plate.empty";

    /// <summary>Holds a place of four digits in every language.</summary>
    protected const float RankWidth = 142f;

    private readonly Plate _plate = new(Plum) { Corner = 36f, Padding = new Edges(18f, 6f, 26f, 12f) };

    protected RankingPlate() : base("Row") => Add(_plate);

    /// <summary>Numbers stand out on either ground.</summary>
    protected Tint NumberColor { get; private set; } = "butter";

    /// <summary>What stands on the row, from left to right.</summary>
    protected void Fill(params IReadOnlyList<Control> content) =>
        _plate.Add(new Row { Gap = 18f, ChildAnchor = Anchor.Middle, Children = content });

    /// <param name="surface">One of the three grounds.</param>
    protected void Dress(string surface)
    {
        _plate.Surface = surface;
        _plate.Ground = surface == Honey ? TextGround.Paper : TextGround.Plum;
        NumberColor = surface == Honey ? "value" : "butter";
    }
}
