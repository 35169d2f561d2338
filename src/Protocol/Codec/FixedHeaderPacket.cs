using System.Buffers.Binary;
using System.Text;

namespace Common;

/// <summary>
/// Turns messages into frames and received bytes back into messages. A frame is the Int32 length of its body, then
/// the body with every bit turned over: the message's name and its fields.
/// </summary>
/// <remarks>
/// One codec serves one connection. <see cref="Encode"/> and <see cref="Decode"/> share nothing, so one thread may
/// send while another receives.
/// </remarks>
public abstract class FixedHeaderPacket
{
    private const int HeaderSize = sizeof(int);
    private const int ShortestBody = sizeof(short);

    private readonly MessageWriter _frame = new();
    private readonly MessageWriter _body = new();
    private readonly MessageReader _reader = new([]);
    private readonly byte[] _header = new byte[HeaderSize];
    private int _headerBytes;
    private int _currentSize;
    private bool _failed;
    private volatile int _encoded;
    private volatile int _decoded;
    private TypeMapper? _lastMapper;

    private protected FixedHeaderPacket(DefaultTypeHeader typeHeader, int maximumSize)
    {
        TypeHeader = typeHeader;
        MaximumSize = maximumSize;
    }

    public DefaultTypeHeader TypeHeader { get; }

    /// <summary>The longest body, in bytes, that is accepted from the other side.</summary>
    public int MaximumSize { get; set; }

    /// <summary>A message has begun to arrive, and its end is still to come.</summary>
    public bool IsReading => _headerBytes > 0;

    /// <summary>How many messages were made into frames so far. Any thread may ask.</summary>
    public int Encoded => _encoded;

    /// <summary>How many have arrived and were dealt with. Any thread may ask.</summary>
    public int Decoded => _decoded;

    /// <summary>Receives each decoded message, on the thread that called <see cref="Decode"/>.</summary>
    public Action<IMessage>? Completed { get; set; }

    /// <summary>Makes the whole frame of a message. The bytes are valid until the next call.</summary>
    /// <exception cref="InvalidDataException">
    /// The message's class is not registered, or a text or list in it is too long. Nothing may be sent then; the
    /// connection can go on.
    /// </exception>
    public ReadOnlyMemory<byte> Encode(IMessage message)
    {
        var mapper = TypeHeader.GetMapper(message) ?? throw NotRegistered(message.GetType().FullName);
        _frame.Clear();
        _frame.Reserve(HeaderSize);
        _frame.WriteBytes(mapper.NameBytes);
        message.Save(_frame);

        var bytes = _frame.WrittenSpan;
        var encoded = bytes[HeaderSize..];
        Wire.Complement(encoded, encoded);
        BinaryPrimitives.WriteInt32LittleEndian(bytes, encoded.Length);
        _encoded++;
        return _frame.Written;
    }

    /// <summary>
    /// Takes the next received bytes, however the connection cut them, and hands each message they complete to
    /// <see cref="Completed"/>, in order.
    /// </summary>
    /// <exception cref="InvalidDataException">
    /// The bytes are no frame of a known message. Messages before it were handed on; the connection must be closed,
    /// and this codec takes no more.
    /// </exception>
    public void Decode(ReadOnlySpan<byte> received)
    {
        if (_failed) throw new InvalidDataException("The connection failed before.");
        // Reset below: an exception, also one of a receiver, leaves the rest of these bytes unread.
        _failed = true;
        while (ReadHeader(ref received) && ReadBody(ref received))
        {
            var message = OnRead();
            _currentSize = 0;
            _headerBytes = 0;
            Completed?.Invoke(message);
            _decoded++;
        }
        _failed = false;
    }

    private bool ReadHeader(ref ReadOnlySpan<byte> received)
    {
        if (_headerBytes == HeaderSize) return true;
        if (_headerBytes == 0 && received.Length >= HeaderSize)
        {
            _currentSize = BinaryPrimitives.ReadInt32LittleEndian(received);
            received = received[HeaderSize..];
            _headerBytes = HeaderSize;
        }
        else
        {
            var taken = Math.Min(HeaderSize - _headerBytes, received.Length);
            received[..taken].CopyTo(_header.AsSpan(_headerBytes));
            received = received[taken..];
            _headerBytes += taken;
            if (_headerBytes < HeaderSize) return false;
            _currentSize = BinaryPrimitives.ReadInt32LittleEndian(_header);
        }
        if (_currentSize > MaximumSize) throw new InvalidDataException("Packet Size Over! _1");
        if (_currentSize < ShortestBody)
            throw new InvalidDataException(FormattableString.Invariant($"A body of {_currentSize} bytes has no name."));
        _body.Clear();
        return true;
    }

    // The buffer grows with what arrives, not with what the header promises.
    private bool ReadBody(ref ReadOnlySpan<byte> received)
    {
        var taken = Math.Min(_currentSize - _body.Length, received.Length);
        var start = _body.Length;
        _body.Reserve(taken);
        Wire.Complement(received[..taken], _body.WrittenSpan[start..]);
        received = received[taken..];
        return _body.Length == _currentSize;
    }

    private IMessage OnRead()
    {
        _reader.Reset(new ArraySegment<byte>(_body.Buffer, 0, _body.Length));
        var name = _reader.ReadBytes(_reader.ReadInt16());
        // Messages of one kind often follow each other.
        if (_lastMapper is not { } mapper || !name.SequenceEqual(mapper.NameBytes.AsSpan(sizeof(short))))
            _lastMapper = mapper = TypeHeader.GetMapper(name) ?? throw NotRegistered(Encoding.UTF8.GetString(name));
        var message = mapper.CreateObject();
        message.Load(_reader);
        return message;
    }

    private static InvalidDataException NotRegistered(string? name) => new($"{name} type not registed!");
}
