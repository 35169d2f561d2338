/*
 * Checks that AudioFocus asks for and gives up the sound with the calls that fit the phone's
 * version: plain arguments at 25, builder objects at 26, where Android introduced
 * AudioFocusRequest. Phone plays the whole platform: it hands itself out as each object asked for
 * and writes the calls into one list, which is compared in order.
 */
using Honeymoor.Game.Features.Economy.Shows;
using Korvath.Service;

namespace Honeymoor.Game.Tests.Features.Economy.Shows;

public sealed class AudioFocusTests
{
    [Theory]
    [InlineData(25, "getSystemService audio", "requestAudioFocus listener 3 2", "abandonAudioFocus listener")]
    [InlineData(
        26, "getSystemService audio", "AudioAttributes$Builder", "setUsage 1", "setContentType 2", "build", "AudioFocusRequest$Builder 2",
        "setAudioAttributes object", "setAcceptsDelayedFocusGain True", "setOnAudioFocusChangeListener listener", "build", "requestAudioFocus object",
        "abandonAudioFocusRequest object")]
    public void Phones_are_asked_in_the_words_of_their_version(int version, params string[] expected)
    {
        using var game = new TestGame();
        var phone = new Phone(version);
        var focus = new AudioFocus(phone, game.Runtime.Log);
        focus.Request();
        focus.Abandon();
        Assert.Equal(expected, phone.Calls);
    }

    private sealed class Phone(int version) : IAndroid, IAndroidObject
    {
        public List<string> Calls { get; } = [];

        public IAndroidObject? CurrentActivity => this;

        public IAndroidObject? FindClass(string name) => this;

        public IAndroidObject? Create(string className, params object?[] arguments)
        {
            Call(className.Split('.')[^1], arguments);
            return this;
        }

        public T Get<T>(string field) => (T)(object)version;

        public T Call<T>(string method, params object?[] arguments)
        {
            Call(method, arguments);
            // Calls that want an int get 0 and others get the phone itself, so chained builder
            // calls go on into the same list.
            return typeof(T) == typeof(int) ? default! : (T)(object)this;
        }

        public void Call(string method, params object?[] arguments) => Calls.Add(string.Join(' ', [method, .. arguments.Select(static argument => argument switch
        {
            AndroidListener => "listener",
            Phone => "object",
            _ => $"{argument}",
        })]));

        /// <summary>
        /// The one phone is handed out many times, so disposing it must leave it usable.
        /// </summary>
        public void Dispose() { }
    }
}
