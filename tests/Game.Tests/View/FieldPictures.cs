using Honeymoor.Game.Framework;

namespace Honeymoor.Game.Tests.View;

/// <summary>Saves what a player sees of a fight, for those who want to look at it.</summary>
public sealed class FieldPictures
{
    [Fact(Explicit = true)]
    public void Fight_at_several_moments()
    {
        var folder = Environment.GetEnvironmentVariable("PICTURES") ?? Path.GetTempPath();
        using var field = new FieldGame(rank: 5, pixelWidth: 1080, pixelHeight: 1920);
        for (var i = 0; i < 6; i++)
        {
            field.Run(i == 0 ? 3f : 4.3f, draw: true);
            field.Game.Host.SavePicture(Path.Combine(folder, $"fight-{i}.png"));
        }
        Assert.Empty(field.Game.Host.Errors);
    }
}
