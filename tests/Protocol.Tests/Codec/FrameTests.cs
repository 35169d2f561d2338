/*
 * Pins down how messages are framed: a 32-bit length, low byte first, then a body of name and
 * fields with its bits flipped. Encode makes one frame of a message; Decode takes bytes in pieces
 * of any size and hands finished messages to Completed, which here adds them to received. xUnit
 * creates a new instance for every test case, so codec and received start out fresh. The two Frame
 * helpers supply input, one from a real message, one from a hand-made name and fields.
 */
using System.Buffers.Binary;

namespace Honeymoor.Protocol.Tests.Codec;

public sealed class FrameTests
{
    private static readonly DefaultTypeHeader Header = new(GameMessages.Table);

    private readonly List<IMessage> received = [];
    private readonly DefaultClientPacket codec;

    public FrameTests() => codec = new DefaultClientPacket(Header) { Completed = received.Add };

    [Fact]
    public void A_frame_is_the_length_and_the_complement_of_the_body()
    {
        // The body is 9 bytes, a 16-bit text length of 7 and the letters of ReqMail. Flipped, 0700
        // becomes F8FF and R, 52, becomes AD; the length itself stays plain.
        Assert.Equal("09000000F8FFAD9A8EB29E9693", Convert.ToHexString(codec.Encode(new ReqMail()).Span));
    }

    [Fact]
    public void Frames_cut_anywhere_arrive_in_order()
    {
        byte[] stream =
            [.. Frame(new ReqMail()), .. Frame(new AnsNak { Type = "ReqMail" }), .. Frame(new TIDPacket { TID = 7 })];
        // Both ends are included, so one of the pieces may be empty. The codec is reused, so a cut
        // that left bytes behind would spoil the next round.
        for (var cut = 0; cut <= stream.Length; cut++)
        {
            received.Clear();
            codec.Decode(stream.AsSpan(0, cut));
            codec.Decode(stream.AsSpan(cut));

            Assert.Collection(
                received,
                message => Assert.IsType<ReqMail>(message),
                message => Assert.Equal("ReqMail", Assert.IsType<AnsNak>(message).Type),
                message => Assert.Equal(7, Assert.IsType<TIDPacket>(message).TID));
        }
    }

    [Fact]
    public void Bytes_behind_the_fields_are_skipped()
    {
        codec.Decode([.. Frame("TIDPacket", [1, 0, 0, 0, 0, 0, 0, 0, 99, 99]), .. Frame(new ReqMail())]);

        Assert.Equal([typeof(TIDPacket), typeof(ReqMail)], received.Select(message => message.GetType()));
    }

    [Fact]
    public void A_field_cannot_read_into_the_next_frame()
    {
        // The field needs 8 bytes and its frame holds 3. The frame behind it has enough to fill
        // the gap, so only a reader that stops at the frame's end fails here.
        byte[] stream = [.. Frame("TIDPacket", [1, 0, 0]), .. Frame(new ReqMail())];

        Assert.Throws<InvalidDataException>(() => codec.Decode(stream));
    }

    [Theory]
    [InlineData("NoSuchPacket", "NoSuchPacket type not registed!")]
    [InlineData("ansnak", "ansnak type not registed!")]
    [InlineData("SecurePacket", "SecurePacket type not registed!")]
    public void An_unknown_name_fails_after_the_frames_before_it(string name, string text)
    {
        byte[] stream = [.. Frame(new ReqMail()), .. Frame(name, []), .. Frame(new ReqMail())];

        Assert.Equal(text, Assert.Throws<InvalidDataException>(() => codec.Decode(stream)).Message);
        Assert.Single(received);
        // The failure sticks: even a good frame is refused afterwards.
        Assert.Throws<InvalidDataException>(() => codec.Decode(Frame(new ReqMail())));
    }

    /// <summary>
    /// A body needs at least the 2 bytes of its name's length, so 1 is too short. The upper case is
    /// one byte above 16 MiB. Only the prefix is passed, so the error cannot wait for a body.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData((16 << 20) + 1)]
    [InlineData(int.MaxValue)]
    public void An_impossible_length_fails_before_the_body(int length)
    {
        var prefix = new byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(prefix, length);

        Assert.Throws<InvalidDataException>(() => codec.Decode(prefix));
    }

    [Fact]
    public void Only_the_server_refuses_more_than_8192_bytes_unless_told_otherwise()
    {
        // The name takes 2 + 13 bytes and the list's count 2. The zeros begin with that count, so
        // the list is empty and the rest is skipped; the bodies are exactly 8192 and 8193 bytes,
        // without the prefix.
        const int nameAndCount = 2 + 13 + 2;
        var fits = Frame("TIDListPacket", new byte[8192 - nameAndCount + 2]);
        var tooLong = Frame("TIDListPacket", new byte[8193 - nameAndCount + 2]);

        new DefaultPacket(Header).Decode(fits);
        new DefaultPacket(Header) { MaximumSize = 8193 }.Decode(tooLong);
        codec.Decode(tooLong);
        var refused = Assert.Throws<InvalidDataException>(() => new DefaultPacket(Header).Decode(tooLong));
        Assert.Equal("Packet Size Over! _1", refused.Message);
    }

    /// <summary>
    /// 16384 letters of two bytes make 32768 bytes, one more than a signed 16-bit length can hold;
    /// the next two exceed it by one as well. Stranger is missing from the table.
    /// </summary>
    public static TheoryData<IMessage> Unsendable =>
    [
        new ReqChangeName { Name = new string('ä', 16384) },
        new ReqChangeName { Name = new string('a', 32768) },
        new TIDListPacket { TIDs = [.. new long[32768]] },
        new Stranger(),
    ];

    [Theory]
    [MemberData(nameof(Unsendable), DisableDiscoveryEnumeration = true)]
    public void A_failed_message_leaves_no_trace_in_the_next_frame(IMessage message)
    {
        Assert.Throws<InvalidDataException>(() => codec.Encode(message));
        // The expected frame comes from a fresh codec, so anything left in this one would show.
        Assert.Equal(Frame(new ReqMail()), codec.Encode(new ReqMail()).ToArray());
    }

    /// <summary>
    /// Counts of 32767 or int.MaxValue with no elements behind them, a text length of -1, a time
    /// with all 64 bits set and, last, a map that holds key 1 twice.
    /// </summary>
    [Theory]
    [InlineData("TIDListPacket", "FF7F")]
    [InlineData("NtfUpdateHeroPotential", "0000000000000000FFFFFF7F")]
    [InlineData("AnsHeroPotential", "FFFFFF7F")]
    [InlineData("AnsGachaCostumeRewarded", "01000000" + "0100000000000000" + "FFFFFF7F")]
    [InlineData("ReqChangeName", "FFFF00")]
    [InlineData("AnsKeepAlive", "FFFFFFFFFFFFFFFF")]
    [InlineData("HitReportPacket", "0200" + "0100000000000000" + "0000" + "0100000000000000" + "0000")]
    public void Values_out_of_range_fail(string name, string fields)
    {
        Assert.Throws<InvalidDataException>(() => codec.Decode(Frame(name, Convert.FromHexString(fields))));
        Assert.Empty(received);
    }

    [Fact]
    public void Writing_allocates_nothing_once_warm()
    {
        var message = new AnsPets { Pets = [.. Enumerable.Range(0, 50).Select(i => new PetDataPacket { TID = i })] };
        codec.Encode(message);

        // Without allocations Encode must reuse memory, so a result has to be copied if it is to
        // outlive the next call.
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 100; i++) codec.Encode(message);
        }));
    }

    private static byte[] Frame(IMessage message) => new DefaultClientPacket(Header).Encode(message).ToArray();

    /// <summary>
    /// Takes names and fields that no message would produce. The length is that of the body, and
    /// only the body is flipped.
    /// </summary>
    private static byte[] Frame(string name, byte[] fields)
    {
        var body = new MessageWriter();
        body.WriteText(name);
        body.WriteBytes(fields);
        var frame = new MessageWriter();
        frame.WriteInt32(body.Length);
        frame.WriteBytes(body.Written.ToArray().Select(b => (byte)~b).ToArray());
        return frame.Written.ToArray();
    }

    private sealed class Stranger : IMessage
    {
        public void Load(MessageReader reader) { }

        public void Save(MessageWriter writer) { }
    }
}
