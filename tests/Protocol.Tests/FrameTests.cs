/*
 * Pins the whole frame of a message without fields: four plain length bytes, then nine flipped
 * bytes of name.
 */
using Common;

namespace Honeymoor.Protocol.Tests;

public sealed class FrameTests
{
    [Fact]
    public void ReqMailTravelsAsThirteenBytes()
    {
        var header = new DefaultTypeHeader(GameMessages.Table);
        var codec = new DefaultClientPacket(header);
        Assert.Equal(
            "09000000F8FFAD9A8EB29E9693",
            Convert.ToHexString(codec.Encode(new ReqMail()).Span));
    }
}
