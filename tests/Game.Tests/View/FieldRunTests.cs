using Honeymoor.Game.Field;
using Honeymoor.Game.Framework;

namespace Honeymoor.Game.Tests.View;

public sealed class FieldRunTests
{
    [Fact]
    public void Waves_come_and_fall()
    {
        using var field = new FieldGame();
        field.Run(30f);
        Assert.Empty(field.Game.Host.Errors);
        Assert.True(field.Falls > 3, $"{field.Falls} monsters fell");
    }
}
