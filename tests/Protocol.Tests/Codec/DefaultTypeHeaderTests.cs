/*
 * Joins the game's mapper table with a mapper of its own and checks that names in exact case,
 * instances and types lead to the right mapper, and unknown ones to null.
 */
namespace Honeymoor.Protocol.Tests.Codec;

public sealed class DefaultTypeHeaderTests
{
    private static readonly TypeMapper Mine = new("Mine", typeof(Own), () => new Own());

    [Fact]
    public void Tables_of_several_assemblies_form_one()
    {
        // Mine stands in two tables: the same mapper listed twice is no clash.
        var header = new DefaultTypeHeader(GameMessages.Table, [Mine], [Mine]);

        Assert.Same(Mine, header.GetMapper("Mine"));
        Assert.Same(Mine, header.GetMapper(new Own()));
        Assert.All(GameMessages.Table, mapper =>
        {
            Assert.Same(mapper, header.GetMapper(mapper.Name));
            Assert.Same(mapper, header.GetMapper(mapper.CreateObject()));
        });
        Assert.Null(header.GetMapper("mine"));
        Assert.Null(header.GetMapper(typeof(string)));
    }

    [Fact]
    public void Two_classes_cannot_share_a_name()
    {
        // AnsNak is already taken in GameMessages.Table, there by another class.
        var namesake = new TypeMapper("AnsNak", typeof(Own), () => new Own());

        Assert.Throws<ArgumentException>(() => new DefaultTypeHeader(GameMessages.Table, [namesake]));
    }

    private sealed class Own : IMessage
    {
        public void Load(MessageReader reader) { }

        public void Save(MessageWriter writer) { }
    }
}
