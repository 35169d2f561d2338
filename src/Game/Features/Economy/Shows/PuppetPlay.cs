namespace Honeymoor.Game.Features.Economy.Shows;

/// <summary>A play for two: who comes from the left does something, and who comes from the right takes it badly.</summary>
/// <param name="Backdrop">A picture of an area.</param>
/// <param name="Clip">What the one on the left does.</param>
internal sealed record PuppetPlay(string TitleTID, string Backdrop, string Left, string Right, string Clip)
{
    public static IReadOnlyList<PuppetPlay> All { get; } =
    [
        new("UI_Show_Spoon", "views/green-field", "bram", "spoonik", "Attack"),
        new("UI_Show_Yawn", "views/moonpond", "odo", "yawner", "Cast"),
        new("UI_Show_Flowers", "views/softcap-grove", "mina", "burrbit", "Cast"),
        new("UI_Show_Dough", "views/great-oven", "korr", "doughboy", "Smash"),
    ];
}
